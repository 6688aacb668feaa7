import { bed } from '../../../art/beds/bed';
import { standing } from '../../../art/boxes';
import type { Picture, Pictures } from '../../../art/Picture';
import { sleeperNames } from '../../../art/sleepers/looks';

const pictures: Record<string, Picture> = {};
for (const level of [1, 2, 3, 4] as const) {
  pictures[`bed/${level}`] = standing(128, 172, bed(level));
  for (const name of sleeperNames) pictures[`bed/${level}/${name}`] = standing(128, 172, bed(level, name));
}

export default pictures satisfies Pictures;
