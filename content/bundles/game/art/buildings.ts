import { bed } from '../../../art/beds/bed';
import { bedFrames } from '../../../art/beds/frames';
import { centred } from '../../../art/boxes';
import { cannonShots, snare, thrownSlipper, thrownSnare } from '../../../art/buildings/bullets';
import { CARRIAGES, cannonParts, cannons, carriage, PIVOT } from '../../../art/buildings/cannon';
import { doorParts } from '../../../art/buildings/door';
import { doorLeaves } from '../../../art/buildings/doorLeaves';
import * as gadgets from '../../../art/buildings/gadgets';
import * as ghostWorks from '../../../art/buildings/ghostWorks';
import { moneyBoxes } from '../../../art/buildings/moneyBoxes';
import { onMat } from '../../../art/buildings/pieces';
import { scatterShots, scatterTowers } from '../../../art/buildings/scatterTowers';
import { vendingMachines } from '../../../art/buildings/vendingMachines';
import { place } from '../../../art/draw';
import { later, type Picture, type Pictures } from '../../../art/Picture';

/** Leaves some floor between the buildings of a full room, and lets the bed stand out. */
const SIZE = 0.92;

/** All have the middle of their cell in their own middle, so they stack as they are, and a barrel turns in its place. */
const onCell = (drawing: string): Picture => centred(130, 160, place(0, -PIVOT * SIZE, drawing, { scale: SIZE }));
/** Beds and doors reach down to the cell's edge. */
const fillingCell = (drawing: string): Picture => centred(140, 220, place(0, 50, drawing));
const shot = (drawing: string): Picture => centred(90, 120, drawing);

/** These come with the game. The scene asks for the others when a building is one level short of them. */
const FIRST_LEVELS = 4;

type Page = Record<string, Picture>;
const common: Page = {};
const higher: Page = {};
const kings: Page = {};
const duel: Page = {};

function add(page: Page, pictures: Page): void {
  for (const [name, picture] of Object.entries(pictures)) page[`buildingIcon/${name}`] = picture;
}

function climb<T>(looks: readonly T[], draw: (look: T, level: number) => Page): void {
  for (const [index, look] of looks.entries()) add(index < FIRST_LEVELS ? common : higher, draw(look, index + 1));
}

climb(doorLeaves, (_, level) => {
  const { leaf, posts } = doorParts(level);
  return { [`door/${level}/leaf`]: fillingCell(leaf), [`door/${level}/posts`]: fillingCell(posts) };
});
climb(bedFrames, (_, level) => ({ [`bed/${level}`]: fillingCell(bed(level)) }));
climb(cannons, (_, level) => {
  const { barrel, body } = cannonParts(level);
  return { [`cannon/${level}/barrel`]: onCell(barrel), [`cannon/${level}/body`]: onCell(body) };
});
climb(cannonShots, (draw, level) => ({ [`bullet/${level}`]: shot(draw()) }));
climb(vendingMachines, (draw, level) => ({ [`vending/${level}`]: onCell(onMat('earning', draw())) }));
climb(moneyBoxes, (draw, level) => ({ [`moneyBox/${level}`]: onCell(onMat('earning', draw())) }));

for (const [index, tone] of CARRIAGES.entries()) {
  add(index ? higher : common, { [`carriage/${index + 1}`]: onCell(carriage(tone)) });
}
for (const [name, draw] of Object.entries(gadgets)) add(common, { [name]: onCell(draw()) });

const KINGS_LEVELS = { plant: 12, wardrobe: 6, honeyPot: 5, chocolate: 5 } satisfies Record<
  keyof typeof ghostWorks,
  number
>;
for (const [name, draw] of Object.entries(ghostWorks)) {
  for (let level = 1; level <= KINGS_LEVELS[name as keyof typeof ghostWorks]; level++) {
    add(level > 1 ? kings : common, { [`${name}/${level}`]: onCell(draw(level)) });
  }
}

for (const [index, draw] of scatterTowers.entries()) add(duel, { [`scatter/${index + 1}`]: onCell(draw()) });
for (const [index, draw] of scatterShots.entries()) add(duel, { [`bullet/scatter${index + 1}`]: shot(draw()) });

add(common, {
  'bullet/slipper': shot(thrownSlipper()),
  'bullet/snare': shot(thrownSnare()),
  // On the node of a ghost that is caught, which has its origin on the ground.
  702: centred(110, 110, place(0, -22, snare())),
});

export default { ...common, ...later(higher), ...later(kings), ...later(duel) } satisfies Pictures;
