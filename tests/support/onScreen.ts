import type { Node } from '../../src/engine/tree/Node';
import type { BuildingBase } from '../../src/offline/actors/buildings/BuildingBase';
import { type Launch, launch } from './launch';

/** The whole program in Node, past the tutorial, with a finger for its field. `play` starts a game of a mode. */
export async function onScreen(options: Launch = {}) {
  const program = await launch({ store: new Map([['tekrpulo', '{"guide":{"state":3}}']]), ...options });
  const { game, stage, until, inGame, MapMgr, ViewMgr } = program;
  await until(() => inGame() && game.node('MainView'));
  const { quickStart } = await import('../../src/offline_scene/quickStart');
  const map = MapMgr.inst;

  return {
    ...program,
    map,
    async play(mode: string, variant?: number): Promise<void> {
      program.RandUtil.seed = 1;
      void quickStart(mode, variant);
      await until(() => map.hasStarted);
    },
    /** Puts the player beside a free bed and taps its button. */
    lieDown(): BuildingBase {
      const bed = map.getRooms().findLast((room) => !room.isLock && room.beds.length === 1)?.beds[0];
      const building = bed && map.getBuilding(bed.x, bed.y);
      if (!building) throw new Error('no bed is free');
      map.mine?.standOn(building);
      game.step(1 / 60);
      game.tap('btnGoBed');
      for (const key of [...ViewMgr.inst.getShowRecords()]) ViewMgr.inst.close(key);
      game.step(1);
      return building;
    },
    /** A finger comes down on a node, or on the middle of the screen, and goes so far. Gives what lifts it. */
    drag(dx: number, dy: number, from?: Node): () => void {
      const { x, y } = from?.toWorld({ x: 0, y: 0 }) ?? { x: stage.width / 2, y: stage.height / 2 };
      stage.touches.start(0, x, y);
      stage.touches.move(0, x + dx, y + dy);
      return () => stage.touches.end(0, x + dx, y + dy);
    },
  };
}
