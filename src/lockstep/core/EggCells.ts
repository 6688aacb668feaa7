/*
 * Finds and dissolves three kinds of formation: squares of buildings, pairs of pets and pairs of
 * sleepers. A check method tests the positions, stores a record in the matching list, marks the
 * members with the record's index and fires an event. The destroy methods go the other way, from
 * index to record to members, so the stored index and the list must agree. Buildings are checked
 * again after a change in their room; the other checks are called from outside.
 */
import { SlotList } from '../../foundation/collections/SlotList';
import { RULES } from '../../foundation/define/GameDefine';
import {
  BuildingBuff,
  EGG_DIR,
  type EggCell,
  type EggPetCell,
  type EggRoleCell,
  PetBuff,
  RoleBuff,
} from '../../foundation/define/LogicDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import { cellAt } from '../../foundation/grid/Cell';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { findSquares } from '../../tables/squares';
import type { Building } from '../actors/building/Building';
import type { Pet } from '../actors/Pet';
import type { Role } from '../actors/role/Role';
import type { GameCore } from '../GameCore';
import { LogicUtils } from '../tools/LogicUtils';
import type { RoomRecord } from './Board';
import { LogicRoomUtils } from './LogicRoom';

/**
 * The couple's buff doesn't have to run out: destroyEggRoleCell takes it off when the formation
 * ends.
 */
const COUPLE_SECONDS = 9999;

/** What happens when the right things stand together. Each member's buff holds the index of its formation. */
export class EggCells {
  readonly _eggCells = new SlotList<EggCell>();
  readonly _eggPetCells = new SlotList<EggPetCell>();
  readonly _eggRoleCells = new SlotList<EggRoleCell>();

  constructor(private readonly core: GameCore) {}

  /**
   * Only empties the lists: members keep their marks and no event is fired.
   */
  clear(): void {
    for (const list of [this._eggCells, this._eggPetCells, this._eggRoleCells]) list.clear();
  }

  /** A building has risen or gone: its square is broken, and others may form. */
  afterChangeOf(building: Building): void {
    // This order matters: breaking the square frees its surviving members, which the check can
    // then count as loose and tie into a new one.
    this.destroyEggCell(building.getBuffParams(BuildingBuff.eggTies)[0]);
    this.checkEggCell(building.room);
  }

  checkEggCell(room: RoomRecord): void {
    const { core } = this;
    const loose = room.cells
      .flatMap(({ x, y }) => core.getBuilding(x, y) ?? [])
      .filter((building) => !building.isBuffActive(BuildingBuff.eggTies));
    if (loose.length < RULES.tiedSide * RULES.tiedSide) return;
    // Ordered by x, then by y: (1,5) comes before (2,0).
    const byColumns = core.rand.sort(loose, (a, b) => a.x - b.x || a.y - b.y);
    for (const square of findSquares(byColumns, RULES.tiedSide)) {
      // The middle building's cell becomes the place of the whole square.
      const { x, y } = square[RULES.tiedMiddle] as Building;
      const buildIds = square.map(({ index }) => index);
      const egg = this._eggCells.add((index) => ({ ...cellAt(x, y), index, buildIds }));
      for (const building of square) building.addBuff(BuildingBuff.eggTies, RULES.tieSeconds, egg.index);
      core.fire(GameEvent.ADD_EGG_CELL, egg);
    }
  }

  /** Whether the pet sits at the foot of the bed. */
  isPetPos(pet: Pet, bed = LogicRoomUtils.getRoleSleepBed(pet.role)): boolean {
    // For a bed at (4,7) the pet must be at (4,6). Without a bed the first comparison fails, so
    // bed.y isn't read.
    const { x, y } = LogicUtils.cellOf(pet);
    return x === bed?.x && y === bed.y - 1;
  }

  /**
   * Needs two partnered beds, this one slept in, and a pet of each bed's player at its own bed's
   * foot.
   */
  checkEggPetCell(pet: Pet): void {
    const bed = LogicRoomUtils.getRoleSleepBed(pet.role);
    const otherBed = bed?.partner;
    const other = otherBed?.role?.pet;
    if (!bed || !otherBed || !other || pet.isBuffActive(PetBuff.noEgg)) return;
    if (!this.isPetPos(pet, bed) || !this.isPetPos(other, otherBed)) return;
    const [left, right] = pet.x < other.x ? [pet, other] : [other, pet];
    // Beds at (4,7) and (5,7) give (4,6), the left one of the two pets' cells.
    const place = cellAt(Math.min(bed.x, otherBed.x), bed.y - 1);
    const egg = this._eggPetCells.add((index) => ({ ...place, index, petIds: [left.index, right.index] }));
    left.hatch(egg.index, 1);
    right.hatch(egg.index, -1);
    this.core.fire(GameEvent.ADD_EGG_PET_CELL, egg);
  }

  /**
   * An index that is undefined or no longer in the list ends here without an event, so callers
   * needn't check first.
   */
  destroyEggPetCell(index: number | undefined): void {
    const egg = this._eggPetCells.remove(index);
    if (!egg) return;
    for (const id of egg.petIds) this.core.pets.get(id)?.stopHatching();
    this.core.fire(GameEvent.DESTROY_EGG_PET_CELL, egg);
  }

  checkEggRoleCell(role: Role): void {
    const otherBed = LogicRoomUtils.getRoleSleepBed(role)?.partner;
    const other = otherBed?.role;
    // The partner must be lying in that very bed; owning it isn't enough.
    if (!other || LogicRoomUtils.getRoleSleepBed(other) !== otherBed) return;
    // Both of the couple's skins must be present, in either order. Two sleepers with the same skin
    // don't match a couple of different ones.
    if (!RULES.couple.every((skin) => role.skin === skin || other.skin === skin)) return;
    const [left, right] = role.x < other.x ? [role, other] : [other, role];
    const dir = left.skin === RULES.couple[0] ? EGG_DIR.RIGHT : EGG_DIR.LEFT;
    const egg = this._eggRoleCells.add((index) => ({
      ...LogicUtils.cellOf(left),
      index,
      ids: [left.index, right.index],
      dir,
    }));
    for (const sleeper of [left, right]) sleeper.addBuff(RoleBuff.egg, COUPLE_SECONDS, egg.index);
    this.core.fire(GameEvent.ADD_EGG_ROLE_CELL, egg);
  }

  destroyEggRoleCell(index: number | undefined): void {
    const egg = this._eggRoleCells.remove(index);
    if (!egg) return;
    for (const id of egg.ids) this.core.roles[id]?.removeBuff(RoleBuff.egg);
    this.core.fire(GameEvent.DESTROY_EGG_ROLE_CELL, egg);
  }

  private destroyEggCell(index: number | undefined): void {
    const egg = this._eggCells.remove(index);
    if (!egg) return;
    // The building whose loss broke the square may already be off the list, hence the optional
    // call.
    for (const id of egg.buildIds) this.core.buildings.get(id)?.removeBuff(BuildingBuff.eggTies);
    LogUtils.log('销毁');
    this.core.fire(GameEvent.DESTROY_EGG_CELL, egg);
  }
}
