/*
 * Turns the shapes of a `Graphics` into triangles once in `paint`, and hands them to the pen in
 * every `draw`. The shapes count y upwards and the triangles downwards, so y changes its sign on
 * the way. One patch and one transform serve all views: they are filled anew for each shape, which
 * works because a pen keeps nothing that it is given.
 */
import { buildLine, buildPolygon, RoundedRectangle, type ShapeBuildCommand, shapeBuilders } from 'pixi.js';
import { IN_PLACE } from '../picture/Collage';
import type { Graphics, Paint, Shape } from '../picture/Graphics';
import type { Point } from '../tree/geometry';
import { Patch } from './Patch';
import type { Pen } from './Pen';
import { Transform } from './Transform';
import type { View } from './View';

const ROUND_LINE = { join: 'round', cap: 'round', alignment: 0.5 } as const;

const plain = new Patch();
const faded = new Transform();

/** Each shape as triangles of one colour. */
export class GraphicsView implements View {
  private shapes: (Paint & { readonly corners: readonly Point[] })[] = [];

  constructor(readonly visual: Graphics) {}

  paint(): void {
    // The copy holds colour and alpha as they are now, so a later change to a shape shows only
    // after the next `paint`.
    this.shapes = this.visual.shapes.map((shape) => ({ ...shape, corners: cornersOf(shape) }));
  }

  draw(pen: Pen, at: Transform): void {
    for (const { corners, color, alpha = 1 } of this.shapes) {
      plain.color = color;
      // Alpha is a share of 1 and opacity goes up to 255: 0.5 becomes 127.5.
      pen.cutout(plain, corners, faded.carry(IN_PLACE, alpha * 255, at));
    }
  }
}

function cornersOf(shape: Shape & Paint): Point[] {
  const outline = outlineOf(shape);
  const places: number[] = [];
  const order: number[] = [];
  if (!shape.lineWidth) buildPolygon.triangulate(outline, places, 2, 0, order, 0);
  else buildLine(outline, { ...ROUND_LINE, width: shape.lineWidth }, false, shape.kind !== 'line', places, order);
  // Corners may repeat: a filled rectangle has four places, but its two triangles name six.
  return order.map((i) => ({ x: places[2 * i], y: places[2 * i + 1] }) as Point);
}

/** x and y in turns, as Pixi takes them. */
function outlineOf(shape: Shape): number[] {
  if ('points' in shape) return shape.points.flatMap(({ x, y }) => [x, -y]);
  const { x, y, width, height, radius } = shape;
  // With x 10, y 20, width 30 and height 40 this gives 10,-20, 40,-20, 40,-60 and 10,-60: x and y
  // are the lower left corner.
  if (!radius) return [x, -y, x + width, -y, x + width, -y - height, x, -y - height];
  const rounded = new RoundedRectangle(x, -y - height, width, height, radius);
  const outline: number[] = [];
  (shapeBuilders[rounded.type] as ShapeBuildCommand).build(rounded, outline);
  return outline;
}
