import type { Point } from '../../engine/tree/geometry';
import { Node } from '../../engine/tree/Node';
import { ease } from '../../engine/tween/ease';
import { tween } from '../../engine/tween/tween';
import { Res } from '../../foundation/define/Const';
import { ROLE_ANI, ROLE_OFFSETY } from '../../foundation/define/GameDefine';
import { fmt } from '../../foundation/utils/texts';
import { SpineMgr } from '../../ui/effects/SpineMgr';
import { standAt } from './Field';
import { ABOVE_GHOSTS } from './GhostFigure';
import { loadSprite } from './props';

export type Pose = (typeof ROLE_ANI)[keyof typeof ROLE_ANI];

const SIZE_IN_BED = 0.8;
/** The skeleton has its origin at the feet, and a rider stands on top of his vehicle. */
const FEET = { x: 0, y: -ROLE_OFFSETY };
const RIDING_HEIGHT = 22;

/** A blow that ends a dream flings the dreamer out of his bed, head over heels. */
const FLUNG = { up: 80, upSeconds: 0.18, seconds: 0.72, degrees: 540 };
/** The player himself comes flying at the screen; the others vanish in the night above their beds. */
const LANDING = { own: 2.4, other: 0.35, above: 420 };

/** Walking as it looks from the front, from behind and from the side. */
const WALKS = { down: 'walkDown', up: 'walkUp', aside: ROLE_ANI.WALK } as const;
/** Pixels after which a walk shows where it leads. */
const STRIDE = 7;
/** By so much one direction must outweigh the other, or the figure would turn to and fro on a diagonal. */
const DECIDED = 1.3;

/** A sleeper on the field, with the vehicle that he rides. */
export class SleeperFigure {
  readonly node: Node;
  private readonly spine: Node;
  private readonly vehicle: Node | undefined;
  private shown: string | undefined;
  private way: keyof typeof WALKS = 'aside';
  private readonly turnedAt = { x: 0, y: 0 };

  constructor(
    private readonly skinRes: string,
    vehicleRes: string | undefined,
    private readonly layer: Node,
  ) {
    this.node = layer.add(new Node(Res.PLAYER_SKIN + skinRes));
    this.vehicle = vehicleRes ? loadSprite(fmt(Res.CAR, vehicleRes), this.node, FEET) : undefined;
    this.spine = this.node.add(new Node(Res.SPINE));
  }

  /** `facing` is positive for the right, and 0 keeps the side that he looks to. */
  stand(x: number, y: number, facing: number, pose: Pose): void {
    const { node } = this;
    if (node.parent !== this.layer) this.layer.add(node).scale = 1;
    standAt(node, x, y);
    const isOnFoot = pose === ROLE_ANI.WALK && !this.vehicle;
    this.turn(x, y, isOnFoot);
    if (facing && this.way === 'aside') node.scaleX = facing < 0 ? 1 : -1;
    if (pose === ROLE_ANI.WALK) this.play(isOnFoot ? WALKS[this.way] : ROLE_ANI.IDLE);
    else this.play(pose);
  }

  lieIn(bed: Node): void {
    const { node } = this;
    if (node.parent === bed) return;
    bed.add(node).scale = SIZE_IN_BED;
    node.setPosition(0, 0);
    node.z = 0;
    this.play(ROLE_ANI.SLEEP);
  }

  /** His bed has been eaten. `screen` is what its middle shows, for the player's own. The figure destroys itself. */
  flyOff({ x, y }: Readonly<Point>, screen?: Readonly<Point>): void {
    const { node } = this;
    this.stand(x, y, 0, ROLE_ANI.WALK);
    if (!node.live) return node.destroy();
    node.z = ABOVE_GHOSTS;
    const to = screen ?? { x, y: y + LANDING.above };
    const scale = screen ? LANDING.own : LANDING.other;
    const angle = to.x > x ? -FLUNG.degrees : FLUNG.degrees;
    tween(node)
      .by(FLUNG.upSeconds, { y: FLUNG.up }, ease.quadOut)
      .to(FLUNG.seconds, { x: to.x, y: to.y, angle, scale }, ease.quadIn)
      .thenDestroy()
      .start();
  }

  /** Only who walks shows his face or his back. */
  private turn(x: number, y: number, isOnFoot: boolean): void {
    const { turnedAt } = this;
    const [dx, dy] = [Math.abs(x - turnedAt.x), Math.abs(y - turnedAt.y)];
    if (!isOnFoot) this.way = 'aside';
    else if (dx + dy < STRIDE) return;
    else if (dy > dx * DECIDED) this.way = y > turnedAt.y ? 'up' : 'down';
    else if (dx > dy * DECIDED) this.way = 'aside';
    turnedAt.x = x;
    turnedAt.y = y;
  }

  private play(pose: string): void {
    if (pose === this.shown) return;
    this.shown = pose;
    const isRiding = this.vehicle !== undefined && pose !== ROLE_ANI.SLEEP;
    if (this.vehicle) this.vehicle.active = isRiding;
    const feet = pose === ROLE_ANI.SLEEP ? { x: 0, y: 0 } : { x: 0, y: FEET.y + (isRiding ? RIDING_HEIGHT : 0) };
    SpineMgr.inst.playAnimation(this.spine, this.skinRes, pose, feet, 0, { x: 1, y: 1 }, true);
  }
}
