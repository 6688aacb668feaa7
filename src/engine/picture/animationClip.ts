import type { Frame } from '../assets/Frame';
import { fetchAsset } from '../assets/fetchAsset';
import { report } from '../host/report';
import type { Node } from '../tree/Node';
import { ease } from '../tween/ease';
import { Sprite } from './Sprite';

/** Pictures that the node's sprite shows one after another. */
export interface PictureClip {
  readonly loop?: boolean;
  /** Pictures a second. */
  readonly rate: number;
  /** The pictures, or their paths in a bundle. */
  readonly frames: readonly (Frame | string)[];
  readonly bundle?: string;
}

/** Properties of the node and those below it that change over time. */
export interface KeyClip {
  readonly loop?: boolean;
  readonly tracks: readonly Track[];
}

export interface Track {
  /** The path from the animated node; without one, the node itself. */
  readonly node?: string;
  readonly property: 'x' | 'y' | 'angle' | 'scale' | 'scaleX' | 'scaleY' | 'opacity' | 'active';
  readonly keys: readonly [Key, ...Key[]];
}

/** A moment in seconds, the value by then, and how it is reached from the key before. */
export type Key = readonly [time: number, value: number | boolean, curve?: keyof typeof ease];

export type AnimationClip = PictureClip | KeyClip;

/** A clip made ready for one node. */
export interface Show {
  readonly seconds: number;
  readonly loop: boolean;
  /** Makes the node look as it does at this moment of the clip. */
  at(time: number): void;
}

export function prepare(node: Node, clip: AnimationClip): Show {
  return 'frames' in clip ? pictures(node, clip) : movements(node, clip);
}

function pictures(node: Node, { frames, rate, bundle = '', loop = false }: PictureClip): Show {
  const ready: (Frame | undefined)[] = [];
  for (const [i, frame] of frames.entries()) {
    if (typeof frame === 'string') {
      fetchAsset<Frame>({ asset: 'frame', bundle, path: frame }, (found) => {
        ready[i] = found;
      });
    } else ready[i] = frame;
  }
  return {
    seconds: frames.length / rate,
    loop,
    at(time) {
      const sprite = node.get(Sprite);
      // The last picture also stands at the very end.
      const frame = ready[Math.min(frames.length - 1, Math.floor(time * rate))];
      if (sprite && frame && sprite.frame !== frame) sprite.frame = frame;
    },
  };
}

function movements(node: Node, { tracks, loop = false }: KeyClip): Show {
  const parts: { target: Record<string, unknown>; property: string; keys: Track['keys'] }[] = [];
  for (const { node: path, property, keys } of tracks) {
    const target = path ? node.find(path) : node;
    if (target) parts.push({ target: target as unknown as Record<string, unknown>, property, keys });
    else report(new Error(`${node.name}: nothing to animate at "${path}"`));
  }
  return {
    seconds: Math.max(0, ...tracks.map(({ keys }) => keys.at(-1)?.[0] ?? 0)),
    loop,
    at(time) {
      for (const { target, property, keys } of parts) target[property] = valueAt(keys, time);
    },
  };
}

function valueAt(keys: Track['keys'], time: number): number | boolean {
  let last = keys[0];
  for (const key of keys) {
    const [start, from] = last;
    const [end, to, curve = 'linear'] = key;
    if (end > time) {
      // Before the first key its value holds already, and what is on or off has nothing in between.
      if (key === last || typeof from === 'boolean' || typeof to === 'boolean') return from;
      return from + (to - from) * ease[curve]((time - start) / (end - start));
    }
    last = key;
  }
  return last[1];
}
