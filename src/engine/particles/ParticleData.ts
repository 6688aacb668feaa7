import type { AssetRef } from '../assets/fetchAsset';

/** A number, or one that every particle draws for itself: the middle, and how far it may lie to either side. */
export type Varied = number | readonly [middle: number, variance: number];

/** Each from 0 to 255. */
export type VariedColor = readonly [red: Varied, green: Varied, blue: Varied, opacity: Varied];

/** Particles are thrown, then pulled. All pulls are in pixels per second squared. */
export interface GravityEmitter {
  readonly kind: 'gravity';
  readonly speed?: Varied;
  readonly gravityX?: number;
  readonly gravityY?: number;
  /** Away from the emitter, and counter-clockwise around it. */
  readonly radialPull?: Varied;
  readonly tangentialPull?: Varied;
}

/** Particles circle the emitter, on their way from one distance to another. */
export interface RadiusEmitter {
  readonly kind: 'radius';
  readonly startRadius: Varied;
  readonly endRadius?: Varied;
  /** Degrees per second. */
  readonly turnSpeed?: Varied;
}

/**
 * A particle effect, in seconds, pixels, and degrees counter-clockwise. What has a start and an end changes evenly over
 * a particle's life; without an end it stays as it started.
 */
export interface ParticleData {
  /** The particles take them in turn. White ones show the colours best. */
  readonly pictures: readonly AssetRef[];
  /** Particles add their light to what lies below them. */
  readonly additive?: boolean;
  /** Particles stay where they were born when the node moves on. Otherwise they go with it. */
  readonly trail?: boolean;

  /** How many live at once at most, and how many are born in a second. */
  readonly max: number;
  readonly rate: number;
  /** How long particles are born; for ever when it is left out. */
  readonly duration?: number;
  readonly life: Varied;

  readonly emitter: GravityEmitter | RadiusEmitter;
  /** The way they are thrown, or where on the circle they begin. 0 is to the right. */
  readonly direction?: Varied;
  /** How far to either side of the node a thrown one may be born. */
  readonly spreadX?: number;
  readonly spreadY?: number;

  /** The width of the whole picture. */
  readonly startSize: Varied;
  readonly endSize?: Varied;
  readonly startSpin?: Varied;
  readonly endSpin?: Varied;
  readonly startColor: VariedColor;
  readonly endColor?: VariedColor;
}
