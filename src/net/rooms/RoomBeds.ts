import type { Node } from '../../engine/tree/Node';
import { stopTweens, tween } from '../../engine/tween/tween';
import { BundleName } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { canInvite } from '../../platform/share/ShareMgr';
import { setLabel } from '../../shell/nodes/labels';
import { heartBreathe } from '../../shell/nodes/pulses';
import type { User } from '../protocol/messages';

const SECONDS_TO_FADE = 1;

/** What a bed tells of who lies in it. */
export interface Sleeper {
  readonly user: User;
  readonly isMe: boolean;
  /** What his head and his figure are called. */
  readonly picture: string;
  /** The owner sends him away with a tap. */
  readonly canBeSentAway: boolean;
}

/** The beds of a room, with the friends who lie in them. Empty ones ask for somebody. */
export class RoomBeds {
  readonly nodes: readonly Node[];

  constructor(nodes: readonly Node[]) {
    this.nodes = nodes
      .filter(({ name }) => name.startsWith('_head'))
      .sort((a, b) => a.name.localeCompare(b.name, 'en'));
  }

  draw(bed: Node, sleeper: Sleeper | undefined, isMatching: boolean): void {
    for (const part of ['card', 'icon', 'figure']) show(bed.child(part), sleeper);
    show(bed.child('imgAdd'), !sleeper);
    show(bed.child('sprInvite'), !sleeper && !isMatching && canInvite());
    show(bed.child('houseOwner'), sleeper?.user.owner);
    show(bed.child('imgMine'), sleeper?.isMe);
    show(bed.child('_btnRemove'), sleeper?.canBeSentAway);
    setLabel(bed.child('labName'), sleeper?.isMe ? Lg.ME : (sleeper?.user.nickName ?? ''));
    if (!sleeper) return;
    const { picture } = sleeper;
    LoadMgr.inst.setSprite(bed.child('icon'), BundleName.GAME, `head/${picture}`);
    LoadMgr.inst.setSprite(bed.child('figure'), BundleName.DIALOG, `role/${picture}`);
    // The match begins with all of them.
    LoadMgr.inst.preloadPictures(BundleName.SPINE, picture.replace('boss_', 'boss'), 'skeleton', () => {});
  }

  beckon(): void {
    for (const [sign, plus] of this.signs) {
      if (sign) heartBreathe(sign);
      if (plus) tween(plus).to(SECONDS_TO_FADE, { opacity: 0 }).to(SECONDS_TO_FADE, { opacity: 255 }).forever().start();
    }
  }

  stopBeckoning(): void {
    for (const node of this.signs.flat()) {
      if (!node) continue;
      stopTweens(node);
      node.scale = 1;
      node.opacity = 255;
    }
  }

  private get signs() {
    return this.nodes.map((bed) => [bed.child('sprInvite'), bed.child('imgAdd')] as const);
  }
}

function show(node: Node | undefined, on: unknown): void {
  if (node) node.active = Boolean(on);
}
