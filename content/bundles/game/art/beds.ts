/*
 * Draws the beds of levels 1 to 4 into standing frames of one size, keyed by level.
 */
import { bed } from '../../../art/beds/bed';
import { standing } from '../../../art/boxes';
import type { Picture, Pictures } from '../../../art/Picture';

const pictures: Record<string, Picture> = {};
for (const level of [1, 2, 3, 4] as const) pictures[`bed/${level}`] = standing(128, 172, bed(level));

export default pictures satisfies Pictures;
