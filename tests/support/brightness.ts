import type { Painting } from '../../src/engine/picture/Painting';

type Light = Pick<CanvasGradient, 'addColorStop'> & { colourAt(x: number, y: number): Colour };
interface Colour {
  readonly brightness: number;
  readonly alpha: number;
}

/**
 * How bright a white floor looks below a painting, 0 to 1, at a place in the units of its brush. It is painted again on a
 * canvas of which only that place counts.
 */
export function brightnessBelow(painting: Painting, place: { readonly x: number; readonly y: number }): number {
  const paper = new OnePoint(place);
  const { ground, brush } = painting.artwork ?? {};
  for (const paint of [ground, brush]) paint?.(paper as unknown as CanvasRenderingContext2D);
  return paper.light + 1 - paper.alpha;
}

/** What painters of soft light use of a canvas. */
class OnePoint {
  fillStyle: string | Light = '';
  globalCompositeOperation = 'source-over';
  /** What the paint here gives by itself, and how much of the floor it hides. */
  light = 0;
  alpha = 0;
  private readonly shifts: { x: number; y: number }[] = [{ x: 0, y: 0 }];

  constructor(private readonly place: { readonly x: number; readonly y: number }) {}

  /** The brush chooses its unit, and the place is given in it. */
  setTransform(): void {}

  save(): void {
    this.shifts.unshift({ ...this.shift });
  }

  restore(): void {
    this.shifts.shift();
  }

  translate(x: number, y: number): void {
    this.shift.x += x;
    this.shift.y += y;
  }

  createRadialGradient(_x0: number, _y0: number, _r0: number, _x1: number, _y1: number, radius: number): Light {
    const stops: [number, Colour][] = [];
    return {
      addColorStop: (at, colour) => stops.push([at, parse(colour)]),
      colourAt(x, y) {
        const share = Math.min(1, Math.hypot(x, y) / radius);
        const next = Math.max(
          1,
          stops.findIndex(([at]) => at >= share),
        );
        const [[from, near], [to, far]] = [stops[next - 1], stops[next]] as [[number, Colour], [number, Colour]];
        const alpha = near.alpha + ((far.alpha - near.alpha) * (share - from)) / (to - from);
        return { brightness: near.brightness, alpha };
      },
    };
  }

  clearRect(x: number, y: number, width: number, height: number): void {
    if (this.isIn(x, y, width, height)) this.light = this.alpha = 0;
  }

  fillRect(x: number, y: number, width: number, height: number): void {
    if (!this.isIn(x, y, width, height)) return;
    const { fillStyle, place, shift } = this;
    const isPlain = typeof fillStyle === 'string';
    const { brightness, alpha } = isPlain ? parse(fillStyle) : fillStyle.colourAt(place.x - shift.x, place.y - shift.y);
    const isHole = this.globalCompositeOperation === 'destination-out';
    this.light = this.light * (1 - alpha) + (isHole ? 0 : brightness * alpha);
    this.alpha = this.alpha * (1 - alpha) + (isHole ? 0 : alpha);
  }

  private get shift(): { x: number; y: number } {
    return this.shifts[0] as { x: number; y: number };
  }

  private isIn(left: number, top: number, width: number, height: number): boolean {
    const [x, y] = [this.place.x - this.shift.x, this.place.y - this.shift.y];
    return x >= left && x < left + width && y >= top && y < top + height;
  }
}

function parse(colour: string): Colour {
  const [red = 0, green = 0, blue = 0, alpha = 0] = colour.match(/[\d.]+/g)?.map(Number) ?? [];
  return { brightness: (red + green + blue) / 3 / 255, alpha };
}
