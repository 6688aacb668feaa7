import { Collage } from '../picture/Collage';
import { Node } from '../tree/Node';
import { Bone } from './Bone';
import { PER_BONE, Pose } from './Pose';
import type { SkeletonData, SkinData } from './SkeletonData';
import { Slot } from './Slot';

/** The part of a skeleton that shows: a collage whose pieces hang on the bones. */
export class Figure {
  /** With this name, screens don't take it for a node of their own. */
  readonly node = new Node('_figure');
  readonly collage = this.node.addComponent(Collage);
  readonly slots: readonly Slot[];
  private readonly bones: Bone[] = [];
  private pictures: SkinData['pictures'] = {};

  constructor(private readonly data: SkeletonData) {
    const bone = (name?: string): Bone | undefined => this.bones[data.bones.findIndex((each) => each.name === name)];
    for (const [i, { parent }] of data.bones.entries()) this.bones.push(new Bone(bone(parent), i * PER_BONE));
    this.slots = data.slots.map(
      (slot, i) => new Slot(this.collage, slot.name, bone(slot.bone) as Bone, Pose.opacityAt(data, i)),
    );
    this.collage.pieces = [...this.slots.map((slot) => slot.outline), ...this.slots.map((slot) => slot.front)];
    // What else hangs on the skeleton's node lies in front of the figure.
    this.node.z = -1;
  }

  wear({ pictures, bones = {} }: SkinData): void {
    this.node.opacity = 0;
    this.pictures = pictures;
    for (const [i, rest] of this.data.bones.entries()) this.bones[i]?.restAt({ ...rest, ...bones[rest.name] });
  }

  take(pose: Pose): void {
    const { slots } = this;
    for (const bone of this.bones) bone.take(pose);
    for (let i = 0; i < slots.length; i++) {
      const slot = slots[i] as Slot;
      slot.choose(pose.pictures[i], this.pictures);
      slot.take(pose);
    }
  }

  /** While it didn't show, its pictures may have been let go. */
  hideUnlessWhole(): void {
    if (this.collage.awaitedPage()) this.node.opacity = 0;
  }

  /** A new skin shows when its pictures have come, or the eyes that all skins share would hang in the air. */
  showIfWhole(): void {
    if (!this.node.opacity && !this.collage.awaitedPage()) this.node.opacity = 255;
  }
}
