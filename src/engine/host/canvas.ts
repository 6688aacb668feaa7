/** The canvas that the player sees. */
export const screenCanvas = (): HTMLCanvasElement => document.createElement('canvas');

/** One to draw on out of sight. */
export const hiddenCanvas = (): HTMLCanvasElement => document.createElement('canvas');

/** In a game that nobody sees there is nothing to draw on. */
export const canDraw = (): boolean => typeof document !== 'undefined';

/** Whether the graphics card takes some rows of a picture and leaves the rest for later. */
export const takesRows: boolean = true;
