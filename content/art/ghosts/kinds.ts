import { colours, type Tone } from '../palette';

/** How one kind of ghost differs from the others. */
export interface GhostKind {
  readonly skin: Required<Tone>;
  /** The stitch that holds it together. */
  readonly stitch: string;
  readonly hat: 'bowler' | 'topHat' | 'jesterCap';
  readonly scale: number;
}

export const ghostKinds = {
  drifter: {
    skin: { base: colours.ghost, shade: '#6a3fc4', light: '#c9a6ff' },
    stitch: '#3f2585',
    hat: 'bowler',
    scale: 1,
  },
  gnawer: {
    skin: { base: '#c65bd8', shade: '#8e33a6', light: '#f0a0ff' },
    stitch: '#591c72',
    hat: 'topHat',
    scale: 1.12,
  },
  flitter: {
    skin: { base: '#6f7bf7', shade: '#4349c0', light: '#aab6ff' },
    stitch: '#272a80',
    hat: 'jesterCap',
    scale: 0.88,
  },
} as const satisfies Record<string, GhostKind>;

export type GhostName = keyof typeof ghostKinds;

export const ghostNames = Object.keys(ghostKinds) as GhostName[];
