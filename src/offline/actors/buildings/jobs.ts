import { BUILD, PRODCUT, RULES, SingleSkill } from '../../../foundation/define/GameDefine';
import { EventMgr } from '../../../foundation/events/EventMgr';
import { Evt } from '../../../foundation/events/Evt';
import { getDistance } from '../../../foundation/utils/geometry';
import { GhostMgr } from '../../../tables/GhostMgr';
import { RoomUtils } from '../../map/RoomUtils';
import type { AIRole } from '../roles/AIRole';
import type { BuildingBase } from './BuildingBase';
import { attackRange, coinYield, energyYield, shotDamage, stolenCoins, waveSkillOf } from './bonuses';

/** What buildings do in each frame in which they have an owner and aren't dizzy. */

/** In pixels. */
const SOLENOID_REACH = 3000;

/** Any building may earn, beside its own work. */
export function produce(building: BuildingBase, owner: AIRole, dt: number): void {
  const { productType, product_time } = building.config;
  if (productType !== PRODCUT.GOLD && productType !== PRODCUT.ENERGY) return;
  building.costTime += dt;
  if (building.costTime < product_time) return;
  building.costTime -= product_time;
  if (productType === PRODCUT.GOLD) owner.earnCoin(coinYield(building, owner), building);
  else owner.earnEnergy(energyYield(building, owner), building);
}

/** Mends itself, and drops its shield when that has had its time. */
export function updateDoor(door: BuildingBase, owner: AIRole, dt: number): void {
  if (door.resumehp || door.servicing) door.resumeTime += dt;
  if (door.resumeTime >= 1) {
    door.resumeTime -= 1;
    const share =
      (door.servicing ? RULES.servicingPerCent / 100 : 0) + (waveSkillOf(owner, SingleSkill.FIX_DOOR) ?? 0) / 100;
    door.heal(door.resumehp + door.maxHP * share);
  }
  door._invicibleTime = door.isInvincible ? door._invicibleTime + dt : 0;
  if (door._invicibleTime < RULES.hood.seconds) return;
  door._invicibleTime = 0;
  door.isInvincible = false;
}

/** Aims at the nearest ghost whenever it has reloaded, and reloads whether that was in range or not. */
export function updateCannon(cannon: BuildingBase, owner: AIRole, dt: number): void {
  const { map } = cannon;
  if (map.isDancing) return;
  cannon._attackCostTime -= dt;
  if (cannon._attackCostTime > 0) return;
  const ghost = map.ghosts.searchGhostMinDis(cannon.position);
  const distance = ghost ? getDistance(cannon.position, ghost) : Number.POSITIVE_INFINITY;
  cannon._attackCostTime += reloadSeconds(cannon, owner, distance);
  if (!ghost || distance > attackRange(cannon)) return;
  ghost.subHP(shotDamage(cannon, owner));
  EventMgr.inst.fire(Evt.BUILDING_ATTACK, cannon, ghost);
  if (ghost.isKilled && map.traits.isSiege) map.mine?.earnCoin(GhostMgr.inst.getGoldById(ghost.lv), cannon);
  if (owner.getBuilding(BUILD.ATM)) owner.earnCoin(stolenCoins(cannon, owner), cannon);
}

function reloadSeconds(cannon: BuildingBase, owner: AIRole, distance: number): number {
  let seconds = cannon.config.attack_speed / 1000;
  if (owner.getBuilding(BUILD.ATK_SPEED)) seconds -= RULES.atkSpeedSeconds;
  if (owner.getBuilding(BUILD.SOLENOID)) seconds -= RULES.solenoidSeconds * Math.max(0, 1 - distance / SOLENOID_REACH);
  return seconds;
}

export function updateRepair(machine: BuildingBase, _owner: AIRole, dt: number): void {
  machine.costTime += dt;
  if (machine.costTime < 1) return;
  machine.costTime -= 1;
  machine.map.doors.repairDoor(machine);
}

/** Shields a door that is about to fall. Its clocks run once for each door, so with two they run twice as fast. */
export function updateHood(hood: BuildingBase, _owner: AIRole, dt: number): void {
  for (const door of RoomUtils.getRoomDoor(hood.room)) {
    if (hood._invicibleCool !== undefined) hood._invicibleCool += dt;
    if ((hood._invicibleCool ?? 0) > RULES.hood.restSeconds) hood._invicibleCool = undefined;
    if (hood._skillCost !== undefined) {
      hood._skillCost += dt;
      if (hood._skillCost < RULES.hood.seconds) continue;
      hood._skillCost = undefined;
      door.isInvincible = false;
    } else if (hood._invicibleCool === undefined && door.hp < door.maxHP * (RULES.hood.belowPerCent / 100)) {
      hood._skillCost = 0;
      hood._invicibleCool = 0;
      door.shield();
    }
  }
}
