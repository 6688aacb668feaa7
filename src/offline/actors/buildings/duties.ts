import { BUILD, type BuildingKind } from '../../../foundation/define/GameDefine';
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
export const DUTIES: { readonly [kind in BuildingKind]: Duty } = {
  [BUILD.DOOR]: { helps: 'all', Job: Door },
  [BUILD.BED]: { helps: 'all' },
  [BUILD.CANNON]: { helps: 'sleepers', Job: Cannon },
  [BUILD.GAME_MACHINE]: { helps: 'all' },
  [BUILD.REPAIR]: { helps: 'all', Job: RepairMachine },
  [BUILD.MINERAL]: { helps: 'all' },
  [BUILD.CATAPULT]: { helps: 'sleepers', ambush: awaitSkills },
  [BUILD.ENERGY_HOOD]: { helps: 'all', Job: EnergyHood },
  [BUILD.ATM]: { helps: 'sleepers' },
  [BUILD.ICEBOX]: { helps: 'all' },
  [BUILD.TRAP]: { helps: 'sleepers', ambush: awaitFlight },
  [BUILD.BARB]: { helps: 'all' },
  [BUILD.GUILLOTINE]: { helps: 'sleepers', ambush: awaitWeakness },
  [BUILD.LOOKOUT]: { helps: 'sleepers' },
  [BUILD.ATK_SPEED]: { helps: 'sleepers' },
  [BUILD.SOLENOID]: { helps: 'sleepers' },
  [BUILD.GHOST_MAKE]: { helps: 'kings' },
  [BUILD.GHOST_ARMOIRE]: { helps: 'kings' },
  [BUILD.CRUCIBLE]: { helps: 'kings' },
  [BUILD.GHOST_CHOCOLATE]: { helps: 'kings' },
  // It is found, not bought.
  [BUILD.SNOW]: { helps: 'nobody' },
  [BUILD.TOWER_SCATTER]: { helps: 'nobody' },
  [BUILD.TOWER_THROUGH]: { helps: 'nobody' },
};
