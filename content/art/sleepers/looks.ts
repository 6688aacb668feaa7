import type { Tone } from '../palette';

/** What pyjamas and blankets are made of. */
export interface Cloth {
  readonly pyjamas: Required<Tone>;
  readonly pattern: 'stars' | 'dots' | 'stripes';
  /** Buttons, slippers and stars. */
  readonly trim: string;
}

/** How one sleeper differs from the others: a strong colour, a pattern, and headwear with a silhouette of its own. */
export interface Look extends Cloth {
  readonly hair: Required<Pick<Tone, 'base' | 'light'>>;
  readonly headwear: 'nightcap' | 'buns' | 'sleepMask' | 'bearHood' | 'curlers' | 'none';
}

const CREAM = '#fff1d0';

export const looks = {
  me: {
    pyjamas: { base: '#4c8dff', shade: '#2f66d0', light: '#8fbcff' },
    pattern: 'stars',
    trim: '#ffd23f',
    hair: { base: '#5b3a2e', light: '#7d5443' },
    headwear: 'nightcap',
  },
  rose: {
    pyjamas: { base: '#ff6f91', shade: '#d2466f', light: '#ffa9bd' },
    pattern: 'dots',
    trim: CREAM,
    hair: { base: '#3b2b52', light: '#5c4780' },
    headwear: 'buns',
  },
  mint: {
    pyjamas: { base: '#3fcf9a', shade: '#229a72', light: '#8df0c8' },
    pattern: 'stripes',
    trim: '#fff',
    hair: { base: '#e9a13b', light: '#ffc76b' },
    headwear: 'sleepMask',
  },
  sun: {
    pyjamas: { base: '#ffb02e', shade: '#d8821a', light: '#ffd684' },
    pattern: 'dots',
    trim: CREAM,
    hair: { base: '#2f2a3d', light: '#50486a' },
    headwear: 'bearHood',
  },
  plum: {
    pyjamas: { base: '#a56bff', shade: '#7642cc', light: '#cfaeff' },
    pattern: 'stars',
    trim: '#ffe27a',
    hair: { base: '#c65a35', light: '#ef8556' },
    headwear: 'curlers',
  },
  coral: {
    pyjamas: { base: '#e95b4b', shade: '#b63a34', light: '#ff9a88' },
    pattern: 'stripes',
    trim: CREAM,
    hair: { base: '#f0d9a0', light: '#fff0c8' },
    headwear: 'none',
  },
} as const satisfies Record<string, Look>;

export type SleeperName = keyof typeof looks;

export const sleeperNames = Object.keys(looks) as SleeperName[];
