import { fill, place } from '../draw';
import { colours } from '../palette';
import { eyes } from './face';

/** A ghost as one sees it in the dark, around the origin: it could be any of them. */
export function shadowWithEyes(): string {
  const shape =
    'M-52,64C-44,44 -48,22 -48,-6C-48,-78 48,-78 48,-6C48,22 44,44 52,64Q36,70 26,56Q14,74 0,58Q-14,74 -26,56Q-36,70 -52,64Z';
  return fill(shape, colours.ink) + place(-5, -14, eyes(false));
}
