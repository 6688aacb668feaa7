/** No host promises to tell a frame its time. */
export const requestFrame = (frame: (now: number) => void): number => requestAnimationFrame(() => frame(Date.now()));
