import { CanvasSource, DOMAdapter, Texture, type TextureSource } from 'pixi.js';
import { fontVersion } from '../host/letters';
import { drawText } from '../text/drawText';
import type { TextLayout, Writing } from '../text/Writing';

/** Texts that nobody shows any more keep this many pixels in all, in case they come back. */
const IDLE_PIXELS = 1_000_000;
/** Longer sides are too much for some phones: such a text is drawn less sharply. */
const LONGEST_SIDE = 4000;
/** What letters need around their line for tails and leaning tops, as a share of their size. */
const OVERHANG = 0.25;

/** A canvas with a text on it. */
interface Sheet {
  readonly source: CanvasSource;
  readonly texture: Texture;
  key: string;
  /** How many texts show it. */
  users: number;
  /** Its pixels for each design pixel. */
  scale: number;
  /** The room around the text, in its pixels. */
  margin: number;
}

/**
 * Draws every text once, and shows the picture wherever the same text stands in the same look. Sheets are not thrown away
 * but wiped and written on again: Pixi remembers every texture that it ever drew, and a running counter would make
 * thousands of them.
 */
export class TextPainter {
  /** Pixels of the screen for each design pixel. */
  private scale = 1;
  private readonly written = new Map<string, Sheet>();
  private readonly shown = new Map<Writing, Sheet>();
  /** Written but not shown, the one that left first in front. */
  private readonly idle = new Set<Sheet>();
  private idlePixels = 0;
  private readonly wiped: Sheet[] = [];

  /** What is written is uploaded at once: a screen with many texts writes them in one frame after the other. */
  constructor(private readonly upload: (source: TextureSource) => void) {}

  rescale(scale: number): void {
    this.scale = scale;
    for (const { node } of this.shown.keys()) node.repaint();
  }

  /** The sheet with the text as it is now, unless it is empty. It is kept for the text until that leaves it. */
  sheetFor(writing: Writing): Sheet | undefined {
    const { node, layout, grey } = writing;
    const sheet = layout?.width ? this.sheetWith(layout, node.color, grey) : undefined;
    if (sheet) this.take(sheet);
    this.leave(writing);
    if (sheet) this.shown.set(writing, sheet);
    return sheet;
  }

  /** Texts that don't show any more leave their sheets, and ask again when they are back. */
  forgetHidden(): void {
    for (const writing of this.shown.keys()) {
      if (writing.node.live) continue;
      this.leave(writing);
      writing.node.repaint();
    }
  }

  leave(writing: Writing): void {
    const sheet = this.shown.get(writing);
    if (!sheet) return;
    this.shown.delete(writing);
    sheet.users--;
    if (sheet.users) return;
    this.idle.add(sheet);
    this.idlePixels += pixelsOf(sheet);
    for (const old of this.idle) {
      if (this.idlePixels <= IDLE_PIXELS) return;
      this.wipe(old);
    }
  }

  private take(sheet: Sheet): void {
    sheet.users++;
    if (this.idle.delete(sheet)) this.idlePixels -= pixelsOf(sheet);
  }

  private wipe(sheet: Sheet): void {
    this.idle.delete(sheet);
    this.idlePixels -= pixelsOf(sheet);
    this.written.delete(sheet.key);
    this.wiped.push(sheet);
    sheet.source.unload();
    sheet.source.resize(1, 1);
  }

  private sheetWith(layout: TextLayout, color: number, grey: boolean): Sheet {
    const key = JSON.stringify([fontVersion, this.scale, color, grey, layout.lines], withoutPictures);
    let sheet = this.written.get(key);
    if (!sheet) {
      sheet = this.wiped.pop() ?? blankSheet();
      sheet.key = key;
      this.written.set(key, sheet);
      this.write(sheet, layout, color, grey);
    }
    return sheet;
  }

  private write(sheet: Sheet, layout: TextLayout, color: number, grey: boolean): void {
    const { source } = sheet;
    const room = roomAround(layout);
    const { width, height } = layout;
    sheet.scale = Math.min(this.scale, LONGEST_SIDE / (Math.max(width, height) + 2 * room));
    sheet.margin = Math.ceil(room * sheet.scale);
    const across = (length: number): number => Math.ceil(length * sheet.scale) + 2 * sheet.margin;
    source.resize(across(width), across(height));
    const paper = source.context2D as CanvasRenderingContext2D;
    paper.setTransform(sheet.scale, 0, 0, sheet.scale, sheet.margin, sheet.margin);
    drawText(paper, layout, color, grey);
    source.update();
    this.upload(source);
  }
}

function blankSheet(): Sheet {
  const source = new CanvasSource({ resource: DOMAdapter.get().createCanvas(1, 1) });
  return { source, texture: new Texture({ source }), key: '', users: 0, scale: 1, margin: 0 };
}

/** The sheet holds letters alone. */
const withoutPictures = (name: string, value: unknown): unknown => (name === 'frame' ? undefined : value);

const pixelsOf = ({ source }: Sheet): number => source.pixelWidth * source.pixelHeight;

function roomAround({ lines }: TextLayout): number {
  const styles = lines.flatMap(({ pieces }) => pieces.flatMap((piece) => ('text' in piece ? [piece.style] : [])));
  return Math.max(0, ...styles.map(({ size, outline }) => size * OVERHANG + (outline?.width ?? 0) / 2));
}
