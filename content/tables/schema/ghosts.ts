import { DREAM_LEVEL, SHOW_SMALL_ROOM_COUNT } from '../../../src/foundation/define/const/tuning';
import { BOSS_LEVEL, DREAM_TWO_ENDING_LEVEL, ROOM_GHOST_LEVEL } from '../../../src/foundation/define/game/fixedIds';
import { SkinUnlockType } from '../../../src/foundation/define/game/skins';
import type { Cells, Column } from '../Column';
import { also, counted, flag, id, number, optional, pair, ref, rule, text, unless, whole } from '../columns';
import { atLeastRows, per10000 } from './common';

/** In every mode, ghosts level up as far as "boss_att" goes. The second dream has its ending just there. */
const TOP_LEVEL = DREAM_TWO_ENDING_LEVEL;
const LEVELS = Array.from({ length: TOP_LEVEL }, (_, i) => i + 1);

/** What rage takes off the time between two blows. */
const RAGE_MS = 300;
/** So long before its start a big wave is announced. */
const WARNING_SECONDS = 5;
/** The waves to last after the death of the small room's ghost. */
const WAVES_AFTER_ROOM_GHOST = 6;
/** A win on the boss map takes the kind of its pieces from this wave. */
const BOSS_REWARD_WAVE = 100;

/** A ghost's levels, with the rows beyond the top level that a mode asks for. */
const levels = (...more: number[]) => ({
  id: id(...LEVELS, ...more),
  /** Pixels a second. Sleepers walk 300. */
  move_speed: whole(1),
  attack: whole(1),
  max_hp: whole(1),
  /** Experience for each second and for each blow. */
  time_exp: whole(),
  attack_exp: whole(),
  /** Whether a computer's ghost has these two skills. */
  rage: rule(
    flag,
    (row) => Number(row.id) !== ROOM_GHOST_LEVEL || row.rage === '0',
    "not for the small room's ghost: each rage would heal it",
  ),
  shake: flag,
  /** With this share of its life left it flees. */
  dangerous_hp: per10000,
  /** Milliseconds between two blows. Each blow takes off the acceleration, until the streak begins anew. */
  attack_speed: rule(
    whole(1),
    (row) => Number(row.attack_speed) > RAGE_MS + Number(row.attack_acceleration) * Number(row.attack_reset_times),
    'too little: at the end of a streak in rage no time would be left',
  ),
  attack_acceleration: whole(),
  attack_reset_times: whole(1),
  /** Experience that leads to the next level. A player who is a ghost pays it in the shop. */
  level_exp: whole(1),
  /** Coins for the player whose cannon kills it. */
  gold: whole(),
  /** What the second dream's ghost says when it gets here. */
  talk: optional(text(40)),
});

/** Pieces that no skin is made of would be worth nothing. */
const isPieceOfASkin = unless(
  (text, { table }) => table('skin')?.some((row) => row.unlock_special === `${SkinUnlockType.PIECE}_${text}`) ?? true,
  'no piece of a skin',
);

/** A win pays the kind of the last wave, whatever the earlier ones have promised. */
const isTheOneKind = unless(
  (text, { rows, index }) => !text || (rows[index + 1]?.skin_num || text).split('_')[0] === text.split('_')[0],
  'another kind of pieces than the next wave pays',
);

const piecesOf = (row?: Cells): number => Number(row?.skin_num?.split('_')[1] ?? 0);

/** Waves of the ghosts of that table. */
export const waves = (ghosts: string, fewest = 1) => ({
  id: atLeastRows(fewest, counted()),
  /** Seconds until the next wave. */
  time: number(WARNING_SECONDS + 1),
  boss_num: also(
    whole(),
    unless(
      (text, { rows, index }) => text !== '0' || index < rows.length - 1,
      'too few: a win needs a kill in the last wave',
    ),
  ),
  boss_level: ref(ghosts),
  /** Whether they are super ghosts. */
  if_super: flag,
  /** Whether it is a big wave: it is announced, and the player picks a skill. */
  if_dabo: flag,
  /** The boss 1 stuns the buildings, 2 destroys two of them, 3 makes the ghosts faster. */
  boss_skill: optional(whole(0, 3)),
  /** So many of the player's buildings fall at its start. */
  destroy: optional(whole()),
  /** The kind and the number of skin pieces for a game that ends here. */
  skin_num: rule(
    optional(pair(also(whole(1), isPieceOfASkin), whole(1))),
    (row, before) => piecesOf(row) >= piecesOf(before),
    'fewer pieces than the wave before gives',
  ),
  /** Coins for a game that ends here. */
  end_num: whole(),
  /** For the boss's banner: how often it has roused the ghosts, and by how many per cent this time. */
  picture: optional(pair(whole(1))),
});

const SMALL_ROOM_WAVES = SHOW_SMALL_ROOM_COUNT + WAVES_AFTER_ROOM_GHOST;
const singleWaves = waves('boss_att_single', SMALL_ROOM_WAVES);
const bossWaves = waves('boss_att_single_boss', BOSS_REWARD_WAVE);

/** The pieces that a boss pays. */
export const bossPieces = rule(
  also(bossWaves.skin_num, isTheOneKind),
  (row) => Number(row.id) !== BOSS_REWARD_WAVE || piecesOf(row) > 0,
  'empty, but a win takes the kind of its pieces from here',
);

const upToTop = (column: Column): Column => also(column, whole(1, TOP_LEVEL).fault);

export const ghostTables = {
  boss_att: { ...levels(), id: upToTop(levels().id) },
  boss_att_hard: levels(),
  boss_att_hunter: levels(),
  boss_att_add: levels(),
  boss_att_double: levels(),
  boss_att_king: levels(),
  boss_att_single: levels(ROOM_GHOST_LEVEL),
  boss_att_single_house: levels(ROOM_GHOST_LEVEL),
  boss_att_single_infinite: levels(ROOM_GHOST_LEVEL),
  boss_att_single_boss: levels(BOSS_LEVEL),
  boss_att_random: levels(),
  boss_att_guide: levels(),
  dream_1_boss_att: levels(),
  dream_2_boss_att: levels(),

  clone_setting_single: {
    ...singleWaves,
    boss_num: rule(
      singleWaves.boss_num,
      (row) => row.id !== '1' || row.boss_num === '1',
      'not 1: the second dream takes its one ghost from this wave',
    ),
  },
  clone_setting_single_house: waves('boss_att_single_house', SMALL_ROOM_WAVES),
  clone_setting_single_infinite: waves('boss_att_single_infinite', SMALL_ROOM_WAVES),
  clone_setting_single_boss: { ...bossWaves, skin_num: bossPieces },
  clone_setting_random: waves('boss_att_random'),
  clone_setting_guide: waves('boss_att_guide'),
  dream_1_clone_setting: waves('dream_1_boss_att', DREAM_LEVEL),
};
