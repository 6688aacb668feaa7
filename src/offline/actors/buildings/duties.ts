import type { BuildingName } from '../../../foundation/define/GameDefine';
import type { AIRole } from '../roles/AIRole';
import { awaitFlight, awaitSkills, awaitWeakness } from './ambushes';
import type { BuildingBase } from './BuildingBase';
import { updateCannon, updateDoor, updateHood, updateRepair } from './jobs';

interface Duty {
  /** Who is sold it. A king's cannons would hit his own ghosts, and so would what strikes the nearest one. */
  readonly helps: 'all' | 'sleepers' | 'kings' | 'nobody';
  /** In each frame, besides earning. */
  readonly step?: (building: BuildingBase, owner: AIRole, dt: number) => void;
  /** What it waits for. */
  readonly ambush?: (building: BuildingBase) => void;
}

const ALL: Duty = { helps: 'all' };
const SLEEPERS: Duty = { helps: 'sleepers' };
const KINGS: Duty = { helps: 'kings' };
const NOTHING: Duty = { helps: 'nobody' };

/** What each building does offline. */
// biome-ignore format: what is alike shares a line.
export const DUTIES: { readonly [name in BuildingName]: Duty } = {
  DOOR: { helps: 'all', step: updateDoor },
  CANNON: { helps: 'sleepers', step: updateCannon },
  REPAIR: { helps: 'all', step: updateRepair },
  ENERGY_HOOD: { helps: 'all', step: updateHood },
  TRAP: { helps: 'sleepers', ambush: awaitFlight },
  CATAPULT: { helps: 'sleepers', ambush: awaitSkills },
  GUILLOTINE: { helps: 'sleepers', ambush: awaitWeakness },
  // These earn.
  BED: ALL, GAME_MACHINE: ALL, MINERAL: ALL,
  // Cannons, ghosts and kings ask whether these stand there.
  ICEBOX: ALL, BARB: ALL, ATM: SLEEPERS, LOOKOUT: SLEEPERS, ATK_SPEED: SLEEPERS, SOLENOID: SLEEPERS,
  GHOST_MAKE: KINGS, GHOST_ARMOIRE: KINGS, CRUCIBLE: KINGS, GHOST_CHOCOLATE: KINGS,
  // Snow is found, not bought.
  SNOW: NOTHING, TOWER_SCATTER: NOTHING, TOWER_THROUGH: NOTHING,
};
