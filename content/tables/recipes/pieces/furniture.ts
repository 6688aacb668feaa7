import { BuildingType } from '../../../../src/foundation/define/const/kinds';
import { BUILD, PRODCUT } from '../../../../src/foundation/define/game/buildings';
import { helpsOffline } from '../../schema/buildings';
import { type BuildingRow, group, idOf, type Level, lines } from './buildings';
import { type GadgetChanges, gadgets } from './gadgets';
import { at, type Curve, roundPrice, tidy } from './numbers';

/** The buildings that climb from level to level. Their curves hold for all modes; each mode has its own factors. */
export interface Economy extends GadgetChanges {
  /** What beds, money boxes and vending machines yield. */
  readonly income: number;
  /** The life of doors. */
  readonly doors: number;
  /** The damage of cannons. */
  readonly cannons: number;
  /** The most cannons that a player may have, if there is a limit. */
  readonly cannonLimit?: number;
  /** The time between a cannon's shots, if not the usual one. */
  readonly reloadMs?: number;
  /** The first door that mends itself, if not the second. */
  readonly firstHealingDoor?: number;
  /** Where a mode climbs in another way than the others: its curves instead of the usual ones. */
  readonly own?: {
    readonly door?: Curves<'hp' | 'coins' | 'energy'>;
    readonly bed?: Curves<'yields' | 'coins' | 'hp'>;
    readonly cannon?: Curves<'damage' | 'range' | 'coins' | 'energy'>;
    readonly vending?: Curves<'yields' | 'coins'>;
    readonly moneyBox?: Curves<'yields' | 'energy'>;
  };
}

type Curves<Name extends string> = { readonly [name in Name]?: Curve };

// biome-ignore format: five names a line
const DOOR = {
  names: [
    '纸箱门', '木板门', '积木门', '衣柜门', '铁皮门',
    '饼干罐门', '平底锅门', '钢板门', '冰箱门', '保险柜门',
    '潜水艇门', '黄金门', '奖杯门', '城堡大门', '谢绝打扰门',
  ],
  hp: { 1: 300, 10: 11_500, 15: 80_000 },
  coins: { 2: 20, 10: 4500, 15: 100_000 },
  energy: { 6: 20, 10: 400, 15: 10_000 },
  /** Of its life, each second. */
  heals: 0.005,
};

// biome-ignore format: four names a line
const BED = {
  names: [
    '硬板床', '小木床', '软垫床', '弹簧床',
    '蹦蹦床', '赛车床', '鸭绒床', '棉花糖床',
    '云朵床', '国王床', '月亮床', '再睡五分钟',
  ],
  yields: { 1: 2, 2: 4, 10: 290, 12: 800 },
  coins: { 2: 25, 10: 20_000, 12: 100_000 },
  hp: { 1: 30, 12: 2000 },
  /** So that no one sleeps in a palace behind cardboard: the door may be this many levels behind. */
  doorLag: 2,
};

// biome-ignore format: five names a line
const CANNON = {
  names: [
    '玩具炮台', '弹珠炮台', '瓶塞炮台', '爆米花炮台', '闹钟炮台',
    '汽水炮台', '陀螺炮台', '礼花炮台', '火箭炮台', '彩虹炮台',
    '流星炮台', '月光炮台', '银河炮台', '日出炮台', '起床气炮台',
  ],
  /** The levels at which it gets a better carriage. */
  carriages: [1, 5, 8, 12],
  damage: { 1: 6, 10: 720, 15: 10_000 },
  range: { 1: 4, 15: 6 },
  coins: { 1: 20, 2: 30, 10: 9000, 15: 200_000 },
  energy: { 6: 20, 10: 400, 15: 10_000 },
  reloadMs: 1200,
};

// biome-ignore format: five names a line
const VENDING = {
  names: [
    '糖果售货机', '饼干售货机', '汽水售货机', '扭蛋售货机', '泡面售货机',
    '奶茶售货机', '夜宵售货机', '火锅售货机', '闪电售货机', '万能售货机',
  ],
  yields: { 1: 1, 2: 2, 3: 4, 10: 160 },
  coins: { 1: 80, 2: 140, 10: 70_000 },
  limit: 5,
};

// biome-ignore format: five names a line
const MONEY_BOX = {
  names: [
    '袜子存钱罐', '奶粉存钱罐', '小猪存钱罐', '胖猪存钱罐', '红包存钱罐',
    '招财存钱罐', '元宝存钱罐', '金猪存钱罐', '钻石存钱罐', '无底存钱罐',
  ],
  yields: { 1: 2, 2: 4, 10: 260 },
  energy: { 1: 50, 2: 90, 10: 40_000 },
};

/** Nothing before the curve's first point. */
export const priceAt = (curve: Curve, level: number): number =>
  level < Number(Object.keys(curve)[0]) ? 0 : roundPrice(at(curve, level));

export const climb = (names: readonly string[], cellsAt: (level: number) => Level): Level[] =>
  names.map((name, index) => ({ name, ...cellsAt(index + 1) }));

const everySecond = (what: PRODCUT, amount: number): Level => ({ product: `${what}_${amount}`, product_time: 1 });

function doors({ doors: factor, firstHealingDoor = 2, own }: Economy): BuildingRow[] {
  const curves = { ...DOOR, ...own?.door };
  const levels = climb(DOOR.names, (level) => {
    const hp = tidy(at(curves.hp, level) * factor);
    const heals = level >= firstHealingDoor ? tidy(hp * DOOR.heals) : 0;
    return {
      des: lines(`耐久${hp}`, heals ? `每秒自己恢复${heals}` : '挡风还行，挡别的够呛'),
      res: `door/${level}/leaf_door/${level}/posts`,
      hp,
      resume_hp: heals,
      price: { coins: priceAt(curves.coins, level), energy: priceAt(curves.energy, level) },
    };
  });
  return group(BUILD.DOOR, levels);
}

function beds({ income: factor, own }: Economy): BuildingRow[] {
  const curves = { ...BED, ...own?.bed };
  const levels = climb(BED.names, (level) => {
    const coins = tidy(at(curves.yields, level) * factor);
    const doorLevel = level - BED.doorLag;
    return {
      des: lines(`每秒梦到${coins}金币`, '躺着也能把钱赚'),
      res: `bed/${level}`,
      anim: 'bedIdle',
      hp: tidy(at(curves.hp, level)),
      ...everySecond(PRODCUT.GOLD, coins),
      price: { coins: priceAt(curves.coins, level) },
      ...(doorLevel > 1 && { levelup_need_id: idOf(BUILD.DOOR, doorLevel) }),
    };
  });
  return group(BUILD.BED, levels);
}

function cannons({ cannons: factor, cannonLimit: limit, reloadMs, own }: Economy, isOffered: boolean): BuildingRow[] {
  const curves = { ...CANNON, ...own?.cannon };
  const levels = climb(CANNON.names, (level) => {
    const damage = tidy(at(curves.damage, level) * factor);
    const range = Math.round(at(curves.range, level));
    const carriage = CANNON.carriages.filter((first) => first <= level).length;
    return {
      des: lines(`伤害${damage}，射程${range}格`, '你睡你的，它打它的'),
      res: `carriage/${carriage}_cannon/${level}/barrel_cannon/${level}/body`,
      bullet_res: `bullet/${level}`,
      anim: 'cannonIdle',
      attack_anim: 'cannonAttack',
      attack: damage,
      attack_speed: reloadMs ?? CANNON.reloadMs,
      range,
      price: { coins: priceAt(curves.coins, level), energy: priceAt(curves.energy, level) },
    };
  });
  return group(BUILD.CANNON, levels, isOffered ? { tab: BuildingType.Basic, limit } : undefined);
}

function vendingMachines({ income: factor, own }: Economy): BuildingRow[] {
  const curves = { ...VENDING, ...own?.vending };
  const levels = climb(VENDING.names, (level) => {
    const energy = tidy(at(curves.yields, level) * factor);
    return {
      des: lines(`每秒产出${energy}闪电`, '不卖零食，只漏电'),
      res: `vending/${level}`,
      anim: 'vendingIdle',
      ...everySecond(PRODCUT.ENERGY, energy),
      price: { coins: priceAt(curves.coins, level) },
    };
  });
  return group(BUILD.GAME_MACHINE, levels, { tab: BuildingType.Produces, limit: VENDING.limit });
}

function moneyBoxes({ income: factor, own }: Economy): BuildingRow[] {
  const curves = { ...MONEY_BOX, ...own?.moneyBox };
  const levels = climb(MONEY_BOX.names, (level) => {
    const coins = tidy(at(curves.yields, level) * factor);
    return {
      des: lines(`每秒产出${coins}金币`, '吃的是闪电，吐的是钱'),
      res: `moneyBox/${level}`,
      anim: 'moneyBoxIdle',
      ...everySecond(PRODCUT.GOLD, coins),
      price: { energy: priceAt(curves.energy, level) },
    };
  });
  return group(BUILD.MINERAL, levels, { tab: BuildingType.Produces });
}

/** A building table. What is of no use in that game has its rows, but isn't on sale. */
export function furniture(economy: Economy, isOfUse = helpsOffline('sleepers')): BuildingRow[] {
  return [
    ...doors(economy),
    ...beds(economy),
    ...cannons(economy, isOfUse(BUILD.CANNON)),
    ...vendingMachines(economy),
    ...moneyBoxes(economy),
    ...gadgets(economy, isOfUse),
  ];
}
