import { vi } from 'vitest';
import { SKIN_TYPE } from '../../src/foundation/define/Const';
import type { BUILD } from '../../src/foundation/define/GameDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import type { Cell } from '../../src/foundation/grid/Cell';
import type { BuildingBase } from '../../src/offline/actors/buildings/BuildingBase';
import type { Role } from '../../src/offline/actors/roles/Role';
import type { Ending } from '../../src/offline/map/ModeRules';
import type { Script } from '../../tools/players/Player';
import { onScreen } from './onScreen';

/** A slow phone's frames: whole games have to fit into a test. */
const FRAME = 1 / 20;
const LONGEST_GAME_SECONDS = 1200;
const SECONDS_OF_A_WALK = 20;
const SECONDS_AFTER_THE_END = 30;

/** The buttons that lead on without a video, in the screens that don't just close. */
const FREE_CHOICES: { readonly [Key in UI]?: readonly string[] } = {
  [UI.SINGLE_SKILL]: ['btnNormal'],
  [UI.RESULT_ANI_VIEW]: ['btnGo', 'btnEnd'],
};

/** The game has ended, or cannot go as planned. */
export class OutOfLuck extends Error {}

/** Somebody who knows a secret and is after it. He walks, pays for all that he builds, and watches no videos. */
export async function seeker() {
  const run = await onScreen({ app: { DELAY_SHOW_CLOSE: false } });
  const { map, game, stage, until } = run;
  const { EventMgr } = await import('../../src/foundation/events/EventMgr');
  const { Evt } = await import('../../src/foundation/events/Evt');
  const { BuildingMgr } = await import('../../src/tables/BuildingMgr');
  const { SkinMgr } = await import('../../src/progression/skins/SkinMgr');
  const { quickLoad } = await import('../../src/offline_scene/quickStart');
  const { shortfall } = await import('../../src/tables/costs');
  const { build, sell } = await import('../../src/offline/orders/building');
  const { repair } = await import('../../src/offline/orders/skills');
  const { Player } = await import('../../tools/players/Player');
  const { Steady } = await import('../../tools/players/Steady');
  const { Thumb } = await import('../../tools/players/Thumb');
  const views = run.ViewMgr.inst;
  const thumb = new Thumb(map);
  /** The ids that the screen of a find has shown. */
  const shown: unknown[] = [];
  const show = views.show.bind(views);
  vi.spyOn(views, 'show').mockImplementation((key, ...params) => {
    if (key === UI.SKIN_EGG) shown.push(params[1]);
    Reflect.apply(show, views, [key, ...params]);
  });

  const endings: (Ending | undefined)[] = [];
  const mine = (): Role => {
    if (!map.mine || map.hasEnded) throw new OutOfLuck();
    return map.mine;
  };
  const steady = (): Script => new Steady({ eggTaps: () => [], tapSuperEgg() {} });

  async function frame(): Promise<void> {
    vi.advanceTimersByTime(FRAME * 1000);
    // The results reset the game, and with it its rules.
    const { rules } = map;
    stage.step(FRAME);
    if (rules.ending && endings.at(-1) !== rules.ending) endings.push(rules.ending);
    const top = views.getShowRecords().at(-1);
    if (top === undefined || top === UI.RESULTS_VIEW) return;
    await loaded(top);
    const choices = FREE_CHOICES[top];
    const button = choices?.find((name) => game.node(name)?.live);
    if (button) game.tap(button);
    else if (!choices) views.getView(top)?.onClose();
  }

  /** No time passes meanwhile, so that a seed gives the same game on a slow machine. */
  async function loaded(key: UI): Promise<void> {
    while (views.isShow(key) && !views.existsUI(key)) await new Promise((resolve) => setTimeout(resolve));
  }

  async function waitFor(isThere: () => unknown, meanwhile?: () => void, seconds = LONGEST_GAME_SECONDS) {
    for (let left = seconds; !isThere(); left -= FRAME) {
      if (left <= 0 || !map.hasStarted || map.hasEnded) throw new OutOfLuck();
      meanwhile?.();
      await frame();
    }
  }

  /** As the steady player, unless he is told what to tap in bed. */
  function playUntil(isThere: () => unknown, tapInBed?: (mine: Role) => unknown): Promise<void> {
    const script = steady();
    const player = new Player(map, tapInBed ? { ...script, tapInBed, tapAsGhost() {} } : script);
    return waitFor(isThere, () => player.update(FRAME));
  }

  async function walkTo(cell: Cell, isThere: () => unknown): Promise<void> {
    const steer = (): void => {
      thumb.lead(mine(), cell);
      thumb.update();
    };
    await waitFor(isThere, steer, SECONDS_OF_A_WALK).finally(() => thumb.letGo());
  }

  return {
    ...run,
    shown,
    endings,
    mine,
    waitFor,
    playUntil,
    walkTo,
    async start(seed: number, mode: string, variant?: number): Promise<void> {
      let isLoaded = false;
      run.RandUtil.seed = seed;
      void quickLoad(mode, variant).then(() => (isLoaded = true));
      await until(() => isLoaded);
      run.RandUtil.seed = seed;
      map.startGame();
    },
    wear(index: number): void {
      const id = SkinMgr.inst.getCfgByIndex(SKIN_TYPE.ROLE, index)?.id ?? 0;
      SkinMgr.inst.addSkinIdById(id);
      SkinMgr.inst.useSkinId(id);
    },
    async sleepIn(bed: BuildingBase): Promise<void> {
      await walkTo(bed, () => map.board.contactBed(mine())?.room === bed.room);
      EventMgr.inst.fire(Evt.SET_ROLE_IN_BED, bed);
    },
    /** Saves until he can pay for all of them, sells what is in their way, and builds. */
    async buildAll(group: BUILD, cells: readonly Cell[], alsoSold: () => readonly BuildingBase[] = () => []) {
      const row = BuildingMgr.inst.getBuilding(group, 1);
      if (!row) throw new Error(`there is no building ${group}`);
      const price = row.costs.map((cost) => ({ ...cost, num: cost.num * cells.length }));
      await playUntil(
        () => map.isRunning && !shortfall(mine(), price),
        () => repair(map),
      );
      for (const old of [...alsoSold()]) sell(map, old);
      for (const old of cells.flatMap(({ x, y }) => map.getBuilding(x, y) ?? [])) sell(map, old);
      for (const cell of cells) build(map, row.id, cell);
    },
    async watchEnding(): Promise<void> {
      for (let seconds = 0; seconds < SECONDS_AFTER_THE_END; seconds += FRAME) {
        await frame();
        await loaded(UI.RESULTS_VIEW);
      }
    },
  };
}

export type Seeker = Awaited<ReturnType<typeof seeker>>;
