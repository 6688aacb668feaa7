import { Matrix, Texture } from 'pixi.js';
import { filledSector } from '../picture/fill';
import type { Sprite } from '../picture/Sprite';
import type { Point } from '../tree/geometry';
import type { Edges } from './edges';
import { GraphicsView } from './GraphicsView';

/**
 * A picture of which only a sector shows, like a cooldown: a polygon with the picture on it. Unlike a mask, that is drawn
 * in one go with the pictures around it.
 */
export class PieView extends GraphicsView {
  private readonly ontoEdges = new Matrix();

  /** Shows the sprite's sector of a texture that would lie between these edges. */
  showSector(sprite: Sprite, texture: Texture, edges: Edges): void {
    this.clear();
    if (texture === Texture.EMPTY || !sprite.fillRange) return;
    const sector = filledSector(sprite).map(({ x, y }) => ({ x, y: -y }));
    // Beyond the edges lie the page's other pictures.
    const outline = within(sector, edges);
    if (outline.length < 3) return;
    const { left, top, right, bottom } = edges;
    const matrix = this.ontoEdges.set((right - left) / texture.width, 0, 0, (bottom - top) / texture.height, left, top);
    this.poly(outline).fill({ texture, matrix, textureSpace: 'global', color: sprite.node.color });
  }
}

function within(polygon: Point[], { left, top, right, bottom }: Edges): Point[] {
  let rest = cut(polygon, ({ x }) => x - left);
  rest = cut(rest, ({ x }) => right - x);
  rest = cut(rest, ({ y }) => y - top);
  return cut(rest, ({ y }) => bottom - y);
}

/** Cuts a polygon along a straight line. `depth` tells how far a point lies on the side that stays. */
function cut(polygon: Point[], depth: (point: Point) => number): Point[] {
  const rest: Point[] = [];
  for (const [i, to] of polygon.entries()) {
    const from = polygon.at(i - 1) as Point;
    if (depth(from) * depth(to) < 0) {
      const share = depth(from) / (depth(from) - depth(to));
      rest.push({ x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share });
    }
    if (depth(to) >= 0) rest.push(to);
  }
  return rest;
}
