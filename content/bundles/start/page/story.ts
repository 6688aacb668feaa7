import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { looping, swing, track } from '../../../kit/clips';
import { drawn } from './pieces';

/** Seconds for breathing in, and for a ghost to rise. */
const BREATH = 1.6;
const BOB = 1.2;

const light = (path: string, x: number, y: number, scale: number, opacity: number): NodeData =>
  drawn(path, x, y, { scaleX: scale, scaleY: scale, opacity });

/** Somebody asleep beside a lamp. */
export function sleeper(x: number, y: number): NodeData {
  const blanket = looping(drawn('blanket', 0, 0), swing('scaleY', 1, 1.025, BREATH));
  return {
    name: '_sleeper',
    x,
    y,
    children: [
      drawn('light/lamp', -230, 20, { scaleX: 25, scaleY: 8, opacity: 130 }),
      drawn('bed/rug', -20, 8, { scaleX: 1.25, scaleY: 1.25 }),
      looping(light('light/lamp', -326, 226, 21, 255), swing('opacity', 255, 215, BREATH)),
      drawn('bed', 0, 0, { children: [blanket] }),
      light('light/lamp', -270, 220, 14, 70),
      drawn('nightstand', -352, 34),
      drawn('slipper', 40, -28, { angle: 4 }),
      drawn('slipper', 122, -30, { angle: -4 }),
      ...[0, 1, 2].map((i) => snore(i)),
    ],
  };
}

/** One of three letters that effectScale one after the other. */
function snore(place: number): NodeData {
  const [size, start] = [0.55 + place * 0.22, place * 0.4];
  return looping(
    drawn('z', -172 + place * 28, 344 + place * 22, { angle: -8 }),
    track('scale', [start, 0], [start + 0.4, size, 'backOut']),
    track('opacity', [2.6, 255], [2 * BREATH, 0]),
  );
}

/** The sleeper's dream, in which a sheep jumps a fence for ever. */
export function dream(x: number, y: number): NodeData {
  const sheep = looping(
    drawn('dream/sheep', -10, 0),
    track('y', [0, 8], [0.5, 30, 'quadOut'], [1, 8, 'quadIn']),
    swing('angle', -7, 5, 0.5),
  );
  const bubble = (left: number, up: number, scale: number) =>
    drawn('dream/bubble', left, up, { scaleX: scale, scaleY: scale });
  const crumbs = [bubble(124, 26, 0.42), bubble(140, 2, 0.3)];
  const cloud = looping(drawn('dream', 0, 0, { children: [sheep] }), swing('y', 0, 6, BREATH));
  return { name: '_dreaming', x, y, children: [bubble(18, -172, 0.62), bubble(-8, -134, 1), cloud, ...crumbs] };
}

/** A ghost that has come in by the window with fork and spoon, and can hardly wait for the next bite. */
export function ghost(x: number, y: number): NodeData {
  const fork = looping(drawn('ghost/fork', 0, 0), swing('angle', -8, 8, BOB / 2));
  const spoon = looping(drawn('ghost/spoon', 58, 100), swing('angle', 4, -10, BOB / 2));
  const floating = {
    name: '_floating',
    children: [{ name: '_arm', x: -58, y: 100, scaleX: -1, children: [fork] }, spoon, drawn('ghost', 0, 0)],
  };
  return {
    name: '_diner',
    x,
    y,
    angle: 10,
    children: [light('light/ghost', 0, 80, 11, 190), looping(floating, swing('y', 0, 14, BOB))],
  };
}
