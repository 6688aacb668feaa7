import { CELL_WIDTH, GhostSkill, SpecialSkill } from '../../src/foundation/define/GameDefine';
import { getDistance } from '../../src/foundation/utils/geometry';
import { random } from '../../src/foundation/utils/random';
import type { BuildingBase } from '../../src/offline/actors/buildings/BuildingBase';
import type { Ghost } from '../../src/offline/actors/ghosts/Ghost';
import type { GhostPlayer } from '../../src/offline/actors/ghosts/GhostPlayer';
import type { Role } from '../../src/offline/actors/roles/Role';
import type { MapMgr } from '../../src/offline/map/MapMgr';
import { RoomUtils } from '../../src/offline/map/RoomUtils';
import type { RoomRecord } from '../../src/offline/map/rooms';
import { useGhostSkill } from '../../src/offline/orders/ghost';
import { repair, useSpecialSkill } from '../../src/offline/orders/skills';
import { countdown } from '../../src/offline/orders/start';
import { SpecialSkillMgr } from '../../src/tables/SpecialSkillMgr';
import { freeButtons, modeTaps, type Nest } from './buttons';
import { CAREFUL, Haunting } from './Haunting';
import { type Branch, branchOf, Plan, type Shares, worthOf } from './Plan';
import type { Script } from './Player';
import { BRANCHES, ghostPurchases, householdOf, type Purchase, purchases } from './purchases';

const USUAL_SHARES: Shares = { income: 0.45, door: 0.25, weapons: 0.3 };
/** No two games are played alike: each share is up to so many times larger or smaller. */
const WHIM = 1.5;
/** Who puts one branch first gives it so many times its share, for so many seconds. */
const OPENING = { factor: 3, seconds: 180 };

/** Shares of the door's life: from the first he mends it, from the second he buys the next one, which comes whole. */
const MEND_BELOW = 0.6;
const RENEW_BELOW = 0.35;
/** The share of a ghost's life from which he tries to finish it. */
const FINISH_BELOW = 0.6;
/** The insider loses if the ghost dies too soon, so he arms only when no more than so many others are left. */
const INSIDER_ARMS_AT = 1;
const AT_DOOR = 2 * CELL_WIDTH;

/** A player who knows the game: he looks after his door, uses his buttons when they help, and buys by a plan. */
export class Steady implements Script {
  readonly secondsBetweenTaps = 1;
  readonly haunting = new Haunting(CAREFUL);
  private readonly shares: Shares;
  /** On the room that he is in. After a dance he begins anew. */
  private spent = { income: 0, door: 0, weapons: 0 };
  private room: RoomRecord | undefined;
  /** The door that has nearly fallen, at the level that it had then. He saves for the next. */
  private scare: { readonly door: BuildingBase; readonly level: number } | undefined;

  constructor(
    private readonly scene: Nest,
    private readonly first?: Branch,
  ) {
    const whim = (share: number): number => share * WHIM ** (2 * random() - 1);
    const { income, door, weapons } = USUAL_SHARES;
    this.shares = { income: whim(income), door: whim(door), weapons: whim(weapons) };
  }

  tapInBed(mine: Role): void {
    if (mine.room !== this.room) this.spent = { income: 0, door: 0, weapons: 0 };
    this.room = mine.room;
    if (this.tendDoor(mine) || this.useSkill(mine)) return;
    const [tap] = modeTaps(mine, this.scene);
    if (tap) tap();
    else this.buy(new Plan(householdOf(mine)).next(this.sharesNow(mine), this.spent));
  }

  tapAsGhost(ghost: GhostPlayer): void {
    const isAtDoor = ghost.map
      .getRooms()
      .some((room) => RoomUtils.getRoomDoor(room).some((door) => door.closed && isNear(ghost, door)));
    const helpful = this.haunting.isFleeing
      ? [GhostSkill.SKILL3]
      : isAtDoor
        ? [GhostSkill.SKILL1, GhostSkill.SKILL2]
        : [];
    const skill = helpful.find((each) => ghost.skills.hasSkillCd(each));
    const [cheapest] = ghostPurchases(ghost).sort((a, b) => a.price - b.price);
    if (skill) useGhostSkill(ghost.map, skill);
    else if (cheapest && cheapest.price <= ghost.exp) cheapest.buy();
  }

  private buy(purchase: Purchase | undefined): boolean {
    if (!purchase) return false;
    this.spent[branchOf(purchase.row, BRANCHES)] += worthOf(purchase.costs);
    purchase.buy();
    return true;
  }

  private tendDoor(mine: Role): boolean {
    const [door] = RoomUtils.getRoomDoor(mine.room).toSorted((a, b) => lifeOf(a) - lifeOf(b));
    if (!door) return false;
    if (lifeOf(door) < RENEW_BELOW) {
      this.scare = { door, level: door.level };
      const next = purchases(mine).find(
        ({ building }) => building && mine.map.doors.withTwins(door).includes(building),
      );
      if (door.canUpgrade(mine) && this.buy(next)) return true;
    }
    return lifeOf(door) < MEND_BELOW && repair(mine.map);
  }

  private useSkill(mine: Role): boolean {
    const { map } = mine;
    const special = SpecialSkillMgr.inst.specialSkill;
    if (special && helpsNow(mine, special) && useSpecialSkill(map)) return true;
    const button = freeButtons(mine).find(({ skill }) =>
      skill.isSpecial ? helpsNow(mine, skill.id) : isGhostAtOthers(map),
    );
    button?.tap();
    return button !== undefined;
  }

  private sharesNow(mine: Role): Shares {
    const { map } = mine;
    const shares = { ...this.shares };
    if (this.first && map.getGameTime() < OPENING.seconds) shares[this.first] *= OPENING.factor;
    const { door, level } = this.scare ?? {};
    if (door && door.level === level && door.room === mine.room) shares.door = Number.MAX_VALUE;
    const others = map.players.filter((role) => !role.isKilled && role !== mine);
    if (countdown(map) > 0 || (map.traits.isInsider && others.length > INSIDER_ARMS_AT)) shares.weapons = 0;
    return shares;
  }
}

function helpsNow({ map, room }: Role, skill: SpecialSkill): boolean {
  const doors = RoomUtils.getRoomDoor(room);
  if (skill === SpecialSkill.MAKE_MONEY) return true;
  if (skill === SpecialSkill.FIX) return doors.some((door) => lifeOf(door) < MEND_BELOW);
  const visitors = map.ghostList.filter((ghost) => doors.some((door) => isNear(ghost, door)));
  if (skill === SpecialSkill.SLOW) return visitors.length > 0;
  // More damage and more range count most when the ghost is about to flee.
  return visitors.some((ghost) => ghost.hp < ghost.maxHp * FINISH_BELOW);
}

/** The insider stirs the ghost up while it is at another's door. */
function isGhostAtOthers(map: MapMgr): boolean {
  const rooms = map.getRooms().filter((room) => room !== map.mine?.room);
  return map.ghostList.some(
    (ghost) =>
      ghost.room && rooms.includes(ghost.room) && RoomUtils.getRoomDoor(ghost.room).some((door) => isNear(ghost, door)),
  );
}

function isNear(ghost: Ghost, door: BuildingBase): boolean {
  return getDistance(ghost, door.position) <= AT_DOOR;
}

function lifeOf(door: BuildingBase): number {
  return door.hp / door.maxHP;
}
