import { BUILD, ghostNumberOf } from '../../foundation/define/GameDefine';
import { above } from '../above';
import type { BuildingBase } from '../actors/buildings/BuildingBase';
import type { Ghost } from '../actors/ghosts/Ghost';
import type { MapMgr } from './MapMgr';
import { RoomUtils } from './RoomUtils';

/** What the door and the bed must have reached. */
const LEVEL = 10;

/** The hidden ending: one ghost breaks through a fine door and a fine bed to the one sleeper whom it has been missing. */
export class MonkeyEgg {
  private iAmZiXia = false;
  private doorLevelOk = false;
  private bedLevelOk = false;

  constructor(private readonly map: MapMgr) {}

  arm(): void {
    const { map } = this;
    const modeOk = map.traits.hasHiddenEnding;
    this.iAmZiXia = modeOk && map.getMySkin() === above.SkinMgr.getZiXiaSkinIdx();
  }

  onBuildingFalls(building: BuildingBase): void {
    const { mine } = this.map;
    if (building.group_id === BUILD.DOOR && building.room === mine?.room) this.doorLevelOk = building.level >= LEVEL;
    if (building === RoomUtils.getRoleSleepBed(mine)) this.bedLevelOk = building.level >= LEVEL;
  }

  /** The player has died. */
  isFound(killer: Ghost | undefined): boolean {
    const isMonkeyGhost = killer?.skin === ghostNumberOf(above.SkinMgr.getMonkeySkinIdx());
    return this.iAmZiXia && isMonkeyGhost && this.doorLevelOk && this.bedLevelOk;
  }
}
