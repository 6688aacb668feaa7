import { GuideMgr } from '../../app/guide/GuideMgr';
import { Node } from '../../engine/tree/Node';
import { BUILD } from '../../foundation/define/GameDefine';
import { Evt } from '../../foundation/events/Evt';
import { type Cell, isSameCell } from '../../foundation/grid/Cell';
import { onChange } from '../../game_scene/hud/showing';
import type { PlayedBuilding } from '../../game_scene/playedThings';
import type { BuildingBase } from '../../offline/actors/buildings/BuildingBase';
import { GuideStep } from '../../offline/map/GuideMarks';
import { RoomUtils } from '../../offline/map/RoomUtils';
import { OfflinePart } from '../OfflinePart';

/** The finger points from the button's corner, and leaves its word free. */
const BESIDE_WORD = { x: 46, y: -14 };
const BELOW_DOOR_WORD = { x: 40, y: -40 };

/** In the tutorial a finger points at what comes next: the button of a bed, then the bed and the door that the player raises. */
export class TutorialFingers extends OfflinePart {
  /** A newcomer who has shut himself out is shown how to get in again. */
  private readonly showWayIn = onChange((isShutOut: boolean) =>
    GuideMgr.inst.addFinger(this.scene.sleepers.buttons.ui.btnDoor, isShutOut, BELOW_DOOR_WORD),
  );
  /** Where the finger points at the door, above the ghosts: who batters the door would hide it. */
  private readonly doorMark = new Node('doorMark');

  override onLoad(): void {
    if (!this.map.traits.isTutorial) return;
    this.field.bars.add(this.doorMark);
    this.on(Evt.PLAYER_LIES_DOWN, this.onLieDown);
    this.on(Evt.ADD_BUILDING, (building) => RoomUtils.isMine(building) && GuideMgr.inst.showGameTips());
    this.on(Evt.UPGRADE_BUILDING, this.onUpgradeBuilding);
  }

  override onStart(): void {
    if (this.map.traits.isTutorial) GuideMgr.inst.addFinger(this.scene.sleepers.buttons.ui.btnGoBed, true, BESIDE_WORD);
  }

  override lateUpdate(): void {
    const { map, scene } = this;
    if (!map.traits.isTutorial) return;
    const { door } = scene.sleepers.buttons;
    this.showWayIn(Boolean(map.mine && door && isShutOut(map.cellOf(map.mine), door)));
  }

  private onLieDown(bed: BuildingBase): void {
    const guide = GuideMgr.inst;
    guide.showGameTips();
    if (guide.startId === GuideStep.BED) guide.addFinger(this.scene.buildings.nodeOf(bed), true);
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

function isShutOut(here: Cell, door: PlayedBuilding): boolean {
  return door.closed && !door.room.cells.some((cell) => isSameCell(cell, here));
}
