import type { PageSize } from '../page';
import { watchPresence } from './presence';
import { runtime } from './runtime';

const MAX_DENSITY = 2;

/** The host shows the screen's canvas by itself. */
export function mount(_canvas: HTMLCanvasElement): void {}

export function measurePage(): PageSize {
  const { windowWidth: width, windowHeight: height, pixelRatio, safeArea } = runtime.getSystemInfoSync();
  const { top, right, bottom, left } = safeArea ?? { top: 0, right: width, bottom: height, left: 0 };
  const insets = { top, right: width - right, bottom: height - bottom, left };
  return { width, height, insets, density: Math.min(MAX_DENSITY, pixelRatio) };
}

export function onResize(cb: () => void): void {
  runtime.onWindowResize?.(cb);
}

export function onShowAndHide(show: () => void, hide: () => void): void {
  watchPresence(show, hide);
}

/** These hosts have their own way out. */
export const onBack = (_stays: () => boolean) => (): void => {};

/** Only the player closes these hosts. */
export function closePage(): void {}

/** They fetch a new version by themselves when the game is opened. */
export const reloadPage = (): void => {};

/** There is no address that could hold one. */
export const pageSetting = (_name: string): string | null => null;
export const dropPageSetting = (_name: string): void => {};

/** The package's files are at hand, so the build writes nothing into the code. */
export const pageData = (_id: string): unknown => undefined;

/** Friends are invited by the host's own chats. */
export const linkToPage = (_settings: string): string | undefined => undefined;
