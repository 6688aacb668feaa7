/** Shapes as SVG path data. */

export function roundRect(x: number, y: number, width: number, height: number, radius: number): string {
  const r = Math.min(radius, width / 2, height / 2);
  const across = width - 2 * r;
  const down = height - 2 * r;
  return (
    `M${x + r},${y}h${across}a${r},${r} 0 0 1 ${r},${r}v${down}a${r},${r} 0 0 1 ${-r},${r}` +
    `h${-across}a${r},${r} 0 0 1 ${-r},${-r}v${-down}a${r},${r} 0 0 1 ${r},${-r}z`
  );
}

export function ellipse(x: number, y: number, radiusX: number, radiusY = radiusX): string {
  const half = `a${radiusX},${radiusY} 0 1 1`;
  return `M${x - radiusX},${y}${half} ${2 * radiusX},0${half} ${-2 * radiusX},0z`;
}

interface StarOptions {
  points?: number;
  /** How far the inner corners lie from the middle, as a part of the radius. */
  waist?: number;
  /** Degrees by which the star is turned clockwise. */
  turn?: number;
}

/** A star around the origin, one point up. */
export function star(radius: number, { points = 5, waist = 0.5, turn = 0 }: StarOptions = {}): string {
  const corners = Array.from({ length: points * 2 }, (_, i) => {
    const angle = ((turn - 90 + (i * 180) / points) * Math.PI) / 180;
    const reach = i % 2 ? radius * waist : radius;
    return `${(Math.cos(angle) * reach).toFixed(2)},${(Math.sin(angle) * reach).toFixed(2)}`;
  });
  return `M${corners.join('L')}z`;
}
