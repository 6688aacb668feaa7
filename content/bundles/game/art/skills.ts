/*
 * Builds the skill buttons and their captions, each pair made of a round picture and a separate
 * strip with the skill's name. The special skills come from an ordered list that is unfolded into
 * numbered keys, and the others are written out by key. Repair and the special skills are plain
 * entries of the final table, while the skills of particular modes are handed to `later`.
 */
import { later, type Pictures } from '../../../art/Picture';
import { tones } from '../../../art/palette';
import { skillButton, skillCaption } from '../../../art/skills/button';
import { army, charge, commando, dash, growth, rage, shock } from '../../../art/skills/ghostly';
import {
  coins,
  hammer,
  handbook,
  hourglass,
  lullaby,
  moneyBag,
  owl,
  pillow,
  plaster,
  stoppedClock,
} from '../../../art/skills/homely';

/**
 * These tones colour the buttons alone; the captions take no tone.
 */
const { blue, green, orange, purple, red } = tones;

/** In the order of their numbers. */
const SPECIALS = [
  ['创可贴', skillButton(green, plaster())],
  ['枕头大战', skillButton(red, pillow())],
  ['发财梦', skillButton(green, moneyBag())],
  ['夜猫子眼', skillButton(blue, owl())],
  ['摇篮曲', skillButton(purple, lullaby())],
] as const;

/** The dialogs know a special skill's button by another name. */
const specials = SPECIALS.flatMap(([name, button], i) => [
  [`specialSkill/icon${i + 1}`, button],
  [`specialSkill/skill${i + 1}`, button],
  [`specialSkill/name${i + 1}`, skillCaption(name)],
]);

/** Ghosts, insiders and kings have some of these in common. */
const ofSomeModes = {
  'skillIcon/ghostSkill1': skillButton(red, rage()),
  'skillIcon/ghostSkillName1': skillCaption('狂暴'),
  'skillIcon/ghostSkill2': skillButton(purple, shock()),
  'skillIcon/ghostSkillName2': skillCaption('震撼'),
  'skillIcon/ghostSkill3': skillButton(blue, dash()),
  'skillIcon/ghostSkillName3': skillCaption('神速'),
  'skillIcon/ghostUpgadeIcon': skillButton(orange, growth()),
  'skillIcon/ghostUpgadeName': skillCaption('升级'),
  'insiderSkill/insiderSkillName4': skillCaption('索敌'),
  'insiderSkill/insiderSkillName5': skillCaption('刮痧'),
  'roleSkillIcon/6': skillButton(blue, army()),
  'roleSkillIcon/name6': skillCaption('全军出击'),
  'roleSkillIcon/7': skillButton(purple, commando()),
  'roleSkillIcon/name7': skillCaption('特殊部队'),
  'roleSkillIcon/8': skillButton(green, coins()),
  'roleSkillIcon/name8': skillCaption('财源滚滚'),
  'roleSkillIcon/9': skillButton(green, hourglass()),
  'roleSkillIcon/name9': skillCaption('时间生财'),
  'roleSkillIcon/10': skillButton(blue, stoppedClock()),
  'roleSkillIcon/name10': skillCaption('时间静止'),
  'skillIcon/attack': skillButton(red, charge()),
  'skillIcon/attackName': skillCaption('出击'),
  'skillIcon/info': skillButton(purple, handbook()),
  'skillIcon/infoName': skillCaption('说明'),
};

/**
 * `specials` holds three pairs for each of the five skills, so 15 keys are spread in here. The
 * first skill gives `icon1` and `skill1`, which share one button picture, and `name1` for its
 * caption. Were a key to appear twice in this object, the later one would win without a warning
 * from the spread, so the numbered names must stay distinct.
 */
export default {
  'skillIcon/repair': skillButton(orange, hammer()),
  'skillIcon/repairName': skillCaption('修门'),
  ...Object.fromEntries(specials),
  ...later(ofSomeModes),
} satisfies Pictures;
