import { colours } from './palette';

/** Width of the ink lines inside a figure. */
export const LINE = 2.6;

export function fill(path: string, colour: string, opacity = 1): string {
  return `<path d="${path}" fill="${colour}"${faded(opacity)}/>`;
}

/** A line with round ends and corners. */
export function stroke(path: string, colour: string, width: number, opacity = 1): string {
  return (
    `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}"` +
    ` stroke-linecap="round" stroke-linejoin="round"${faded(opacity)}/>`
  );
}

/** A filled shape with an ink line around it. */
export function inkedFill(path: string, colour: string, line = LINE): string {
  return fill(path, colour) + stroke(path, colours.ink, line);
}

/** A thick line with an ink line around it: arms and legs. */
export function limb(path: string, thickness: number, colour: string, line = LINE): string {
  return stroke(path, colours.ink, thickness + line * 2) + stroke(path, colour, thickness);
}

/** The shadow under everything that stands on the ground. */
export function groundShadow(radiusX: number, radiusY: number, opacity = 0.4): string {
  return `<ellipse rx="${radiusX}" ry="${radiusY}" fill="${colours.shadow}"${faded(opacity)}/>`;
}

interface Placing {
  scale?: number;
  /** Degrees, clockwise. */
  turn?: number;
}

/** Moves a drawing's origin to x and y. */
export function place(x: number, y: number, drawing: string, { scale = 1, turn = 0 }: Placing = {}): string {
  const turned = turn ? ` rotate(${turn})` : '';
  const scaled = scale === 1 ? '' : ` scale(${scale})`;
  return `<g transform="translate(${x},${y})${turned}${scaled}">${drawing}</g>`;
}

/** Left and right swapped. */
export function mirror(drawing: string): string {
  return `<g transform="scale(-1,1)">${drawing}</g>`;
}

/** The drawing on the right, and its mirror image on the left. */
export function bothSides(drawing: string): string {
  return drawing + mirror(drawing);
}

function faded(opacity: number): string {
  return opacity === 1 ? '' : ` opacity="${opacity}"`;
}
