import { BUILD, type BuildingKind } from '../../../foundation/define/GameDefine';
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
export const DUTIES: { readonly [kind in BuildingKind]: Duty } = {
  [BUILD.DOOR]: { rooms: ALL, step: updateDoor },
  [BUILD.BED]: { rooms: ALL },
  [BUILD.CANNON]: { rooms: ALL, step: updateCannon },
  [BUILD.GAME_MACHINE]: { rooms: ALL },
  [BUILD.REPAIR]: { rooms: ALL, step: updateRepair },
  [BUILD.MINERAL]: { rooms: ALL },
  [BUILD.CATAPULT]: NOTHING,
  [BUILD.ENERGY_HOOD]: { rooms: ALL, step: updateHood },
  [BUILD.ATM]: { rooms: ALL },
  [BUILD.ICEBOX]: { rooms: ALL },
  // It catches no player's ghost.
  [BUILD.TRAP]: { rooms: [NORAMLE, SOLE, BOSS] },
  [BUILD.BARB]: NOTHING,
  [BUILD.GUILLOTINE]: NOTHING,
  // It adds nothing to the four cells that cannons reach elsewhere.
  [BUILD.LOOKOUT]: { rooms: [SOLE] },
  [BUILD.ATK_SPEED]: { rooms: ALL },
  [BUILD.SOLENOID]: { rooms: ALL },
  [BUILD.GHOST_MAKE]: NOTHING,
  [BUILD.GHOST_ARMOIRE]: NOTHING,
  [BUILD.CRUCIBLE]: NOTHING,
  [BUILD.GHOST_CHOCOLATE]: NOTHING,
  [BUILD.SNOW]: NOTHING,
  [BUILD.TOWER_SCATTER]: { rooms: [SOLE], step: updateScatterTower },
  [BUILD.TOWER_THROUGH]: NOTHING,
};
