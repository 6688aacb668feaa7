import type { Piece, Writing } from '../text/Writing';
import { Patch } from './Patch';
import type { Pen } from './Pen';
import type { TextPainter } from './TextPainter';
import type { Textures } from './Textures';
import type { Transform } from './Transform';
import type { View } from './View';
import { washOf } from './wash';

type Picture = Extract<Piece, { frame: unknown }>;

/** A text shows the sheet that its letters are written on, with their colours, and the pictures between them. */
export class TextView implements View {
  private readonly letters = new Patch();
  private pictures: readonly Patch[] = [];
  private isWritten = false;

  constructor(
    readonly visual: Writing,
    private readonly texts: TextPainter,
    private readonly textures: Textures,
  ) {}

  paint(): void {
    const sheet = this.texts.sheetFor(this.visual);
    this.isWritten = Boolean(sheet);
    if (!sheet) return;
    const { node, left, top, layout } = this.visual;
    const { texture, scale, margin } = sheet;
    const fromLeft = left - node.anchorX * node.width;
    const fromTop = top - (1 - node.anchorY) * node.height;
    // On whole pixels the letters stay sharp.
    const x = (Math.round(fromLeft * scale) - margin) / scale;
    const y = (Math.round(fromTop * scale) - margin) / scale;
    this.letters.set(texture, {
      left: x,
      top: y,
      right: x + texture.width / scale,
      bottom: y + texture.height / scale,
    });
    const pieces = layout?.lines.flatMap((line) => line.pieces) ?? [];
    this.pictures = pieces.flatMap((piece) =>
      'frame' in piece && piece.frame.page.image ? this.place(piece, fromLeft, fromTop) : [],
    );
  }

  draw(pen: Pen, at: Transform): void {
    if (!this.isWritten) return;
    pen.patch(this.letters, at);
    for (const picture of this.pictures) pen.patch(picture, at);
  }

  destroy(): void {
    this.texts.leave(this.visual);
  }

  private place({ frame, x, y, height }: Picture, fromLeft: number, fromTop: number): Patch {
    const { rect, trimX, trimY } = frame;
    const scale = height / frame.height;
    const left = fromLeft + x + trimX * scale;
    const top = fromTop + y + trimY * scale;
    const edges = { left, top, right: left + rect.width * scale, bottom: top + rect.height * scale };
    const patch = new Patch().set(this.textures.get(frame), edges);
    patch.wash = washOf(this.visual);
    return patch;
  }
}
