import { NPCSkill, SingleSkill } from '../../../../src/foundation/define/game/skills';
import { inUnits } from '../../schema/online/units';
import { lines } from '../pieces/buildings';
import { cards } from '../pieces/cards';
import type { RowFor, Tables } from '../pieces/numbers';

/** What helps in more than one room type: the cards of big waves, and the witch's potions. */

const POTIONS: readonly RowFor<'skill_npc'>[] = [
  {
    id: NPCSkill.GREEN_POTION,
    name: '安神绿茶',
    des: lines('房门无敌{0}秒', '稳稳当当，童叟无欺'),
    param1: 10,
    content1: '{0}喝下安神绿茶，房门纹丝不动',
  },
  {
    id: NPCSkill.RED_POTION,
    name: '可疑红汤',
    des: lines('多半能放倒{0}只噬眠者', '也可能炸掉自己{1}座建筑'),
    param1: 6,
    param2: 2,
    weight: '70_30',
    content1: '{0}喝下可疑红汤，一个嗝熏倒一片',
    content2: '{0}喝下可疑红汤，把自己屋炸了',
  },
];

export default {
  skill_single_online: cards({ isOnline: true })
    .filter(({ groupid }) => groupid !== SingleSkill.TIME_UP)
    .map((card) => (card.groupid === SingleSkill.STOP_GHOST ? { ...card, pram1: inUnits(card.pram1 ?? 0) } : card)),
  skill_npc: POTIONS.map((potion) => ({
    ...potion,
    res: `${potion.id}`,
    icon: `potion${potion.id}`,
    icon_name: `potionName${potion.id}`,
  })),
} satisfies Tables;
