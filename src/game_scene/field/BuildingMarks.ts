import { Node } from '../../engine/tree/Node';
import { stopTweens, tween } from '../../engine/tween/tween';
import { Res } from '../../foundation/define/Const';
import { SpineMgr } from '../../ui/effects/SpineMgr';
import { spriteNode } from './props';

const ORIGIN = { x: 0, y: 0 };
const CALM_ARROW = 0.6;

function looping(skeleton: string, animation: string, scale = 1): Node {
  const node = new Node();
  SpineMgr.inst.playAnimation(node, skeleton, animation, ORIGIN, 0, { x: scale, y: scale }, true);
  return node;
}

function upgradeArrow(): Node {
  const node = new Node();
  node.add(spriteNode('effect/upgrade'));
  return node;
}

function move(upgrade: Node, isCalm: boolean): void {
  const [arrow] = upgrade.children as [Node];
  stopTweens(arrow);
  arrow.y = 0;
  arrow.scale = isCalm ? CALM_ARROW : 1;
  if (!isCalm) tween(arrow).by(0.1, { y: 10 }).by(0.2, { y: -20 }).by(0.1, { y: 10 }).forever().start();
}

function shield(): Node {
  const node = spriteNode(Res.SHILD_CIRCLE);
  const pulse = tween(node);
  for (const scale of [1.15, 1, 0.85, 1]) pulse.to(0.25, { scale });
  pulse.forever().start();
  return node;
}

/** Each has its own place on the cell, so that all can show at once. Those further down lie above the others. */
const MARKS = {
  /** On the doors of a room with an ice box, or with a cactus. */
  buff_10: { x: 0, y: 0, make: () => spriteNode('map/buff_10') },
  buff_12: { x: 0, y: 0, make: () => spriteNode('map/buff_12') },
  bearSpirit: { x: -32, y: 26, make: () => looping(Res.BEAR_SPIRIT_BUILDING_EFFECT, 'idle') },
  shield: { x: 0, y: 0, make: shield },
  dizzy: { x: 0, y: 36, make: () => looping(Res.DIZZY, Res.DIZZY, 0.8) },
  servicing: { x: -22, y: -8, make: () => looping(Res.SERVICING, 'idle') },
  upgrade: { x: 33, y: -18, make: upgradeArrow },
} as const;

export type Mark = keyof typeof MARKS;

const ORDER = Object.keys(MARKS);

/** Stars circle over the sleeper's cap: on the height of a machine's head they would cover his eyes. */
const BED_STARS_Y = 76;

/** The small signs on a building that tell its state. There is at most one of a kind, and they go with the building. */
export class BuildingMarks {
  private readonly shown = new Map<Mark, Node>();
  private readonly secondsLeft = new Map<Mark, number>();
  private isCalm = false;

  constructor(
    private readonly building: Node,
    private readonly isBed: boolean,
  ) {}

  show(mark: Mark, isShown: boolean): void {
    const node = this.shown.get(mark);
    if (node) node.active = isShown;
    else if (isShown) this.shown.set(mark, this.add(mark));
  }

  /** Among many others the arrow is small and keeps still. */
  calmArrow(isCalm: boolean): void {
    if (isCalm === this.isCalm) return;
    this.isCalm = isCalm;
    const arrow = this.shown.get('upgrade');
    if (arrow) move(arrow, isCalm);
  }

  /** A shorter notice doesn't cut a longer one short. */
  showFor(mark: Mark, seconds: number): void {
    this.secondsLeft.set(mark, Math.max(seconds, this.secondsLeft.get(mark) ?? 0));
    this.show(mark, true);
  }

  /** Not a tween: time passes for a building that nobody looks at, too. */
  step(dt: number): void {
    if (!this.secondsLeft.size) return;
    for (const [mark, left] of this.secondsLeft) {
      if (left > dt) this.secondsLeft.set(mark, left - dt);
      else this.secondsLeft.delete(mark);
      this.show(mark, left > dt);
    }
  }

  private add(mark: Mark): Node {
    const { x, y, make } = MARKS[mark];
    const node = make();
    if (mark === 'upgrade') move(node, this.isCalm);
    node.name = mark;
    node.setPosition(x, mark === 'dizzy' && this.isBed ? BED_STARS_Y : y);
    node.z = 1 + ORDER.indexOf(mark);
    return this.building.add(node);
  }
}
