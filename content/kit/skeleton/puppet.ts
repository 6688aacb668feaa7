import type { PictureData, Placement, SkeletonData, SkinData } from '../../../src/engine/skeleton/SkeletonData';
import { centred } from '../../art/boxes';
import { fill, place } from '../../art/draw';
import type { Spot } from '../../art/extras';
import { outlined } from '../../art/outline';
import { later, type Picture, type Pictures } from '../../art/Picture';
import { roundRect } from '../../art/paths';
import { frame } from '../nodes';

/** Where a bone turns. */
export interface Joint {
  readonly parent?: string;
  readonly at: Spot;
}

export interface Part {
  readonly drawing: string;
  /** The joint that it turns around, if it is drawn in its place in the figure and not around the origin. */
  readonly on?: string;
  /** Its share in the thick line around the figure. */
  readonly outline?: 'normal' | 'heavy';
  /** Another part of the same costume with the same silhouette, whose line will do. */
  readonly outlineOf?: string;
  /** How far it reaches from its joint, if that is much more or less than the puppet's other parts do. */
  readonly reach?: number;
  /** It needs no drawing of its own, but has that of another part of the same costume. */
  readonly like?: string;
}

/** One look of a puppet. It becomes a skin. */
export interface Costume {
  /** By the names that slots and animations call them. One without a drawing is left out. */
  readonly parts: Readonly<Record<string, Part>>;
  /** Joints that lie elsewhere in this look. */
  readonly joints?: Readonly<Record<string, Spot>>;
  /** What else differs in how its bones rest. */
  readonly rest?: Readonly<Record<string, Placement>>;
  /** How it moves once it has a skeleton for itself, if not as all do. Costumes that move alike share one object. */
  readonly animations?: SkeletonData['animations'];
}

/** A figure that is cut from drawings. It gives a bundle its pictures, and skeletons with any choice of its costumes. */
export interface Puppet<Name extends string = string> extends Pick<SkeletonData, 'slots' | 'animations' | 'mix'> {
  /** Where its pictures lie. */
  readonly bundle: string;
  readonly folder: string;
  /** How far a part may reach from its joint. The time to draw an outline grows with the square of it. */
  readonly reach: number;
  /** A joint comes after its parent. */
  readonly joints: Readonly<Record<string, Joint>>;
  /** What all costumes have, unless they bring their own. */
  readonly parts: Costume['parts'];
  readonly costumes: Readonly<Record<Name, Costume>>;
}

/** A part that has its share in the figure's outline. */
export function edged(on: string | undefined, drawing: string, outline: Part['outline'] = 'normal'): Part {
  return { on, drawing, outline };
}

export const reaching = (reach: number, part: Part): Part => ({ ...part, reach });

/** A costume for each look, by the same name. */
export function costumesOf<Name extends string, Look>(
  looks: Readonly<Record<Name, Look>>,
  tailor: (look: NoInfer<Look>) => Costume,
): Record<Name, Costume> {
  const tailored = Object.entries<Look>(looks).map(([name, look]) => [name, tailor(look)]);
  return Object.fromEntries(tailored);
}

/** For a module in the bundle's `art`. What a costume has of its own comes later, on a page for each. */
export function picturesOf(puppet: Puppet): Pictures {
  const pictures: Record<string, Picture> = {};
  for (const [name, costume] of Object.entries(puppet.costumes)) {
    const own: Record<string, Picture> = {};
    for (const { picture, path, part } of partsOf(puppet, name)) {
      if (part.like) continue;
      Object.assign(picture in costume.parts ? own : pictures, drawPart(puppet, costume, path, part));
    }
    Object.assign(pictures, later(own));
  }
  return pictures;
}

function drawPart(puppet: Puppet, costume: Costume, path: string, part: Part): Pictures {
  const side = 2 * (part.reach ?? puppet.reach);
  const [x, y] = spotOf(puppet, part.on, costume);
  const drawing = place(-x, -y, part.drawing);
  const front = { [path]: centred(side, side, drawing) };
  if (!part.outline || part.outlineOf) return front;
  // A line gets room by the size of what it surrounds, which is too little around a thin arm.
  const room = fill(roundRect(-side / 3, -side / 3, side / 1.5, side / 1.5, 0), '#000', 0);
  return { ...front, [`${path}/outline`]: centred(side, side, outlined(room + drawing, part.outline)) };
}

/** For a module in the bundle's `skeletons`. Without names, it has all costumes. */
export function skeletonOf<Name extends string>(puppet: Puppet<Name>, ...names: NoInfer<Name>[]): SkeletonData {
  const { joints, slots, animations, mix, costumes } = puppet;
  const worn: string[] = names.length ? names : Object.keys(costumes);
  const [only, ...others] = names;
  return {
    bones: Object.entries(joints).map(([name, { parent }]) => ({ name, parent, ...offsetOf(puppet, name) })),
    slots,
    skins: Object.fromEntries(worn.map((name) => [name, skinOf(puppet, name)])),
    animations: (only && !others.length && costumes[only].animations) || animations,
    mix,
  };
}

function skinOf(puppet: Puppet, name: string): SkinData {
  const costume = puppet.costumes[name] as Costume;
  const pictures: Record<string, PictureData> = {};
  for (const { picture, path, part } of partsOf(puppet, name)) {
    const around = part.outlineOf ? path.replace(/[^/]+$/, part.outlineOf) : path;
    const outline = part.outline && frame(puppet.bundle, `${around}/outline`);
    pictures[picture] = { frame: frame(puppet.bundle, path), outline };
  }
  const bones: Record<string, Placement> = {};
  if (costume.joints) for (const joint of Object.keys(puppet.joints)) bones[joint] = offsetOf(puppet, joint, costume);
  for (const [bone, rest] of Object.entries(costume.rest ?? {})) bones[bone] = { ...bones[bone], ...rest };
  const without = Object.keys(costume.parts).filter((picture) => !costume.parts[picture]?.drawing);
  return { pictures, bones, without: without.length ? without : undefined };
}

function partsOf({ folder, parts, costumes }: Puppet, name: string): { picture: string; path: string; part: Part }[] {
  const own = (costumes[name] as Costume).parts;
  return Object.entries({ ...parts, ...own })
    .filter(([, part]) => part.drawing)
    .map(([picture, part]) => {
      const path = `${folder}/${picture in own ? name : 'all'}/${part.like ?? picture}`;
      return { picture, part, path };
    });
}

function offsetOf(puppet: Puppet, joint: string, costume?: Costume): Placement {
  const [x, y] = spotOf(puppet, joint, costume);
  const [parentX, parentY] = spotOf(puppet, puppet.joints[joint]?.parent, costume);
  return { x: x - parentX, y: parentY - y };
}

function spotOf({ folder, joints }: Puppet, joint: string | undefined, costume?: Costume): Spot {
  if (joint === undefined) return [0, 0];
  const spot = costume?.joints?.[joint] ?? joints[joint]?.at;
  if (!spot) throw new Error(`the puppet "${folder}" has no joint "${joint}"`);
  return spot;
}
