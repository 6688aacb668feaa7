/*
 * Builds the tables of ad ids that the rest of the game reads, from settings handed in as plain
 * key and value pairs. A channel first gets an empty id for each unit, then the ids of the units
 * it is listed for, and last the few that are borrowed from another unit. An id that is not set
 * comes out as an empty string, so callers test for that and not for a missing key.
 */
import { Channel } from '../foundation/channels/Channel';

/**
 * The order matters: WeChat's list is cut from the front of this one, up to NATIVE_AD, so a unit
 * put before that becomes WeChat's too.
 */
const UNITS = [
  'VIDEO',
  'VIDEO_DEBUG',
  'BANNER',
  'BANNER_DEBUG',
  'INSERT',
  'INSERT_VIDEO',
  'CUSTOM_MAIN_LEFT',
  'CUSTOM_MATRIX_GAME_BOX',
  'CUSTOM_GAME',
  'CUSTOM_1X5_BANNER',
  'CUSTOM_1X5_BANNER_DEBUG',
  'CUSTOM_MAIN_RIGHT',
  'CUSTOM_MATRIX_2X5_PAUSE',
  'CUSTOM_1X5_VIEW',
  'NATIVE_AD',
  'BIG_NATIVE_AD',
  'SLICED',
  'CUSTOM_INSERT',
  'FULL_VIDEO',
  'NATIVE_BANNER',
  'ELECT_SUDOKO',
  'ELECT_BANNER',
  'ELECT_ICON',
] as const;

type Unit = (typeof UNITS)[number];
type Settings = Readonly<Record<string, string | undefined>>;

export interface UnitPair {
  readonly LEFT: string;
  readonly RIGHT: string;
}

// biome-ignore format: one channel a line.
const OF_CHANNEL: { readonly [channel in Channel]?: readonly Unit[] } = {
  [Channel.WX]: UNITS.slice(0, UNITS.indexOf('NATIVE_AD')),
  [Channel.OPPO]: ['VIDEO', 'BANNER', 'NATIVE_AD', 'BIG_NATIVE_AD', 'SLICED'],
  [Channel.BYTE]: ['VIDEO', 'BANNER', 'INSERT'],
  [Channel.VIVO]: ['VIDEO', 'BANNER', 'INSERT', 'NATIVE_AD', 'BIG_NATIVE_AD', 'CUSTOM_1X5_BANNER'],
  [Channel.KS_M]: ['VIDEO', 'INSERT'],
  [Channel.HW]: ['VIDEO', 'BANNER', 'INSERT', 'NATIVE_AD', 'CUSTOM_INSERT'],
  [Channel.XM]: ['VIDEO', 'BANNER', 'INSERT', 'NATIVE_AD', 'NATIVE_BANNER', 'FULL_VIDEO', 'ELECT_SUDOKO', 'ELECT_BANNER', 'ELECT_ICON'],
};

/** The ids that a channel has given to the game's ads, from the settings `VITE_<channel>_AD_<unit>`. */
export function adUnits(channel: Channel, debug: boolean, settings: Settings): Record<Unit, string> {
  const units = Object.fromEntries(UNITS.map((unit) => [unit, ''])) as Record<Unit, string>;
  // For HW and VIDEO the key is VITE_HW_AD_VIDEO. A channel without a list keeps its empty ids.
  for (const unit of OF_CHANNEL[channel] ?? []) units[unit] = settings[`VITE_${Channel[channel]}_AD_${unit}`] ?? '';
  // These two copies must follow the loop, which fills the ids they read.
  if (channel === Channel.VIVO) units.CUSTOM_INSERT = units.BIG_NATIVE_AD;
  if (channel === Channel.HW) units.BIG_NATIVE_AD = units.NATIVE_AD;
  if (channel === Channel.WX && debug) {
    // An unset debug id empties the unit; the real id does not stay.
    for (const unit of ['VIDEO', 'BANNER', 'CUSTOM_1X5_BANNER'] as const) units[unit] = units[`${unit}_DEBUG`];
  }
  return units;
}

/** WeChat's ads on both sides of a screen. Screens with the same pair share its two ads. */
export function sideUnits(settings: Settings) {
  const pair = (name: string): UnitPair => ({
    LEFT: settings[`VITE_WX_AD_${name}_LEFT`] ?? '',
    RIGHT: settings[`VITE_WX_AD_${name}_RIGHT`] ?? '',
  });
  // SKIN_DEMO and UNLOCK_MODEL read the ids of PAUSE, and KEY_VIEW those of SETTING.
  return {
    LIMIT: pair('LIMIT'),
    RESULT: pair('RESULT'),
    PAUSE: pair('PAUSE'),
    SKIN_DEMO: pair('PAUSE'),
    UNLOCK_MODEL: pair('PAUSE'),
    SINGLE_SKILL: pair('SINGLE_SKILL'),
    SETTING: pair('SETTING'),
    KEY_VIEW: pair('SETTING'),
  };
}
