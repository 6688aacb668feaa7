import { RULES } from '../../../foundation/define/GameDefine';
import { EventMgr } from '../../../foundation/events/EventMgr';
import { Evt } from '../../../foundation/events/Evt';
import { getDistance } from '../../../foundation/utils/geometry';
import { random } from '../../../foundation/utils/random';
import type { Ghost } from '../ghosts/Ghost';
import type { BuildingBase } from './BuildingBase';
import { attackRange } from './bonuses';

/** Some buildings wait for a ghost to do something. They need no owner, and strike even when dizzy. */

function canReach(building: BuildingBase, ghost: Ghost): boolean {
  return !building.map.isDancing && getDistance(building.position, ghost) <= attackRange(building);
}

/** Holds a ghost that turns to flee. */
export function awaitFlight(trap: BuildingBase): void {
  const snap = (ghost: Ghost): void => {
    if (!canReach(trap, ghost)) return;
    EventMgr.inst.fire(Evt.BUILDING_ATTACK, trap, ghost);
    ghost.hitTrap(RULES.trapSeconds);
    EventMgr.inst.fire(Evt.GHOST_TRAP, RULES.trapSeconds, trap, ghost);
  };
  EventMgr.inst.on(Evt.GHOST_SEARCH_HOME, snap, trap);
}

/** Throws at the nearest ghost whenever any begins or ends a skill. */
export function awaitSkills(catapult: BuildingBase): void {
  const hurl = (): void => {
    const ghost = catapult.map.ghosts.searchGhostMinDis(catapult.position);
    if (!ghost || !canReach(catapult, ghost)) return;
    EventMgr.inst.fire(Evt.BUILDING_ATTACK, catapult, ghost);
    if (random() < RULES.catapult.hitPerCent / 100) ghost.hitDizzy(RULES.catapult.dizzySeconds);
  };
  EventMgr.inst.on(Evt.GHOST_USE_SKILL, hurl, catapult);
}

/** Strikes a weak ghost anywhere on the map, and is armed again by the sight of a strong one. */
export function awaitWeakness(guillotine: BuildingBase): void {
  let hasStruck = false;
  // Its own blow is heard by all guillotines. With a strong and a weak ghost about, they would go on until that one dies.
  let isStriking = false;
  const look = (): void => {
    if (isStriking) return;
    for (const ghost of guillotine.map.ghostList) {
      if (ghost.isKilled) continue;
      const threshold = ghost.maxHp * (RULES.guillotine.belowPerCent / 100);
      if (hasStruck) {
        hasStruck = ghost.hp <= threshold;
      } else if (ghost.hp < threshold) {
        hasStruck = true;
        isStriking = true;
        ghost.subHP(ghost.maxHp * (RULES.guillotine.takesPerCent / 100));
        isStriking = false;
      }
    }
  };
  EventMgr.inst.on(Evt.GHOST_HP, look, guillotine);
}
