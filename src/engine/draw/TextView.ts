import type { Writing } from '../text/Writing';
import { Patch } from './Patch';
import type { Pen } from './Pen';
import type { TextPainter } from './TextPainter';
import type { Transform } from './Transform';
import type { View } from './View';

/** A text shows the sheet that it is written on. The letters there have their colours already. */
export class TextView implements View {
  private readonly patch = new Patch();
  private isWritten = false;

  constructor(
    readonly visual: Writing,
    private readonly texts: TextPainter,
  ) {}

  paint(): void {
    const sheet = this.texts.sheetFor(this.visual);
    this.isWritten = Boolean(sheet);
    if (!sheet) return;
    const { node, left, top } = this.visual;
    const { texture, scale, margin } = sheet;
    // On whole pixels the letters stay sharp.
    const x = (Math.round((left - node.anchorX * node.width) * scale) - margin) / scale;
    const y = (Math.round((top - (1 - node.anchorY) * node.height) * scale) - margin) / scale;
    this.patch.set(texture, { left: x, top: y, right: x + texture.width / scale, bottom: y + texture.height / scale });
  }

  draw(pen: Pen, at: Transform): void {
    if (this.isWritten) pen.patch(this.patch, at);
  }

  destroy(): void {
    this.texts.leave(this.visual);
  }
}
