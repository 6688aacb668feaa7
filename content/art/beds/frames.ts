import { type Tone, tones } from '../palette';
import { roundRect } from '../paths';

/** What a bed is built from. Every level has a silhouette of its own. */
export interface BedFrame {
  readonly tone: Required<Tone>;
  /** Knobs and ornaments. */
  readonly trim: string;
  readonly headboard: string;
  readonly footboard: string;
  /** Height of the knobs on the headboard's corners; the plain bed has none. */
  readonly knobs?: number;
}

const BOARD = roundRect(-47, -18, 94, 22, 8);

export const bedFrames: readonly BedFrame[] = [
  {
    tone: tones.wood,
    trim: '#9c6233',
    headboard: 'M-45,-86V-118Q-45,-124 -39,-124H39Q45,-124 45,-118V-86Z',
    footboard: BOARD,
  },
  {
    tone: { base: '#4fa3d8', shade: '#2f75a8', light: '#93d3f7' },
    trim: '#fff1d0',
    headboard: 'M-45,-86V-112C-45,-122 -30,-132 0,-132C30,-132 45,-122 45,-112V-86Z',
    footboard: BOARD,
    knobs: -112,
  },
  {
    tone: { base: '#ff8fb4', shade: '#cf5f88', light: '#ffc7da' },
    trim: '#ffe27a',
    headboard:
      'M-47,-86C-52,-104 -46,-118 -32,-118C-28,-132 -10,-138 0,-130C10,-138 28,-132 32,-118C46,-118 52,-104 47,-86Z',
    footboard: BOARD,
    knobs: -92,
  },
  {
    tone: { base: '#ffc93a', shade: '#d18a16', light: '#fff09a' },
    trim: '#8b5cf6',
    headboard: 'M-47,-86V-118L-36,-110L-26,-130L-12,-116L0,-140L12,-116L26,-130L36,-110L47,-118V-86Z',
    footboard: 'M-47,2V-16Q-47,-22 -40,-22Q0,-12 40,-22Q47,-22 47,-16V2Q47,6 41,6H-41Q-47,6 -47,2Z',
    knobs: -120,
  },
];
