import type { Frame } from '../assets/Frame';
import { type AssetRef, fetchAsset } from '../assets/fetchAsset';
import { type Collage, Piece } from '../picture/Collage';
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

/** One picture of a figure and its outline, as pieces that follow a bone. */
export class Slot {
  readonly front: Piece;
  readonly outline: Piece;
  private pictures: SkinData['pictures'] | undefined;
  private pictureName: string | null | undefined;
  private picture: PictureData | undefined;
  private replacement: Frame | null = null;
  private strength = 1;

  constructor(
    private readonly collage: Collage,
    readonly name: string,
    bone: Bone,
    private readonly opacityAt: number,
  ) {
    this.front = new Piece(name, bone);
    this.outline = new Piece(`${name} outline`, bone);
  }

  /** Gives the slot the game's changes, and the colour of the whole figure. */
  dress({ color = WHITE, opacity = 255, frame = null }: SlotChange, tint: number): void {
    this.front.color = multiply(color, tint);
    this.outline.color = this.front.color;
    this.strength = opacity / 255;
    if (frame === this.replacement) return;
    this.replacement = frame;
    this.show(this.picture);
  }

  /** Looks its picture up among those of a skin, but only when the name or the skin is another one. */
  choose(name: string | null | undefined, pictures: SkinData['pictures']): void {
    if (name === this.pictureName && pictures === this.pictures) return;
    this.pictureName = name;
    this.pictures = pictures;
    const picture = name ? pictures[name] : undefined;
    if (picture !== this.picture) this.show(picture);
  }

  take({ numbers }: Pose): void {
    const opacity = Math.max(0, Math.min(255, numbers[this.opacityAt] as number)) * this.strength;
    this.front.opacity = opacity;
    this.outline.opacity = opacity;
  }

  private show(picture: PictureData | undefined): void {
    this.picture = picture;
    this.hang(this.front, picture?.frame);
    this.hang(this.outline, this.replacement ? undefined : picture?.outline);
  }

  private hang(piece: Piece, ref: AssetRef | undefined): void {
    const { picture, collage } = this;
    if (!ref || !picture) {
      if (piece.frame) collage.changed();
      piece.frame = null;
      return;
    }
    fetchAsset<Frame>(ref, (own) => {
      if (picture !== this.picture || (this.replacement && piece === this.outline)) return;
      let { x = 0, y = 0 } = picture;
      if (this.replacement) {
        // It goes where the ink of the skin's picture was, whatever empty edges that has.
        x += own.trimX + (own.rect.width - own.width) / 2;
        y -= own.trimY + (own.rect.height - own.height) / 2;
      }
      piece.frame = this.replacement ?? own;
      piece.x = x;
      piece.y = y;
      collage.changed();
    });
  }
}

function multiply(a: number, b: number): number {
  const part = (shift: number): number => Math.round((((a >> shift) & 0xff) * ((b >> shift) & 0xff)) / 255) << shift;
  return part(16) | part(8) | part(0);
}
