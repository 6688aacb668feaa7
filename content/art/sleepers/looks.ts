import type { Extras } from '../extras';
import type { Tone } from '../palette';
import type { Features } from './face';
import type { HAIR } from './hair';
import { astronaut, guitarist, postie } from './wardrobe/callings';
import { drummer1, drummer2, drummer3 } from './wardrobe/drummer';
import { battery, bulb, frizz } from './wardrobe/electric';
import { egg, layers, shepherd, sundae } from './wardrobe/finds';
import { coral, me, mint, plum, rose, sun } from './wardrobe/roommates';
import { sprout1, sprout2, sprout3 } from './wardrobe/sprout';
import { witch } from './wardrobe/witch';

/** What pyjamas and blankets are made of. */
export interface Cloth {
  readonly pyjamas: Required<Tone>;
  readonly pattern: 'stars' | 'dots' | 'stripes';
  /** Buttons, slippers and stars. */
  readonly trim: string;
}

/**
 * What tells a sleeper's story, drawn in its place on a standing figure: the head is 70 wide around (0, -66), the body
 * 50 wide below it. One drawing serves from the front and from the side, where the sleeper looks to the left.
 */
export interface Outfit extends Extras {
  /** Behind the head. It stays when the hat comes off. */
  readonly hair?: string;
  readonly hat?: string;
  /** Behind the body. */
  readonly back?: string;
  /** Over the pyjamas. */
  readonly front?: string;
  /** In the hand on the left, which grips it at the origin. */
  readonly held?: string;
  /** What looks different, or only shows, from behind. Clothes that aren't here end at the sides. */
  readonly fromBehind?: { readonly hat?: string; readonly clothes?: string };
}

/**
 * How one lies in bed: on the back with both hands on the blanket, on one side, with both arms flung up, the blanket up
 * to the nose, the arms around what one carries, or with a foot out in the cold.
 */
export type Lying = 'tidy' | 'onSide' | 'sprawled' | 'hiding' | 'hugging' | 'footOut';

/** How one sleeper differs from the others: a strong colour, a pattern, an own face, and an outfit with a silhouette of its own. */
export interface Look extends Cloth {
  /** Hair on an ordinary head, or another head altogether, on which these cheeks are to be painted. */
  readonly head: { readonly cut: keyof typeof HAIR; readonly hair: Tone } | ((cheeks: string) => string);
  readonly skin?: Tone;
  readonly face?: Features;
  readonly lying?: Lying;
  /** Who is also seen from very close heeds the width of the line. */
  outfit(line: number): Outfit;
}

export const looks = {
  me,
  rose,
  mint,
  sun,
  plum,
  coral,
  guitarist,
  astronaut,
  postie,
  bulb,
  battery,
  sprout1,
  sprout2,
  sprout3,
  drummer1,
  drummer2,
  drummer3,
  layers,
  egg,
  sundae,
  frizz,
  shepherd,
  witch,
};

export type SleeperName = keyof typeof looks;
