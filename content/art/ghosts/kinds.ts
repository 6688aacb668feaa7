import type { Extras, Piece, Spot } from '../extras';
import type { Tone } from '../palette';
import { dustBall, lostLetter, sock, teaBag, umbrella } from './wardrobe/forgotten';
import { alarmClock, television, vendingMachine } from './wardrobe/machines';
import { cupNoodles, vinegarJar } from './wardrobe/pantry';
import { drifter, flitter, glutton, gnawer } from './wardrobe/sheets';
import { twinBloom, wolf } from './wardrobe/wild';

/**
 * One kind of ghost, drawn in its place: the body is about 100 wide and reaches from the origin up to -124. All kinds
 * have the same eyes and fangs, and look to the left. Turned to the right they are mirrored.
 */
export interface GhostKind extends Extras {
  /** What its sleeves are made of. */
  readonly skin: Tone;
  readonly body: string;
  /** Where a ragged hem is cut off the body to flutter: from the left flank through four notches to the right flank. */
  readonly seam?: readonly Spot[];
  /** What flutters under a body that has no such hem: five at most. */
  readonly tatters?: readonly Piece[];
  /** Behind the body. */
  readonly cloak?: string;
  /** What would read wrong in a mirror. */
  readonly writing?: Piece;
  readonly hat: string;
  /** The point between its eyes. */
  readonly face?: { readonly x?: number; readonly y: number; readonly scale: number };
  /** Goes wherever the face turns. */
  readonly overFace?: string;
  /** The one on the right. */
  readonly shoulder?: Spot;
  /** A left arm other than a sleeve, its size, and by how many degrees the arms stand off. */
  readonly arms?: { readonly drawing?: string; readonly scale?: number; readonly spread: number };
  /** Upright, and gripped at the origin. */
  readonly held?: { readonly left?: string; readonly right?: string };
}

export const ghostKinds = {
  drifter: drifter(),
  gnawer: gnawer(),
  flitter: flitter(),
  teaBag: teaBag(),
  sock: sock(),
  glutton: glutton(),
  alarmClock: alarmClock(),
  umbrella: umbrella(),
  vinegarJar: vinegarJar(),
  dustBall: dustBall(),
  television: television(),
  cupNoodles: cupNoodles(),
  lostLetter: lostLetter(),
  vendingMachine: vendingMachine(),
  twinBloom: twinBloom(),
  wolf: wolf(),
};

export type GhostName = keyof typeof ghostKinds;
