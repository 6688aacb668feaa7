import {
  BOSS_MAP_ROW,
  DREAM_MAP,
  NO_FLIGHT_MAP_ROW,
  SMALL_ROOM_MAPS,
} from '../../../src/foundation/define/game/fixedIds';
import { GameModeType } from '../../../src/foundation/define/game/modes';
import { TILE_SET_COUNT } from '../../../src/foundation/define/game/skins';
import type { Cells, Column, Schema } from '../Column';
import { called, counted, flag, id, list, oneOf, optional, ref, rule, text, whole, withAsset } from '../columns';

/** So many maps of the single mode fit into its selection. */
const SINGLE_SLOTS = 5;

const SPECIAL_ROWS = [NO_FLIGHT_MAP_ROW, BOSS_MAP_ROW];
const OFFLINE_MODES = Object.values(GameModeType).filter(
  (mode): mode is GameModeType => typeof mode === 'number' && mode !== GameModeType.NET,
);

const isSingle = ({ GameModeID }: Cells): boolean => Number(GameModeID) === GameModeType.SINGLE;

const mode: Column = rule(
  { ...oneOf(GameModeType), fixed: OFFLINE_MODES },
  (row) => isSingle(row) || !SPECIAL_ROWS.includes(Number(row.id)),
  'not the single mode, to which this row belongs',
);

const slot: Column = rule(
  counted('GameModeID'),
  (row) => !isSingle(row) || Number(row.pram1) <= SINGLE_SLOTS,
  `too many: the selection shows ${SINGLE_SLOTS} maps`,
);

function weighsEachMap({ initial_lightning = '', weight = '' }: Cells): boolean {
  const weights = weight.split('_').map(Number);
  return weights.length === initial_lightning.split(';').length && weights.some(Boolean);
}

/** The maps, and which mode is played on which. */
export const mapTables = {
  map: {
    id: id(...SMALL_ROOM_MAPS, DREAM_MAP),
    /** Its file in `content/maps`. */
    mapid: called('file', withAsset(text(), { asset: 'json', bundle: 'resources', path: 'map/{0}' })),
    xuegao: called('snow', flag),
  },

  /** A row for each mode, and one for each choice in the single mode's selection. */
  map_manager: {
    id: id(...SPECIAL_ROWS),
    GameModeID: mode,
    /** Its place among the rows of its mode. The first one is free, the others cost a key. */
    pram1: called(
      'variant',
      rule(slot, ({ id, pram1 }) => Number(id) !== BOSS_MAP_ROW || pram1 !== '1', 'no place for the boss'),
    ),
    /** The maps of which a game draws one. */
    initial_lightning: called('maps', list(ref('map'))),
    /** How often each is drawn; all equally when empty. */
    weight: optional(rule(list(whole(), '_'), weighsEachMap, 'not a weight for each map, or all are 0')),
    /** The set of tiles that is used instead of the player's map skin. */
    map_skin: optional(whole(0, TILE_SET_COUNT)),
    /** What the single mode's selection says of it. */
    name: optional(text(6)),
    hint: optional(text(24)),
    /** Its waves have fewer and stronger ghosts than the attic's. */
    harder: optional(flag),
  },

  /** The two chapters of the dream. */
  dream: {
    id: { ...rule(counted(), ({ id }) => Number(id) <= 2, 'too many: there are two dreams'), fixed: [1, 2] },
    /** Stands below its picture. */
    level_exp: called('title', text(5)),
    story: text(45),
    reward_des: text(16),
    /** The hidden skin that is found at its end. */
    skin_id: ref('skin'),
  },
} satisfies Schema;
