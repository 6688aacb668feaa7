import { PetType } from '../../../src/foundation/define/game/fixedIds';
import {
  SINGLE_SKILL_TYPE,
  SingleSkill,
  SkillGroup,
  SkillUser,
  SkillUseScene,
  SpecialSkill,
} from '../../../src/foundation/define/game/skills';
import type { Cells } from '../Column';
import { also, counted, flag, id, number, oneOf, optional, ref, rule, text, unless, whole } from '../columns';
import { atLeastRows, demanding, numbersOf, per10000 } from './common';

/** A card whose id is the number of a group in use would be ignored, so the ids keep clear of those. */
const FIRST_CARD_ID = 101;

const MULTIPLYING = [SingleSkill.COIN_UP, SingleSkill.ENERGY_UP, SingleSkill.TIME_UP, SingleSkill.TOWER_UP];
const GHOST_SKILLS = [SkillGroup.TWINS, SkillGroup.GHOST_DREAM];

const petPair = (row?: Cells): string => [row?.pet_one, row?.pet_two].sort().join();

/** What helps a player besides buildings: skills and pets. */
export const skillTables = {
  /** The buttons at the left of the screen. */
  skill_public: {
    /** The effect goes by it. */
    id: id(...numbersOf(SkillGroup)),
    group_id: rule(oneOf(SkillGroup), (row) => row.group_id === row.id, 'not the same as the id'),
    /** Where it is offered. Without one it only comes with a skin. */
    type: optional(oneOf(SkillUseScene)),
    user: rule(
      oneOf(SkillUser),
      (row) => GHOST_SKILLS.includes(Number(row.id)) === (Number(row.user) === SkillUser.MONSTER),
      'not who has this effect',
    ),
    /** Online, seconds are whole. */
    cd: whole(1),
    /** Seconds that it lasts. */
    param1: optional(whole()),
    /** The bear spirit's: the damage of cannons and what ghosts lose of their pace, per 10000. */
    param2: optional(whole()),
    param3: optional(per10000),
    /** What the others read when {0} uses it. */
    content1: optional(text()),
    /** The pictures of its button and its caption. */
    icon: text(),
    icon_name: text(),
    /** Whether a use takes a video, and whether the cooldown can be cut short. */
    video: flag,
    CD_clean: flag,
  },

  /** The cards at the start of a big wave. */
  skill_single: {
    id: also(id(), whole(FIRST_CARD_ID).fault),
    type: demanding(oneOf(SINGLE_SKILL_TYPE), ...numbersOf(SINGLE_SKILL_TYPE)),
    groupid: oneOf(SingleSkill),
    /** A multiplier, per cent, or the seconds until the ghosts freeze. */
    pram1: rule(
      number(0, 99),
      ({ groupid, pram1 }) => Number(pram1) > 1 || !MULTIPLYING.includes(Number(groupid)),
      'no multiplier above 1',
    ),
    /** Seconds that it lasts. */
    pram2: number(),
    name: text(6),
    des: text(32),
  },

  /** The skills of which a player takes one into a game. */
  special_skill: {
    id: id(),
    groupid: demanding(oneOf(SpecialSkill), ...numbersOf(SpecialSkill)),
    level: counted('groupid'),
    /** Seconds that it lasts, or the per cent of the door that it mends. Online, seconds are whole. */
    pram: whole(1),
    cd: rule(
      whole(1),
      ({ groupid, pram, cd }) => Number(groupid) === SpecialSkill.FIX || Number(cd) > Number(pram),
      'over before the skill is',
    ),
    name: text(6),
    des: text(32),
    next_des: also(
      optional(text(32)),
      unless(
        (text, { rows, index }) => Boolean(text) === (rows[index + 1]?.groupid === rows[index]?.groupid),
        'wrong: exactly the last level has nothing to come',
      ),
    ),
    content: text(32),
  },

  pet: {
    /** No other pet would have an effect. */
    id: also(id(...numbersOf(PetType)), oneOf(PetType).fault),
    name: text(6),
    /** Its skeleton. */
    res: text(),
    /** What it does, with {0} for the value, and what a level adds. */
    content: rule(text(), ({ content = '' }) => content.includes('{0}'), 'without {0} for the value'),
    lv_content: text(),
    /** The value at level 1, and its rise with each level. */
    initial_param: whole(1),
    lv_param: whole(1),
    lv_max: whole(1),
    /** Pet coins for a level. */
    lv_spend: whole(1),
    /** Pixels a second (online 128 is a cell), and the cells that it strays from its sleeper. */
    speed: whole(1),
    radius: whole(1),
    /** Seconds that two pets play together, and from their start until they may again. */
    sustain: whole(1),
    cd: rule(whole(1), ({ cd, sustain }) => Number(cd) > Number(sustain), 'over before the pets have finished'),
  },

  /** What the pets of a double bed play together: a row for each of the three pairs. */
  petegg: {
    pet_one: atLeastRows(3, ref('pet')),
    pet_two: also(
      ref('pet'),
      unless(
        (_, { rows, index }) => rows.findIndex((row) => petPair(row) === petPair(rows[index])) === index,
        'a pair that another row has',
      ),
    ),
    /** The scene's skeleton, and whether it stands in for the pets. */
    egg_aim: text(),
    hidePet: flag,
  },
};
