import { BuildingType } from '../../../src/foundation/define/const/kinds';
import { BUILD } from '../../../src/foundation/define/game/buildings';
import { helpsOffline } from '../schema/buildings';
import { group, lines } from './pieces/buildings';
import { furniture } from './pieces/furniture';
import { ghostLevels } from './pieces/ghosts';
import { at, per10000, percent, roundPrice, type Tables, upTo } from './pieces/numbers';
import { roommates } from './pieces/roommates';

/**
 * Four kings send ghosts at each other's doors. A moment without any ghost would end the game, so a ghost outlasts
 * eighteen blows of its equal. Five of them stay at a door until it falls, so the first doors are thick. Then the
 * ghosts outgrow them, or kings with repairers would hold out against each other for ever. At the makers' top they
 * outlast only six blows: equal armies of tougher ones would stand before a door and never get past each other.
 */

const economy = { income: 1.15, doors: 1, cannons: 1, own: { door: { hp: { 1: 1800, 10: 10_000, 15: 18_000 } } } };

const ghosts = {
  hp: { 1: 90, 10: 20_000, 12: 26_000, 20: 260_000 },
  attack: { 1: 5, 10: 1160, 12: 4600, 20: 46_000 },
  fleesAt: 0,
};

const rivals = {
  coins: 80,
  energy: 0,
  buildShare: 0.3,
  builds: { [BUILD.GHOST_MAKE]: 1, [BUILD.GAME_MACHINE]: 1, [BUILD.MINERAL]: 1, [BUILD.REPAIR]: 1 },
  weapon: BUILD.GHOST_MAKE,
};

const MAKER = { levels: 12, coins: { 1: 30, 2: 60, 12: 25_000 } };
const WARDROBE = { levels: 6, coins: { 1: 40, 2: 150, 6: 5000 }, firstCap: 5 };
const HONEY_POT = { levels: 5, energy: { 1: 40, 5: 1200 }, chancePerLevel: 0.03 };
const CHOCOLATE = { levels: 5, energy: { 1: 60, 5: 1800 }, chancePerLevel: 0.1 };

/** The first levels of these two only make what a king has from the start: it is their upgrades that count. */
const makers = upTo(MAKER.levels).map((level) => ({
  name: `${level}级捣蛋盆栽`,
  des: level > 1 ? lines(`派出${level}级噬眠者`, '浇的是可乐，长得快') : lines('每升一级', '你的噬眠者也升一级'),
  res: `plant/${level}`,
  king_pram: level,
  price: { coins: roundPrice(at(MAKER.coins, level)) },
}));

const wardrobes = upTo(WARDROBE.levels).map((level) => {
  const cap = WARDROBE.firstCap + level - 1;
  return {
    name: `${level}级藏诡衣柜`,
    des: level > 1 ? lines(`最多带${cap}只噬眠者`, '挤一挤，还能塞') : lines('每升一级', '能多带一只噬眠者'),
    res: `wardrobe/${level}`,
    king_pram: cap,
    price: { coins: roundPrice(at(WARDROBE.coins, level)) },
  };
});

const honeyPots = upTo(HONEY_POT.levels).map((level) => ({
  name: `${level}级上火蜜罐`,
  des: lines('你的噬眠者每打一下', `有${percent(HONEY_POT.chancePerLevel * level)}几率狂暴`),
  res: `honeyPot/${level}`,
  king_pram: per10000(HONEY_POT.chancePerLevel * level),
  price: { energy: roundPrice(at(HONEY_POT.energy, level)) },
}));

const chocolates = upTo(CHOCOLATE.levels).map((level) => ({
  name: `${level}级大力巧克力`,
  des: lines(`${percent(CHOCOLATE.chancePerLevel * level)}几率派出超级噬眠者`, '睡前吃糖的下场'),
  res: `chocolate/${level}`,
  king_pram: per10000(CHOCOLATE.chancePerLevel * level),
  price: { energy: roundPrice(at(CHOCOLATE.energy, level)) },
}));

export default {
  boss_att_king: ghostLevels(ghosts),
  npc_ai_add_king: roommates(rivals),
  building_king: [
    ...group(BUILD.GHOST_MAKE, makers, { tab: BuildingType.Basic, limit: 1 }),
    ...group(BUILD.GHOST_ARMOIRE, wardrobes, { tab: BuildingType.Basic, limit: 1 }),
    ...group(BUILD.CRUCIBLE, honeyPots, { tab: BuildingType.BlackTech, limit: 1 }),
    ...group(BUILD.GHOST_CHOCOLATE, chocolates, { tab: BuildingType.BlackTech, limit: 1 }),
    ...furniture(economy, helpsOffline('kings')),
  ],
} satisfies Tables;
