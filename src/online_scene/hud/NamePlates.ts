import { CELL_WIDTH } from '../../foundation/define/GameDefine';
import type { Point } from '../../foundation/grid/Cell';
import type { Monster } from '../../lockstep/actors/monster/Monster';
import type { Role } from '../../lockstep/actors/role/Role';
import type { SeenGhost } from '../game/cast/SeenGhost';
import type { SeenSleeper } from '../game/cast/SeenSleeper';
import { colourOf } from '../game/colourOf';
import { OnlinePart } from '../OnlinePart';
import { NamePlate } from './NamePlate';

/**
 * Pixels above a sleeper's place, and above a ghost's bar. In bed the name lies on the blanket, between the face and what a
 * machine below earns.
 */
const ABOVE = { head: 110, blanket: -24, ghostBar: 58 };
/** The mark over the player's own figure makes way for his name. */
const LIFT = { sleeper: 30, ghost: 60 };
const OPAQUE = 255;
/** So far around the player's place are his figure and the mark above it, which nobody else's name may cover. */
const PLAYER = { aside: 35, below: 70, above: 215 };
const LOWEST = -Number.MAX_SAFE_INTEGER;
/** A long name reaches so far to both sides. */
const REACH = 2 * CELL_WIDTH;
/** So near to a door's middle a ghost's name would lie on its bar, which both sides watch. */
const DOOR = { aside: 110, below: 20, above: 120 };
/** What a name does that would cover something, a second. */
const FADE = 1200;
/** From plate to plate, of which they may lose the last pixel; and how much of its way to another height one goes in a second. */
const [HEIGHT, SPARE] = [42, 1];
const HASTE = 12;

/** The names of the players over their figures. Among ghosts only those have one who play against sleepers. */
export class NamePlates extends OnlinePart {
  private readonly sleepers = new Map<SeenSleeper, NamePlate>();
  private readonly ghosts = new Map<SeenGhost, NamePlate>();
  /** How much higher than usual somebody wears his name. */
  private readonly rises = new Map<NamePlate, number>();
  private seconds = 0;

  override onLoad(): void {
    const { core, cast } = this.game;
    // The player's own name keeps its place, and others make way.
    const mineFirst = [...cast.sleepers].sort((a, b) => Number(b.role.isMine) - Number(a.role.isMine));
    for (const sleeper of mineFirst) this.name(this.sleepers, sleeper, sleeper.role);
    if (core.isCommonMode) for (const ghost of cast.ghosts) this.name(this.ghosts, ghost, ghost.monster);
    this.scene.sleepers.ownPlace.lift = core.isMonsterState ? LIFT.ghost : LIFT.sleeper;
    this.hear('bedTaken', () => {
      for (const [sleeper, plate] of this.sleepers) {
        if (sleeper.isSleep) plate.lieDown(colourOf(core, sleeper.role).cloth);
      }
    });
  }

  override lateUpdate(dt: number): void {
    this.seconds += dt;
    for (const [sleeper, plate] of this.sleepers) {
      if (sleeper.isKilled) this.remove(this.sleepers, sleeper);
      else this.show(plate, sleeper, sleeper.isSleep ? ABOVE.blanket : ABOVE.head);
    }
    this.spread(Math.min(1, dt * HASTE));
    for (const [{ isSleep, role }, plate] of this.sleepers) {
      fade(plate, dt, !isSleep && !role.isMine && this.coversPlayer(plate));
    }
    for (const [ghost, plate] of this.ghosts) {
      const bar = this.scene.ghosts.barOf(ghost);
      if (bar) {
        this.show(plate, bar, ABOVE.ghostBar);
        fade(plate, dt, this.isAtDoor(plate.node));
      } else this.remove(this.ghosts, ghost);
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

  /** Where sleepers stand close together, one name rises above the other instead of covering it. */
  private spread(share: number): void {
    const placed: { readonly x: number; readonly y: number; readonly width: number }[] = [];
    for (const [sleeper, plate] of this.sleepers) {
      if (sleeper.isSleep || !plate.node.active) continue;
      const { node, width } = plate;
      const { x, y: usual } = node;
      let y = usual;
      const covered = (): number | undefined =>
        placed.find(
          (other) => Math.abs(other.x - x) < (other.width + width) / 2 && Math.abs(other.y - y) < HEIGHT - SPARE,
        )?.y;
      for (let other = covered(); other !== undefined; other = covered()) y = other + HEIGHT;
      placed.push({ x, y, width });
      const rise = this.rises.get(plate) ?? 0;
      const next = rise + (y - usual - rise) * share;
      this.rises.set(plate, next);
      node.y = usual + next;
    }
  }

  private coversPlayer({ node, width }: NamePlate): boolean {
    const { ownSleeper: own } = this.game;
    if (!own || own.isKilled) return false;
    const above = node.y - own.y;
    return Math.abs(node.x - own.x) < width / 2 + PLAYER.aside && above > -PLAYER.below && above < PLAYER.above;
  }

  private isAtDoor({ x, y }: Readonly<Point>): boolean {
    for (const { building, place } of this.scene.buildings.doors) {
      const above = y - place.y;
      if (building.closed && Math.abs(x - place.x) < DOOR.aside && above > -DOOR.below && above < DOOR.above)
        return true;
    }
    return false;
  }

  private remove<Actor>(plates: Map<Actor, NamePlate>, actor: Actor): void {
    plates.get(actor)?.node.destroy();
    plates.delete(actor);
  }
}

function fade({ node }: NamePlate, dt: number, isInTheWay: boolean): void {
  node.opacity = Math.max(0, Math.min(OPAQUE, node.opacity + FADE * dt * (isInTheWay ? -1 : 1)));
}
