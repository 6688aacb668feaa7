import { BOSS_LEVEL, ROOM_GHOST_LEVEL } from '../../../../src/foundation/define/game/fixedIds';
import type { Column } from '../../Column';
import { also, counted, flag, oneOf, optional, rising, rule, unless, whole } from '../../columns';
import { atLeastRows, per10000 } from '../common';
import { bossPieces, waves } from '../ghosts';
import { units } from './units';

/** Co-op, hell and the boss have so many waves, and as many levels. */
export const WAVES = BOSS_LEVEL;
/** A duel knows its last wave by the number of its ghosts' levels, and a called ghost's light is found by its level. */
export const DUEL_WAVES = 50;

/** So long before its start a big wave is announced. */
const WARNING_SECONDS = 5;
const GHOSTS_A_SECOND = 4;
/** So long a pick of rogue skills stays open. */
export const PICK_SECONDS = 20;
/** What `witch` says to send her away. */
export const WITCH_LEAVES = -1;
/** The third would hasten the ghosts, but those of the computer never walk faster. */
export const BOSS_SKILLS = { STUN: 1, WRECK: 2 };
/** Even the boss's life stays an exact number when it is scaled. */
const MOST_HP = 1_000_000_000;

const exactlyRows = (count: number): Column => atLeastRows(count, also(counted(), whole(1, count).fault));

const levels = (id: Column) => ({
  id,
  /** 128 is a cell a second. Sleepers walk 300. */
  move_speed: whole(1),
  attack: whole(1),
  /** Before the vote's factor. The boss has a thousand times as much. */
  max_hp: whole(1, MOST_HP),
  /** Experience for each second and for each blow, and what the next level takes. */
  time_exp: whole(),
  attack_exp: whole(),
  level_exp: rising(whole(1)),
  /** They mark skills as unlocked, which only a player's ghost ever uses. */
  rage: flag,
  shake: flag,
  /** With this share of its life left it flees. */
  dangerous_hp: per10000,
  /** Between two blows. In rage, each blow of the last five seconds takes off the acceleration. */
  attack_speed: units(1),
  attack_acceleration: whole(),
  /** Coins for each sleeper of the room whose cannon kills it. */
  gold: whole(),
});

const waveLevels = levels(exactlyRows(WAVES));

const coOpLevels = {
  ...waveLevels,
  dangerous_hp: rule(
    per10000,
    (row) => Number(row.id) !== ROOM_GHOST_LEVEL || row.dangerous_hp === '0',
    "not for the small room's ghost, which has no way home",
  ),
};

const playersLevels = levels(atLeastRows(ROOM_GHOST_LEVEL, counted()));

const duelLevels = {
  ...levels(exactlyRows(DUEL_WAVES)),
  /** What its death brings the other camp. */
  light: whole(1),
};

const witchIsSentAway = unless(
  (text, { rows, index }) => Number(text) <= 0 || rows.slice(index).some((row) => Number(row.witch) === WITCH_LEAVES),
  `a visit without end: a later wave needs ${WITCH_LEAVES}`,
);

function onlineWaves(ghosts: string, count: number) {
  const { boss_num, boss_level, if_super, if_dabo, end_num } = waves(ghosts);
  return {
    id: exactlyRows(count),
    /** Seconds until the next wave. The first has half a minute more. */
    time: rule(
      whole(WARNING_SECONDS + 1),
      (row) => Number(row.time) * GHOSTS_A_SECOND >= Number(row.boss_num),
      `too short: only ${GHOSTS_A_SECOND} ghosts a second come out`,
    ),
    boss_num,
    boss_level,
    if_super,
    if_dabo,
    /** The witch's chance per 10000, or that she leaves. */
    witch: optional(also(whole(WITCH_LEAVES, 10_000), witchIsSentAway)),
    /** Every room type pays by the co-op table. */
    end_num,
  };
}

const bossWaves = onlineWaves('boss_att_single_online_boss', WAVES);
const duelWaves = onlineWaves('boss_att_1V1battle', DUEL_WAVES);

export const onlineGhostTables = {
  /** Co-op, by the number of players, and after a vote for hell. */
  boss_att_single_online_2: coOpLevels,
  boss_att_single_online_3: coOpLevels,
  boss_att_single_online_4: coOpLevels,
  boss_att_single_online_diyu: coOpLevels,
  clone_setting_single_online: onlineWaves('boss_att_single_online_4', WAVES),
  clone_setting_single_online_diyu: onlineWaves('boss_att_single_online_diyu', WAVES),

  /** The last row is the boss. By the number of players, as in co-op, but four have the table without a number. */
  boss_att_single_online_boss_2: waveLevels,
  boss_att_single_online_boss_3: waveLevels,
  boss_att_single_online_boss: waveLevels,
  clone_setting_single_online_boss: {
    ...bossWaves,
    boss_level: rule(bossWaves.boss_level, (row) => Number(row.boss_level) !== BOSS_LEVEL, "the boss's own row"),
    witch: rule(bossWaves.witch, (row) => !Number(row.witch), 'a witch, whose red potion would kill the boss'),
    boss_skill: optional(oneOf({ NONE: 0, ...BOSS_SKILLS })),
    skin_num: bossPieces,
    picture: waves('boss_att_single_online_boss').picture,
  },

  /** The ghost that a player is, by the number of sleepers. Six have the table without a number. */
  boss_att_hunter_online_1: playersLevels,
  boss_att_hunter_online_2: playersLevels,
  boss_att_hunter_online_3: playersLevels,
  boss_att_hunter_online_4: playersLevels,
  boss_att_hunter_online_5: playersLevels,
  boss_att_hunter_online: playersLevels,

  boss_att_1V1battle: duelLevels,
  /** The ghosts that a duel's players call. A call costs the light of the level that it brings. */
  boss_att_1V1special: { ...duelLevels, spend_light: rising(whole(1)) },
  clone_setting_1V1battle: {
    ...duelWaves,
    /** Whether it opens a pick of rogue skills. */
    rogue: rule(
      flag,
      (row) => row.rogue === '0' || Number(row.time) > PICK_SECONDS,
      `a pick in a wave that doesn't outlast its ${PICK_SECONDS} seconds`,
    ),
  },
};
