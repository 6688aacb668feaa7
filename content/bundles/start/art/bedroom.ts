/*
 * Lists the pictures of the bedroom on the loading page, from wall and floor to the sleeper's bed,
 * the dream and the hungry ghost. Each key is the path by which the page's nodes ask for a
 * picture. The nodes pass these paths as plain strings, so a renamed key has to be changed there
 * by hand as well. Most drawings go through centred with a box that must be large enough for the
 * whole drawing. Bed and blanket are separate pictures of one sleeper and have to be given the
 * same look.
 */
import { bedFromTheSide, blanketFromTheSide } from '../../../art/bedroom/bed';
import { dreamBubble, dreamCloud, sheep } from '../../../art/bedroom/dream';
import {
  bedsideRug,
  charm,
  NIGHTSTAND_TOP,
  nightstand,
  pottedPlant,
  slipper,
  tableLamp,
} from '../../../art/bedroom/furniture';
import { crescent, floorShade, skirting, wallLight } from '../../../art/bedroom/walls';
import { curtain, curtainRod, moonWindow, twinkle } from '../../../art/bedroom/window';
import { centred } from '../../../art/boxes';
import { fill, place, stroke } from '../../../art/draw';
import { glow } from '../../../art/effects/glow';
import { diner, dinerArm } from '../../../art/ghosts/diner';
import { boards } from '../../../art/map/boards';
import type { Pictures } from '../../../art/Picture';
import { star } from '../../../art/paths';
import { looks } from '../../../art/sleepers/looks';
import { text } from '../../../art/text';

/**
 * Shared by the printed stars and moons and by the string of the charms, so these change colour
 * together.
 */
const WALLPAPER = '#8f78e8';
/**
 * The ghost's body and its two arms are separate pictures that are put together again on the page.
 * All three take this one scale, since an arm of another size would no longer fit its body.
 */
const GHOST = { scale: 1.6 };

// Every picture has its drawing's origin in the middle, so that is where its node stands. Empty edges cost nothing.
export default {
  'backdrop/wall': wallLight(),
  'backdrop/skirting': skirting(),
  'backdrop/boards': { width: 200, height: 200, svg: boards() },
  'backdrop/shade': floorShade(),
  'wallpaper/star': centred(24, 24, fill(star(10), WALLPAPER)),
  'wallpaper/moon': centred(28, 28, fill(crescent(12), WALLPAPER)),
  'light/lamp': centred(32, 32, glow('warm', 15)),
  'light/ghost': centred(32, 32, glow('aura', 15)),

  window: centred(356, 372, moonWindow(26, -46)),
  'window/star': centred(26, 26, twinkle()),
  curtain: centred(116, 740, curtain()),
  'curtain/rod': centred(400, 40, curtainRod(356)),
  string: centred(8, 32, stroke('M0,-13V13', WALLPAPER, 3)),
  'charm/star': centred(64, 64, charm('star')),
  'charm/moon': centred(64, 64, charm('moon')),

  'bed/rug': centred(528, 126, place(0, 0, bedsideRug(), { scale: 0.8 })),
  slipper: centred(96, 96, slipper()),
  plant: centred(160, 432, pottedPlant()),
  nightstand: centred(160, 552, nightstand() + place(0, 2 - NIGHTSTAND_TOP, tableLamp())),
  bed: centred(600, 720, bedFromTheSide(looks.me)),
  blanket: centred(500, 500, blanketFromTheSide(looks.me)),
  z: centred(56, 56, text(0, 16, 'Z', 46, { colour: '#e9ddff' })),

  dream: centred(320, 240, dreamCloud()),
  'dream/bubble': centred(44, 40, dreamBubble()),
  'dream/sheep': centred(140, 96, sheep()),
  ghost: centred(200, 570, place(0, 0, diner(), GHOST)),
  'ghost/fork': centred(220, 300, place(0, 0, dinerArm('fork'), GHOST)),
  'ghost/spoon': centred(220, 300, place(0, 0, dinerArm('spoon'), GHOST)),
} satisfies Pictures;
