import type { Node } from '../../engine/tree/Node';
import { stopTweens, tween } from '../../engine/tween/tween';
import { BundleName } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { canInvite } from '../../platform/share/ShareMgr';
import { setLabel } from '../../ui/nodes/labels';
import { heartBreathe } from '../../ui/nodes/pulses';
import { NetMgr } from '../NetMgr';
import type { User } from '../protocol/messages';

const SECONDS_TO_FADE = 1;

/** The beds of a room, with the friends who lie in them. Empty ones ask for somebody. */
export class RoomBeds {
  readonly nodes: readonly Node[];

  constructor(nodes: readonly Node[]) {
    this.nodes = nodes
      .filter(({ name }) => name.startsWith('_head'))
      .sort((a, b) => a.name.localeCompare(b.name, 'en'));
  }

  /** `picture` is what the member's head and figure are called. */
  draw(bed: Node, member: User | undefined, picture = '', isMatching = false, isOwner = false): void {
    const isMe = member?.userid === NetMgr.inst.userid;
    for (const part of ['card', 'icon', 'figure']) show(bed.child(part), member);
    show(bed.child('imgAdd'), !member);
    show(bed.child('sprInvite'), !member && !isMatching && canInvite());
    show(bed.child('houseOwner'), member?.owner);
    show(bed.child('imgMine'), isMe);
    show(bed.child('_btnRemove'), member && isOwner && !isMe && !isMatching);
    setLabel(bed.child('labName'), isMe ? Lg.ME : (member?.nickName ?? ''));
    if (!member) return;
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
