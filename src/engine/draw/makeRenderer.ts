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
      // After a lost context Pixi forgets what was bound to the first 16 texture units only; the rest would draw black.
      renderer.runners.contextChange.add({ contextChange: () => renderer.resetState() });
      return renderer;
    } catch (error) {
      report(error);
    }
  }
  const renderer = new CanvasRenderer();
  await renderer.init(options);
  blendWithoutMemory(renderer);
  return renderer as unknown as Renderer;
}

/**
 * Pixi skips a blend mode that it has set last, although its shapes and sliced pictures put the canvas back to the one
 * before: behind a glow and a shape, everything would glow.
 */
function blendWithoutMemory({ canvasContext }: CanvasRenderer): void {
  canvasContext.setBlendMode = (mode) => {
    canvasContext.activeContext.globalCompositeOperation = mode === 'add' ? 'lighter' : 'source-over';
  };
}
