import type { BuildingName } from '../../../foundation/define/GameDefine';
import { ROOM_TYPE } from '../../../net/protocol/MsgDefine';
import type { Building } from './Building';
import { updateCannon, updateScatterTower } from './turrets';
import { updateDoor, updateHood, updateRepair } from './upkeep';

interface Duty {
  /** Where it is of any use. Other rooms don't sell it. */
  readonly rooms: readonly ROOM_TYPE[];
  /** In each step, besides earning. */
  readonly step?: (building: Building, dt: number) => void;
}

const { NORAMLE, DOUBLE, SOLE, BOSS } = ROOM_TYPE;
const ALL = [NORAMLE, DOUBLE, SOLE, BOSS];
const NOTHING: Duty = { rooms: [] };

/** What each building does in a match. Those without a step earn, or what they help asks whether the room has them. */
export const DUTIES: { readonly [name in BuildingName]: Duty } = {
  DOOR: { rooms: ALL, step: updateDoor },
  BED: { rooms: ALL },
  CANNON: { rooms: ALL, step: updateCannon },
  GAME_MACHINE: { rooms: ALL },
  REPAIR: { rooms: ALL, step: updateRepair },
  MINERAL: { rooms: ALL },
  CATAPULT: NOTHING,
  ENERGY_HOOD: { rooms: ALL, step: updateHood },
  ATM: { rooms: ALL },
  ICEBOX: { rooms: ALL },
  // It catches no player's ghost.
  TRAP: { rooms: [NORAMLE, SOLE, BOSS] },
  BARB: NOTHING,
  GUILLOTINE: NOTHING,
  // It adds nothing to the four cells that cannons reach elsewhere.
  LOOKOUT: { rooms: [SOLE] },
  ATK_SPEED: { rooms: ALL },
  SOLENOID: { rooms: ALL },
  GHOST_MAKE: NOTHING,
  GHOST_ARMOIRE: NOTHING,
  CRUCIBLE: NOTHING,
  GHOST_CHOCOLATE: NOTHING,
  SNOW: NOTHING,
  TOWER_SCATTER: { rooms: [SOLE], step: updateScatterTower },
  TOWER_THROUGH: NOTHING,
};
