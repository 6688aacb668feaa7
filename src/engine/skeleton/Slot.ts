import type { Frame } from '../assets/Frame';
import { type AssetRef, fetchAsset } from '../assets/fetchAsset';
import { Sprite } from '../picture/Sprite';
import { Node } from '../tree/Node';
import type { Bone } from './Bone';
import type { Pose } from './Pose';
import type { PictureData, SkinData } from './SkeletonData';

/** What the game changed about a slot. It outlasts animations and skins. */
export interface SlotChange {
  readonly color?: number;
  readonly opacity?: number;
  readonly frame?: Frame | null;
}

const WHITE = 0xffffff;

/** One picture of a figure and its outline, as sprites that follow a bone. */
export class Slot {
  private readonly front: Sprite;
  private outline: Sprite | null = null;
  private pictures: SkinData['pictures'] | undefined;
  private pictureName: string | null | undefined;
  private picture: PictureData | undefined;
  private replacement: Frame | null = null;
  private color = WHITE;
  private strength = 1;
  private grey = false;

  constructor(
    private readonly holder: Node,
    readonly name: string,
    private readonly bone: Bone,
    private readonly opacityAt: number,
  ) {
    this.front = this.addSprite(name);
  }

  /** Gives the slot the game's changes, and the colour of the whole figure. */
  dress({ color = WHITE, opacity = 255, frame = null }: SlotChange, tint: number, grey: boolean): void {
    this.color = multiply(color, tint);
    this.strength = opacity / 255;
    this.grey = grey;
    this.paint(this.front);
    if (this.outline) this.paint(this.outline);
    if (frame === this.replacement) return;
    this.replacement = frame;
    this.show(this.picture);
  }

  awaitsPicture(): boolean {
    return this.front.node.active && this.front.awaitedPage() !== undefined;
  }

  /** Looks its picture up among those of a skin, but only when the name or the skin is another one. */
  choose(name: string | null | undefined, pictures: SkinData['pictures']): void {
    if (name === this.pictureName && pictures === this.pictures) return;
    this.pictureName = name;
    this.pictures = pictures;
    const picture = name ? pictures[name] : undefined;
    if (picture !== this.picture) this.show(picture);
  }

  take(pose: Pose): void {
    this.follow(this.front.node, pose);
    if (this.outline) this.follow(this.outline.node, pose);
  }

  private follow(node: Node, { numbers }: Pose): void {
    if (!node.active) return;
    node.placeWithSiblings(this.bone, Math.max(0, Math.min(255, numbers[this.opacityAt] as number)) * this.strength);
  }

  private show(picture: PictureData | undefined): void {
    this.picture = picture;
    const outline = this.replacement ? undefined : picture?.outline;
    if (outline && !this.outline) {
      this.outline = this.addSprite(`${this.name} outline`);
      this.outline.node.z = -1;
    }
    this.hang(this.front, picture?.frame);
    if (this.outline) this.hang(this.outline, outline);
  }

  private hang(sprite: Sprite, ref: AssetRef | undefined): void {
    const { picture } = this;
    const { node } = sprite;
    node.active = ref !== undefined;
    if (!ref || !picture) return;
    fetchAsset<Frame>(ref, (own) => {
      if (picture !== this.picture || !node.isValid) return;
      let { x = 0, y = 0 } = picture;
      if (this.replacement) {
        // It goes where the ink of the skin's picture was, whatever empty edges that has.
        x += own.trimX + (own.rect.width - own.width) / 2;
        y -= own.trimY + (own.rect.height - own.height) / 2;
      }
      sprite.frame = this.replacement ?? own;
      node.anchorX = 0.5 - x / node.width;
      node.anchorY = 0.5 - y / node.height;
    });
  }

  private addSprite(name: string): Sprite {
    const node = new Node(name);
    node.active = false;
    const sprite = this.holder.add(node).addComponent(Sprite);
    this.paint(sprite);
    return sprite;
  }

  private paint(sprite: Sprite): void {
    sprite.node.color = this.color;
    sprite.grey = this.grey;
  }
}

function multiply(a: number, b: number): number {
  const part = (shift: number): number => Math.round((((a >> shift) & 0xff) * ((b >> shift) & 0xff)) / 255) << shift;
  return part(16) | part(8) | part(0);
}
