import { CanvasSource, type Container, DOMAdapter, Texture } from 'pixi.js';
import { fontVersion } from '../host/letters';
import { drawText } from '../text/drawText';
import type { TextLayout, Writing } from '../text/Writing';
import type { Node } from '../tree/Node';
import { drainColour } from './drainColour';
import { NOWHERE } from './edges';
import type { SpriteView } from './SpriteView';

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
  /** How many views show it. */
  views: number;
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
  scale = 1;
  private readonly written = new Map<string, Sheet>();
  private readonly shown = new Map<Container, Sheet>();
  /** Written but not shown, the one that left first in front. */
  private readonly idle = new Set<Sheet>();
  private idlePixels = 0;
  private readonly wiped: Sheet[] = [];
  private readonly pages = new Map<unknown, number>();

  /** The nodes whose texts show now. */
  nodes(): Node[] {
    return Array.from(this.shown.keys(), (view) => (view as SpriteView).node);
  }

  /** Brings a view in line with its text. Where the node is hidden, the text may be forgotten. */
  show(writing: Writing, view: SpriteView): void {
    const { node, layout, left, top } = writing;
    if (!node.live || !layout?.width) {
      view.show(Texture.EMPTY, NOWHERE);
      return this.leave(view);
    }
    const sheet = this.sheetWith(layout, node.color, writing.grey);
    const last = this.shown.get(view);
    if (sheet !== last) {
      this.take(sheet);
      this.leave(view);
      this.shown.set(view, sheet);
      view.once('destroyed', this.leave, this);
    }
    const { texture, scale, margin } = sheet;
    // On whole pixels the letters stay sharp.
    const x = (Math.round((left - node.anchorX * node.width) * scale) - margin) / scale;
    const y = (Math.round((top - (1 - node.anchorY) * node.height) * scale) - margin) / scale;
    view.show(texture, { left: x, top: y, right: x + texture.width / scale, bottom: y + texture.height / scale });
    // The letters have their colours already.
    view.shade = 0xffffff;
  }

  private leave(view: Container): void {
    const sheet = this.shown.get(view);
    if (!sheet) return;
    this.shown.delete(view);
    view.off('destroyed', this.leave, this);
    sheet.views--;
    if (sheet.views) return;
    this.idle.add(sheet);
    this.idlePixels += pixelsOf(sheet);
    for (const old of this.idle) {
      if (this.idlePixels <= IDLE_PIXELS) return;
      this.wipe(old);
    }
  }

  private take(sheet: Sheet): void {
    sheet.views++;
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
    const key = JSON.stringify([fontVersion, this.scale, color, grey, layout.lines], (name, value) =>
      name === 'page' ? this.numberOf(value.image) : value,
    );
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
    drawText(paper, layout, color);
    if (grey) drainColour(paper, source.pixelWidth, source.pixelHeight);
    source.update();
  }

  private numberOf(image: unknown): number {
    const number = this.pages.get(image) ?? this.pages.size;
    this.pages.set(image, number);
    return number;
  }
}

function blankSheet(): Sheet {
  const source = new CanvasSource({ resource: DOMAdapter.get().createCanvas(1, 1) });
  return { source, texture: new Texture({ source }), key: '', views: 0, scale: 1, margin: 0 };
}

const pixelsOf = ({ source }: Sheet): number => source.pixelWidth * source.pixelHeight;

function roomAround({ lines }: TextLayout): number {
  const styles = lines.flatMap(({ pieces }) => pieces.flatMap((piece) => ('text' in piece ? [piece.style] : [])));
  return Math.max(0, ...styles.map(({ size, outline }) => size * OVERHANG + (outline?.width ?? 0) / 2));
}
