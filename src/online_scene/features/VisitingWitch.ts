/*
 * Keeps the drawn figures in step with the match's npcs, once a frame. An npc seen for the first
 * time gets a figure, those present are moved and posed, and the figures of those gone are
 * destroyed. The visitors map carries the figures from one frame to the next.
 */
import { ROLE_ANI } from '../../foundation/define/GameDefine';
import { SleeperFigure } from '../../game_scene/field/SleeperFigure';
import type { Npc } from '../../lockstep/actors/Npc';
import { ShownPlace } from '../game/cast/ShownPlace';
import { OnlinePart } from '../OnlinePart';

const SKELETON = 'npc_1';

interface Visitor {
  readonly place: ShownPlace;
  readonly figure: SleeperFigure;
}

/** The witch strolls through the house for as long as she visits. */
export class VisitingWitch extends OnlinePart {
  private readonly visitors = new Map<Npc, Visitor>();

  override lateUpdate(dt: number): void {
    const { npcs } = this.core;
    // Both are checked: when the last npc has gone, its figure still waits to be destroyed.
    if (!npcs.count && !this.visitors.size) return;
    const present = [...npcs];
    for (const npc of present) this.show(npc, dt);
    for (const [npc, { figure }] of this.visitors) {
      if (present.includes(npc)) continue;
      figure.node.destroy();
      // A Map allows deleting the current entry while it is being looped over.
      this.visitors.delete(npc);
    }
  }

  private show(npc: Npc, dt: number): void {
    const visitor = this.visitors.get(npc) ?? this.welcome(npc);
    const { place, figure } = visitor;
    // Comes before stand, which reads the place that this has moved.
    place.glide(dt);
    const pose = npc.isWalking ? ROLE_ANI.WALK : ROLE_ANI.IDLE;
    figure.stand(place.x, place.y, npc.isWalking ? npc.vx : 0, pose);
  }

  private welcome(npc: Npc): Visitor {
    const visitor = { place: new ShownPlace(npc), figure: new SleeperFigure(SKELETON, undefined, this.field.actor) };
    this.visitors.set(npc, visitor);
    return visitor;
  }
}
