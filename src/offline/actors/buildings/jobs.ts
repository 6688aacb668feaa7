import { BUILD, PRODCUT, RULES, SingleSkill } from '../../../foundation/define/GameDefine';
import { EventMgr } from '../../../foundation/events/EventMgr';
import { Evt } from '../../../foundation/events/Evt';
import { getDistance } from '../../../foundation/utils/geometry';
import { GhostMgr } from '../../../tables/GhostMgr';
import { RoomUtils } from '../../map/RoomUtils';
import type { AIRole } from '../roles/AIRole';
import type { BuildingBase } from './BuildingBase';
import { attackRange, coinYield, energyYield, shotDamage, stolenCoins, waveSkillOf } from './bonuses';

/** What a building does in each frame in which it has an owner and isn't dizzy. */
export interface Job {
  step(building: BuildingBase, owner: AIRole, dt: number): void;
}

/** In pixels. */
const SOLENOID_REACH = 3000;

/** Any building may earn, beside its job. */
export class Production implements Job {
  private costTime = 0;

  step(building: BuildingBase, owner: AIRole, dt: number): void {
    const { productType, product_time } = building.config;
    if (productType !== PRODCUT.GOLD && productType !== PRODCUT.ENERGY) return;
    this.costTime += dt;
    if (this.costTime < product_time) return;
    this.costTime -= product_time;
    if (productType === PRODCUT.GOLD) owner.earnCoin(coinYield(building, owner), building);
    else owner.earnEnergy(energyYield(building, owner), building);
  }
}

/** Mends itself, and drops its shield when that has had its time. */
export class Door implements Job {
  private resumeTime = 0;
  private _invicibleTime = 0;

  step(door: BuildingBase, owner: AIRole, dt: number): void {
    if (door.resumehp || door.servicing) this.resumeTime += dt;
    if (this.resumeTime >= 1) {
      this.resumeTime -= 1;
      const share =
        (door.servicing ? RULES.servicingPerCent / 100 : 0) + (waveSkillOf(owner, SingleSkill.FIX_DOOR) ?? 0) / 100;
      door.heal(door.resumehp + door.maxHP * share);
    }
    this._invicibleTime = door.isInvincible ? this._invicibleTime + dt : 0;
    if (this._invicibleTime < RULES.hood.seconds) return;
    this._invicibleTime = 0;
    door.isInvincible = false;
  }
}

/** Aims at the nearest ghost whenever it has reloaded, and reloads whether that was in range or not. */
export class Cannon implements Job {
  private _attackCostTime = 0;

  step(cannon: BuildingBase, owner: AIRole, dt: number): void {
    const { map } = cannon;
    if (map.isDancing) return;
    this._attackCostTime -= dt;
    if (this._attackCostTime > 0) return;
    const ghost = map.ghosts.searchGhostMinDis(cannon.position);
    const distance = ghost ? getDistance(cannon.position, ghost) : Number.POSITIVE_INFINITY;
    this._attackCostTime += reloadSeconds(cannon, owner, distance);
    if (!ghost || distance > attackRange(cannon)) return;
    ghost.subHP(shotDamage(cannon, owner));
    EventMgr.inst.fire(Evt.BUILDING_ATTACK, cannon, ghost);
    if (ghost.isKilled && map.traits.isSiege) map.mine?.earnCoin(GhostMgr.inst.getGoldById(ghost.lv), cannon);
    if (owner.getBuilding(BUILD.ATM)) owner.earnCoin(stolenCoins(cannon, owner), cannon);
  }
}

function reloadSeconds(cannon: BuildingBase, owner: AIRole, distance: number): number {
  let seconds = cannon.config.attack_speed / 1000;
  if (owner.getBuilding(BUILD.ATK_SPEED)) seconds -= RULES.atkSpeedSeconds;
  if (owner.getBuilding(BUILD.SOLENOID)) seconds -= RULES.solenoidSeconds * Math.max(0, 1 - distance / SOLENOID_REACH);
  return seconds;
}

export class RepairMachine implements Job {
  private costTime = 0;

  step(machine: BuildingBase, _owner: AIRole, dt: number): void {
    this.costTime += dt;
    if (this.costTime < 1) return;
    this.costTime -= 1;
    machine.map.doors.repairDoor(machine);
  }
}

/** Shields a door that is about to fall. Its clocks run once for each door, so with two they run twice as fast. */
export class EnergyHood implements Job {
  private isShielding = false;
  private shielded = 0;
  private isResting = false;
  private rested = 0;

  step(hood: BuildingBase, _owner: AIRole, dt: number): void {
    for (const door of RoomUtils.getRoomDoor(hood.room)) {
      this.rested = this.isResting ? this.rested + dt : 0;
      if (this.rested > RULES.hood.restSeconds) this.isResting = false;
      if (this.isShielding) {
        this.shielded += dt;
        if (this.shielded < RULES.hood.seconds) continue;
        this.isShielding = false;
        door.isInvincible = false;
      } else if (!this.isResting && door.hp < door.maxHP * (RULES.hood.belowPerCent / 100)) {
        this.isShielding = true;
        this.isResting = true;
        this.shielded = 0;
        this.rested = 0;
        door.shield();
      }
    }
  }
}
