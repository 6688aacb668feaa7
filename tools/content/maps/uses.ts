import { BOSS_MAP_ROW, DREAM_MAP, GameModeType, SMALL_ROOM_MAPS } from '../../../src/foundation/define/GameDefine';
import type { Row } from '../../../src/foundation/tables/StoredTable';
import { MODE_RULES, type Rule } from './modeRules';
import type { Plan } from './Plan';
import type { Problem } from './Problem';
import {
  bossHomeProblems,
  dreamProblems,
  fogProblems,
  noFog,
  noSmallRoom,
  smallRoomProblems,
  snowProblems,
} from './specialRules';

/** The rows of all tables that can be read. */
export type Tables = ReadonlyMap<string, readonly Row[]>;

/** Something that the tables do with a map, and what it has to be for that. */
export interface MapUse {
  /** The name of its file. */
  readonly map: string;
  readonly purpose: string;
  readonly rules: readonly Rule[];
}

export function* mapUses(tables: Tables): Iterable<MapUse> {
  const maps = tables.get('map') ?? [];
  for (const row of maps) yield { map: String(row.mapid), purpose: `as map ${row.id}`, rules: rulesOfMap(row, tables) };

  for (const row of tables.get('map_manager') ?? []) {
    const drawn = String(row.initial_lightning).split(';').map(Number);
    const purpose = `in mode ${GameModeType[Number(row.GameModeID)]} (row ${row.id})`;
    for (const { id, mapid } of maps) {
      if (drawn.includes(Number(id))) yield { map: String(mapid), purpose, rules: rulesOfMode(row, tables) };
    }
  }
}

function rulesOfMap({ id, xuegao }: Row, tables: Tables): Rule[] {
  const buildings = tables.get('building');
  return [
    SMALL_ROOM_MAPS.includes(Number(id)) ? smallRoomProblems : noSmallRoom,
    ...(id === DREAM_MAP ? [dreamProblems] : []),
    ...(xuegao ? [snowProblems] : []),
    ...(buildings ? [(plan: Plan) => unknownBuildings(plan, buildings)] : []),
  ];
}

function rulesOfMode({ id, GameModeID }: Row, tables: Tables): Rule[] {
  const rules = MODE_RULES[GameModeID as GameModeType] ?? [];
  if (id !== BOSS_MAP_ROW) return [...rules, noFog];
  const prices = tables.get('mapunlock')?.length ?? Infinity;
  return [...rules, bossHomeProblems, (plan) => fogProblems(plan, prices)];
}

function* unknownBuildings({ marks }: Plan, buildings: readonly Row[]): Iterable<Problem> {
  for (const cell of marks) {
    const { buildid } = cell.properties;
    if (!buildid || buildings.some(({ id }) => id === Number(buildid))) continue;
    yield { layer: 'objects', cell, reason: `${buildid} is no id of table "building"` };
  }
}
