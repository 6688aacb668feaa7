import { PetType } from '../../../src/foundation/define/game/fixedIds';
import type { Tables } from './pieces/numbers';

const { dog, cat } = PetType;

/** The dog's coins a second, and about how many per cent the cat adds to each shot. */
const DOG = { initial_param: 1, lv_param: 1 };
const CAT = { initial_param: 8, lv_param: 4 };

/** Pet coins come from the pass alone, which must pay for these levels. */
const BOTH = { lv_max: 5, lv_spend: 50, radius: 1, sustain: 6, cd: 25 };

export default {
  pet: [
    {
      id: dog,
      name: '旺财',
      res: 'dog',
      content: '每秒从床底刨出{0}金币',
      lv_content: `每秒多刨${DOG.lv_param}金币`,
      speed: 180,
      ...DOG,
      ...BOTH,
    },
    {
      id: cat,
      name: '监工',
      res: 'cat',
      content: '盯着炮台干活，伤害提高约{0}%',
      lv_content: `伤害再提高约${CAT.lv_param}%`,
      speed: 140,
      ...CAT,
      ...BOTH,
    },
  ],
  petegg: [
    { pet_one: dog, pet_two: dog, egg_aim: 'dogAndDog', hidePet: 1 },
    { pet_one: dog, pet_two: cat, egg_aim: 'dogAndCat', hidePet: 1 },
    { pet_one: cat, pet_two: cat, egg_aim: 'catAndCat', hidePet: 1 },
  ],
} satisfies Tables;
