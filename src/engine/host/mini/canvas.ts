import { runtime, screen } from './runtime';

// Pixi wants to hear when the graphics card is lost. Hosts don't tell.
Object.assign(screen, { addEventListener() {}, removeEventListener() {} });

export const screenCanvas = (): HTMLCanvasElement => screen;

export const hiddenCanvas = (): HTMLCanvasElement => runtime.createCanvas();

export const canDraw = (): boolean => true;

/** No host promises it. */
export const takesRows: boolean = false;
