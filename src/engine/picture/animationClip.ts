import type { Frame } from '../assets/Frame';
import { fetchAsset } from '../assets/fetchAsset';
import { report } from '../host/report';
import type { Node } from '../tree/Node';
import { type Ease, ease } from '../tween/ease';
import { setterOf } from '../tween/setters';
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
  const parts: { target: Node; write: Write; stretches: readonly Stretch[] }[] = [];
  for (const track of tracks) {
    const target = track.node ? node.find(track.node) : node;
    if (target) parts.push({ target, write: writerOf(track.property), stretches: stretchesOf(track) });
    else report(new Error(`${node.name}: nothing to animate at "${track.node}"`));
  }
  return {
    seconds: Math.max(0, ...tracks.map(({ keys }) => keys.at(-1)?.[0] ?? 0)),
    loop,
    at(time) {
      for (const { target, write, stretches } of parts) write(target, valueAt(stretches, time));
    },
  };
}

type Write = (node: Node, value: number) => void;

function writerOf(property: Track['property']): Write {
  if (property !== 'active') return setterOf(property);
  return (node, value) => {
    node.active = value !== 0;
  };
}

/** From one key to the next. */
interface Stretch {
  readonly start: number;
  readonly end: number;
  readonly from: number;
  readonly to: number;
  readonly curve: Ease;
}

/** A room full of cannons begins the same clip with every shot. */
const madeStretches = new WeakMap<Track, readonly Stretch[]>();

function stretchesOf(track: Track): readonly Stretch[] {
  const stretches = madeStretches.get(track) ?? makeStretches(track);
  madeStretches.set(track, stretches);
  return stretches;
}

/** Before the first key its value holds already, and what is on or off has nothing in between. */
function makeStretches({ keys }: Track): Stretch[] {
  return keys.map(([end, to, curve = 'linear'], i) => {
    const [start, from] = keys[i - 1] ?? [end, to];
    const jumps = i === 0 || typeof to === 'boolean';
    return { start, end, from: Number(from), to: Number(to), curve: jumps ? stay : ease[curve] };
  });
}

const stay: Ease = () => 0;

function valueAt(stretches: readonly Stretch[], time: number): number {
  for (const { start, end, from, to, curve } of stretches) {
    if (end > time) return from + (to - from) * curve((time - start) / (end - start));
  }
  return stretches.at(-1)?.to ?? 0;
}
