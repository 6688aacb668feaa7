import type { Tone } from '../palette';

/** Skins other than that of most sleepers, which is `tones.skin`. */
export const SKINS = {
  pale: { base: '#ffecdd', shade: '#e9c3c4', light: '#ffffff' },
  rosy: { base: '#ffd0b4', shade: '#e89a80', light: '#ffe9da' },
  tan: { base: '#eebb8a', shade: '#c98a5c', light: '#ffdcb4' },
  brown: { base: '#c08458', shade: '#8f5a3c', light: '#dca67c' },
} as const satisfies Record<string, Tone>;
