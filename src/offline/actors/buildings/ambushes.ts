import { BUILD, RULES } from '../../../foundation/define/GameDefine';
import { EventMgr } from '../../../foundation/events/EventMgr';
import { Evt } from '../../../foundation/events/Evt';
import { getDistance } from '../../../foundation/utils/geometry';
import { random } from '../../../foundation/utils/random';
import type { Ghost } from '../ghosts/Ghost';
import type { BuildingBase } from './BuildingBase';
import { attackRange } from './bonuses';

/** Three kinds of buildings wait for a ghost to do something. They need no owner, and strike even when dizzy. */
export function listenToGhosts(building: BuildingBase): void {
  const bus = EventMgr.inst;
  switch (building.group_id) {
    case BUILD.TRAP:
      return bus.on(Evt.GHOST_SEARCH_HOME, (ghost) => onTrap(building, ghost), building);
    case BUILD.CATAPULT:
      return bus.on(Evt.GHOST_USE_SKILL, () => onFuzou(building), building);
    case BUILD.GUILLOTINE:
      return bus.on(Evt.GHOST_HP, guillotineOf(building), building);
  }
}

function canReach(building: BuildingBase, ghost: Ghost): boolean {
  return !building.map.isDancing && getDistance(building.position, ghost) <= attackRange(building);
}

/** Holds a ghost that turns to flee. */
function onTrap(trap: BuildingBase, ghost: Ghost): void {
  if (!canReach(trap, ghost)) return;
  EventMgr.inst.fire(Evt.BUILDING_ATTACK, trap, ghost);
  ghost.hitTrap(RULES.trapSeconds);
  EventMgr.inst.fire(Evt.GHOST_TRAP, RULES.trapSeconds, trap, ghost);
}

/** Throws at the nearest ghost whenever any begins or ends a skill. */
function onFuzou(catapult: BuildingBase): void {
  const ghost = catapult.map.ghosts.searchGhostMinDis(catapult.position);
  if (!ghost || !canReach(catapult, ghost)) return;
  EventMgr.inst.fire(Evt.BUILDING_ATTACK, catapult, ghost);
  if (random() < RULES.catapult.hitPerCent / 100) ghost.hitDizzy(RULES.catapult.dizzySeconds);
}

/** Strikes a weak ghost anywhere on the map, and is armed again by the sight of a strong one. */
function guillotineOf({ map }: BuildingBase): () => void {
  let hasStruck = false;
  // Its own blow is heard by all guillotines. With a strong and a weak ghost about, they would go on until that one dies.
  let isStriking = false;
  return () => {
    if (isStriking) return;
    for (const ghost of map.ghostList) {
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
}
