import { keepPicturesIn } from './assets/pictureMemory';
import { Drawing } from './draw/Drawing';
import { makeSurface } from './draw/makeSurface';
import { listenToFingers } from './host/fingers';
import { everyFrame } from './host/frames';
import { measurePage, mount, onResize, onShowAndHide, pageSetting } from './host/page';
import { Pace } from './Pace';
import { stage } from './Stage';

export interface Clock {
  stop(): void;
  resume(): void;
  /** Shows the stage as it is now. */
  draw(): void;
}

/**
 * Puts the stage on the page and sets it going. "show" and "hide" fire on the root when the player comes and goes.
 * The page's address can ask for the plain renderer: `?renderer=canvas`.
 */
export async function boot(): Promise<Clock> {
  const making = makeSurface(pageSetting('renderer') === 'canvas');
  keepPicturesIn(making.then(({ pictures }) => pictures));
  const surface = await making;
  const drawing = new Drawing(surface, stage.root);
  mount(surface.canvas);

  /** As long as there is nothing to show, what the page or the host shows stays. */
  const draw = (): void => {
    if (stage.root.children.length > 0) drawing.render();
  };
  const pace = new Pace(stage, draw, () => drawing.stride());
  const refit = (): void => {
    const { width, height, insets, density } = measurePage();
    stage.resize(width, height, insets);
    surface.resize(width, height, density);
    drawing.fit(stage.height, stage.scale, density);
    // A canvas that gets another size is empty until it is drawn on.
    draw();
  };
  refit();
  onResize(refit);

  const { touches } = stage;
  const x = (px: number): number => px / stage.scale;
  const y = (px: number): number => stage.height - px / stage.scale;
  listenToFingers(surface.canvas, {
    start: (id, px, py) => touches.start(id, x(px), y(py)),
    move: (id, px, py) => touches.move(id, x(px), y(py)),
    end: (id, px, py) => touches.end(id, x(px), y(py)),
    cancel: (id) => touches.cancel(id),
  });

  const clock = everyFrame(
    (dt) => {
      stage.step(dt);
      pace.step(dt);
    },
    () => stage.frameRate,
  );
  onShowAndHide(
    () => {
      clock.resume();
      stage.root.emit('show');
    },
    () => {
      // Not every host stops asking for pictures that nobody sees.
      clock.stop();
      touches.cancelAll();
      stage.root.emit('hide');
    },
  );
  return { stop: clock.stop, resume: clock.resume, draw };
}
