import { GameModeType } from '../../src/foundation/define/GameDefine';
import type { ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import type { Mode } from '../../src/offline/namedModes';
import { numbersOf } from '../../src/tables/rows';
import { type MapManagerConfig, SelectMapMgr } from '../../src/tables/SelectMapMgr';

/**
 * The houses of a mode take turns, and each meets the same seeds, so that they can be compared. Houses are the ids of
 * maps here. The tables must be loaded.
 */

export interface Turn {
  readonly seed: string;
  readonly house?: number;
}

export function turnsInMode({ type, mapRow }: Mode, seed: string, count: number): Turn[] {
  const maps = SelectMapMgr.inst;
  return turns(mapRow ? maps.getCfgById(mapRow) : maps.getCfgByMode(type), seed, count);
}

export function turnsInRoom(type: ROOM_TYPE, seed: string, count: number): Turn[] {
  return turns(SelectMapMgr.inst.getCfgByMode(GameModeType.NET, type), seed, count);
}

/** The path of this house's map, or of the one that was drawn. */
export function choosePath(drawn: string | undefined, house: number | undefined): string {
  return house ? `map/${SelectMapMgr.inst.getmap(house)}` : (drawn ?? '');
}

function turns(row: MapManagerConfig | undefined, seed: string, count: number): Turn[] {
  const houses = numbersOf(row?.initial_lightning ?? '', ';');
  return Array.from({ length: count }, (_, n) => ({
    seed: `${seed}/${Math.floor(n / Math.max(1, houses.length))}`,
    house: houses[n % houses.length],
  }));
}
