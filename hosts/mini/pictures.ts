/*
 * Gives the game images that load from the package when their `src` is set, and makes canvases
 * accept them. A loaded picture keeps its pixels in a canvas of its own. The drawing methods are
 * wrapped so that they swap each picture for that canvas before the browser sees it.
 */
import { createImageBitmap, OffscreenCanvas } from './browser';
import type { Files } from './Files';

/** What `createImage` gives. It is of no class that a browser knows. */
export class Picture {
  width = 0;
  height = 0;
  onload?: () => void;
  onerror?: (error: unknown) => void;
  /** What really holds it. */
  canvas?: OffscreenCanvas;
  private path = '';

  constructor(private readonly files: Files) {}

  get src(): string {
    return this.path;
  }

  set src(path: string) {
    this.path = path;
    // Loading ends after the setter has returned, so handlers that are set right after `src` still
    // hear of it.
    this.load(path).then(
      () => this.onload?.(),
      (error) => this.onerror?.(error),
    );
  }

  private async load(path: string): Promise<void> {
    const bitmap = await createImageBitmap(await (await this.files.read(path)).blob());
    const { width, height } = bitmap;
    const canvas = new OffscreenCanvas(width, height);
    canvas.getContext('2d')?.drawImage(bitmap, 0, 0);
    // The pixels are in the canvas by now, so the bitmap's memory can go at once.
    bitmap.close();
    // Size and canvas are set before `onload` runs, so the game can measure and draw there.
    Object.assign(this, { canvas, width, height });
  }
}

const DRAWING: readonly [owner: { prototype: object }, methods: readonly string[]][] = [
  [WebGLRenderingContext, ['texImage2D', 'texSubImage2D']],
  [OffscreenCanvasRenderingContext2D, ['drawImage', 'createPattern']],
];

/** Lets canvases draw the host's pictures. */
export function drawPictures(): void {
  for (const [{ prototype }, methods] of DRAWING) {
    const drawing = prototype as Record<string, (...args: unknown[]) => unknown>;
    for (const method of methods) {
      const draw = drawing[method];
      // It must be a `function`: `this` is the context on which the game calls it. Changing the
      // prototype reaches contexts that already exist, too.
      drawing[method] = function (...args) {
        return draw?.apply(
          this,
          args.map((arg) => (arg instanceof Picture ? arg.canvas : arg)),
        );
      };
    }
  }
}
