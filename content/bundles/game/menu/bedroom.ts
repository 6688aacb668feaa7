import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { at, group, level, looping, picture, stretched, swing, track, withParts } from '../../../kit';
import type { Look } from '../../../kit/nodes';
import { drawn, filling } from '../../start/page/pieces';
import { floor, nightWindow, wallpaper } from '../../start/page/room';

/** The room rises by this share of what a long phone has more, and so shows more floor and more wall. */
export const ROOM_SHARE = 0.3;
/** How far the line between wall and floor lies above that. */
const FLOOR_LINE = 192;
/** Seconds for breathing in. */
const BREATH = 1.6;

const own = (path: string, x: number, y: number, look: Look = {}): NodeData =>
  picture(`_${path.replace('/', '-')}`, 'home', `room/${path}`, { x, y, ...look });

const scaled = (scale: number): Look => ({ scaleX: scale, scaleY: scale });

/** The room behind the menu's buttons. It covers the game, for the eye and for the finger. */
export function bedroom(): NodeData[] {
  const wall = withParts(stretched({ name: '_wall' }), filling('backdrop/wall'), { type: 'InputBlocker' });
  const room = group('#room', [
    ...wallpaper(),
    { name: '_floor', scaleY: 1.35, children: floor() },
    drawn('light/ghost', 0, 220, { ...scaled(24), opacity: 70 }),
    { ...nightWindow(0, 204), ...scaled(1.16) },
    at(-110, 320, group('windowTwinkle', [], 110, 110)),
    ...bedsides(),
    ...bed(0, -130),
  ]);
  const title = looping(drawn('title', 0, 0, scaled(0.8)), swing('y', 298, 303, BREATH));
  return [wall, level('#ground', ROOM_SHARE, [at(0, FLOOR_LINE, room)]), level('heading', 0.62, [title])];
}

function bedsides(): NodeData[] {
  const [x, y, top] = [282, -96, 16];
  const size = scaled(0.86);
  // Now and then it rattles, as if it were about to ring.
  const rattle = track('angle', [4, 0], [4.06, 7], [4.18, -7], [4.3, 7], [4.42, -7], [4.48, 0], [7, 0]);
  return [
    drawn('bed/rug', 0, -150, scaled(1.3)),
    looping(drawn('light/lamp', -x, 90, scaled(17)), swing('opacity', 255, 205, BREATH)),
    drawn('light/lamp', -200, -120, { scaleX: 22, scaleY: 8, opacity: 110 }),
    own('nightstand', -x, y, size),
    own('lamp', -x, top, scaled(0.76)),
    own('nightstand', x, y, size),
    looping(own('clock', x, top), rattle),
    drawn('plant', 412, -84),
    drawn('plant', -416, -70, { scaleX: -0.8, scaleY: 0.8 }),
  ];
}

/** The sleeper has no idea who is behind the bed. The code puts that one into "Node". */
function bed(x: number, y: number): NodeData[] {
  const blink = track('opacity', [0, 0], [3, 0], [3.01, 255], [3.14, 255], [3.15, 0], [4.1, 0]);
  const head = own('head', 0, 74, { children: [looping(own('head/blinking', 0, 0, { opacity: 0 }), blink)] });
  const body = own('body', x - 56, y + 150, { children: [looping(head, swing('angle', -2, 2, 2 * BREATH))] });
  return [
    drawn('light/ghost', x + 116, y + 370, { ...scaled(10), opacity: 200 }),
    { name: 'Node', x: x + 124, y: y + 262, ...scaled(1.2) },
    at(x + 116, y + 380, group('roleNodeTouch', [], 130, 160)),
    own('headboard', x, y),
    looping(body, swing('scaleY', 1, 1.018, BREATH)),
    own('footboard', x, y),
  ];
}
