/*
 * Counts down a turret's reload, looks for ghosts, and settles damage and pay in the same step. A
 * cannon takes one ghost and a scatter tower several, the latter only in sole mode. Both set the
 * next reload from the distance to the nearest ghost found, then hit through the same helper.
 * Coins for a kill or from an ATM go to the whole room, those from a camp's pick to the turret's
 * owner.
 */
import { BUILD, RULES } from '../../../foundation/define/GameDefine';
import { BuildingBuff, PetType, RoleBuff, SECOUND, scale1024 } from '../../../foundation/define/LogicDefine';
import { GameEvent } from '../../../foundation/events/GameEvent';
import { LogicRoomUtils } from '../../core/LogicRoom';
import { searchGhostMinDis, searchMoreGhostMinDis } from '../../core/searches';
import { RogueSkillType } from '../../MatchTables';
import { LogicUtils } from '../../tools/LogicUtils';
import type { Monster } from '../monster/Monster';
import { scaleCoarsely } from '../scaleCoarsely';
import type { Building } from './Building';
import { payRoom, withTies } from './upkeep';

/** Cannons and scatter towers. A shot hits in the step in which it is fired. */

/** In units of time. */
const SHORTEST_RELOAD = 300;
/** A solenoid saves this many units of time against a ghost next to the turret, and nothing from so many cells on. */
const SOLENOID_GAIN = Math.ceil(RULES.solenoidSeconds * SECOUND);
const SOLENOID_CELLS = 32;
const COARSE_DAMAGE = 100_000;

export function updateCannon(cannon: Building, dt: number): void {
  cannon._attackCostTime -= dt;
  const { core } = cannon;
  // With no ghosts about, the time runs on below zero, so the turret is ready when one appears.
  // That surplus isn't carried over, since reload sets a fresh value.
  if (cannon._attackCostTime > 0 || !core.monsters.count) return;
  // In sole mode the search itself is limited to the range; otherwise it isn't, and the check
  // before the shot decides.
  const ghost = core.isSoleMode ? enemiesInRange(cannon, 1)[0] : searchGhostMinDis(core, cannon.point);
  if (!ghost) return;
  // It reloads even when the nearest ghost is out of range.
  const columns = cellsBetween(cannon.point.x, ghost.x);
  const rows = cellsBetween(cannon.point.y, ghost.y);
  reload(cannon, columns + rows);
  // The range is a square, whereas the reload goes by the sum: 3 columns and 4 rows are within a
  // range of 4, but count as 7 cells for a solenoid.
  if (Math.max(columns, rows) <= cannon.attackRange) shoot(cannon, ghost);
}

export function updateScatterTower(tower: Building, dt: number): void {
  const { core, config } = tower;
  if (!core.isSoleMode || !config.att_pram) return;
  tower._attackCostTime -= dt;
  if (tower._attackCostTime > 0 || !core.monsters.count) return;
  // The number of ghosts follows the first underscore: "2_3" gives 3. Without one, the whole text
  // is read.
  const ghosts = enemiesInRange(tower, Number(config.att_pram.slice(config.att_pram.indexOf('_') + 1)));
  const first = ghosts[0];
  if (!first) return;
  reload(tower, cellsBetween(tower.point.x, first.x) + cellsBetween(tower.point.y, first.y));
  const change = tower.rogueValue(RogueSkillType.ROGUE_CANNON_ATK_SHARE);
  const damage = change ? scaleCoarsely(config.attack, 1024 - 10 * change, COARSE_DAMAGE) : config.attack;
  // Once a volley, however many ghosts it hits.
  payForShot(tower);
  for (const ghost of ghosts) hit(tower, ghost, withBear(tower, damage));
}

function enemiesInRange(turret: Building, count: number): readonly Monster[] {
  return searchMoreGhostMinDis(turret.core, turret.cell, count, turret.attackRange, turret.role?.ghostKingGroup);
}

function cellsBetween(a: number, b: number): number {
  return LogicUtils.logicToIndex(Math.abs(a - b));
}

function reload(turret: Building, cellsToGhost: number): void {
  const { room, config } = turret;
  let time = LogicRoomUtils.isHaveBuilding(room, BUILD.ATK_SPEED)
    ? Math.floor(config.attack_speed / 2)
    : config.attack_speed;
  if (LogicRoomUtils.isHaveBuilding(room, BUILD.SOLENOID)) {
    // At 16 cells the ratio is (32 - 16) * 32 = 512 of 1024, half the gain. Beyond 32 cells it
    // would turn negative and lengthen the reload, hence the lower bound.
    time -= Math.max(0, scale1024(SOLENOID_GAIN, (SOLENOID_CELLS - cellsToGhost) * SOLENOID_CELLS));
  }
  time -= scale1024(time, 10 * turret.rogueValue(RogueSkillType.ROGUE_CANNON_ATk_SPEED));
  // The savings are taken one after another, each from what the last one left, and may go below
  // zero; this keeps the turret from firing in every step.
  turret._attackCostTime = Math.max(time, SHORTEST_RELOAD);
}

function shoot(cannon: Building, ghost: Monster): void {
  hit(cannon, ghost, damageOf(cannon));
  // Read after the hit, so that the shot that kills brings the gold.
  if (ghost.isKilled && ghost.config.gold > 0) payRoom(cannon, ghost.config.gold);
  payForShot(cannon);
  const atm = cannon.role?.getBuilding(BUILD.ATM);
  // Paid for each shot, kill or not: a level 3 cannon and a product number of 2 bring every
  // sleeper 6 coins.
  if (atm) payRoom(cannon, cannon.level * atm.config.productNumber);
}

function damageOf(cannon: Building): number {
  const { role } = cannon;
  let damage = withBear(cannon, withTies(cannon, cannon.config.attack));
  // What follows comes from the owner's buffs and pet, so a cannon without an owner has only ties
  // and the bear.
  if (!role) return damage;
  damage = Math.floor(damage * role.getBuffFactor(RoleBuff.fireStarter));
  damage = Math.floor(damage * role.getBuffFactor(RoleBuff.attackAddition));
  return role.pet?.id === PetType.cat ? damage + scale1024(damage, role.pet.param * RULES.catPoint) : damage;
}

/** While the bear is awake, its drummer's turrets hit harder. */
function withBear(turret: Building, damage: number): number {
  // In ten-thousandths, and neutral without the buff: 12,000 turns 50 into 60.
  const [strength = 10_000] = turret.getBuffParams(BuildingBuff.bearSpirit);
  return Math.floor((damage * strength) / 10_000);
}

function hit(turret: Building, ghost: Monster, damage: number): void {
  ghost.subHP(damage);
  turret.core.fire(GameEvent.BUILDING_ATTACK, turret, ghost);
}

function payForShot(turret: Building): void {
  const coins = turret.rogueValue(RogueSkillType.ROGUE_CANNON_ATTACK_COIN);
  if (coins <= 0) return;
  turret.role?.addCoin(coins);
  turret.core.fire(GameEvent.ADDCOIN, turret, coins);
}
