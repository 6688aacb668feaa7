import type { Frame } from '../assets/Frame';
import { fetchAsset } from '../assets/fetchAsset';
import { report } from '../host/report';
import type { Node } from '../tree/Node';
import { type Channel, type Key, Keyframes } from '../tween/Keyframes';
import { setNumber } from '../tween/setNumber';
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

export type { Key };

export type AnimationClip = PictureClip | KeyClip;

/** A clip made ready for one node. */
export interface Show {
  readonly seconds: number;
  readonly loop: boolean;
  /** Makes the node look as it does at this moment of the clip. */
  at(time: number): void;
}

export function prepare(node: Node, clip: AnimationClip): Show {
  return 'frames' in clip ? pictures(node, clip) : new Movements(node, clip);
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

/** A room full of cannons begins the same clip with every shot. */
const madeKeyframes = new WeakMap<KeyClip, Keyframes>();

function keyframesOf(clip: KeyClip): Keyframes {
  const channels = (): Channel[] => clip.tracks.map(({ keys }, at) => ({ at, keys }));
  const keyframes = madeKeyframes.get(clip) ?? new Keyframes(channels(), 'linear');
  madeKeyframes.set(clip, keyframes);
  return keyframes;
}

class Movements implements Show {
  readonly seconds: number;
  readonly loop: boolean;
  private readonly keyframes: Keyframes;
  /** Both in the order of the tracks. */
  private readonly values: Float64Array;
  private readonly parts: readonly { readonly target: Node | undefined; readonly property: Track['property'] }[];

  constructor(node: Node, clip: KeyClip) {
    this.seconds = Math.max(0, ...clip.tracks.map(({ keys }) => keys.at(-1)?.[0] ?? 0));
    this.loop = clip.loop ?? false;
    this.keyframes = keyframesOf(clip);
    this.values = new Float64Array(clip.tracks.length);
    this.parts = clip.tracks.map(({ node: path, property }) => {
      const target = path ? node.find(path) : node;
      if (!target) report(new Error(`${node.name}: nothing to animate at "${path}"`));
      return { target, property };
    });
  }

  at(time: number): void {
    const { parts, values } = this;
    this.keyframes.write(values, time);
    for (let i = 0; i < parts.length; i++) {
      const { target, property } = parts[i] as (typeof parts)[number];
      if (!target) continue;
      if (property === 'active') target.active = values[i] !== 0;
      else setNumber(target, property, values[i] as number);
    }
  }
}
