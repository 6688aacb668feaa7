import type { Tone } from '../palette';

/** The bedroom is seen from close by, so its lines are thicker than those on the map. */
export const BOLD = 5;

export const materials = {
  oak: { base: '#c98646', shade: '#8f5628', light: '#eab27a' },
  darkOak: { base: '#a86b3c', shade: '#744420', light: '#d39a66' },
  velvet: { base: '#e2567a', shade: '#a83458', light: '#ff93ac' },
  paint: { base: '#8468dc', shade: '#5f46b4', light: '#ad96f7' },
  cotton: { base: '#fffaf0', shade: '#d9cbe8', light: '#fff' },
} as const satisfies Record<string, Required<Tone>>;
