/*
 * Makes the pictures of the skill buttons and their captions. Two tables pair a skill's id with
 * its name and painted button, and the export turns each row into two pictures whose paths end in
 * that id.
 */
import { NPCSkill, SkillGroup } from '../../../../src/foundation/define/game/skills';
import { later } from '../../../art/Picture';
import { tones } from '../../../art/palette';
import { skillButton, skillCaption } from '../../../art/skills/button';
import { nap, twins } from '../../../art/skills/ghostly';
import { bear, paintRoller, snowball, starCannon, vine, wolf } from '../../../art/skills/homely';
import { greenTea, redSoup } from '../../../art/skills/potions';

const { blue, green, orange, purple, red } = tones;

/**
 * The constant tuples keep id, name and button in fixed places, which the unpacking below relies
 * on.
 */
const PUBLIC_SKILLS = [
  [SkillGroup.ONE_CLICK_UPGRADE, '一键装修', skillButton(green, paintRoller())],
  [SkillGroup.INVINCIBLE_CANNON, '无敌炮台', skillButton(blue, starCannon())],
  [SkillGroup.SNOW, '大雪球', skillButton(blue, snowball())],
  [SkillGroup.TWINS, '分身', skillButton(purple, twins())],
  [SkillGroup.RED_HAT, '狼来了', skillButton(red, wolf())],
  [SkillGroup.GHOST_DREAM, '打个盹', skillButton(blue, nap())],
  [SkillGroup.VINE_VORTEX, '藤蔓', skillButton(orange, vine())],
  [SkillGroup.BEAR_SPIRIT, '大熊', skillButton(green, bear())],
] as const;

/**
 * Potions have path prefixes of their own, so an id equal to one above cannot overwrite its
 * picture.
 */
const POTIONS = [
  [NPCSkill.GREEN_POTION, '安神绿茶', skillButton(purple, greenTea())],
  [NPCSkill.RED_POTION, '可疑红汤', skillButton(purple, redSoup())],
] as const;

/**
 * Object.fromEntries keeps the last of two equal paths, so ids must differ within a table.
 */
export default later(
  Object.fromEntries([
    ...PUBLIC_SKILLS.flatMap(([id, name, button]) => [
      [`skillicon/icon${id}`, button],
      [`skillicon/name${id}`, skillCaption(name)],
    ]),
    ...POTIONS.flatMap(([id, name, button]) => [
      [`skillicon/potion${id}`, button],
      [`skillicon/potionName${id}`, skillCaption(name)],
    ]),
  ]),
);
