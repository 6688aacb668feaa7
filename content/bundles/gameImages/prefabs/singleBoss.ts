import { at, holding, paragraph, sized, sliced } from '../../../kit';

/** The boss tells that it has made its ghosts stronger. */
export default at(
  0,
  220,
  holding(
    sliced('singleBoss', 'pill/alarm', 490, 112),
    at(-190, 4, sized('_boss', 'game', 'head/boss_17', 124)),
    at(48, 3, paragraph('labText', '梦噩之主第1次鼓舞中\n噬眠者伤害、生命提升20%', 350, 'label', { size: 26 })),
  ),
);
