/*
 * Draws the veil, the dozing moon and the star for waiting.
 */
import { charm } from '../../../art/bedroom/furniture';
import { centred } from '../../../art/boxes';
import { fill } from '../../../art/draw';
import type { Pictures } from '../../../art/Picture';
import { colours } from '../../../art/palette';
import { dozingMoon } from '../../../art/ui/dozingMoon';

/**
 * The veil is one flat colour, so 4 by 4 is enough: stretching it loses nothing.
 */
export default {
  'backdrop/veil': { width: 4, height: 4, svg: fill('M0,0H4V4H0Z', colours.shadow, 0.6) },
  'waiting/moon': centred(184, 160, dozingMoon()),
  'waiting/star': centred(64, 64, charm('star')),
} satisfies Pictures;
