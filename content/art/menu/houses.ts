/*
 * Composes small scenes as SVG strings, each cut to the same rounded card. A scene builds its
 * larger parts first, then hands postcard a background colour and one drawing, joined from back to
 * front. Since postcard trims whatever passes the card's edge, floors, walls and jaws are drawn
 * too wide on purpose. The beds, doors, chests and ghosts come from other modules and are only
 * placed and scaled here.
 */
import { crescent } from '../bedroom/walls';
import { bed } from '../beds/bed';
import { cannon } from '../buildings/cannon';
import { door } from '../buildings/door';
import { clip } from '../clip';
import { bothSides, fill, inkedFill, limb, place, stroke } from '../draw';
import { glow } from '../effects/glow';
import { boss } from '../ghosts/boss';
import { eyes } from '../ghosts/face';
import { ghost } from '../ghosts/ghost';
import { VELVET } from '../map/skins/castle';
import { GUMS, THROAT, TOOTH } from '../map/skins/lair';
import { outlined } from '../outline';
import { colours, tones } from '../palette';
import { ellipse, roundRect } from '../paths';
import { chest } from '../things/chest';
import { toon } from '../toon';
import { lockMark } from '../ui/marks';

/** A postcard from each house of the single mode: 212 by 144, around the origin. */

const CARD = roundRect(-106, -72, 212, 144, 18);
const SNOW = { base: '#f4faff', shade: '#b9d2f2', light: '#fff' };

/**
 * The frame is stroked after the clip. Inside it, the outer half of the line, 2 of its 4 units,
 * would be cut away.
 */
function postcard(ground: string, drawing: string): string {
  return clip(CARD, fill(CARD, ground) + drawing) + stroke(CARD, colours.ink, 4);
}

/**
 * At 240 wide it passes the card by 14 on each side, so its inked sides fall outside the picture.
 * The lower edge does too as long as top is above -28, since the card ends at 72.
 */
const floorFrom = (top: number, colour: string): string => inkedFill(roundRect(-120, top, 240, 100, 0), colour, 3);

/**
 * Rows are 20 high and joints 40 apart, with odd rows shifted by half a brick. For a top of -78,
 * row 1 lies at y -58 with joints at -80, -40 and so on to 120. No line closes the last row: six
 * rows from -78 end at 42, where the cellar's floor begins.
 */
function bricks(top: number, rows: number, colour: string): string {
  const joints = Array.from({ length: rows }, (_, row) => {
    const y = top + row * 20;
    return `M-110,${y}h220${[0, 1, 2, 3, 4, 5].map((i) => `M${i * 40 - 100 + (row % 2) * 20},${y}v20`).join('')}`;
  });
  return stroke(joints.join(''), colour, 2.4);
}

export function attic(): string {
  const window =
    toon(ellipse(0, -38, 21), { base: '#2c3a94' }, { line: 4 }) + place(-1, -38, fill(crescent(12), '#ffefb0'));
  // The planks lie at the very back. The dark triangles then cover them outside the roof's slope,
  // and the beams run along the same slope to hide the seam.
  return postcard(
    '#e0a868',
    stroke('M-72,-72V40M-36,-72V40M0,-72V40M36,-72V40M72,-72V40', '#c98a4a', 2.6) +
      floorFrom(34, colours.floorClay) +
      place(0, 10, glow('warm', 100)) +
      bothSides(fill('M0,-84L120,8V-84Z', '#3a2b72') + limb('M0,-84L120,8', 11, tones.wood.base, 3)) +
      window +
      place(0, 64, bed(2), { scale: 0.6 }) +
      place(-64, 58, cannon(1), { scale: 0.6 }) +
      place(66, 58, chest(false), { scale: 0.52 }),
  );
}

export function lodge(): string {
  const pine = toon(
    'M0,-62L17,-34H9L25,-8H-25L-9,-34H-17Z',
    { base: '#3fae74', shade: '#27805a', light: '#fff' },
    { lightEdge: 11 },
  );
  const logs = stroke('M-46,4H46M-46,18H46M-46,32H46', tones.wood.shade, 2.4);
  const cabin =
    toon('M-44,46V-10L0,-40L44,-10V46Z', tones.wood, { line: 3, pattern: logs }) +
    inkedFill(roundRect(8, 8, 24, 38, 5), tones.red.shade) +
    inkedFill(roundRect(-32, 4, 26, 24, 4), colours.coinGain) +
    stroke('M-19,4V28M-32,16H-6', colours.ink, 2) +
    limb('M-52,-6L0,-42L52,-6', 13, SNOW.base, 3);
  const lolly = limb('M0,0V20', 6, tones.linen.base) + toon(roundRect(-14, -38, 28, 44, 12), tones.pink, { line: 3 });
  // The remainder is 0 for even i and 17 for odd i, so the flakes alternate between y -60 and -43.
  // The list skips from -36 to 30, which leaves the space above the cabin empty.
  const flakes = [-92, -64, -36, 30, 58, 90].map((x, i) => ellipse(x, -60 + ((i * 17) % 34), 3)).join('');
  return postcard(
    '#3a56b8',
    fill(flakes, '#fff') +
      toon('M-120,34C-60,14 40,22 120,30V90H-120Z', SNOW, { line: 3, shadeEdge: 32 }) +
      place(-80, 42, pine) +
      place(-8, 4, outlined(cabin)) +
      place(74, 38, outlined(lolly), { turn: 14 }),
  );
}

export function cellar(): string {
  const arch = 'M-32,42V-14C-32,-56 32,-56 32,-14V42Z';
  const barrel = toon(roundRect(-22, -50, 44, 50, 14), tones.wood, {
    over: stroke('M-24,-37H24M-24,-14H24', '#55507a', 5),
  });
  // The arch is drawn twice from one path: first as a thick frame, then filled with darkness,
  // which covers the frame's inner half. The grey bars cross at 14,20, so the lock at 14,22 sits
  // on the crossing and has to follow them.
  return postcard(
    '#4c6a78',
    bricks(-78, 6, '#3a5261') +
      floorFrom(42, '#35495a') +
      place(14, 0, limb(arch, 12, '#86a3ad', 3) + fill(arch, colours.night) + place(0, -10, glow('aura', 46))) +
      place(14, -14, eyes(true), { scale: 0.68 }) +
      limb('M-20,6L48,34M48,6L-20,34', 4, tones.grey.base, 2.2) +
      place(14, 22, lockMark(), { scale: 0.8 }) +
      place(-68, 58, outlined(barrel)) +
      place(82, 60, chest(true), { scale: 0.46 }),
  );
}

export function keep(): string {
  const wall = 'M-20,46V-46H0V-32H16V-46H36V-32H52V-46H72V-32H88V-46H112V46Z';
  const banner = toon('M-9,0H9V17L0,25L-9,17Z', VELVET, {
    line: 2.6,
    lightEdge: 2,
    over: stroke('M-9,3H9', '#f2b945', 3),
  });
  // The tower asks for the same bricks as the wall behind it, and neither is moved, so their
  // joints line up. Four rows from -32 reach 48, just past the foot at 46.
  const tower =
    toon('M-26,46V-34H14V46Z', tones.grey, { line: 3, pattern: bricks(-32, 4, tones.grey.shade) }) +
    toon('M-33,-30L-6,-68L21,-30Q-6,-22 -33,-30Z', VELVET, { line: 3 });
  // The floor begins at 44 and is painted after the wall and the tower, whose feet at 46 it hides.
  // Door and ghosts follow, so that they stand on it.
  return postcard(
    '#ff9a6a',
    fill(ellipse(-56, 6, 52), '#ffd98a') +
      toon(wall, tones.grey, { line: 3, pattern: bricks(-32, 4, tones.grey.shade) }) +
      place(96, -24, banner) +
      tower +
      floorFrom(44, '#7a5a8c') +
      place(52, 48, door(4), { scale: 0.62 }) +
      place(-80, 52, ghost('flitter', 'attack'), { scale: 0.44, turn: 10 }) +
      place(-34, 72, ghost('gnawer', 'attack'), { scale: 0.46, turn: 10 }),
  );
}

/** He looks out of the jaw that his guests sleep in. */
export function lair(): string {
  // Hangs from y 0 with its tip at length. The root goes up to -12 so that gum painted afterwards
  // can cover it.
  const fang = (x: number, length: number): string =>
    place(x, 0, toon(`M-13,-12H13Q13,${length * 0.6} 0,${length}Q-13,${length * 0.6} -13,-12Z`, TOOTH, { line: 3 }));
  const gum = (path: string): string => toon(path, GUMS, { line: 3, lightEdge: 4, shadeEdge: 7 });
  const upperJaw =
    [-92, -62, 62, 92].map((x, i) => fang(x, i % 3 ? 24 : 34)).join('') + gum('M-120,-40H120V-4Q0,-22 -120,-4Z');
  // Only the teeth are turned over, shading included, so their tips reach up to -28 or -20. The
  // gum is written the right way up and comes after them to hide the roots.
  const lowerJaw =
    mirrorDown([-88, -56, -24, 8, 40, 72, 100].map((x, i) => fang(x, i % 2 ? 20 : 28)).join('')) +
    gum('M-120,2Q0,14 120,2V50H-120Z');
  // The boss goes between the jaws. The lower one must stay last, since its gum covers the bottom
  // of the card in front of him.
  return postcard(
    THROAT,
    place(0, -8, glow('aura', 120)) +
      place(0, -46, upperJaw) +
      place(0, 74, boss('attack'), { scale: 0.6 }) +
      place(0, 51, lowerJaw),
  );
}

/**
 * Stands below its use in lair, which works because lair runs it only when called. A call to lair
 * while this module is still loading would throw.
 */
const mirrorDown = (drawing: string): string => `<g transform="scale(1,-1)">${drawing}</g>`;
