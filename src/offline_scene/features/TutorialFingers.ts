import { GuideMgr } from '../../app/guide/GuideMgr';
import { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/Const';
import { BUILD, HP_WARNING, SNOW } from '../../foundation/define/GameDefine';
import { Evt } from '../../foundation/events/Evt';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { onChange } from '../../game_scene/hud/showing';
import type { BuildingBase } from '../../offline/actors/buildings/BuildingBase';
import { GuideStep } from '../../offline/map/GuideMarks';
import { RoomUtils } from '../../offline/map/RoomUtils';
import { OfflinePart } from '../OfflinePart';

/** What the player builds takes the tutorial a step further. */
export class TutorialFingers extends OfflinePart {
  /** The offer to mend the door comes in the middle of a fight, and opens with its picture when that is there by then. */
  private readonly prepareOffer = onChange((isNear: boolean) => {
    if (isNear) LoadMgr.inst.preloadPictures(BundleName.GAME, 'FixDoorView', 'prefab', () => {});
  });

  /** Where the tutorial's finger points at the door, above the ghosts: who batters the door would hide it. */
  private readonly doorMark = new Node('doorMark');

  override onLoad(): void {
    this.field.bars.add(this.doorMark);
    this.hear('buildingHit', (building) => {
      if (this.game.isOwn(building)) this.prepareOffer(building.hp <= building.maxHP * HP_WARNING);
    });
    this.on(Evt.ADD_BUILDING, this.onAddBuilding);
    this.on(Evt.UPGRADE_BUILDING, this.onUpgradeBuilding);
  }

  private onAddBuilding(building: BuildingBase): void {
    if (building.config.id !== SNOW && RoomUtils.isMine(building)) GuideMgr.inst.showGameTips();
  }

  private onUpgradeBuilding(building: BuildingBase): void {
    const { role } = building;
    if (!role || !RoomUtils.isMine(building)) return;
    const guide = GuideMgr.inst;
    guide.showGameTips();
    const [door] = RoomUtils.getRoleBuildings(role, BUILD.DOOR);
    guide.addFinger(this.scene.buildings.nodeOf(building), false);
    if (building === door) this.takeFingerFromDoor();
    if (door && guide.startId === GuideStep.DOOR) this.pointAt(door);
  }

  private pointAt(door: BuildingBase): void {
    const node = this.scene.buildings.nodeOf(door);
    if (!node) return;
    this.doorMark.setPosition(node.x, node.y);
    GuideMgr.inst.addFinger(this.doorMark, true);
    // The tap is the door's, also in the very middle.
    this.doorMark.off('touchend');
    node.off('touchend', undefined, this);
    node.on('touchend', this.takeFingerFromDoor, this);
  }

  private takeFingerFromDoor(): void {
    GuideMgr.inst.addFinger(this.doorMark, false);
  }
}
