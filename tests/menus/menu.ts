import { afterEach, beforeEach, vi } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import { UI } from '../../src/foundation/define/UIDefine';
import { type Launch, launch } from '../support/launch';

/** They would go on into a game or a room, so they are only noted. */
const NOT_OPENED = [UI.MATCH_VIEW, UI.MATCH_KING_VIEW, UI.USER_AUTH_VIEW];

/** Buttons are throttled by the wall clock, so it only moves with the game's. */
export function useMenuTests(): void {
  vi.setConfig({ testTimeout: 120_000 });
  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['Date'] });
    for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
    vi.unstubAllGlobals();
  });
}

/** Every node below this one that is switched on. */
export const shownIn = (node: Node): Node[] =>
  node.children.flatMap((child) => (child.active ? [child, ...shownIn(child)] : []));

export type Menu = Awaited<ReturnType<typeof openMenu>>;

/** The whole program with a player who has been here today, standing in the main menu. */
export async function openMenu(saved: object = {}, { app }: Launch = {}) {
  const record = { guide: { state: 3 }, lastLogin: Date.now(), privacy: true, ...saved };
  const run = await launch({ app, store: new Map([['tekrpulo', JSON.stringify(record)]]) });
  const { game, until, ViewMgr, AdMgr, videoShow, FlashTextMgr, CompUtils } = run;
  const views = ViewMgr.inst;
  const menuKey = () => (run.App.SHOW_NEW_MAINUI ? UI.MAIN_NO_NET_VIEW : UI.MAIN_VIEW);

  /** The names of the keys of all screens that were asked for, and the texts of all toasts. */
  const heard: string[] = [];
  const show = views.show.bind(views);
  vi.spyOn(views, 'show').mockImplementation((key, ...params) => {
    if (key !== menuKey()) heard.push(UI[key]);
    if (!NOT_OPENED.includes(key)) show(key, ...(params as []));
  });
  for (const way of ['toast', 'showBelowDialogs'] as const)
    vi.spyOn(FlashTextMgr, way).mockImplementation((text: string) => void heard.push(text));
  vi.spyOn(AdMgr.inst, 'showVideo').mockImplementation(() => {});

  const wait = async (seconds: number): Promise<void> => {
    await until(() => views.getShowRecords().every((key) => views.existsUI(key)));
    vi.advanceTimersByTime(seconds * 1000);
    game.step(seconds);
  };
  await until(() => views.getView(menuKey()));
  await wait(1);

  const tap = async (path: string, seconds = 1): Promise<void> => {
    game.tap(path);
    await wait(seconds);
  };
  const endVideo = async (watched: boolean): Promise<void> => {
    videoShow.end(watched);
    await wait(1);
  };
  const top = () => views.getView(views.getTopUI() ?? menuKey())?.entries ?? {};
  /** Taps a node of the top screen by its name. */
  const press = (name: string): Promise<void> => tap(`${top()[name]?.parent?.name}/${name}`);
  return {
    ...run,
    heard,
    wait,
    tap,
    endVideo,
    text: (name: string) => CompUtils.getLabel(game.node(name)),
    screens: () => views.getShowRecords().map((key) => UI[key]),
    /** Answers the dialog that lies on top. */
    async answer(how: 'close' | 'watch' | 'abort'): Promise<void> {
      await press(how === 'close' ? 'btnClose' : 'btnVideo');
      if (how !== 'close') await endVideo(how === 'watch');
    },
    /** Back in the menu, with nothing heard. */
    async again(): Promise<void> {
      for (const key of [...views.getShowRecords()]) views.close(key);
      views.show(menuKey());
      heard.length = 0;
      await wait(1);
    },
  };
}
