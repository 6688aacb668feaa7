import type { Node } from '../../engine/tree/Node';
import { Lg } from '../../foundation/define/Language';
import { UI } from '../../foundation/define/UIDefine';
import { Evt } from '../../foundation/events/Evt';
import { isSameCell } from '../../foundation/grid/Cell';
import type { BuildingBase } from '../../offline/actors/buildings/BuildingBase';
import type { Role } from '../../offline/actors/roles/Role';
import { GuideStep } from '../../offline/map/GuideMarks';
import { RoomUtils } from '../../offline/map/RoomUtils';
import { canGetUp, getUp, lieDown } from '../../offline/orders/bed';
import { tapBuilding } from '../../offline/orders/building';
import { toggleDoor } from '../../offline/orders/walking';
import { houseOf } from '../../offline_scene/houseOf';
import { OfflinePart } from '../../offline_scene/map/OfflinePart';
import { GuideMgr } from '../../shell/guide/GuideMgr';
import { GameUtils } from '../../shell/nodes/GameUtils';
import { setLabel } from '../../shell/nodes/labels';
import { type Binding, bind } from '../../shell/views/binding';
import { ViewMgr } from '../../shell/views/ViewMgr';
import { screenOf } from '../hud/screenOf';
import { onChange } from '../hud/showing';
import { RoomView } from '../roomView';

/** The skills of the bed take their places first, for the view makes way for them. */
const SECONDS_UNTIL_SETTLING = 0.1;
/** The finger points from the button's corner, and leaves its word free. */
const BESIDE_WORD = { x: 46, y: -14 };
const BELOW_DOOR_WORD = { x: 40, y: -40 };

/** What the player does with beds and doors: the buttons that show when he comes near, the taps from his bed, getting up. */
export class RoomButtons extends OfflinePart {
  private buttons!: Binding<'RoomButtons'>;
  private btnGetUp!: Node;
  private contactBed: BuildingBase | undefined;
  private contactDoor: BuildingBase | undefined;
  /** A newcomer who has shut himself out is shown how to get in again. */
  private readonly showWayIn = onChange((isShutOut: boolean) =>
    GuideMgr.inst.addFinger(this.buttons.btnDoor, isShutOut, BELOW_DOOR_WORD),
  );

  override onLoad(): void {
    const { map, scene } = this;
    this.buttons = bind(this.field.bars.add(scene.make('RoomButtons')));
    this.btnGetUp = scene.mount('GetUp').btnGetUp;
    scene.controls.addClick(this.buttons.btnGoBed, () => this.contactBed && lieDown(map, this.contactBed));
    scene.controls.addClick(this.buttons.btnDoor, () => this.contactDoor && toggleDoor(map, this.contactDoor), false);
    GameUtils.addClick(this.btnGetUp, () => getUp(map));
    this.on(Evt.PLAYER_LIES_DOWN, this.onLieDown);
    this.on(Evt.PLAYER_GET_UP, () => scene.buildings.select(undefined));
    this.on(Evt.CONTECT_DOOR, (door) => (this.contactDoor = door));
    this.on(Evt.CONTECT_DOOROFF, () => (this.contactDoor = undefined));
  }

  override onStart(): void {
    if (this.map.isGuideMode) GuideMgr.inst.addFinger(this.buttons.btnGoBed, true, BESIDE_WORD);
  }

  /** The bed is looked for in every frame: a roommate may take it, and leave the other half of a double bed. */
  override lateUpdate(): void {
    const { map, buttons } = this;
    const { mine } = map;
    const isAbout = mine !== undefined && map.hasStarted && this.scene.controls.steered === mine;
    if (!isAbout || this.contactDoor?.isKilled || this.contactDoor?.room.isLock) this.contactDoor = undefined;
    this.contactBed = isAbout ? map.board.contactBed(mine) : undefined;
    showAt(buttons.btnGoBed, this.contactBed);
    showAt(buttons.btnDoor, this.contactDoor);
    if (this.contactDoor) setLabel(buttons.labDoor, this.contactDoor.closed ? Lg.GAME.OPEN_DOOR : Lg.GAME.CLOSE_DOOR);
    this.btnGetUp.active = canGetUp(map);
    if (map.isGuideMode) this.showWayIn(Boolean(mine && this.contactDoor && isShutOut(mine, this.contactDoor)));
  }

  private onLieDown(bed: BuildingBase): void {
    const { map, scene } = this;
    for (const fixture of [bed, ...RoomUtils.getRoomDoor(bed.room)]) {
      const node = scene.buildings.nodeOf(fixture);
      if (node) scene.controls.addClick(node, () => this.tap(fixture));
    }
    scene.buildings.select(bed);
    scene.sleepers.bedSigns.takeDown();
    scene.features.camps.markHead(map.myIndex);
    scene.skills.lookNow();
    this.after(SECONDS_UNTIL_SETTLING, () => this.settleOver(bed));
    if (!map.isGuideMode) return;
    GuideMgr.inst.showGameTips();
    if (GuideMgr.inst.startId === GuideStep.BED) GuideMgr.inst.addFinger(scene.buildings.nodeOf(bed), true);
  }

  private settleOver(bed: BuildingBase): void {
    const { map, scene } = this;
    if (map.mine?.room !== bed.room || scene.controls.steered) return;
    const roomView = new RoomView(bed, bed.room, houseOf(map), screenOf(scene));
    const view = roomView.choose();
    scene.camera.glideTo(view);
    scene.hud.tasks.keepOff(view, roomView);
  }

  private tap(fixture: BuildingBase): void {
    if (!tapBuilding(this.map, fixture)) return;
    this.scene.buildings.select(fixture);
    ViewMgr.inst.show(UI.UPGRADE_VIEW, fixture);
  }
}

function isShutOut(mine: Role, door: BuildingBase): boolean {
  const here = mine.map.cellOf(mine);
  return door.closed && !door.room.cells.some((cell) => isSameCell(cell, here));
}

function showAt(button: Node, building: BuildingBase | undefined): void {
  button.active = building !== undefined;
  if (building) button.setPosition(building.position.x, building.position.y);
}
