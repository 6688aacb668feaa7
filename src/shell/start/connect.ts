import { connectLockstep } from '../../lockstep/above';
import { connectOffline } from '../../offline/above';
import { GuideMgr } from '../guide/GuideMgr';
import { ViewMgr } from '../views/ViewMgr';

/** Hands the two simulations the managers that they call but may not import. */
export function connectSimulations(): void {
  connectOffline({ ViewMgr: ViewMgr.inst, GuideMgr: GuideMgr.inst });
  connectLockstep({ ViewMgr: ViewMgr.inst });
}
