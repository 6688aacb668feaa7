import { furniture } from './pieces/furniture';
import { ghostLevels } from './pieces/ghosts';
import type { Tables } from './pieces/numbers';
import { waves } from './pieces/waves';

/** The two dreams. Kills bring no coins in them, and no crates fall. */

/** What the second dream's ghost says as it grows, from level 1 to 20. */
const TALK = [
  '咚咚咚，有人在睡吗？',
  '别装了，我听见你打呼噜了。',
  '就尝一口你的梦，就一口。',
  '这门谁装的？硌牙。',
  '你的梦闻起来像刚烤好的红薯。',
  '拿星星砸客人，礼貌吗？',
  '我不是饿，我只是嘴巴很寂寞。',
  '奇怪，这条走廊我好像来过。',
  '门上这张贴纸……是我贴歪的。',
  '我以前也有一张床，靠窗的。',
  '那天我说，再玩五分钟就睡。',
  '后来天亮了，我的梦就不等我了。',
  '别人的梦吃再多，也不是那个味道。',
  '我数过羊，数到羊都下班了。',
  '你那只小熊，左耳朵是不是缝过？',
  '那是我缝的。针脚很丑吧。',
  '原来这就是我的房间啊。',
  '我不想吃你的梦了。',
  '我只是……好困好困。',
  '开门吧，分我半个枕头，好不好？',
];

export default {
  /** The first: waves, and from the sixteenth on twice the room. */
  dream_1_building: furniture({ income: 1.25, doors: 1, cannons: 1 }),
  dream_1_boss_att: ghostLevels({
    hp: { 1: 105, 5: 400, 10: 1800, 20: 9300 },
    attack: { 1: 2.2, 5: 7.2, 10: 30, 20: 168 },
    speed: { 1: 130, 20: 170 },
    fleesAt: 0.03,
    rageFrom: 6,
    shakeFrom: 13,
  }),
  dream_1_clone_setting: waves({ count: 32, seconds: 20, ghosts: { 1: 1, 8: 2, 32: 5 }, bigEvery: 4, superEvery: 16 }),

  /**
   * The second: one ghost, which must neither win nor die before its last level. So it flees early and fast, and at
   * that level no door holds it: falling to it then is the ending.
   */
  dream_2_building: furniture({ income: 1.25, doors: 1, cannons: 1 }),
  dream_2_boss_att: ghostLevels({
    hp: { 1: 1000, 7: 5000, 14: 24_000, 19: 70_000, 20: 2_000_000 },
    attack: { 1: 2.5, 7: 24, 14: 680, 19: 2200, 20: 40_000 },
    speed: { 1: 260, 20: 340 },
    fleesAt: 0.42,
    secondsPerLevel: 34,
    rageFrom: 5,
    shakeFrom: 12,
  }).map((level, index) => ({ ...level, talk: TALK[index] ?? '' })),
} satisfies Tables;
