import { awaitedPage } from '../assets/Frame';
import { type Collage, IN_PLACE, type Piece } from '../picture/Collage';
import { centredEdges } from './edges';
import { Patch } from './Patch';
import type { Pen } from './Pen';
import type { Textures } from './Textures';
import { Transform } from './Transform';
import type { View } from './View';
import { washOf } from './wash';

const onCarrier = new Transform();

/** A patch for each piece of a collage that has a picture. */
export class CollageView implements View {
  /** From back to front, and their patches in the same order. */
  private readonly shown: Piece[] = [];
  private readonly patches: Patch[] = [];

  constructor(
    readonly visual: Collage,
    private readonly textures: Textures,
  ) {}

  paint(): void {
    const { shown, patches } = this;
    const wash = washOf(this.visual);
    let count = 0;
    for (const piece of this.visual.pieces) {
      const { frame } = piece;
      // All its pages are asked for at once, not one after another.
      awaitedPage(frame)?.need?.();
      if (!frame?.page.image) continue;
      if (count === patches.length) patches.push(new Patch());
      const patch = patches[count] as Patch;
      patch.set(this.textures.get(frame), centredEdges(frame, piece.x, -piece.y));
      patch.color = piece.color;
      patch.wash = wash;
      shown[count++] = piece;
    }
    shown.length = count;
  }

  draw(pen: Pen, at: Transform): void {
    const { shown, patches } = this;
    for (let i = 0; i < shown.length; i++) {
      const { carrier, opacity } = shown[i] as Piece;
      const isPlain = carrier === IN_PLACE && opacity === 255;
      pen.patch(patches[i] as Patch, isPlain ? at : onCarrier.carry(carrier, opacity, at));
    }
  }
}
