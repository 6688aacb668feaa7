import { groundShadow } from '../draw';
import { outlined } from '../outline';
import { madeBed, mattress, pillow } from './bedding';
import { bedFrames } from './frames';

/** A bed, one cell wide and higher than its cell, the middle of its foot at the origin. */
export function bed(level: number): string {
  const { head = '', foot = '' } = bedFrames[level - 1]?.() ?? {};
  return groundShadow(54, 12) + outlined(head + mattress() + pillow('#fff') + madeBed() + foot);
}
