import type { Skeleton } from '../../engine/skeleton/Skeleton';
import type { Point } from '../../engine/tree/geometry';
import { Node } from '../../engine/tree/Node';
import { Res } from '../../foundation/define/Const';
import { PET_SKIN_ANIM, type PetSubState, PetType } from '../../foundation/define/GameDefine';
import { SpineMgr } from '../../ui/effects/SpineMgr';
import { standAt } from './Field';
import { loadSprite } from './props';

/** A pet's paws stand so far below its place on the map. */
export const PAWS = 36;
const ATTACK_MARK: Point = { x: 0, y: PAWS + 70 };

/** The dog or the cat. The cat wears the mark of what it does for the cannons. */
export class PetFigure {
  readonly node: Node;
  private readonly skeleton: Skeleton;
  private state: PetSubState | undefined;

  constructor(layer: Node, id: PetType, res: string) {
    this.node = layer.add(new Node(res));
    this.skeleton = SpineMgr.inst.createSpine(this.node.add(new Node(Res.SPINE)), res);
    if (id === PetType.cat) loadSprite(Res.BUFF_ATTACK, this.node, ATTACK_MARK);
  }

  /** Where nobody sees it, it keeps still. */
  set isSeen(isSeen: boolean) {
    this.skeleton.node.active = isSeen;
  }

  /** `vx` is positive for the right, and 0 keeps the side that it looks to. */
  stand({ x, y }: Readonly<Point>, vx: number, state: PetSubState): void {
    standAt(this.node, x, y - PAWS);
    if (vx) this.node.scaleX = -Math.sign(vx);
    if (state === this.state) return;
    this.state = state;
    const { skin, animation } = PET_SKIN_ANIM[state];
    this.skeleton.skin = skin;
    this.skeleton.play(animation, { loop: true });
  }
}
