import type { BuildingName } from '../../../foundation/define/GameDefine';
import { awaitFlight, awaitSkills, awaitWeakness } from './ambushes';
import type { BuildingBase } from './BuildingBase';
import { Cannon, Door, EnergyHood, type Job, RepairMachine } from './jobs';

interface Duty {
  /**
   * Who is sold it. Cannons, what helps them and what strikes the nearest ghost are no good to a king, whose own ghosts
   * they would hit.
   */
  readonly helps: 'all' | 'sleepers' | 'kings' | 'nobody';
  /** In each frame, besides earning. */
  readonly Job?: new () => Job;
  /** What it waits for. */
  readonly ambush?: (building: BuildingBase) => void;
}

/** What each building does offline. Those without a job or an ambush earn, or what they help asks whether they stand there. */
export const DUTIES: { readonly [name in BuildingName]: Duty } = {
  DOOR: { helps: 'all', Job: Door },
  BED: { helps: 'all' },
  CANNON: { helps: 'sleepers', Job: Cannon },
  GAME_MACHINE: { helps: 'all' },
  REPAIR: { helps: 'all', Job: RepairMachine },
  MINERAL: { helps: 'all' },
  CATAPULT: { helps: 'sleepers', ambush: awaitSkills },
  ENERGY_HOOD: { helps: 'all', Job: EnergyHood },
  ATM: { helps: 'sleepers' },
  ICEBOX: { helps: 'all' },
  TRAP: { helps: 'sleepers', ambush: awaitFlight },
  BARB: { helps: 'all' },
  GUILLOTINE: { helps: 'sleepers', ambush: awaitWeakness },
  LOOKOUT: { helps: 'sleepers' },
  ATK_SPEED: { helps: 'sleepers' },
  SOLENOID: { helps: 'sleepers' },
  GHOST_MAKE: { helps: 'kings' },
  GHOST_ARMOIRE: { helps: 'kings' },
  CRUCIBLE: { helps: 'kings' },
  GHOST_CHOCOLATE: { helps: 'kings' },
  // It is found, not bought.
  SNOW: { helps: 'nobody' },
  TOWER_SCATTER: { helps: 'nobody' },
  TOWER_THROUGH: { helps: 'nobody' },
};
