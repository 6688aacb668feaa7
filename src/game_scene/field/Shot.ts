import { Component } from '../../engine/tree/Component';
import type { Point } from '../../engine/tree/geometry';
import type { Node } from '../../engine/tree/Node';
import { ease } from '../../engine/tween/ease';
import { tween } from '../../engine/tween/tween';
import { Res } from '../../foundation/define/Const';
import { borrow, giveBack, playSprite } from './props';

export const SHOT_SECONDS = 0.2;

/** A ghost's chest is this far above its place. */
const CHEST = 24;
/** From the middle of a cannon to its muzzle. */
const MUZZLE = 56;
const FLASH = { seconds: 0.08, scale: 0.6 };
const BURST = { seconds: 0.14, from: 0.3, to: 0.7 };
/** Shots come down this far around the chest, so that those of a whole room don't merge into one. */
const SCATTER = 18;
const DEGREES = 180 / Math.PI;

/** The angle at which something that is drawn pointing up points at a ghost. */
export function aim(from: Readonly<Point>, ghost: Readonly<Point>): number {
  return Math.atan2(ghost.y + CHEST - from.y, ghost.x - from.x) * DEGREES - 90;
}

/** Fires a row's `bullet_res`. `ghost` is looked at in every frame: the shot hits wherever it has gone. */
export function fireShot(picture: string, layer: Node, from: Readonly<Point>, ghost: Readonly<Point>): Shot {
  const node = borrow(Res.BUILDING_ICON + picture, layer, from);
  node.angle = aim(from, ghost);
  const turn = node.angle / DEGREES;
  node.setPosition(from.x - Math.sin(turn) * MUZZLE, from.y + Math.cos(turn) * MUZZLE);
  const shot = node.get(Shot) ?? node.addComponent(Shot);
  shot.flyAt(ghost);
  return shot;
}

/** A bullet on its way. */
export class Shot extends Component {
  private ghost: Readonly<Point> | undefined;
  private secondsLeft = 0;
  private offX = 0;
  private offY = 0;

  flyAt(ghost: Readonly<Point>): void {
    this.ghost = ghost;
    this.secondsLeft = SHOT_SECONDS;
    this.offX = (2 * Math.random() - 1) * SCATTER;
    this.offY = (2 * Math.random() - 1) * SCATTER + CHEST;
  }

  /** Fire where the shot is now. */
  flash(): void {
    const { node } = this;
    if (!node.parent) return;
    const flash = playSprite('flash', FLASH.seconds, node.parent, node);
    flash.angle = node.angle;
    flash.scale = FLASH.scale;
  }

  override update(dt: number): void {
    const { node, ghost } = this;
    if (!ghost) return;
    const share = Math.min(1, dt / this.secondsLeft);
    node.setPosition(node.x + (ghost.x + this.offX - node.x) * share, node.y + (ghost.y + this.offY - node.y) * share);
    this.secondsLeft -= dt;
    if (share === 1) this.burst();
  }

  private burst(): void {
    const { node } = this;
    this.ghost = undefined;
    if (!node.parent) return;
    const burst = borrow('burst', node.parent, node);
    burst.scale = BURST.from;
    burst.angle = node.angle;
    tween(burst)
      .to(BURST.seconds, { scale: BURST.to }, ease.backOut)
      .call(() => giveBack(burst))
      .start();
    giveBack(node);
  }
}
