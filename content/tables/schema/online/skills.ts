import { NPCSkill, SingleSkill } from '../../../../src/foundation/define/game/skills';
import { RogueSkillType } from '../../../../src/lockstep/MatchTables';
import type { Cells, Column, Fault } from '../../Column';
import { also, flag, id, list, number, oneOf, optional, rule, text, whole, withAsset } from '../../columns';
import { numbersOf } from '../common';
import { skillTables } from '../skills';
import { isInUnits, NOT_IN_UNITS } from './units';

const { ROGUE_UPGRADE_DOOR_BED_MINE, ROGUE_UPGRADE_DOOR_BED_SHARE, ROGUE_CALL_GHOST } = RogueSkillType;
const { ROGUE_RANDOM_STEAL_BUILDING, ROGUE_GHOST_CALL_HP, ROGUE_CANNON_ATK_SHARE } = RogueSkillType;
const { ROGUE_DOOR_RECOVERY, ROGUE_CANNON_ATk_SPEED } = RogueSkillType;

const UPGRADES = [ROGUE_UPGRADE_DOOR_BED_MINE, ROGUE_UPGRADE_DOOR_BED_SHARE];
const AT_ONCE = [...UPGRADES, ROGUE_CALL_GHOST, ROGUE_RANDOM_STEAL_BUILDING];

/** The values with which a kind helps its camp, where that isn't any from 1 up. */
const HELPFUL: Readonly<Partial<Record<number, readonly [from: number, to: number]>>> = {
  [ROGUE_CANNON_ATk_SPEED]: [1, 99],
  [ROGUE_GHOST_CALL_HP]: [-1000, -1],
  [ROGUE_CANNON_ATK_SHARE]: [-1000, -1],
  [ROGUE_DOOR_RECOVERY]: [90, 102],
  ...Object.fromEntries(UPGRADES.map((kind) => [kind, [0, 0]])),
};

const helpsItsCamp: Fault = (text, place) =>
  whole(...(HELPFUL[Number(place.rows[place.index]?.groupid)] ?? [1, Infinity])).fault(text, place);

/** Every pick must be full, even for a player who has taken all that was ever offered. Said at a pool's last row. */
const lastsAllPicks: Fault = (_, { rows, index, table }) => {
  const pool = rows.filter((row) => row.type === rows[index]?.type);
  const picks = table('clone_setting_1V1battle')?.filter((wave) => wave.rogue === '1').length;
  if (!picks || pool.at(-1) !== rows[index]) return undefined;
  const offered = rows[index]?.type === '0' ? 2 : 1;
  const limits = pool.map((row) => Number(row.limit)).sort((a, b) => b - a);
  const usesUntilShort = limits.slice(offered - 1).reduce((sum, limit) => sum + limit, 0);
  return usesUntilShort > offered * (picks - 1) ? undefined : `too few uses of this type for a duel's ${picks} picks`;
};

const picture = (bundle: string, folder: string): Column =>
  withAsset(text(), { asset: 'frame', bundle, path: `${folder}/{0}` });

const card = skillTables.skill_single;
const isFreeze = ({ groupid }: Cells): boolean => Number(groupid) === SingleSkill.STOP_GHOST;
const delay = rule(whole(), ({ pram1 }) => isInUnits(pram1), NOT_IN_UNITS);

const isRed = ({ id }: Cells): boolean => Number(id) === NPCSkill.RED_POTION;

export const onlineSkillTables = {
  /** The cards at the start of a big wave. */
  skill_single_online: {
    ...card,
    groupid: rule(
      card.groupid,
      ({ groupid }) => Number(groupid) !== SingleSkill.TIME_UP,
      'a card that does nothing: nobody can hurry the clock of a match',
    ),
    /** A multiplier, per cent, or the time until the ghosts freeze. */
    pram1: also(number(), (text, place) =>
      (isFreeze(place.rows[place.index] as Cells) ? delay : card.pram1).fault(text, place),
    ),
    pram2: whole(),
    /** Nothing asks for it: a card comes with its wave. */
    cd: optional(whole()),
  },

  /** The witch's potions. */
  skill_npc: {
    id: also(id(...numbersOf(NPCSkill)), oneOf(NPCSkill).fault),
    name: text(6),
    /** With {0} and {1} for the two numbers. */
    des: rule(text(48), ({ des = '', param2 }) => des.includes('{1}') === Number(param2) > 0, 'at odds with "param2"'),
    /** Its picture in the witch's dialog, and those of its button and caption. */
    res: picture('remote', 'npcSkillIcon'),
    icon: picture('gameui', 'skillicon'),
    icon_name: picture('gameui', 'skillicon'),
    /** Nothing waits for it: a potion is drunk once. */
    cd: optional(whole()),
    /** Green: seconds in which the doors can't be hurt. Red: the ghosts that it kills, or the own buildings it hits. */
    param1: whole(1),
    param2: optional(whole()),
    /** Of the red one's good and bad outcome. */
    weight: rule(
      optional(list(whole(1), '_')),
      (row) => !isRed(row) || row.weight?.split('_').length === 2,
      'not a weight for each of the two outcomes',
    ),
    /** What everybody reads when {0} has drunk it, and when it has gone wrong. */
    content1: text(),
    content2: rule(optional(text()), (row) => !isRed(row) || Boolean(row.content2), 'empty, but this one can go wrong'),
  },

  /** The skills of a duel. A pick offers two of type 0, and one of type 1 for a video. */
  skill_rogue_1V1: {
    id: id(RogueSkillType.ROGUE_GHOST_BACKFIRE),
    type: { ...flag, fixed: [0, 1] },
    groupid: rule(oneOf(RogueSkillType), (row) => row.groupid === row.id, 'not the same as the id'),
    /** Per cent, a multiplier or a count. Life and the scatter towers' damage grow with values below 0. */
    pram1: { type: 'number', fault: helpsItsCamp },
    /** Seconds that it lasts; -1 is the rest of the match. */
    pram2: rule(
      whole(-1),
      ({ groupid, pram2 }) => (pram2 === '0') === AT_ONCE.includes(Number(groupid)),
      'wrong: exactly the skills that act at once have 0',
    ),
    /** How often a camp may take it. */
    limit: also(
      rule(whole(1), ({ limit, pram2 }) => limit === '1' || pram2 !== '-1', 'too many: a second time adds nothing'),
      lastsAllPicks,
    ),
    /** Whether it stays in the HUD. */
    display: flag,
    name: text(6),
    des: text(32),
    skill_icon: picture('game', 'rogueSkillIcon'),
  },
} as const;
