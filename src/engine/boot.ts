import 'pixi.js/unsafe-eval';
import { CanvasRenderer, type Renderer, WebGLRenderer } from 'pixi.js';
import { Drawing } from './draw/Drawing';
import { listenToFingers } from './host/fingers';
import { everyFrame } from './host/frames';
import { measurePage, mount, onResize, onShowAndHide, pageSetting } from './host/page';
import { report } from './host/report';
import { stage } from './Stage';

const NIGHT = 0x1b1730;

export interface Clock {
  stop(): void;
  resume(): void;
  /** Shows the stage as it is now. */
  draw(): void;
}

/** Puts the stage on the page and sets it going. "show" and "hide" fire on the root when the player comes and goes. */
export async function boot(): Promise<Clock> {
  const renderer = await makeRenderer();
  const drawing = new Drawing(renderer, stage.root);
  mount(renderer.canvas as HTMLCanvasElement);

  const refit = (): void => {
    const { width, height, insets, density } = measurePage();
    stage.resize(width, height, insets);
    renderer.resize(width, height, density);
    drawing.fit(stage.height, stage.scale);
  };
  refit();
  onResize(refit);

  const { touches } = stage;
  const x = (px: number): number => px / stage.scale;
  const y = (px: number): number => stage.height - px / stage.scale;
  listenToFingers(renderer.canvas as HTMLCanvasElement, {
    start: (id, px, py) => touches.start(id, x(px), y(py)),
    move: (id, px, py) => touches.move(id, x(px), y(py)),
    end: (id, px, py) => touches.end(id, x(px), y(py)),
    cancel: (id) => touches.cancel(id),
  });

  const draw = (): void => drawing.render();
  const clock = everyFrame((dt) => {
    stage.step(dt);
    draw();
  });
  onShowAndHide(
    () => {
      clock.resume();
      stage.root.emit('show');
    },
    () => {
      touches.cancelAll();
      stage.root.emit('hide');
    },
  );
  return { stop: clock.stop, resume: clock.resume, draw };
}

/** WebGL, or plain canvas where there is none. The page's address can ask for canvas: `?renderer=canvas`. */
async function makeRenderer(): Promise<Renderer> {
  const options = { background: NIGHT, antialias: true, autoDensity: true, skipExtensionImports: true };
  if (pageSetting('renderer') !== 'canvas') {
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
