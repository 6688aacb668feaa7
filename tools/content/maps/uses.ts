import { BOSS_MAP_ROW, DREAM_MAP, GameModeType, SMALL_ROOM_MAPS } from '../../../src/foundation/define/GameDefine';
import { Cfg } from '../../../src/foundation/tables/Cfg';
import type { Row } from '../../../src/foundation/tables/StoredTable';
import { ROOM_TYPE } from '../../../src/net/protocol/MsgDefine';
import { traitsOf } from '../../../src/offline/map/modeTraits';
import { type Rule, rulesOfTraits } from './modeRules';
import { ROOM_RULES } from './onlineRules';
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
import { ROOMS } from './TiledMap';

/** The rows of all tables that can be read. */
export type Tables = ReadonlyMap<string, readonly Row[]>;

/** Something that the tables do with a map, and what it has to be for that. */
export interface MapUse {
  /** The name of its file. */
  readonly map: string;
  readonly purpose: string;
  readonly rules: readonly Rule[];
}

const BUILDINGS: Readonly<Record<ROOM_TYPE, string>> = {
  [ROOM_TYPE.NORAMLE]: Cfg.BuildingSingleOnline,
  [ROOM_TYPE.DOUBLE]: Cfg.BuildingOnline,
  [ROOM_TYPE.SOLE]: Cfg.Building1V1,
  [ROOM_TYPE.BOSS]: Cfg.BuildingSingleBossOnline,
};

export function* mapUses(plans: ReadonlyMap<string, Plan>, tables: Tables): Iterable<MapUse> {
  const maps = tables.get('map') ?? [];
  for (const row of maps) {
    const map = String(row.mapid);
    if (!plans.get(map)?.roomType) yield { map, purpose: `as map ${row.id}`, rules: rulesOfMap(row, tables) };
  }
  for (const [map, { roomType }] of plans) {
    if (roomType) yield { map, purpose: `for "${nameOf(roomType)}" rooms`, rules: rulesOfRoom(roomType, tables) };
  }

  for (const row of tables.get('map_manager') ?? []) {
    const drawn = String(row.initial_lightning).split(';').map(Number);
    const purpose = `in mode ${GameModeType[Number(row.GameModeID)]} (row ${row.id})`;
    for (const { id, mapid } of maps) {
      if (drawn.includes(Number(id))) yield { map: String(mapid), purpose, rules: rulesOfMode(row, tables) };
    }
  }
}

const nameOf = (type: ROOM_TYPE): unknown => [...ROOMS].find(([, named]) => named === type)?.[0];

function rulesOfMap({ id, xuegao }: Row, tables: Tables): Rule[] {
  return [
    SMALL_ROOM_MAPS.includes(Number(id)) ? smallRoomProblems : noSmallRoom,
    ...(id === DREAM_MAP ? [dreamProblems] : []),
    ...(xuegao ? [snowProblems] : []),
    (plan) => unknownBuildings(plan, tables, 'building'),
  ];
}

function rulesOfRoom(type: ROOM_TYPE, tables: Tables): Rule[] {
  const prices = tables.get(Cfg.MapUnlockOnline)?.length ?? Infinity;
  return [
    ...ROOM_RULES[type],
    (plan) => unknownBuildings(plan, tables, BUILDINGS[type]),
    (plan) => (type === ROOM_TYPE.BOSS ? fogProblems(plan, prices) : []),
  ];
}

function rulesOfMode({ id, GameModeID, pram1 }: Row, tables: Tables): Rule[] {
  // The online rows' variants are the types of room.
  if (GameModeID === GameModeType.NET) return [(plan) => wrongRoom(plan, Number(pram1))];
  const rules = [wrongRoom, ...rulesOfTraits(traitsOf(Number(GameModeID)))];
  if (id !== BOSS_MAP_ROW) return [...rules, noFog];
  const prices = tables.get('mapunlock')?.length ?? Infinity;
  return [...rules, bossHomeProblems, (plan) => fogProblems(plan, prices)];
}

function* wrongRoom({ roomType }: Plan, wanted?: ROOM_TYPE): Iterable<Problem> {
  if (roomType === wanted) return;
  yield { reason: wanted ? `the map's "room" has to be "${nameOf(wanted)}"` : 'an offline map has no "room"' };
}

function* unknownBuildings({ marks }: Plan, tables: Tables, table: string): Iterable<Problem> {
  const buildings = tables.get(table);
  for (const cell of marks) {
    const { buildid } = cell.properties;
    if (!buildid || !buildings || buildings.some(({ id }) => id === Number(buildid))) continue;
    yield { layer: 'objects', cell, reason: `${buildid} is no id of table "${table}"` };
  }
}
