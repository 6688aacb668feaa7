import { groundShadow, place } from '../draw';
import { icon } from '../icon';
import { outlined } from '../outline';
import { type BuildingGroup, pedestal } from './pedestal';

const SIZE = 66;

/** A thing on its pedestal, the middle of the foot at the origin. */
export function building(thing: string, group: BuildingGroup): string {
  return groundShadow(46, 13, 0.35) + outlined(pedestal(group)) + place(0, -18 - SIZE / 2, icon(thing, SIZE));
}
