/*
 * Fills one record with the ghosts' figures, claws and framed heads, starting with the shared
 * shadow and the boss and then looping over the table of ghost kinds. The keys are put together
 * from the names in that table, so a new kind gets its full set of pictures without a change here.
 */
import { centred, standing } from '../../../art/boxes';
import { groundShadow, place } from '../../../art/draw';
import { boss } from '../../../art/ghosts/boss';
import { claw } from '../../../art/ghosts/claw';
import { ghost } from '../../../art/ghosts/ghost';
import { ghostKinds, ghostNames } from '../../../art/ghosts/kinds';
import { outlined } from '../../../art/outline';
import type { Picture, Pictures } from '../../../art/Picture';
import { portrait } from '../../../art/ui/portrait';

const pictures: Record<string, Picture> = {
  /** Ghosts bob above their shadow, so it is a picture of its own. */
  'ghost/shadow': centred(100, 32, groundShadow(44, 13, 0.45)),
  'ghost/boss': standing(272, 264, boss()),
  'ghost/boss/attack': standing(272, 264, boss('attack')),
  'head/boss': centred(88, 88, portrait(place(0, 56, boss(), { scale: 0.5 }))),
};
for (const name of ghostNames) {
  const { skin, scale } = ghostKinds[name];
  pictures[`ghost/${name}`] = standing(204, 236, ghost(name));
  for (const pose of ['attack', 'smash', 'peek'] as const) {
    pictures[`ghost/${name}/${pose}`] = standing(204, 236, ghost(name, pose));
  }
  // `claw` is given just the skin, so the kind's scale has to be applied here.
  pictures[`ghost/${name}/claw`] = centred(56, 96, place(0, -28, outlined(claw(skin)), { scale }));
  // Dividing by the kind's scale evens out the heads: a scale of 0.8 gives a factor of 0.8, and
  // 1.6 gives 0.4.
  pictures[`head/${name}`] = centred(88, 88, portrait(place(0, 56, ghost(name, 'peek'), { scale: 0.64 / scale })));
}

export default pictures satisfies Pictures;
