import { place } from './draw';
import * as belongings from './icons/belongings';
import * as signs from './icons/signs';
import * as tools from './icons/tools';

const icons = { ...belongings, ...signs, ...tools };

/** The size that they are drawn in, with a little room around them. */
const DRAWN = 70;

/** One of the drawings in icons/, by its name there, around the origin. */
export function icon(name: keyof typeof icons, size = DRAWN): string {
  return place(0, 0, icons[name](), { scale: size / DRAWN });
}
