import type { AssetRef } from '../assets/fetchAsset';
import type { ease } from '../tween/ease';

/** A figure of pictures on bones, and how it moves. As in the tree, y points up and angles run counter-clockwise. */
export interface SkeletonData {
  /** A bone comes after its parent. */
  readonly bones: readonly BoneData[];
  /** From back to front. */
  readonly slots: readonly SlotData[];
  /** The first is worn until another is chosen. */
  readonly skins: Readonly<Record<string, SkinData>>;
  readonly animations: Readonly<Record<string, AnimationData>>;
  /** Seconds in which the figure glides from one animation into the next. Without them it jumps. */
  readonly mix?: number;
}

/** Where a bone rests, seen from its parent. */
export interface Placement {
  readonly x?: number;
  readonly y?: number;
  readonly angle?: number;
  readonly scale?: number;
}

export interface BoneData extends Placement {
  readonly name: string;
  readonly parent?: string;
}

/** A place for one picture on a bone. */
export interface SlotData {
  readonly name: string;
  readonly bone: string;
  /** What it shows unless an animation says otherwise. In a skin without such a picture the slot is empty. */
  readonly picture?: string;
}

export interface SkinData {
  readonly pictures: Readonly<Record<string, PictureData>>;
  /** Pictures that others have and this skin goes without. Slots that should show one are empty. */
  readonly without?: readonly string[];
  /** Bones that rest elsewhere in this skin. */
  readonly bones?: Readonly<Record<string, Placement>>;
}

export interface PictureData {
  readonly frame: AssetRef;
  /** Drawn at the same place but behind all slots, so that the parts of a figure share one line around them. */
  readonly outline?: AssetRef;
  /** Where the picture's middle lies, seen from the bone. */
  readonly x?: number;
  readonly y?: number;
}

export interface AnimationData {
  readonly seconds: number;
  readonly bones?: Readonly<Record<string, BoneMotion>>;
  readonly slots?: Readonly<Record<string, SlotMotion>>;
}

/** How a bone leaves its rest: place and angle are added, scales multiply. `scale` stands for both of them. */
export type BoneMotion = Readonly<Partial<Record<'x' | 'y' | 'angle' | 'scale' | 'scaleX' | 'scaleY', Keys>>>;

export interface SlotMotion {
  /** One picture all along, or each from its moment on. Null is none. */
  readonly picture?: string | null | readonly PictureKey[];
  /** 0 to 255. */
  readonly opacity?: Keys;
}

/**
 * One value all along, or keys in the order of time. The first holds before its moment, the last after it. They may lie
 * beyond the animation's ends: a swing can be under way when a loop begins.
 */
export type Keys = number | readonly Key[];

/** A moment in seconds, the value by then, and how it is reached from the key before: softly, unless a curve is named. */
export type Key = readonly [time: number, value: number, curve?: keyof typeof ease];

export type PictureKey = readonly [time: number, picture: string | null];
