/*
 * Draws each sleeper in all the poses the game needs, and a framed head awake and asleep. A loop
 * over the sleepers' names fills one record, with 13 pictures for each name.
 */
import { centred, standing } from '../../../art/boxes';
import { place } from '../../../art/draw';
import type { Picture, Pictures } from '../../../art/Picture';
import { head } from '../../../art/sleepers/head';
import { looks, sleeperNames } from '../../../art/sleepers/looks';
import { sleeper } from '../../../art/sleepers/sleeper';
import { portrait } from '../../../art/ui/portrait';

/**
 * All poses stand in the same box, so a figure does not jump when its picture changes.
 */
const figure = (drawing: string): Picture => standing(140, 156, drawing);
/**
 * The head is shrunk and moved down before it is framed, so `portrait` gets it already in place.
 */
const headOf = (drawing: string): Picture => centred(88, 88, portrait(place(0, 53, drawing, { scale: 0.72 })));

const pictures: Record<string, Picture> = {};
for (const name of sleeperNames) {
  // Looking left is looking right, mirrored: a quarter of these pictures would only fill another page.
  for (const facing of ['down', 'up', 'right'] as const) {
    // Three steps for each of three directions make nine walking pictures, with keys that end in
    // `down0` to `right2`.
    for (const step of [0, 1, 2] as const) {
      pictures[`sleeper/${name}/${facing}${step}`] = figure(sleeper(name, { facing, step }));
    }
  }
  // Neither mood names a facing, so `sleeper` uses its own default.
  pictures[`sleeper/${name}/cheer`] = figure(sleeper(name, { mood: 'happy', armsUp: true }));
  pictures[`sleeper/${name}/scared`] = figure(sleeper(name, { mood: 'scared' }));
  pictures[`head/${name}`] = headOf(head(looks[name]));
  pictures[`head/${name}/asleep`] = headOf(head(looks[name], { mood: 'asleep' }));
}

export default pictures satisfies Pictures;
