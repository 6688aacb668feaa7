import { BuildingType } from '../../../../src/foundation/define/const/kinds';
import { BUILD, PRODCUT } from '../../../../src/foundation/define/game/buildings';
import { RULES } from '../../../../src/foundation/define/game/ruleNumbers';
import type { IsOfUse } from '../../schema/buildings';
import { type BuildingRow, group, type Level, lines, type Offer } from './buildings';
import type { Price } from './numbers';

/** A building with one level and one trick. What the trick does is built in, with the numbers of `ruleNumbers.ts`. */
interface Gadget extends Level {
  readonly group: BUILD;
  readonly offer: Offer | undefined;
}

const { Basic, HighTech, BlackTech, Mystery } = BuildingType;

/** For each hit and each level of the cannon. With 1 the magnet earns no more than a money box on its cell would. */
const STOLEN_COINS = 3;

/** Those that a secret needs take no voucher: four ice boxes, four traps, and barbed wire for the small room. */
const GADGETS: readonly Gadget[] = [
  {
    group: BUILD.REPAIR,
    name: '修门小工匠',
    des: lines(`每秒修好房门${RULES.repairPerCent}%`, '胶带一贴，又是好门'),
    res: 'workbench',
    price: { coins: 150, energy: 40 },
    offer: { tab: Basic, limit: 2 },
  },
  {
    group: BUILD.ICEBOX,
    name: '雪糕冰箱',
    des: lines(`噬眠者砸门慢${RULES.iceboxPerCent}%`, '多放几台，只会更凉快'),
    res: 'freezer',
    price: { energy: 80 },
    offer: { tab: HighTech, limit: 4 },
  },
  {
    group: BUILD.TRAP,
    name: '弹簧夹子',
    des: lines(`夹住想逃的噬眠者${RULES.trapSeconds}秒`, '来都来了，再坐会儿'),
    res: 'trap',
    bullet_res: 'bullet/snare',
    attack_anim: 'gadgetAttack',
    range: 5,
    price: { energy: 120 },
    offer: { tab: HighTech, limit: 4 },
  },
  {
    group: BUILD.BARB,
    name: '扎手仙人掌',
    des: lines('噬眠者每砸一下门', `自己掉${RULES.barbPerCent}%生命`),
    res: 'thorns',
    price: { energy: 400 },
    offer: { tab: HighTech, limit: 1 },
  },
  {
    group: BUILD.ENERGY_HOOD,
    name: '护门水晶球',
    des: lines(
      `房门耐久低于${RULES.hood.belowPerCent}%时`,
      `无敌${RULES.hood.seconds}秒，冷却${RULES.hood.restSeconds}秒`,
    ),
    res: 'dreamShield',
    price: { energy: 100 },
    offer: { tab: HighTech, limit: 1, voucher: 50 },
  },
  {
    group: BUILD.LOOKOUT,
    name: '放哨望远镜',
    des: lines(`全屋射程增加${RULES.lookoutPerCent}%`, '走廊那头也看得见'),
    res: 'lookout',
    price: { energy: 60 },
    offer: { tab: HighTech, limit: 1, voucher: 40 },
  },
  {
    group: BUILD.CATAPULT,
    name: '拖鞋弹弓',
    des: lines('噬眠者一放技能就开火', `${RULES.catapult.hitPerCent}%几率砸晕${RULES.catapult.dizzySeconds}秒`),
    res: 'slingshot',
    bullet_res: 'bullet/slipper',
    attack_anim: 'gadgetAttack',
    range: 6,
    price: { energy: 60 },
    // Its chance and its stun are fixed, and too small to be worth a voucher.
    offer: { tab: BlackTech, limit: 2 },
  },
  {
    group: BUILD.ATM,
    name: '零钱吸铁石',
    des: lines('炮台每打中一次', `吸来炮台等级×${STOLEN_COINS}金币`),
    res: 'magnet',
    product: `${PRODCUT.ATM}_${STOLEN_COINS}`,
    price: { energy: 80 },
    offer: { tab: BlackTech, limit: 1, voucher: 60 },
  },
  {
    group: BUILD.GUILLOTINE,
    name: '记仇泰迪熊',
    des: lines(
      `噬眠者生命低于${RULES.guillotine.belowPerCent}%时`,
      `补上一拳，再打掉${RULES.guillotine.takesPerCent}%`,
    ),
    res: 'teddyBear',
    price: { energy: 200 },
    offer: { tab: BlackTech, limit: 1, voucher: 70 },
  },
  {
    group: BUILD.ATK_SPEED,
    name: '加油小鼓',
    des: lines(`所有炮台装弹快${RULES.atkSpeedSeconds}秒`, '咚咚咚，都别偷懒'),
    res: 'drum',
    price: { energy: 300 },
    offer: { tab: Mystery, limit: 1, voucher: 100 },
  },
  {
    group: BUILD.SOLENOID,
    name: '快充电池',
    des: lines('噬眠者越近，装弹越快', `装弹最多快${RULES.solenoidSeconds}秒`),
    res: 'charger',
    price: { energy: 160 },
    offer: { tab: Mystery, limit: 1, voucher: 70 },
  },
  { group: BUILD.SNOW, name: '雪糕', des: '快捡起来，要化了', res: 'iceLolly', offer: undefined },
];

/** What a mode asks for a gadget, and how many of it a player may have, where not the usual. */
export interface GadgetChanges {
  readonly gadgetPrices?: { readonly [group in BUILD]?: Price };
  readonly gadgetLimits?: { readonly [group in BUILD]?: number };
}

export function gadgets({ gadgetPrices, gadgetLimits }: GadgetChanges, isOfUse: IsOfUse): BuildingRow[] {
  return GADGETS.flatMap(({ group: id, offer, ...level }) =>
    group(
      id,
      [{ ...level, price: gadgetPrices?.[id] ?? level.price }],
      offer && isOfUse(id) ? { ...offer, limit: gadgetLimits?.[id] ?? offer.limit } : undefined,
    ),
  );
}
