export interface Fingers {
  start(id: number, x: number, y: number): void;
  move(id: number, x: number, y: number): void;
  end(id: number, x: number, y: number): void;
  cancel(id: number): void;
}

/** Reports every finger on the canvas, and the mouse as one, in pixels of the page from the canvas's upper left corner. */
export function listenToFingers(canvas: HTMLCanvasElement, fingers: Fingers): void {
  const at = (e: PointerEvent): [number, number, number] => {
    const box = canvas.getBoundingClientRect();
    return [e.pointerId, e.clientX - box.left, e.clientY - box.top];
  };
  canvas.addEventListener('pointerdown', (e) => {
    if (e.button > 0) return;
    canvas.setPointerCapture(e.pointerId);
    fingers.start(...at(e));
  });
  canvas.addEventListener('pointermove', (e) => fingers.move(...at(e)));
  canvas.addEventListener('pointerup', (e) => fingers.end(...at(e)));
  canvas.addEventListener('pointercancel', (e) => fingers.cancel(e.pointerId));
  canvas.addEventListener('contextmenu', (e) => e.preventDefault());
}
