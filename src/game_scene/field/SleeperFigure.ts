import { Node } from '../../engine/tree/Node';
import { Res } from '../../foundation/define/Const';
import { ROLE_ANI, ROLE_OFFSETY } from '../../foundation/define/GameDefine';
import { fmt } from '../../foundation/utils/texts';
import { SpineMgr } from '../../shell/effects/SpineMgr';
import { standAt } from './Field';
import { loadSprite } from './props';

export type Pose = (typeof ROLE_ANI)[keyof typeof ROLE_ANI];

const SIZE_IN_BED = 0.8;
/** The skeleton has its origin at the feet, and a rider stands on top of his vehicle. */
const FEET = { x: 0, y: -ROLE_OFFSETY };
const RIDING_HEIGHT = 22;

/** A sleeper on the field, with the vehicle that he rides. */
export class SleeperFigure {
  readonly node: Node;
  private readonly spine: Node;
  private readonly vehicle: Node | undefined;
  private pose: Pose | undefined;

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
    if (facing) node.scaleX = facing < 0 ? 1 : -1;
    this.play(pose === ROLE_ANI.WALK && this.vehicle ? ROLE_ANI.IDLE : pose);
  }

  lieIn(bed: Node): void {
    const { node } = this;
    if (node.parent === bed) return;
    bed.add(node).scale = SIZE_IN_BED;
    node.setPosition(0, 0);
    node.z = 0;
    this.play(ROLE_ANI.SLEEP);
  }

  private play(pose: Pose): void {
    if (pose === this.pose) return;
    this.pose = pose;
    const isRiding = this.vehicle !== undefined && pose !== ROLE_ANI.SLEEP;
    if (this.vehicle) this.vehicle.active = isRiding;
    const feet = pose === ROLE_ANI.SLEEP ? { x: 0, y: 0 } : { x: 0, y: FEET.y + (isRiding ? RIDING_HEIGHT : 0) };
    SpineMgr.inst.playAnimation(this.spine, this.skinRes, pose, feet, 0, { x: 1, y: 1 }, true);
  }
}
