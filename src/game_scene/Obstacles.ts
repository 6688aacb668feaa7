/*
 * Puts a picture on each obstacle's cell and a cloud on each fogged one, then takes them away as
 * the game's news comes in. Two maps find the node that belongs to a cell, and a node leaves its
 * map before its farewell tween starts, so a second word of the same cell finds nothing to
 * animate. A cleared cell also leaves its place behind, from which the fog rolls back; so
 * `cellCleared` has to come before the `fogLifted` that belongs to it.
 */
import type { Point } from '../engine/tree/geometry';
import type { Node } from '../engine/tree/Node';
import { ease } from '../engine/tween/ease';
import { tween } from '../engine/tween/tween';
import { BundleName, Res } from '../foundation/define/Const';
import type { Cell } from '../foundation/grid/Cell';
import { LoadMgr } from '../foundation/loading/LoadMgr';
import { getDistance, xy2Index } from '../foundation/utils/geometry';
import { loadSprite, playEffect, spriteNode } from './field/props';
import { ScenePart } from './ScenePart';

const PICTURES = { box: Res.UNLOCK, heap: Res.GRAVE, looseHeap: Res.SHOVEL };
const CROUCH = { seconds: 0.12, scaleX: 1.2, scaleY: 0.75 };
/**
 * The time is split into two equal halves: 0.225 seconds to rise 70 pixels, and 0.225 to shrink to
 * nothing up there. With the crouch before it, the whole takes 0.57 seconds.
 */
const LEAP = { seconds: 0.45, pixels: 70, scale: 1.3, angle: 25 };
/** The edge of the fog moves so many pixels a second. Each cloud that it reaches drifts off, shrinks and fades. */
const ROLL = { speed: 600, seconds: 0.5, drift: 70, scale: 0.6 };

/** What the player has to clear away before he can build: locked boxes, and the boss map's heaps under their fog. */
export class Obstacles extends ScenePart {
  /** Both by `xy2Index`. */
  private readonly standing = new Map<number, Node>();
  private readonly _clouds = new Map<number, Node>();
  private lastCleared: Readonly<Point> = { x: 0, y: 0 };

  override onLoad(): void {
    this.draw();
    this.hear('cellCleared', this.throwOff);
    this.hear('heapLoosened', this.showShovel);
    this.hear('fogLifted', this.rollBack);
  }

  private draw(): void {
    const { game, field, house } = this.scene;
    for (const { kind, cell } of game.obstacles) {
      this.standing.set(xy2Index(cell.x, cell.y), loadSprite(PICTURES[kind], field.map, house.placeOf(cell)));
    }
    for (const cell of game.fog) {
      const cloud = field.fog.add(spriteNode(Res.FOG, BundleName.GAME_IMAGE));
      const { x, y } = house.placeOf(cell);
      cloud.setPosition(x, y);
      this._clouds.set(xy2Index(cell.x, cell.y), cloud);
    }
  }

  /** It leaps off its cell in a puff of dust, in front of whatever it has held. */
  private throwOff(cell: Cell): void {
    // Noted even if nothing stood on the cell, because the fog needs a place to roll back from.
    this.lastCleared = this.scene.house.placeOf(cell);
    const obstacle = take(this.standing, cell);
    if (!obstacle) return;
    playEffect(obstacle, Res.UPGRADE_EFFECT, this.field.spineEffect);
    this.field.spineEffect.add(obstacle);
    const { seconds, pixels, scale, angle } = LEAP;
    tween(obstacle)
      .to(CROUCH.seconds, { scaleX: CROUCH.scaleX, scaleY: CROUCH.scaleY })
      .to(seconds / 2, { y: obstacle.y + pixels, scaleX: scale, scaleY: scale, angle }, ease.quadOut)
      .to(seconds / 2, { scaleX: 0, scaleY: 0, angle: 2 * angle }, ease.cubicIn)
      .thenDestroy()
      .start();
  }

  private showShovel({ x, y }: Cell): void {
    // Only looked up, not taken out: the heap still stands, and `throwOff` has to find it later.
    const heap = this.standing.get(xy2Index(x, y));
    if (!heap) return;
    playEffect(heap, Res.UPGRADE_EFFECT, this.field.spineEffect);
    LoadMgr.inst.setSprite(heap, BundleName.GAME, PICTURES.looseHeap);
  }

  private rollBack(cells: readonly Cell[]): void {
    for (const cell of cells) {
      const cloud = take(this._clouds, cell);
      if (cloud) rollBack(cloud, this.lastCleared);
    }
  }
}

function take(nodes: Map<number, Node>, { x, y }: Cell): Node | undefined {
  const node = nodes.get(xy2Index(x, y));
  nodes.delete(xy2Index(x, y));
  return node;
}

function rollBack(cloud: Node, from: Readonly<Point>): void {
  const distance = getDistance(cloud, from);
  // At distance 0 the `&&` gives a push of 0 instead of a division by zero, and the cloud fades
  // where it is. One that lies 300 pixels to the right waits 0.5 seconds, drifts 70 pixels further
  // right and is gone after 1 second.
  const push = distance && ROLL.drift / distance;
  const x = cloud.x + (cloud.x - from.x) * push;
  const y = cloud.y + (cloud.y - from.y) * push;
  tween(cloud)
    .delay(distance / ROLL.speed)
    .to(ROLL.seconds, { x, y, scale: ROLL.scale, opacity: 0 }, ease.sineInOut)
    .thenDestroy()
    .start();
}
