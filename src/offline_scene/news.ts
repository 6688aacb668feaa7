import { GHOST_ATTACK_EGG, GhostSkill } from '../foundation/define/GameDefine';
import { BuildingBuff } from '../foundation/define/LogicDefine';
import type { Events } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { cellAt } from '../foundation/grid/Cell';
import type { GameNews } from '../game_scene/PlayedGame';
import { BuildingBase } from '../offline/actors/buildings/BuildingBase';
import type { Ghost } from '../offline/actors/ghosts/Ghost';
import type { MapMgr } from '../offline/map/MapMgr';
import { RoomUtils } from '../offline/map/RoomUtils';

export type Listen = <Key extends keyof Events>(event: Key, handler: (...args: Events[Key]) => void) => void;

/** By which events of the offline rules the shared scene hears its news. */
export const NEWS: {
  readonly [News in keyof GameNews]: (on: Listen, tell: (...args: GameNews[News]) => void, map: MapMgr) => void;
} = {
  buildingAdded: (on, tell) => on(Evt.ADD_BUILDING, tell),
  buildingRaised: (on, tell) => on(Evt.UPGRADE_BUILDING, tell),
  buildingGone: (on, tell) => on(Evt.DESTROY_BUIDING, (building) => tell(building)),
  buildingDisabled: (on, tell) => on(Evt.BUILDING_DISABLE, tell),
  buildingHit: (on, tell) => on(Evt.SUB_BUILDING_HP, (building, by) => tell(building, isDarling(building, by))),
  buildingCured: (on, tell) => on(Evt.CURE_BUILDING_HP, tell),
  buildingMarked: (on, tell) => {
    on(Evt.BUILD_DIZZY, (building, seconds) => tell(building, 'dizzy', seconds));
    on(Evt.BUILD_SERVICING, (building, seconds) => tell(building, 'servicing', seconds));
    on(Evt.SHOW_DOOR_ENERGY_HOOD, (door, seconds) => tell(door, 'shield', seconds));
    on(Evt.BUILD_BUFF, (building, buff) => buff === BuildingBuff.bearSpirit && tell(building, 'bearSpirit', true));
    on(Evt.BUILD_BUFF_OFF, (building, buff) => buff === BuildingBuff.bearSpirit && tell(building, 'bearSpirit', false));
  },
  shot: (on, tell) => on(Evt.BUILDING_ATTACK, (from, to) => tell(from, to instanceof BuildingBase ? to.position : to)),
  doorMoved: (on, tell) => {
    on(Evt.DOOR, (room) => {
      for (const door of RoomUtils.getRoomDoor(room)) tell(door);
    });
    on(Evt.DOOR_BUILDING, tell);
  },
  cellCleared: (on, tell) => {
    on(Evt.UNLOCK_CELL, (x, y) => tell(cellAt(x, y)));
    on(Evt.CELL_FOG_TO_UNLOCk, tell);
  },
  heapLoosened: (on, tell) => on(Evt.CELL_FOG_TO_EXCAVATE, (x, y) => tell(cellAt(x, y))),
  fogLifted: (on, tell) => on(Evt.CELL_FOG_REMOVE_CLOUD, tell),
  sleeperDied: (on, tell) => on(Evt.PLAYER_DEAD, tell),
  ghostCame: (on, tell, map) => {
    on(Evt.ADD_GHOST, (index) => tellOf(map.ghosts.get(index), tell));
    on(Evt.JOIN_GHOST, tell);
  },
  ghostGone: (on, tell) => on(Evt.GHOST_DEAD, tell),
  ghostHealth: (on, tell) => on(Evt.GHOST_HP, tell),
  ghostRose: (on, tell) => on(Evt.GHOST_LV, tell),
  ghostStruck: (on, tell, map) => on(Evt.BOSS_ATTACK, (index) => tellOf(map.ghosts.get(index), tell)),
  ghostRaged: (on, tell, map) =>
    on(Evt.GHOST_USE_SKILL, (index, skill, begins) => {
      if (begins && skill === GhostSkill.SKILL1) tellOf(map.ghosts.get(index), tell);
    }),
  waveBegan: (on, tell) => on(Evt.NEXT_WAVE, () => tell()),
  // An order is refused while it is given.
  orderRefused: () => {},
  sleeperLost: (on, tell) => on(Evt.JOIN_GHOST, () => tell()),
  roomLost: (on, tell) => {
    on(Evt.JOIN_GHOST, () => tell());
    on(Evt.DANCE_OPEN, () => tell());
  },
  left: (on, tell) => on(Evt.RESET_MAP, tell),
};

function isDarling(building: BuildingBase, ghost: Ghost | undefined): boolean {
  const { role } = building;
  return (
    Boolean(ghost && role && GHOST_ATTACK_EGG[ghost.skin] === role.skinIndex + 1) && RoomUtils.isRoleRoom(building)
  );
}

function tellOf(ghost: Ghost | undefined, tell: (ghost: Ghost) => void): void {
  if (ghost) tell(ghost);
}
