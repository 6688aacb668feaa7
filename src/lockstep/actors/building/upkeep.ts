/*
 * Gathers time on each building and acts when enough has passed: producers pay coins or energy to
 * the room's sleepers, doors heal themselves, repair stations heal the doors, and hoods shield
 * doors that are low. The step functions are called from a building's update, which skips them
 * while it is dizzy. Turrets share payRoom and withTies, so a change to either also alters shots.
 */
import { BUILD, EGG_TIES_ADD, PRODCUT, RULES } from '../../../foundation/define/GameDefine';
import { BuildingBuff, per1024, RoleBuff, SECOUND, scale1024 } from '../../../foundation/define/LogicDefine';
import { GameEvent } from '../../../foundation/events/GameEvent';
import { LogicRoomUtils } from '../../core/LogicRoom';
import { RogueSkillType } from '../../MatchTables';
import type { Building } from './Building';

/** What buildings do for their room: they earn, and they keep its doors standing. */

export function produce(building: Building, dt: number): void {
  // An empty bed gathers no time, but keeps what it had.
  if (building.groupid === BUILD.BED && !building.isSleep) return;
  const { productType, productNumber, product_time } = building.config;
  building.costTime += dt;
  if (building.costTime < product_time * SECOUND) return;
  // Subtracting instead of clearing keeps the remainder. There is at most one payment in a step; a
  // longer backlog is paid in the next ones.
  building.costTime -= product_time * SECOUND;
  const amount = productNumber * (building.role?.isBuffActive(RoleBuff.moneyRolls) ? RULES.moneyRolls : 1);
  if (productType === PRODCUT.GOLD) produceCoins(building, amount);
  else produceEnergy(building, amount);
}

/** Every sleeper of the room gets the whole amount. */
export function payRoom(building: Building, coins: number): void {
  // The event below goes out once and carries one sleeper's share, not the total.
  for (const { role } of LogicRoomUtils.getRoomBeds(building.room)) role?.addCoin(coins);
  building.core.fire(GameEvent.ADDCOIN, building, coins);
}

export function withTies(building: Building, amount: number): number {
  return building.isBuffActive(BuildingBuff.eggTies) ? scale1024(amount, EGG_TIES_ADD) : amount;
}

export function updateDoor(door: Building, dt: number): void {
  door.resumeTime += dt;
  if (door.resumeTime < SECOUND) return;
  door.resumeTime -= SECOUND;
  const [perCent = 0] = door.getBuffParams(BuildingBuff.servicing2);
  // A door belongs to nobody, so it goes by the first sleeper of its room.
  const recovery = LogicRoomUtils.getRoomRoles(door.room)[0]?.rogueValue(RogueSkillType.ROGUE_DOOR_RECOVERY);
  // The parts are added up, and each percentage is taken from the full health, not from what is
  // left. A door without the buff has 0 per cent here, and cure stops at the maximum.
  let gain = door.config.resume_hp + scale1024(door.maxHP, perCent * per1024(1));
  if (door.isBuffActive(BuildingBuff.servicing)) gain += scale1024(door.maxHP, per1024(RULES.servicingPerCent));
  if (recovery) gain += scale1024(door.maxHP, 1024 - 10 * recovery);
  door.cure(gain);
}

export function updateRepair(station: Building, dt: number): void {
  station.costTime += dt;
  if (station.costTime < SECOUND) return;
  station.costTime -= SECOUND;
  // Stations don't share their time, so several in a room each heal every door.
  for (const door of LogicRoomUtils.getRoomDoor(station.room))
    door.cure(scale1024(door.maxHP, per1024(RULES.repairPerCent)));
}

export function updateHood(hood: Building, dt: number): void {
  const doors = LogicRoomUtils.getRoomDoor(hood.room);
  if (!doors.length) return;
  if (hood._invicibleCool !== undefined) {
    hood._invicibleCool += dt;
    // The rest doesn't advance while the room has no door. Once it is over, the hood can act in
    // this same step.
    if (hood._invicibleCool <= RULES.hood.restSeconds * SECOUND) return;
    hood._invicibleCool = undefined;
  }
  for (const door of doors) {
    if (door.hp >= scale1024(door.maxHP, per1024(RULES.hood.belowPerCent))) continue;
    door.addBuff(BuildingBuff.invincible, RULES.hood.seconds);
    // The rest starts here but is only checked before the loop, so all doors that are low in this
    // step get the shield. If none is, the hood stays ready.
    hood._invicibleCool = 0;
  }
}

function produceCoins(building: Building, usual: number): void {
  const { role } = building;
  let coins = usual * (role?.getBuffFactor(RoleBuff.bedCoinUp) ?? 1);
  if (role?.isBuffActive(RoleBuff.makeMoney)) coins *= RULES.makeMoney;
  if (building.groupid === BUILD.MINERAL) coins = withTies(building, coins);
  // The value is 0 outside a duel, and multiplying by that would wipe out the income; so 0 counts
  // as 1.
  payRoom(building, coins * (building.rogueValue(RogueSkillType.ROGUE_COIN_GAIN_CD_SHARE) || 1));
}

function produceEnergy(building: Building, usual: number): void {
  let energy = usual * (building.role?.getBuffFactor(RoleBuff.energyUp) ?? 1);
  if (building.groupid === BUILD.GAME_MACHINE) energy = withTies(building, energy);
  energy *= building.rogueValue(RogueSkillType.ROGUE_ENERGY_GAIN_CD) || 1;
  // As with coins, each sleeper gets the full amount and empty beds are passed over.
  for (const { role } of LogicRoomUtils.getRoomBeds(building.room)) role?.addEnergy(energy);
  building.core.fire(GameEvent.ADDENERGY, building, energy);
}
