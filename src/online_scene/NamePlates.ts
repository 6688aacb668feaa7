import { CELL_WIDTH } from '../foundation/define/GameDefine';
import type { Point } from '../foundation/grid/Cell';
import type { Monster } from '../lockstep/actors/monster/Monster';
import type { Role } from '../lockstep/actors/role/Role';
import type { SeenGhost } from './cast/SeenGhost';
import type { SeenSleeper } from './cast/SeenSleeper';
import { OnlinePart } from './OnlinePart';
import { NamePlate } from './objects/NamePlate';

/** Pixels above a sleeper's place, and above a ghost's bar. In bed the name lies on the blanket: it would cover the face. */
const ABOVE = { head: 110, blanket: -40, ghostBar: 38 };
/** The mark over the player's own figure makes way for his name. */
const LIFT = { sleeper: 30, ghost: 60 };
const LOWEST = -Number.MAX_SAFE_INTEGER;
/** A long name reaches so far to both sides. */
const REACH = 2 * CELL_WIDTH;

/** The names of the players over their figures. Among ghosts only those have one who play against sleepers. */
export class NamePlates extends OnlinePart {
  private readonly sleepers = new Map<SeenSleeper, NamePlate>();
  private readonly ghosts = new Map<SeenGhost, NamePlate>();
  private seconds = 0;

  override onLoad(): void {
    const { core, cast } = this.game;
    for (const sleeper of cast.sleepers) this.name(this.sleepers, sleeper, sleeper.role);
    if (core.isCommonMode) for (const ghost of cast.ghosts) this.name(this.ghosts, ghost, ghost.monster);
    this.scene.sleepers.ownPlace.lift = core.isMonsterState ? LIFT.ghost : LIFT.sleeper;
    this.hear('bedTaken', () => {
      for (const [sleeper, plate] of this.sleepers) if (sleeper.isSleep) plate.lieDown();
    });
  }

  override lateUpdate(dt: number): void {
    this.seconds += dt;
    for (const [sleeper, plate] of this.sleepers) {
      if (sleeper.isKilled) this.remove(this.sleepers, sleeper);
      else this.show(plate, sleeper, sleeper.isSleep ? ABOVE.blanket : ABOVE.head);
    }
    for (const [ghost, plate] of this.ghosts) {
      const bar = this.scene.ghosts.barOf(ghost);
      if (bar) this.show(plate, bar, ABOVE.ghostBar);
      else this.remove(this.ghosts, ghost);
    }
  }

  /** Above everything on the map but its bars and buttons. Friends who walk past don't cover the player's own name. */
  private name<Actor>(plates: Map<Actor, NamePlate>, actor: Actor, player: Role | Monster): void {
    if (!player.nickName) return;
    const plate = new NamePlate(player, player.isMine, (prefab) => this.field.bars.add(this.scene.make(prefab)));
    plate.node.z = player.isMine ? LOWEST + 1 : LOWEST;
    plates.set(actor, plate);
  }

  private show(plate: NamePlate, at: Readonly<Point>, above: number): void {
    plate.node.active = this.scene.camera.isNodeInScreen(at, REACH);
    if (!plate.node.active) return;
    plate.node.setPosition(at.x, at.y + above);
    plate.shine(this.seconds);
  }

  private remove<Actor>(plates: Map<Actor, NamePlate>, actor: Actor): void {
    plates.get(actor)?.node.destroy();
    plates.delete(actor);
  }
}
