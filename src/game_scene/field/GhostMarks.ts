import type { Node } from '../../engine/tree/Node';
import { tween } from '../../engine/tween/tween';
import { Res } from '../../foundation/define/Const';
import { loadSprite, loopSkeleton } from './props';

const VINE = { faint: 150, seconds: 0.5 };

/** Each mark draws itself on a ghost of common size, whose shadow lies at the origin. */
const MARKS = {
  rage: (ghost: Node): Node => {
    const aura = loopSkeleton('rageAura', ghost);
    aura.z = -1;
    return aura;
  },
  dizzy: (ghost: Node): Node => loopSkeleton(Res.DIZZY, ghost, { x: 0, y: 160 }, Res.DIZZY),
  bearSpirit: (ghost: Node): Node => loopSkeleton(Res.BEAR_SPIRIT_MONS_EFFECT, ghost, { x: 0, y: 100 }),
  ice: (ghost: Node): Node => loadSprite(Res.ICE, ghost, { x: 0, y: 84 }),
  vine: (ghost: Node): Node => {
    const vine = loadSprite(Res.VINE, ghost, { x: 0, y: 50 });
    vine.opacity = VINE.faint;
    tween(vine).to(VINE.seconds, { opacity: 255 }).to(VINE.seconds, { opacity: VINE.faint }).forever().start();
    return vine;
  },
};

export type GhostMark = keyof typeof MARKS;

/** What shows how a ghost is: raging, dizzy, frozen, entangled, under the bear's paw. It goes where the ghost goes. */
export class GhostMarks {
  private readonly shown = new Map<GhostMark, Node>();

  constructor(private readonly ghost: Node) {}

  show(mark: GhostMark, isShown: boolean): void {
    const node = this.shown.get(mark);
    if (isShown && !node) this.shown.set(mark, MARKS[mark](this.ghost));
    if (isShown || !node) return;
    this.shown.delete(mark);
    node.destroy();
  }

  clear(): void {
    for (const mark of this.shown.keys()) this.show(mark, false);
  }
}
