import { SINGLE_SKILL_TYPE, SingleSkill } from '../../../../src/foundation/define/game/skills';
import type { RowFor } from './numbers';

/** A card's strength and its seconds. */
type Effect = readonly [pram1: number, pram2: number];

interface Card {
  readonly group: SingleSkill;
  readonly name: string;
  readonly free: Effect;
  readonly byVideo: Effect;
  des(strength: number, seconds: number, isSuper: boolean, isOnline: boolean): string;
}

const CARDS: readonly Card[] = [
  {
    group: SingleSkill.COIN_UP,
    name: '压岁钱到账',
    free: [1.5, 30],
    byVideo: [3, 40],
    des: (times, seconds) => `${seconds}秒内，金币收入变成${times}倍`,
  },
  {
    group: SingleSkill.SLOW_GHOST,
    name: '哈欠会传染',
    free: [25, 25],
    byVideo: [60, 35],
    des: (slower, seconds) => `${seconds}秒内，噬眠者出手慢${slower}%`,
  },
  {
    group: SingleSkill.UPGRADE,
    name: '连夜装修',
    free: [0, 0],
    byVideo: [0, 0],
    des: (_strength, _seconds, isSuper) => (isSuper ? '所有建筑立刻升一级' : '床和房门立刻升一级'),
  },
  {
    group: SingleSkill.STOP_GHOST,
    name: '木头人',
    free: [5, 6],
    byVideo: [5, 15],
    des: (delay, seconds) => `${delay}秒后，噬眠者全都定住${seconds}秒`,
  },
  {
    group: SingleSkill.FIX_DOOR,
    name: '万能胶水',
    free: [2, 25],
    byVideo: [6, 35],
    des: (mended, seconds, _isSuper, isOnline) => `${seconds}秒内，${isOnline ? '' : '升过级的'}房门每秒恢复${mended}%`,
  },
  {
    group: SingleSkill.TIME_UP,
    name: '拨快闹钟',
    free: [1.5, 30],
    byVideo: [2, 60],
    des: (times, seconds) => `接下来的${seconds}秒，一切以${times}倍速快进`,
  },
  {
    group: SingleSkill.TOWER_UP,
    name: '起床气',
    free: [1.3, 25],
    byVideo: [2, 35],
    des: (times, seconds) => `${seconds}秒内，炮台伤害和射程变成${times}倍`,
  },
  {
    group: SingleSkill.ENERGY_UP,
    name: '毛衣起静电',
    free: [2, 30],
    byVideo: [4, 40],
    des: (times, seconds) => `${seconds}秒内，闪电收入变成${times}倍`,
  },
];

function cardRow(card: Card, type: SINGLE_SKILL_TYPE, isOnline: boolean): RowFor<'skill_single'> {
  const isSuper = type === SINGLE_SKILL_TYPE.SUPER;
  const [pram1, pram2] = isSuper ? card.byVideo : card.free;
  const { group, name } = card;
  return {
    id: type * 100 + group,
    type,
    groupid: group,
    pram1,
    pram2,
    name,
    des: card.des(pram1, pram2, isSuper, isOnline),
  };
}

/** The cards of big waves: each once for free, and once stronger for a video. */
export function cards({ isOnline = false } = {}): RowFor<'skill_single'>[] {
  return [SINGLE_SKILL_TYPE.NORMAL, SINGLE_SKILL_TYPE.SUPER].flatMap((type) =>
    CARDS.map((card) => cardRow(card, type, isOnline)),
  );
}
