import { bed } from '../../../art/beds/bed';
import { centred, standing } from '../../../art/boxes';
import { building } from '../../../art/buildings/building';
import { cannon, cannonParts } from '../../../art/buildings/cannon';
import { door } from '../../../art/buildings/door';
import type { BuildingGroup } from '../../../art/buildings/pedestal';
import { place } from '../../../art/draw';
import type { Picture, Pictures } from '../../../art/Picture';

/** What stands on the pedestal, and the group that the building belongs to. */
const BUILDINGS: Record<string, readonly [icon: string, group: BuildingGroup]> = {
  workbench: ['hammer-and-wrench', 'basic'],
  drum: ['drum', 'basic'],
  arcade: ['joystick', 'earning'],
  'gem-mine': ['gem-stone', 'earning'],
  'honey-pot': ['honey-pot', 'earning'],
  charger: ['battery', 'tech'],
  freezer: ['ice', 'tech'],
  magnet: ['magnet', 'tech'],
  lookout: ['telescope', 'dark'],
  'dream-shield': ['crystal-ball', 'dark'],
  crossbow: ['bow-and-arrow', 'dark'],
  trap: ['mouse-trap', 'workshop'],
  thorns: ['cactus', 'workshop'],
  plant: ['potted-plant', 'workshop'],
  'teddy-bear': ['teddy-bear', 'workshop'],
};

/** In the middle of these pictures lies the point around which a cannon's barrel turns, so its parts stack as they are. */
const onPedestal = (drawing: string): Picture => standing(136, 136, drawing);

const pictures: Record<string, Picture> = {};
for (const [name, [thing, group]] of Object.entries(BUILDINGS)) {
  pictures[`building/${name}`] = onPedestal(building(thing, group));
}
for (const level of [1, 2, 3] as const) {
  pictures[`cannon/${level}`] = onPedestal(cannon(level));
  for (const [part, drawing] of Object.entries(cannonParts(level))) {
    pictures[`cannon/${level}/${part}`] = onPedestal(drawing);
  }
}
for (const level of [1, 2, 3, 4] as const) {
  pictures[`door/${level}`] = standing(120, 132, door(level));
  pictures[`door/${level}/cracked`] = standing(120, 132, door(level, 1));
  pictures[`door/${level}/broken`] = standing(120, 132, door(level, 2));
}

for (const [path, picture] of Object.entries(pictures)) pictures[`buildingIcon/${path}`] = picture;
for (const level of [1, 2, 3, 4] as const)
  pictures[`buildingIcon/bed/${level}`] = centred(128, 200, place(0, 50, bed(level)));

export default pictures satisfies Pictures;
