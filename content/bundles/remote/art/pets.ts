import { centred } from '../../../art/boxes';
import { fill, groundShadow, place, stroke } from '../../../art/draw';
import { outlined } from '../../../art/outline';
import { later } from '../../../art/Picture';
import { tones } from '../../../art/palette';
import { ellipse, roundRect } from '../../../art/paths';
import { cat, dog, type PetLook, petShadow, playfulPet, yarn } from '../../../art/pets/pets';
import { toon } from '../../../art/toon';

const SIDE = 200;

const portrait = (pet: PetLook) =>
  centred(SIDE, SIDE, place(-2, 78, petShadow() + playfulPet(pet, 'left'), { scale: 1.95 }));

/** Where a pet sleeps, or would. */
const cushion = (): string =>
  place(0, 22, groundShadow(70, 12, 0.3)) +
  outlined(
    toon(roundRect(-66, -12, 132, 38, 19), tones.red, { shadeEdge: 6 }) +
      toon(ellipse(0, -8, 64, 19), tones.pink, { shadeEdge: 3, over: fill(ellipse(0, -7, 47, 11), tones.linen.base) }),
  );

/** For those who go on foot. */
const slipper = (): string =>
  outlined(
    toon(roundRect(-17, -42, 34, 84, 17), tones.linen, { shadeEdge: 4 }) +
      toon('M-19,4V-24A19,20 0 0 1 19,-24V4Q0,-6 -19,4Z', tones.blue, {
        shadeEdge: 4,
        over: stroke('M-10,-13Q0,-17 10,-13', '#fff', 3),
      }) +
      toon(ellipse(0, -28, 7), tones.gold, { shadeEdge: 2, line: 2 }),
  );

export default later({
  // By the ids of the pet table.
  'petIcon/1': portrait(dog),
  'petIcon/2': portrait(cat),
  'collection/noPet': centred(SIDE, SIDE, place(0, 24, cushion() + place(14, -20, yarn()), { scale: 1.25 })),
  'collection/noVehicle': centred(
    SIDE,
    SIDE,
    place(-36, 8, slipper(), { scale: 1.45, turn: -12 }) + place(36, 2, slipper(), { scale: 1.45, turn: 10 }),
  ),
  'collection/cushion': centred(270, 140, place(0, -4, cushion(), { scale: 1.8 })),
});
