import { RogueSkillType as Kind } from '../../../../../src/lockstep/MatchTables';
import type { RowFor } from '../../pieces/numbers';

interface Skill {
  readonly kind: Kind;
  readonly name: string;
  readonly byVideo?: true;
  readonly actsAtOnce?: true;
  does(strength: number): string;
  /** The strength as the table holds it, where that is another number. */
  cell?(strength: number): number;
}

/** The rules take these per cents off, so what strengthens is below 0. */
const takenOff = (percent: number): number => -percent;

const SKILLS = {
  quickCannons: { kind: Kind.ROGUE_CANNON_ATk_SPEED, name: '浓缩咖啡', does: (n) => `炮台装弹快${n}%` },
  fierceGhosts: { kind: Kind.ROGUE_GHOST_CALL_ATK_NO_CD, name: '磨牙', does: (n) => `我方噬眠者伤害提高${n}%` },
  toughGhosts: {
    kind: Kind.ROGUE_GHOST_CALL_HP,
    name: '加顿夜宵',
    byVideo: true,
    does: (n) => `我方新来的噬眠者生命提高${n}%`,
    cell: takenOff,
  },
  upgrade: {
    kind: Kind.ROGUE_UPGRADE_DOOR_BED_MINE,
    name: '小修小补',
    actsAtOnce: true,
    does: () => '床和一扇房门立刻升一级',
  },
  freeCall: {
    kind: Kind.ROGUE_CALL_GHOST,
    name: '代点外卖',
    actsAtOnce: true,
    does: (n) => `免费给对面送去${n}只噬眠者`,
  },
  steal: {
    kind: Kind.ROGUE_RANDOM_STEAL_BUILDING,
    name: '借了不还',
    byVideo: true,
    actsAtOnce: true,
    does: (n) => `从对面随机搬来${n}座建筑，记得留空位`,
  },
  moreCoins: { kind: Kind.ROGUE_COIN_GAIN_CD_SHARE, name: '生活费到了', does: (n) => `金币收入变成${n}倍` },
  strongScatter: {
    kind: Kind.ROGUE_CANNON_ATK_SHARE,
    name: '水压拉满',
    does: (n) => `洒水壶等散射塔，伤害提高${n}%`,
    cell: takenOff,
  },
  frenzy: { kind: Kind.ROGUE_GHOST_CALL_ATK_CD, name: '加麻加辣', does: (n) => `我方噬眠者伤害提高${n}%` },
  moreEnergy: { kind: Kind.ROGUE_ENERGY_GAIN_CD, name: '蹭隔壁的电', does: (n) => `闪电收入变成${n}倍` },
  healingDoor: {
    kind: Kind.ROGUE_DOOR_RECOVERY,
    name: '门也要睡觉',
    byVideo: true,
    does: (n) => `房门每秒恢复${n}%`,
    // The door gains what is left of 1024 when ten times the cell is taken off.
    cell: (percent) => 102 - percent,
  },
  backfire: {
    kind: Kind.ROGUE_GHOST_BACKFIRE,
    name: '榴莲门帘',
    byVideo: true,
    does: (n) => `噬眠者每砸一下，自己掉${n}%生命`,
  },
  coinsForShots: { kind: Kind.ROGUE_CANNON_ATTACK_COIN, name: '计件工资', does: (n) => `炮台每开一炮，赚${n}金币` },
  upgradeAll: {
    kind: Kind.ROGUE_UPGRADE_DOOR_BED_SHARE,
    name: '全屋翻新',
    byVideo: true,
    actsAtOnce: true,
    does: () => '屋里所有的床和房门立刻升一级',
  },
} satisfies Record<string, Skill>;

interface Numbers {
  readonly strength?: number;
  readonly seconds?: number;
  /** How often a camp may take it. */
  readonly limit: number;
}

export type RogueNumbers = Readonly<Record<keyof typeof SKILLS, Numbers>>;

const WHOLE_MATCH = -1;

/** The skills of a duel, with texts that tell these numbers. */
export function rogueSkills(numbers: RogueNumbers): RowFor<'skill_rogue_1V1'>[] {
  return Object.entries(SKILLS).map(([key, skill]) => rowOf(skill, numbers[key as keyof RogueNumbers]));
}

function rowOf(skill: Skill, { strength = 0, seconds, limit }: Numbers): RowFor<'skill_rogue_1V1'> {
  const { kind, name, byVideo, actsAtOnce } = skill;
  const span = seconds ? `${seconds}秒内，` : '整局有效：';
  return {
    id: kind,
    type: byVideo ? 1 : 0,
    groupid: kind,
    pram1: skill.cell?.(strength) ?? strength,
    pram2: actsAtOnce ? 0 : (seconds ?? WHOLE_MATCH),
    limit,
    display: actsAtOnce ? 0 : 1,
    name,
    des: `${actsAtOnce ? '' : span}${skill.does(strength)}`,
    skill_icon: `${kind}`,
  };
}
