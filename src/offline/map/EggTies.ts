/*
 * Three kinds of tie work alike here: a check finds the arrangement, stores a record in a slot
 * list, marks each member with the record's index and fires an event with the record. Releasing
 * starts from a single member, takes the record out of its list, unmarks the members and fires the
 * matching destroy event. A tie therefore ends for all its members at once, whichever of them is
 * released.
 */
import { SlotList } from '../../foundation/collections/SlotList';
import { PetState, RULES } from '../../foundation/define/GameDefine';
import {
  BuildingBuff,
  EGG_DIR,
  type EggCell,
  type EggPetCell,
  type EggRoleCell,
  PetBuff,
  RoleBuff,
} from '../../foundation/define/LogicDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { cellAt } from '../../foundation/grid/Cell';
import type { BuildingBase } from '../actors/buildings/BuildingBase';
import type { Pet } from '../actors/Pet';
import type { AIRole } from '../actors/roles/AIRole';
import type { MapMgr } from './MapMgr';
import { RoomUtils } from './RoomUtils';
import type { RoomRecord } from './rooms';
import { squaresIn } from './squares';

/** Small surprises for putting things together: nine equal buildings in a square, two pets or a couple at a double bed. */
export class EggTies {
  readonly _eggCells = new SlotList<EggCell>();
  readonly _eggPetCells = new SlotList<EggPetCell>();
  readonly _eggRoleCells = new SlotList<EggRoleCell>();

  constructor(private readonly map: MapMgr) {}

  checkEggCell(room: RoomRecord): void {
    // Buildings that already carry the buff don't qualify, so a new square isn't built from
    // members of an existing tie.
    for (const square of squaresIn(room, RULES.tiedSide, (building) => !building.isBuffActive(BuildingBuff.eggTies))) {
      const { x, y } = square[RULES.tiedMiddle] as BuildingBase;
      // The record lies at the middle building's cell and keeps ids, not buildings; a member that
      // has left the map by the time of release is simply skipped.
      const egg = this._eggCells.add((index) => ({ ...cellAt(x, y), index, buildIds: square.map(({ id }) => id) }));
      for (const building of square) building.addBuff(BuildingBuff.eggTies, RULES.tieSeconds, egg.index);
      EventMgr.inst.fire(Evt.ADD_EGG_CELL, egg);
    }
  }

  releaseBuilding(building: BuildingBase): void {
    // The buff's first parameter is the slot index given when the tie was made. The record goes
    // before the buffs do, so a repeated call for a member finds nothing and returns.
    const egg = this._eggCells.remove(building.getBuffParams(BuildingBuff.eggTies)[0]);
    if (!egg) return;
    for (const id of egg.buildIds) this.map.buildings.get(id)?.removeBuff(BuildingBuff.eggTies);
    EventMgr.inst.fire(Evt.DESTROY_EGG_CELL, egg);
  }

  /** A pet's place is the cell below its sleeper's bed. */
  isPetPos(pet: Pet, bed: BuildingBase): boolean {
    return this.map.indexX(pet.x) === bed.x && this.map.indexY(pet.y) === bed.y + 1;
  }

  /**
   * Gives true only when a new tie was made. The other pet must be idle and untied, and both must
   * stand at their own beds.
   */
  checkEggPetCell(pet: Pet): boolean {
    if (pet.isBuffActive(PetBuff.egg) || pet.isBuffActive(PetBuff.noEgg)) return false;
    const bed = RoomUtils.getRoleSleepBed(pet.role);
    const other = bedfellowOf(bed)?.pet;
    if (!bed?.partner || other?.state !== PetState.IDLE || other.isBuffActive(PetBuff.egg)) return false;
    if (!this.isPetPos(pet, bed) || !this.isPetPos(other, bed.partner)) return false;
    const [left, right] = bed.x < bed.partner.x ? [pet, other] : [other, pet];
    // With beds at (4, 6) and (5, 6) the record gets cell (4, 7), the left pet's place.
    const cell = cellAt(Math.min(bed.x, bed.partner.x), bed.y + 1);
    const egg = this._eggPetCells.add((index) => ({ ...cell, index, petIds: [left.index, right.index] }));
    left.joinEgg(egg.index, 1);
    right.joinEgg(egg.index, -1);
    EventMgr.inst.fire(Evt.ADD_EGG_PET_CELL, egg);
    return true;
  }

  releasePet(pet: Pet | undefined): void {
    // Looked up by pet index, not by a buff, so a pet without a tie or no pet at all ends here.
    const egg = pet && [...this._eggPetCells].find(({ petIds }) => petIds.includes(pet.index));
    if (!egg) return;
    this._eggPetCells.remove(egg.index);
    for (const index of egg.petIds) this.map.pets.slots.get(index)?.leaveEgg();
    EventMgr.inst.fire(Evt.DESTROY_EGG_PET_CELL, egg);
  }

  /** The sleeper has lain down. */
  checkEggRoleCell(role: AIRole): boolean {
    // A dance takes sleepers out of their beds without a getting up.
    this.releaseRole(role);
    const other = bedfellowOf(RoomUtils.getRoleSleepBed(role));
    // Both skins of the couple must be present, in either order: if they were 3 and 7, sleepers
    // with 7 and 3 match, but two with 3 don't.
    if (!other || !RULES.couple.every((skin) => skin === role.skinIndex || skin === other.skinIndex)) return false;
    const [left, right] = role.x < other.x ? [role, other] : [other, role];
    // The direction records on which side the couple's first skin lies: RIGHT when its wearer is
    // the left sleeper.
    const dir = left.skinIndex === RULES.couple[0] ? EGG_DIR.RIGHT : EGG_DIR.LEFT;
    const egg = this._eggRoleCells.add((index) => ({
      ...this.map.cellOf(left),
      index,
      ids: [left.roleIndex, right.roleIndex],
      dir,
    }));
    for (const each of [left, right]) each.addBuff(RoleBuff.egg, RULES.tieSeconds, egg.index);
    EventMgr.inst.fire(Evt.ADD_EGG_ROLE_CELL, egg);
    return true;
  }

  releaseRole(role: AIRole): void {
    const egg = this._eggRoleCells.remove(role.getBuffParams(RoleBuff.egg)[0]);
    if (!egg) return;
    for (const index of egg.ids) this.map.players[index]?.removeBuff(RoleBuff.egg);
    EventMgr.inst.fire(Evt.DESTROY_EGG_ROLE_CELL, egg);
  }
}

/** Who sleeps in the other half of a double bed. */
export function bedfellowOf(bed: BuildingBase | undefined): AIRole | undefined {
  // A bed's role alone isn't enough: he must be alive, and the bed he sleeps in must be this very
  // one.
  const role = bed?.partner?.role;
  return role && !role.isKilled && RoomUtils.getRoleSleepBed(role) === bed.partner ? role : undefined;
}
