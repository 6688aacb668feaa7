import { Mp3Key } from '../../../foundation/define/Const';
import { BUILD, GRID_OUT_CELLS, RINGED_BED_ACTION_FIND, SNOW } from '../../../foundation/define/GameDefine';
import { UI } from '../../../foundation/define/UIDefine';
import { Evt } from '../../../foundation/events/Evt';
import { Block, BlockMgr } from '../../../foundation/time/BlockMgr';
import type { BuildingBase } from '../../../offline/actors/buildings/BuildingBase';
import { GuideStep } from '../../../offline/map/GuideMarks';
import { RoomUtils } from '../../../offline/map/RoomUtils';
import { isOwn, tapBuilding } from '../../../offline/orders/building';
import { AudioMgr } from '../../../shell/audio/AudioMgr';
import { GuideMgr } from '../../../shell/guide/GuideMgr';
import { ViewMgr } from '../../../shell/views/ViewMgr';
import { OfflinePart } from '../OfflinePart';

/** What the player has built answers his taps, and takes the tutorial a step further. */
export class OwnBuildings extends OfflinePart {
  override onLoad(): void {
    this.on(Evt.ADD_BUILDING, this.onAddBuilding);
    this.on(Evt.UPGRADE_BUILDING, this.onUpgradeBuilding);
  }

  private onAddBuilding(building: BuildingBase): void {
    const { buildings, controls } = this.scene;
    const node = buildings.nodeOf(building);
    if (!node || building.config.id === SNOW) return;
    // Whose it is, is asked at the tap: it changes hands when its owner gets up, and after a dance.
    controls.addClick(node, () => this.tap(building), false);
    if (!RoomUtils.isMine(building)) return;
    GuideMgr.inst.showGameTips();
    buildings.select(undefined);
    if (building.group_id === BUILD.CANNON) this.lookForRing(building);
  }

  private tap(building: BuildingBase): void {
    if (!isOwn(this.map, building)) return;
    AudioMgr.inst.play(false, Mp3Key.COMMON_CLICK);
    if (!tapBuilding(this.map, building)) return;
    this.scene.buildings.select(building);
    ViewMgr.inst.show(UI.UPGRADE_VIEW, building);
  }

  private onUpgradeBuilding(building: BuildingBase): void {
    const { role } = building;
    if (!role || !RoomUtils.isMine(building)) return;
    if (!BlockMgr.inst.isBlock(Block.LEVEL_UP)) AudioMgr.inst.play(false, Mp3Key.LEVELUP);
    const guide = GuideMgr.inst;
    guide.showGameTips();
    const [door] = RoomUtils.getRoleBuildings(role, BUILD.DOOR);
    guide.addFinger(this.scene.buildings.nodeOf(building), false);
    if (door && guide.startId === GuideStep.DOOR) guide.addFinger(this.scene.buildings.nodeOf(door), true);
  }

  /** Whoever closes a ring of eight cannons around his bed finds another way for beds to move. */
  private lookForRing(cannon: BuildingBase): void {
    const { map } = this;
    if (!map.mine) return;
    const isClosedRing = (bed: BuildingBase): boolean => {
      const ring = GRID_OUT_CELLS.map(({ x, y }) => map.getBuilding(bed.x + x, bed.y + y));
      return ring.includes(cannon) && ring.every((neighbour) => neighbour?.group_id === BUILD.CANNON);
    };
    if (!RoomUtils.getRoleBuildings(map.mine, BUILD.BED).some(isClosedRing)) return;
    this.scene.features.finds.findAction(RINGED_BED_ACTION_FIND);
  }
}
