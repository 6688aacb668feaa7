import type { Insets } from '../tree/geometry';

const MAX_DENSITY = 2;

/**
 * Entries that stand in the history between the game and the page before it. Their states count them. A busy phone hears
 * of a second "back" before the game has answered the first.
 */
const GUARDS = 3;
/** The page's, if a setting has been taken out of it: the entries behind the last guard still have the old one. */
let address: string | undefined;

export interface PageSize {
  /** In pixels of the page. */
  readonly width: number;
  readonly height: number;
  readonly insets: Insets;
  /** Pixels of the screen for each pixel of the page that are worth drawing. */
  readonly density: number;
}

const holder = (): HTMLElement => document.querySelector<HTMLElement>('#stage') ?? document.body;

/** Puts the picture on the page. */
export function mount(canvas: HTMLCanvasElement): void {
  holder().prepend(canvas);
}

export function measurePage(): PageSize {
  const stage = holder();
  const { clientWidth: width, clientHeight: height } = stage;
  const { top, right, bottom, left } = stage.getBoundingClientRect();
  const style = getComputedStyle(document.documentElement);
  /** On a wide screen the stage stands in the middle, and a notch may end beside it. */
  const inset = (side: string, gap: number): number =>
    Math.max(0, (Number.parseFloat(style.getPropertyValue(`--inset-${side}`)) || 0) - gap);
  const insets = {
    top: inset('top', top),
    right: inset('right', innerWidth - right),
    bottom: inset('bottom', innerHeight - bottom),
    left: inset('left', left),
  };
  return { width, height, insets, density: Math.min(MAX_DENSITY, window.devicePixelRatio || 1) };
}

/** Also tells when only the insets change: some phones tell of their notch a moment after they have turned. */
export function onResize(cb: () => void): void {
  const observer = new ResizeObserver(cb);
  observer.observe(holder());
  const probe = document.body.appendChild(document.createElement('div'));
  // One side counts twice, or a notch that only changes sides would go unnoticed.
  probe.style.cssText = `position: fixed; visibility: hidden; pointer-events: none;
    width: calc(2 * var(--inset-left) + var(--inset-right));
    height: calc(2 * var(--inset-top) + var(--inset-bottom))`;
  observer.observe(probe);
}

/** Tells when the player leaves the game and when they come back. */
export function onShowAndHide(show: () => void, hide: () => void): void {
  document.addEventListener('visibilitychange', () => (document.hidden ? hide() : show()));
}

/**
 * At the browser's "back", which on phones is also a swipe from the edge, `stays` answers whether the game goes on; else the
 * page is left. Gives a function that ends this.
 */
export function onBack(stays: () => boolean): () => void {
  // A game that isn't drawn has none.
  if (!globalThis.history) return () => {};
  const guardsPassed = (): number => Number(history.state) || 0;
  let place = guardsPassed();
  // Browsers pass over entries that were made before any touch.
  const putGuards = (): void => {
    place = guardsPassed();
    while (place < GUARDS) history.pushState(++place, '');
  };
  const move = (): void => {
    const isBack = guardsPassed() < place;
    place = guardsPassed();
    if (place === GUARDS) return;
    if (address) history.replaceState(place, '', address);
    // The guards still lie ahead. New ones would need another touch.
    if (!isBack || stays()) history.go(GUARDS - place);
    else history.go(-place || -1);
  };
  // The page was loaded anew.
  if (place) address = location.href;
  addEventListener('pointerup', putGuards);
  addEventListener('popstate', move);
  return () => {
    removeEventListener('pointerup', putGuards);
    removeEventListener('popstate', move);
  };
}

/** Ends the game, where the browser lets a page close itself. */
export function closePage(): void {
  globalThis.close?.();
}

/** Brings the latest version of the game. */
export const reloadPage = (): void => location.reload();

/** A setting from the page's address, such as `?renderer=canvas`. */
export function pageSetting(name: string): string | null {
  return new URLSearchParams(globalThis.location?.search).get(name);
}

/** Takes a setting out of the page's address, so that loading it anew doesn't bring the setting back. */
export function dropPageSetting(name: string): void {
  if (pageSetting(name) === null) return;
  const url = new URL(location.href);
  url.searchParams.delete(name);
  address = url.href;
  history.replaceState(history.state, '', address);
}

/** The page's address with these settings, such as "roomId=123456", if there is a page. */
export function linkToPage(settings: string): string | undefined {
  const { origin, pathname } = globalThis.location ?? {};
  return origin && `${origin}${pathname}?${settings}`;
}

/** The data that the build has written into the page under this id, if it has. */
export function pageData(id: string): unknown {
  const text = globalThis.document?.getElementById(id)?.textContent;
  return text ? JSON.parse(text) : undefined;
}
