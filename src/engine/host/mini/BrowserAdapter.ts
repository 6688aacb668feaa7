import { hiddenCanvas } from './canvas';

/** Tells whether a context is the older one. The classes of both have names only in a browser. */
const WebGl1 = { [Symbol.hasInstance]: (gl: object) => !('texStorage2D' in gl) };

/** Stands in the place of Pixi's own, which asks the page while the modules load: all that Pixi needs to draw. */
export const BrowserAdapter = {
  /** For texts and the like. Pixi would open a second WebGL context only to ask it something, which costs a phone dearly. */
  createCanvas(width = 1, height = 1): HTMLCanvasElement {
    const canvas = Object.assign(hiddenCanvas(), { width, height });
    const getContext = canvas.getContext.bind(canvas) as (kind: string, settings?: object) => never;
    return Object.assign(canvas, {
      getContext: (kind: string, settings?: object) => (kind === '2d' ? getContext(kind, settings) : null),
    });
  },
  getWebGLRenderingContext: () => WebGl1,
  getNavigator: () => ({ userAgent: '', gpu: null }),
  getBaseUrl: () => '',
  getFontFaceSet: () => null,
};
