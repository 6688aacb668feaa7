/** Calls back for the next picture, with the time in milliseconds. */
export const requestFrame = (frame: (now: number) => void): number => requestAnimationFrame(frame);
