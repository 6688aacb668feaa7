import { afterEach, beforeEach, vi } from 'vitest';
import type { RewardVideoRequest } from '../../src/ads/reward/RewardVideoRequest';
import type { Node } from '../../src/engine/tree/Node';
import { BUILD } from '../../src/foundation/define/GameDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import type { Cell } from '../../src/foundation/grid/Cell';
import type { BuildingBase } from '../../src/offline/actors/buildings/BuildingBase';
import { onScreen } from './onScreen';

export const CANNON = BUILD.CANNON * 100 + 1;

/** A game with the player in bed, if he has one. Videos are held back until the test ends them. */
export async function start(mode = 'single') {
  const run = await onScreen({ app: { DELAY_SHOW_CLOSE: false } });
  const { game, map, stage, ViewMgr, LoadMgr } = run;
  const cells = await import('../../src/offline/orders/cells');
  const videos: RewardVideoRequest[] = [];
  vi.spyOn(run.videoShow, 'ask').mockImplementation((cb) => void videos.push(cb));
  const toasts = vi.spyOn(run.FlashTextMgr, 'toast');
  const pictures = vi.spyOn(LoadMgr.inst, 'setSprite');
  await run.play(mode);
  if (map.mine) run.lieDown();

  const views = ViewMgr.inst;
  const own = (group: BUILD) =>
    map.getBuildingAll().find((each) => each.room === map.mine?.room && each.group_id === group) as BuildingBase;
  const onCard = (index: number, name: string): Node | undefined => {
    const queue = game.node('content')?.children.slice(index, index + 1) ?? [];
    for (const node of queue) queue.push(...node.children);
    return queue.find((node) => node.name === name && node.live);
  };
  return {
    ...run,
    videos,
    views,
    own,
    onCard,
    mine: map.mine ?? { coin: 0, energy: 0 },
    lastToast: () => toasts.mock.lastCall?.[0],
    colourOf: (button?: Node) => pictures.mock.calls.findLast(([node]) => node === button)?.[2],
    /** By its name, or a node that has namesakes. */
    tap(button: string | Node | undefined): void {
      vi.setSystemTime(Date.now() + 1000);
      if (typeof button === 'string') return game.tap(button);
      if (!button) throw new Error('the button is not there');
      const { x, y } = button.toWorld({ x: 0, y: 0 });
      stage.touches.start(0, x, y);
      stage.touches.end(0, x, y);
    },
    openMenu(): Cell {
      const [cell] = cells.freeCells(map) as [Cell];
      cells.tapCell(map, cell);
      views.show(UI.BUILDING_VIEW);
      game.step(0.5);
      return cell;
    },
    openBuilding(building: BuildingBase): BuildingBase {
      views.show(UI.UPGRADE_VIEW, building);
      game.step(0.5);
      return building;
    },
    addCannon: () => map.addBuilding(map.myIndex, CANNON, cells.freeCells(map)[0] as Cell) as BuildingBase,
    breakDoor(): BuildingBase {
      const door = own(BUILD.DOOR);
      door.subHP(door.hp);
      game.step(0.5);
      return door;
    },
  };
}

export type Run = Awaited<ReturnType<typeof start>>;

/** Whether the next request is paid without a video. From here on they are no longer held back. */
export function owesVideo({ videoShow }: Pick<Run, 'videoShow'>): boolean {
  vi.mocked(videoShow.ask).mockRestore();
  const answered = vi.fn();
  videoShow.ask(answered, () => {});
  return answered.mock.lastCall?.[0] === true;
}

/** For the top of a file whose tests each start the whole program: they get time, a quiet console and a clean slate. */
export function setUpWholeGames(): void {
  vi.setConfig({ testTimeout: 120_000 });
  beforeEach(() => {
    for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
    vi.unstubAllGlobals();
  });
}
