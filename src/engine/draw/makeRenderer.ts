import 'pixi.js/unsafe-eval';
import { CanvasRenderer, type Renderer, WebGLRenderer } from 'pixi.js';
import { report } from '../host/report';

const NIGHT = 0x1b1730;

/** WebGL, or plain canvas where there is none or where it is asked for. */
export async function makeRenderer(plain: boolean): Promise<Renderer> {
  const options = { background: NIGHT, antialias: true, autoDensity: true, skipExtensionImports: true };
  if (!plain) {
    try {
      const renderer = new WebGLRenderer();
      await renderer.init(options);
      return renderer;
    } catch (error) {
      report(error);
    }
  }
  const renderer = new CanvasRenderer();
  await renderer.init(options);
  return renderer as unknown as Renderer;
}
