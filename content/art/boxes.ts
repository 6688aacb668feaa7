import { place } from './draw';
import type { Picture } from './Picture';

/** Everything that stands has its foot in the middle, this high above the picture's lower edge. */
const FOOT = 22;

export function standing(width: number, height: number, drawing: string): Picture {
  return { svg: place(width / 2, height - FOOT, drawing), width, height };
}

export function centred(width: number, height: number, drawing: string): Picture {
  return { svg: place(width / 2, height / 2, drawing), width, height };
}
