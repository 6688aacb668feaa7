/*
 * Translates events of the offline rules into the news that the shared scene understands. Each
 * entry of NEWS is handed a way to listen, a callback that tells the news, and the map, and
 * registers handlers that pick, reorder or look up the arguments the news needs. Nothing is
 * registered until an entry is called, and the map is read when an event fires, not when the
 * handler is registered. The helpers at the end drop news about a ghost or a pet that can no
 * longer be found.
 */
import { CALL } from '../../foundation/define/Const';
import { GHOST_ATTACK_EGG, GhostSkill, RULES, SkillGroup } from '../../foundation/define/GameDefine';
import { BuildingBuff, type EggPetCell } from '../../foundation/define/LogicDefine';
import type { Events } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { cellAt } from '../../foundation/grid/Cell';
import type { GameNews } from '../../game_scene/GameNews';
import { BuildingBase } from '../../offline/actors/buildings/BuildingBase';
import type { Ghost } from '../../offline/actors/ghosts/Ghost';
import type { Pet } from '../../offline/actors/Pet';
import type { MapMgr } from '../../offline/map/MapMgr';
import { RoomUtils } from '../../offline/map/RoomUtils';

/**
 * The key ties the handler's parameters to the event, so a handler that expects other arguments
 * does not compile.
 */
export type Listen = <Key extends keyof Events>(event: Key, handler: (...args: Events[Key]) => void) => void;

/** By which events of the offline rules the shared scene hears its news. */
export const NEWS: {
  /**
   * Mapped over GameNews, so a news added there without an entry here is a compile error; this is
   * why even news without an event has an empty function below.
   */
  readonly [News in keyof GameNews]: (on: Listen, tell: (...args: GameNews[News]) => void, map: MapMgr) => void;
} = {
  buildingAdded: (on, tell) => on(Evt.ADD_BUILDING, tell),
  buildingRaised: (on, tell) => on(Evt.UPGRADE_BUILDING, tell),
  buildingGone: (on, tell) => on(Evt.DESTROY_BUIDING, (building) => tell(building)),
  buildingDisabled: (on, tell) => on(Evt.BUILDING_DISABLE, tell),
  // The attacker itself is not passed on; it only decides the flag, which is false when no ghost
  // is given.
  buildingHit: (on, tell) => on(Evt.SUB_BUILDING_HP, (building, by) => tell(building, isDarling(building, by))),
  buildingCured: (on, tell) => on(Evt.CURE_BUILDING_HP, tell),
  // The first three marks carry their duration in seconds. The bear spirit has no duration, so it
  // is switched on with true and off with false, and other buffs are ignored.
  buildingMarked: (on, tell) => {
    on(Evt.BUILD_DIZZY, (building, seconds) => tell(building, 'dizzy', seconds));
    on(Evt.BUILD_SERVICING, (building, seconds) => tell(building, 'servicing', seconds));
    on(Evt.SHOW_DOOR_ENERGY_HOOD, (door, seconds) => tell(door, 'shield', seconds));
    on(Evt.BUILD_BUFF, (building, buff) => buff === BuildingBuff.bearSpirit && tell(building, 'bearSpirit', true));
    on(Evt.BUILD_BUFF_OFF, (building, buff) => buff === BuildingBuff.bearSpirit && tell(building, 'bearSpirit', false));
  },
  // A shot may be aimed at a building or at a place; the scene gets a place in both cases.
  shot: (on, tell) => on(Evt.BUILDING_ATTACK, (from, to) => tell(from, to instanceof BuildingBase ? to.position : to)),
  doorMoved: (on, tell) => {
    // The event names a room, the news names a door, so a room with two doors tells twice.
    on(Evt.DOOR, (room) => {
      for (const door of RoomUtils.getRoomDoor(room)) tell(door);
    });
    on(Evt.DOOR_BUILDING, tell);
  },
  cellCleared: (on, tell) => {
    // This event gives bare coordinates, the one below already gives what the news takes.
    on(Evt.UNLOCK_CELL, (x, y) => tell(cellAt(x, y)));
    on(Evt.CELL_FOG_TO_UNLOCk, tell);
  },
  heapLoosened: (on, tell) => on(Evt.CELL_FOG_TO_EXCAVATE, (x, y) => tell(cellAt(x, y))),
  fogLifted: (on, tell) => on(Evt.CELL_FOG_REMOVE_CLOUD, tell),
  squareFormed: (on, tell) => on(Evt.ADD_EGG_CELL, tell),
  squareBroken: (on, tell) => on(Evt.DESTROY_EGG_CELL, tell),
  bedTaken: (on, tell) => on(Evt.ROLE_INBED, () => tell()),
  playerInBed: (on, tell) => on(Evt.PLAYER_LIES_DOWN, tell),
  doorReached: (on, tell) => {
    // Reaching a door passes the event's own arguments on; leaving it is the same news with
    // undefined.
    on(Evt.CONTECT_DOOR, tell);
    on(Evt.CONTECT_DOOROFF, () => tell(undefined));
  },
  sleeperDied: (on, tell) => on(Evt.PLAYER_DEAD, tell),
  coupleMet: (on, tell) => on(Evt.ADD_EGG_ROLE_CELL, (couple) => tell(couple, couple.dir)),
  coupleParted: (on, tell) => on(Evt.DESTROY_EGG_ROLE_CELL, tell),
  petCame: (on, tell) => on(Evt.ADD_PET, tell),
  petGone: (on, tell) => on(Evt.PET_DEAD, tell),
  petsMet: (on, tell, map) => on(Evt.ADD_EGG_PET_CELL, (pair) => tellOfPair(map, pair, tell)),
  petsParted: (on, tell, map) => on(Evt.DESTROY_EGG_PET_CELL, (pair) => tellOfPair(map, pair, tell)),
  cellEarned: (on, tell, map) => {
    // The building is looked up at the moment of earning, by the cell that earned. Coins and
    // energy share one news and differ only in its first argument.
    on(Evt.ADDCOIN, (cell, amount) => tell('coin', amount, cell, map.getBuilding(cell.x, cell.y)));
    on(Evt.ADDENERGY, (cell, amount) => tell('energy', amount, cell, map.getBuilding(cell.x, cell.y)));
  },
  petEarned: (on, tell) => on(Evt.ADDCOIN_LOGIC_POS, tell),
  ghostCame: (on, tell, map) => {
    // The event carries only an index, while JOIN_GHOST below already carries what the news takes.
    on(Evt.ADD_GHOST, (index) => tellOf(map.ghosts.get(index), tell));
    on(Evt.JOIN_GHOST, tell);
  },
  ghostGone: (on, tell) => on(Evt.GHOST_DEAD, tell),
  ghostHealth: (on, tell) => on(Evt.GHOST_HP, tell),
  ghostRose: (on, tell) => on(Evt.GHOST_LV, tell),
  ghostStruck: (on, tell, map) =>
    on(Evt.BOSS_ATTACK, (index) => tellOf(map.ghosts.get(index), (ghost) => tell(ghost, ghost.room))),
  ghostRaged: (on, tell, map) =>
    on(Evt.GHOST_USE_SKILL, (index, skill, begins) => {
      // Only the start of the first skill counts as rage; its end and the other skills tell
      // nothing here.
      if (begins && skill === GhostSkill.SKILL1) tellOf(map.ghosts.get(index), (ghost) => tell(ghost, true));
    }),
  ghostSkillTold: (on, tell, map) =>
    on(Evt.GHOST_USE_SKILL, (index, skill, begins) => {
      // The ghost is looked up only to make sure that it exists; the news itself carries just the
      // skill.
      if (begins && map.ghosts.get(index) && map.traits.announcesGhosts) tell(skill);
    }),
  // The event puts the seconds first and the ghost last, the news wants them the other way round.
  ghostSnared: (on, tell) => on(Evt.GHOST_TRAP, (seconds, _trap, ghost) => tell(ghost, seconds)),
  ghostFroze: (on, tell, map) => {
    on(Evt.FREEZE_ONE_GHOST, (ghost, isFrozen) => isFrozen && tell(ghost));
    // A freeze of all ghosts is told once for each ghost. Thawing is not told here; frostChanged
    // hears the same event and passes on both states.
    on(Evt.FREEZE_GHOST, (isFrozen) => {
      if (isFrozen) for (const ghost of map.ghostList) tell(ghost);
    });
  },
  ghostBought: (on, tell, map) => {
    // Every ghost's rise fires this event, but only the player's own ghost can have bought it.
    on(Evt.GHOST_LV, (ghost) => ghost === map.mineGhost && tell());
    on(Evt.GHOST_UNLOCK_SKILL, () => tell());
  },
  ghostEarned: (on, tell) => on(Evt.ADDGHOSTCOIN, tell),
  bossHowled: (on, tell, map) => on(Evt.BOSS_HOWL, () => tellOf(map.ghosts.bossGhost, tell)),
  waveBegan: (on, tell) => on(Evt.NEXT_WAVE, () => tell()),
  frostChanged: (on, tell) => on(Evt.FREEZE_GHOST, tell),
  skinSkill: (on, tell) => on(Evt.SKIN_SKILL, (isOn, skill) => tell(skill, isOn)),
  wolvesCalled: (on, tell) => on(Evt.RED_HAT, (door) => tell(door, RULES.secondsUntilWolves)),
  snowballThrown: (on, tell) =>
    on(Evt.USE_PUBLIC_SKILL, (skill, seconds, from, to) => {
      // A throw needs a duration other than zero and both ends; other public skills share the
      // event and are dropped.
      if (skill === SkillGroup.SNOW && seconds && from && to) tell(from, to, seconds);
    }),
  soulSent: (on, tell) => on(Evt.SOUL_SENT, (ghost, doomed) => tell(ghost, doomed.position)),
  dreamBegan: (on, tell, map) =>
    on(Evt.DREAM_SHE, () => {
      const ghost = map.mineGhost;
      // A ghost whose timeLevelExp is zero or missing is told as undefined, yet the dream and its
      // length are still told.
      tell(ghost?.timeLevelExp ? ghost : undefined, RULES.dreamSeconds);
    }),
  warned: (on, tell) => on(Evt.NEXT_WAVE_WARNING, tell),
  // Every kind other than GO is told as 'run'.
  calledOn: (on, tell) => on(Evt.SHOW_TOAST, (kind) => tell(kind === CALL.GO ? 'go' : 'run')),
  // An order is answered or refused while it is given.
  ordered: () => {},
  orderRefused: () => {},
  sleeperLost: (on, tell) => on(Evt.JOIN_GHOST, () => tell()),
  roomLost: (on, tell) => {
    // JOIN_GHOST also feeds ghostCame and sleeperLost, so one event gives three different news.
    on(Evt.JOIN_GHOST, () => tell());
    on(Evt.DANCE_OPEN, () => tell());
  },
  decided: (on, tell) => on(Evt.GAME_DECIDED, tell),
  left: (on, tell) => on(Evt.RESET_MAP, tell),
};

/**
 * The table entry for the ghost's skin is one higher than the skin index it stands for: an entry
 * of 3 matches a role with skinIndex 2. Without a ghost or a role the answer is false, and the
 * building must also pass isRoleRoom.
 */
function isDarling(building: BuildingBase, ghost: Ghost | undefined): boolean {
  const { role } = building;
  return (
    Boolean(ghost && role && GHOST_ATTACK_EGG[ghost.skin] === role.skinIndex + 1) && RoomUtils.isRoleRoom(building)
  );
}

/**
 * Spares the callers their own check when an index leads to no ghost.
 */
function tellOf(ghost: Ghost | undefined, tell: (ghost: Ghost) => void): void {
  if (ghost) tell(ghost);
}

/** The left pet is listed first. */
function tellOfPair(map: MapMgr, pair: EggPetCell, tell: (left: Pet, right: Pet, at: EggPetCell) => void): void {
  // The ids are slots in the map's list of pets. If either slot is empty, nothing is told, since
  // the news needs both.
  const [left, right] = pair.petIds.map((index) => map.pets.slots.get(index));
  if (left && right) tell(left, right, pair);
}
