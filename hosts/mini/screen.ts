/*
 * Makes the canvases, images and fonts that the game asks for, and holds the listeners for touches
 * and new sizes. The caller keeps `touches` and `resized` to report events, while `offered` goes
 * to the game, whose listeners join the same lists. The canvas passed in is given out once, to
 * whoever asks first.
 */
import { FontFace, fonts, OffscreenCanvas } from './browser';
import type { Files } from './Files';
import { Hearing } from './Hearing';
import { Picture } from './pictures';
import type { Finger, TouchKind } from './sides';

interface TouchReport {
  readonly touches: readonly Finger[];
  readonly changedTouches: readonly Finger[];
  readonly timeStamp: number;
}

/**
 * Browser methods that are hidden on each canvas given to the game.
 */
const NOT_OF_A_HOST = [
  'addEventListener',
  'removeEventListener',
  'dispatchEvent',
  'convertToBlob',
  'transferToImageBitmap',
];

/** All that the game draws with, and the fingers on it. */
export function screenOf(shown: OffscreenCanvas, files: Files) {
  const touches: Record<TouchKind, Hearing<TouchReport>> = {
    start: new Hearing(),
    move: new Hearing(),
    end: new Hearing(),
    cancel: new Hearing(),
  };
  const resized = new Hearing();
  let isTaken = false;
  let fontCount = 0;

  return {
    touches,
    resized,
    offered: {
      /** The first one is the screen; all others are out of sight. */
      createCanvas(): OffscreenCanvas {
        // Later canvases start at 300 by 150, the size of a canvas in HTML that is given none.
        const canvas = isTaken ? new OffscreenCanvas(300, 150) : shown;
        isTaken = true;
        // An own property covers the method of the prototype on this canvas alone. It is writable,
        // so the game can put something of its own there.
        for (const name of NOT_OF_A_HOST) Object.defineProperty(canvas, name, { value: undefined, writable: true });
        // Taken before it is replaced below, and bound because it is later called without its
        // canvas.
        const getContext = canvas.getContext.bind(canvas) as (kind: string, settings?: object) => unknown;
        // Null is what a browser gives for an unsupported kind, so a game that can do so falls
        // back to `webgl`.
        const onlyOlder = (kind: string, settings?: object) => (kind === 'webgl2' ? null : getContext(kind, settings));
        return Object.assign(canvas, { getContext: onlyOlder });
      },
      createImage: () => new Picture(files),
      /** Every font gets a family of its own. */
      loadFont(path: string): string | null {
        try {
          // The count goes up before the file is read, so a font that fails uses up its number:
          // after a failed `Font1` the next is `Font2`.
          const face = new FontFace(`Font${++fontCount}`, files.readNow(path));
          fonts.add(face);
          return face.family;
        } catch (error) {
          console.warn(`loadFont: ${error}`);
          return null;
        }
      },
      onTouchStart: touches.start.on,
      onTouchMove: touches.move.on,
      onTouchEnd: touches.end.on,
      onTouchCancel: touches.cancel.on,
      offTouchStart: touches.start.off,
      offTouchMove: touches.move.off,
      offTouchEnd: touches.end.off,
      offTouchCancel: touches.cancel.off,
      onWindowResize: resized.on,
      offWindowResize: resized.off,
    },
  };
}
