import type { WebGLRenderer } from 'pixi.js';
import type { PictureMemory } from '../assets/pictureMemory';
import { takesRows } from '../host/canvas';
import { everyFrame } from '../host/frames';
import { report } from '../host/report';
import { PageSource } from './PageSource';

type Read = () => Promise<ImageBitmap>;

/** The most that pictures bring to the graphics card in one frame. Texts come on top of it, up to as much again. */
const BYTES_PER_FRAME = 2_000_000;
/** On a weak phone this ends sooner: then the next piece waits for the next frame. */
const MS_PER_FRAME = 8;
/** Large, because a small one costs some browsers as much. */
const BYTES_PER_PIECE = 1_000_000;
const BYTES_PER_PIXEL = 4;

/** A picture on its way to the graphics card. */
interface Upload {
  readonly source: PageSource;
  readonly picture: ImageBitmap;
  /** The first that is still to come. */
  row: number;
  readonly arrived: () => void;
}

/**
 * Decides which pictures come to the graphics card when: one after the other and a few rows in each frame, so that none
 * takes long. What lies there isn't kept a second time.
 */
export class GraphicsMemory implements PictureMemory {
  /** All that lie there, and how to get them again. */
  private readonly pictures = new Map<PageSource, Read>();
  private uploads: Upload[] = [];
  /** How many the graphics card has lost that are still to come back. */
  private missing = 0;

  constructor(private readonly renderer: WebGLRenderer) {
    // It never stops, and began before the game's own clock, so a frame's uploads come before its drawing. Behind it, some
    // browsers would let each of them wait until all is painted.
    everyFrame(
      () => this.uploadSome(),
      () => Number.POSITIVE_INFINITY,
    );
    renderer.runners.contextChange.add({ contextChange: () => this.bringAllBack() });
  }

  /** False for a moment after the graphics card was lost. */
  get isWhole(): boolean {
    return this.missing === 0;
  }

  async take(picture: ImageBitmap, density: number, again: Read, freed?: PageSource): Promise<PageSource> {
    const source = freed ?? new PageSource(picture, density);
    this.pictures.set(source, again);
    await this.upload(source, picture);
    return source;
  }

  free(source: PageSource): void {
    this.pictures.delete(source);
    // It may be coming back after the graphics card was lost.
    const given = this.uploads.filter((upload) => upload.source === source);
    this.uploads = this.uploads.filter((upload) => upload.source !== source);
    for (const { picture, arrived } of given) {
      picture.close();
      arrived();
    }
    source.unload();
  }

  private upload(source: PageSource, picture: ImageBitmap): Promise<void> {
    return new Promise((arrived) => {
      this.uploads.push({ source, picture, row: 0, arrived });
    });
  }

  private uploadSome(): void {
    if (this.renderer.gl.isContextLost()) return;
    const begun = performance.now();
    let bytes = 0;
    for (let next = this.uploads[0]; next; next = this.uploads[0]) {
      const isEnough = bytes + BYTES_PER_PIECE > BYTES_PER_FRAME || performance.now() - begun > MS_PER_FRAME;
      // While nothing shows, nothing can stutter.
      if (isEnough && this.isWhole) return;
      bytes += this.uploadPiece(next);
      if (next.row < next.picture.height) continue;
      next.picture.close();
      this.uploads.shift();
      next.arrived();
    }
  }

  /** Tells how many bytes that were. */
  private uploadPiece(upload: Upload): number {
    const { source, picture, row } = upload;
    const bytesPerRow = picture.width * BYTES_PER_PIXEL;
    const { texture, context } = this.renderer;
    // The old WebGL takes a picture as a whole or not at all.
    const inRows = takesRows && context.webGLVersion > 1;
    const most = inRows ? Math.floor(BYTES_PER_PIECE / bytesPerRow) : picture.height;
    const rows = Math.min(most, picture.height - row);
    texture.initSource(source);
    source.piece = { picture, from: row, rows };
    source.update();
    source.piece = null;
    upload.row += rows;
    return rows * bytesPerRow;
  }

  /** After the graphics card was lost. Whatever shows a picture keeps its texture, which fills in again. */
  private bringAllBack(): void {
    for (const upload of this.uploads) upload.row = 0;
    const onTheirWay = new Set(this.uploads.map(({ source }) => source));
    for (const [source, read] of this.pictures) if (!onTheirWay.has(source)) void this.bringBack(source, read);
  }

  private async bringBack(source: PageSource, read: Read): Promise<void> {
    this.missing++;
    try {
      const picture = await read();
      if (this.pictures.has(source)) await this.upload(source, picture);
      else picture.close();
    } catch (error) {
      report(error);
    }
    this.missing--;
  }
}
