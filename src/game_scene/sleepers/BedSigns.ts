import { Node } from '../../engine/tree/Node';
import type { Point } from '../../foundation/grid/Cell';
import { loadSprite } from '../field/props';
import { ScenePart } from '../ScenePart';

/** Pixels from the start: beyond the crowd, between the goal's card above and what toasts say below. */
const FROM_START = { aside: 270, above: 250, below: 290 };
/** Two signs that are nearer than this would say the same. */
const APART = 150;
/** A sign points to the cell that the way reaches after so many steps. */
const STEPS_AHEAD = 8;
/** A sign so near to somebody's face lies over it, and that is so far above his place. */
const COVERED = { x: 60, y: 65, face: 15 };
/** So near to its middle it lies over the mark that tells the player who he is. */
const MARK = 75;
const SECONDS_TO_FADE = 0.25;

/** Signs around the start, where no bed is in sight. They point to the rooms that have one free, until the player has his. */
export class BedSigns extends ScenePart {
  /** Above the roommates, who run off in all directions. */
  private readonly signs = this.field.bars.add(new Node('bedSigns'));
  /** Where the player sets out from; nowhere once he has a bed. */
  private start: Readonly<Point> | undefined;

  override onLoad(): void {
    this.setOut();
    this.hear('bedTaken', this.putUp);
    this.hear('playerInBed', this.takeDown);
    this.hear('sleeperLost', this.takeDown);
  }

  /** Roommates stand where the signs do, until they have set out. */
  override lateUpdate(dt: number): void {
    const step = (255 * dt) / SECONDS_TO_FADE;
    for (const sign of this.signs.children) {
      const opacity = sign.opacity + (this.isInTheWay(sign) ? -step : step);
      sign.opacity = Math.max(0, Math.min(255, opacity));
    }
  }

  /** Also when he has been called out of his bed. */
  setOut(): void {
    const { ownSleeper } = this.game;
    this.start = ownSleeper && { x: ownSleeper.x, y: ownSleeper.y };
    this.putUp();
  }

  private takeDown(): void {
    this.start = undefined;
    this.putUp();
  }

  private putUp(): void {
    const { game, scene, signs, start } = this;
    for (const sign of [...signs.children]) sign.destroy();
    if (!start) return;
    const ways = [...game.waysToBeds(start)].sort((a, b) => a.length - b.length);
    const ahead = ways.flatMap((way) => way[STEPS_AHEAD] ?? way.at(-1) ?? []).map((cell) => scene.house.placeOf(cell));
    // Such a door speaks for itself. In a duel the other one is the opponent's.
    if (ahead.some((place) => isInSight(place, start))) return;
    for (const place of ahead) this.pointTo(place, start);
  }

  private pointTo(to: Readonly<Point>, from: Readonly<Point>): void {
    const { signs } = this;
    const angle = Math.atan2(to.y - from.y, to.x - from.x);
    const far = to.y > from.y ? FROM_START.above : FROM_START.below;
    const at: Point = { x: from.x + Math.cos(angle) * FROM_START.aside, y: from.y + Math.sin(angle) * far };
    if (signs.children.some(({ x, y }) => Math.hypot(x - at.x, y - at.y) < APART)) return;
    const sign = loadSprite('map/bedSign', signs, at);
    loadSprite('map/signTip', sign).angle = (angle * 180) / Math.PI;
    if (this.isInTheWay(at)) sign.opacity = 0;
  }

  private isInTheWay(sign: Readonly<Point>): boolean {
    const mark = this.scene.sleepers.ownPlace.markPlace;
    if (mark && Math.hypot(sign.x - mark.x, sign.y - mark.y) < MARK) return true;
    for (const { x, y, isSleep, isKilled } of this.game.sleepers) {
      if (isSleep || isKilled) continue;
      if (Math.abs(sign.x - x) < COVERED.x && Math.abs(sign.y - y - COVERED.face) < COVERED.y) return true;
    }
    return false;
  }
}

const isInSight = (to: Readonly<Point>, from: Readonly<Point>): boolean =>
  Math.abs(to.x - from.x) <= FROM_START.aside && Math.abs(to.y - from.y) <= FROM_START.above + APART;
