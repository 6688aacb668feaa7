import type { GameConsole } from '../../../../src/engine/GameConsole';
import { stage } from '../../../../src/engine/Stage';
import { BUILD, DIR } from '../../../../src/foundation/define/GameDefine';
import { cellAt } from "../../../../src/foundation/grid/Cell";
import { EventMgr } from '../../../../src/foundation/events/EventMgr';
import { Evt } from '../../../../src/foundation/events/Evt';
import { RandUtil } from '../../../../src/foundation/utils/RandUtil';
import { MapMgr } from '../../../../src/offline/map/MapMgr';
import { SelectMapMgr } from '../../../../src/offline/tables/SelectMapMgr';
import { quickLoad } from '../../../../src/offline_scene/quickStart';
import { ViewMgr } from '../../../../src/shell/views/ViewMgr';

const OUT = { [DIR.RIGHT]: [-1, 0], [DIR.UP]: [0, 1], [DIR.LEFT]: [1, 0], [DIR.DOWN]: [0, -1] };
const bedsOf = (map: MapMgr) =>
  map
    .getBuildingAll()
    .filter(({ group_id }) => group_id === BUILD.BED)
    .sort((a, b) => a.y - b.y || a.x - b.x);

async function start(name: string): Promise<MapMgr> {
  SelectMapMgr.inst.getMapPathById = () => `map/${name}`;
  RandUtil.seed = '1';
  const map = await quickLoad('double');
  map.startGame();
  return map;
}

export async function countBeds(name: string): Promise<number> {
  return bedsOf(await start(name)).length;
}

export async function visit(game: GameConsole, name: string, place: number): Promise<void> {
  const map = await start(name);
  const bed = bedsOf(map)[place];
  game.step(0.2);
  if (bed) EventMgr.inst.fire(Evt.SET_ROLE_IN_BED, bed);
  for (let i = 0; i < 60 * 12; i++) stage.step(1 / 60);
  for (const key of [...ViewMgr.inst.getShowRecords()]) ViewMgr.inst.close(key);
  for (const { doors } of map.getRooms()) {
    const [door] = doors;
    if (!door) continue;
    const [dx = 0, dy = 0] = OUT[door.arrow];
    map.ghosts.newGhost({ pos: cellAt(door.x + dx, door.y + dy) });
  }
  for (let i = 0; i < 60 * 2; i++) stage.step(1 / 60);
  for (let i = 0; i < 30; i++) {
    game.step(0);
    await new Promise((resolve) => setTimeout(resolve, 10));
  }
  game.step(0);
}
