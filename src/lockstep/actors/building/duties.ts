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
const HELPS: Duty = { rooms: ALL };
const NOTHING: Duty = { rooms: [] };

/** What each building does in a match. */
// biome-ignore format: what is alike shares a line.
export const DUTIES: { readonly [name in BuildingName]: Duty } = {
  DOOR: { rooms: ALL, step: updateDoor },
  CANNON: { rooms: ALL, step: updateCannon },
  TOWER_SCATTER: { rooms: [SOLE], step: updateScatterTower },
  REPAIR: { rooms: ALL, step: updateRepair },
  ENERGY_HOOD: { rooms: ALL, step: updateHood },
  // These earn.
  BED: HELPS, GAME_MACHINE: HELPS, MINERAL: HELPS,
  // Cannons and ghosts ask whether the room has them. A telescope adds nothing to the four cells that cannons reach
  // outside of duels, and no trap catches a player's ghost.
  ATM: HELPS, ICEBOX: HELPS, ATK_SPEED: HELPS, SOLENOID: HELPS,
  LOOKOUT: { rooms: [SOLE] }, TRAP: { rooms: [NORAMLE, SOLE, BOSS] },
  CATAPULT: NOTHING, BARB: NOTHING, GUILLOTINE: NOTHING, TOWER_THROUGH: NOTHING, SNOW: NOTHING,
  GHOST_MAKE: NOTHING, GHOST_ARMOIRE: NOTHING, CRUCIBLE: NOTHING, GHOST_CHOCOLATE: NOTHING,
};
