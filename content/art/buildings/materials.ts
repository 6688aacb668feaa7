/*
 * Gathers the named tones from which the building drawings take their base, shade and light
 * colours. The shared tones are spread in first, so a material of the same name listed after them
 * would win. The satisfies clause checks the entries against Tone yet keeps the exact keys, so a
 * misspelt material fails to compile.
 */
import { type Tone, tones } from '../palette';

/** What buildings are made of. As they climb, the soft and homely gives way to iron, steel and gold. */
export const materials = {
  ...tones,
  cardboard: { base: '#e3bd85', shade: '#b98d55', light: '#f7dfb4' },
  plank: { base: '#c98646', shade: '#8f5628', light: '#eab27a' },
  walnut: { base: '#8a4f35', shade: '#5e3122', light: '#b9795a' },
  iron: { base: '#6a6f9e', shade: '#464a78', light: '#a8aee0' },
  castIron: { base: '#45456b', shade: '#2e2d4d', light: '#7877a6' },
  steel: { base: '#aebbe0', shade: '#7482b0', light: '#e8eeff' },
  stone: { base: '#b7aecf', shade: '#857ba6', light: '#e0d9f2' },
  china: { base: '#ffffff', shade: '#cfc6ea', light: '#ffffff' },
  glass: { base: '#c9f1ff', shade: '#8ccdf0', light: '#ffffff' },
  night: { base: '#3d3291', shade: '#271d66', light: '#6f62cf' },
  violet: { base: '#a56bff', shade: '#7037c8', light: '#d4b6ff' },
  cobalt: { base: '#5b8cff', shade: '#3560c4', light: '#a3c3ff' },
  cyan: { base: '#59e0ff', shade: '#1f9fd6', light: '#e0fbff' },
  teal: { base: '#2fb9b0', shade: '#1b807f', light: '#8cece0' },
  mint: { base: '#9be8cc', shade: '#5bb89e', light: '#dcfff1' },
  lemon: { base: '#ffe766', shade: '#e8b52e', light: '#fffac4' },
  flame: { base: '#ff8a3a', shade: '#d4541c', light: '#ffc98a' },
  cherry: { base: '#ec3b4f', shade: '#a8223f', light: '#ff9197' },
  rose: { base: '#ffa9c4', shade: '#e0749c', light: '#ffdbe7' },
  cocoa: { base: '#7b452b', shade: '#532a19', light: '#ad7250' },
} as const satisfies Record<string, Tone>;

/**
 * The party popper takes these by streamer index, one for each of its five angles, so shortening
 * the list would leave a streamer without a colour.
 */
export const RAINBOW = [tones.red.base, tones.orange.base, '#ffe766', tones.green.base, tones.blue.base] as const;
