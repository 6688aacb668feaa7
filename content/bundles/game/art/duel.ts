/*
 * Makes the icon of each duel skill: a disc in the colour of its purpose with a thing drawn on it.
 * The table ICONS drives it all; its rows pass through skillButton and enlarged, and end up under
 * a path made from the skill's id.
 */
import { RogueSkillType as Kind } from '../../../../src/lockstep/MatchTables';
import { place } from '../../../art/draw';
import { later, type Picture, type Pictures } from '../../../art/Picture';
import { tones } from '../../../art/palette';
import { skillButton } from '../../../art/skills/button';
import * as things from '../../../art/skills/duel';

/** The disc tells what a skill is for. */
const { blue: GUNS, purple: GHOSTS, green: INCOME, orange: ROOM } = tones;

/**
 * The id becomes the file name, so an id listed twice would keep just its last picture. The
 * drawings are functions, called when the table is turned into pictures.
 */
const ICONS = [
  [Kind.ROGUE_CANNON_ATk_SPEED, GUNS, things.coffee],
  [Kind.ROGUE_CANNON_ATK_SHARE, GUNS, things.tap],
  [Kind.ROGUE_GHOST_CALL_ATK_NO_CD, GHOSTS, things.fangs],
  [Kind.ROGUE_GHOST_CALL_ATK_CD, GHOSTS, things.chilli],
  [Kind.ROGUE_GHOST_CALL_HP, GHOSTS, things.noodles],
  [Kind.ROGUE_CALL_GHOST, GHOSTS, things.takeaway],
  [Kind.ROGUE_COIN_GAIN_CD_SHARE, INCOME, things.wallet],
  [Kind.ROGUE_ENERGY_GAIN_CD, INCOME, things.plug],
  [Kind.ROGUE_CANNON_ATTACK_COIN, INCOME, things.coinCannon],
  [Kind.ROGUE_RANDOM_STEAL_BUILDING, INCOME, things.swag],
  [Kind.ROGUE_UPGRADE_DOOR_BED_MINE, ROOM, things.smallRepair],
  [Kind.ROGUE_UPGRADE_DOOR_BED_SHARE, ROOM, things.wholeHouse],
  [Kind.ROGUE_DOOR_RECOVERY, ROOM, things.sleepingDoor],
  [Kind.ROGUE_GHOST_BACKFIRE, ROOM, things.durian],
] as const;

/** Large enough for the cards of a pick. The HUD shows them smaller. */
const SCALE = 1.5;

/**
 * Drawing and frame grow by the same factor, or the icon would be cut off or float in its frame.
 */
const enlarged = ({ svg, width, height }: Picture): Picture => ({
  svg: place(0, 0, svg, { scale: SCALE }),
  width: width * SCALE,
  height: height * SCALE,
});

export default later(
  Object.fromEntries(ICONS.map(([id, tone, draw]) => [`rogueSkillIcon/${id}`, enlarged(skillButton(tone, draw()))])),
) satisfies Pictures;
