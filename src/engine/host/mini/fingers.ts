import type { Fingers } from '../fingers';
import { runtime, type TouchReport } from './runtime';

/** The canvas fills the screen, so the host's places are the canvas's. */
export function listenToFingers(_: HTMLCanvasElement, fingers: Fingers): void {
  const tell = (how: 'start' | 'move' | 'end') => (report: TouchReport) => {
    for (const { identifier, clientX, clientY } of report.changedTouches) fingers[how](identifier, clientX, clientY);
  };
  runtime.onTouchStart(tell('start'));
  runtime.onTouchMove(tell('move'));
  runtime.onTouchEnd(tell('end'));
  runtime.onTouchCancel(({ changedTouches }) => {
    for (const { identifier } of changedTouches) fingers.cancel(identifier);
  });
}
