import type { Frame } from '../assets/Frame';
import { escapeMarks, readMarks } from './marks';
import type { Run } from './Run';
import { LINE_HEIGHT, typeset } from './typeset';
import { Writing } from './Writing';

/**
 * A text with marks: `<color=#ffffff>`, `<size=30>`, `<b>`, `<i>` and `<outline color=#000000 width=2>` hold until they
 * close, `<br/>` begins a line and `<img src='name'/>` shows a picture. The node takes the text's size.
 */
export class RichText extends Writing {
  private longest = 0;
  private images: ReadonlyMap<string, Frame> = new Map();

  /** Makes other people's words safe: marks in them show as they were typed. */
  static escape(text: string): string {
    return escapeMarks(text);
  }

  /** Longer lines are broken; 0 breaks none. */
  get maxWidth(): number {
    return this.longest;
  }
  set maxWidth(v: number) {
    this.longest = v;
    this.changed();
  }

  /** The pictures that the text may show, by the names it uses. */
  get pictures(): ReadonlyMap<string, Frame> {
    return this.images;
  }
  set pictures(v: ReadonlyMap<string, Frame>) {
    this.images = v;
    this.changed();
  }

  override get frames(): readonly Frame[] {
    return [...this.images.values()];
  }

  protected override arrange(): void {
    const { size, alignX, maxWidth } = this;
    const lineHeight = this.lineHeight || size * LINE_HEIGHT;
    const runs = readMarks(this.text, size).flatMap((part): Run[] => {
      if ('text' in part) return [part];
      const frame = this.images.get(part.picture);
      const height = Math.max(lineHeight, part.size);
      return frame ? [{ frame, width: (frame.width / frame.height) * height, height }] : [];
    });
    this.put(typeset(runs, { lineHeight, alignX, width: maxWidth || undefined }));
  }
}
