import type { Node } from '../../../engine/tree/Node';
import { DIR } from '../../../foundation/define/GameDefine';
import { Lg } from '../../../foundation/define/Language';
import { UI } from '../../../foundation/define/UIDefine';
import { Evt } from '../../../foundation/events/Evt';
import type { Point } from '../../../foundation/grid/Cell';
import type { BuildingBase } from '../../../offline/actors/buildings/BuildingBase';
import { GuideStep } from '../../../offline/map/GuideMarks';
import type { MapMgr } from '../../../offline/map/MapMgr';
import { RoomUtils } from '../../../offline/map/RoomUtils';
import { canGetUp, getUp, lieDown } from '../../../offline/orders/bed';
import { tapBuilding } from '../../../offline/orders/building';
import { leaveDoor, toggleDoor } from '../../../offline/orders/walking';
import { GuideMgr } from '../../../shell/guide/GuideMgr';
import { GameUtils } from '../../../shell/nodes/GameUtils';
import { setLabel } from '../../../shell/nodes/labels';
import { type Binding, bind } from '../../../shell/views/binding';
import { ViewMgr } from '../../../shell/views/ViewMgr';
import { ScenePart } from '../ScenePart';

/** How far from the bed the camera may settle. */
const VIEW_SHIFT = { x: 170, y: 390 };
/** Of a large room only so much counts, or its door would lie under the HUD. */
const AROUND_BED = 300;
/** Pixels that a ghost takes up before a door, and by which the view makes way for the HUD, unless the door is below. */
const DOORSTEP = 200;
const BELOW_HUD = 60;
/** A door's arrow points into its room. */
const OUTWARDS = {
  [DIR.RIGHT]: { x: -1, y: 0 },
  [DIR.UP]: { x: 0, y: -1 },
  [DIR.LEFT]: { x: 1, y: 0 },
  [DIR.DOWN]: { x: 0, y: 1 },
};
/** The finger points from the button's corner, and leaves its word free. */
const BESIDE_WORD = { x: 46, y: -14 };

/** What the player does with beds and doors: the buttons that show when he comes near, the taps from his bed, getting up. */
export class RoomButtons extends ScenePart {
  private buttons!: Binding<'RoomButtons'>;
  private btnGetUp!: Node;
  private contactBed: BuildingBase | undefined;
  private contactDoor: BuildingBase | undefined;

  override onLoad(): void {
    const { map, scene } = this;
    this.buttons = bind(this.field.bars.add(scene.make('RoomButtons')));
    this.btnGetUp = scene.mount('GetUp').btnGetUp;
    scene.controls.addClick(this.buttons.btnGoBed, () => this.contactBed && this.onSetRoleInBed(this.contactBed));
    scene.controls.addClick(this.buttons.btnDoor, () => this.contactDoor && toggleDoor(map, this.contactDoor), false);
    GameUtils.addClick(this.btnGetUp, () => getUp(map));
    this.on(Evt.SET_ROLE_IN_BED, this.onSetRoleInBed);
    this.on(Evt.PLAYER_GET_UP, () => scene.buildings.select(undefined));
    this.on(Evt.CONTECT_DOOR, (door) => (this.contactDoor = door));
    this.on(Evt.CONTECT_DOOROFF, () => {
      leaveDoor(map, this.contactDoor);
      this.contactDoor = undefined;
    });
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
  }

  private onSetRoleInBed(bed: BuildingBase): void {
    const { map, scene } = this;
    if (!lieDown(map, bed)) return;
    for (const fixture of [bed, ...RoomUtils.getRoomDoor(bed.room)]) {
      const node = scene.buildings.nodeOf(fixture);
      if (node) scene.controls.addClick(node, () => this.tap(fixture));
    }
    scene.buildings.select(bed);
    scene.camera.glideTo(viewOf(bed, map));
    if (!map.isGuideMode) return;
    GuideMgr.inst.showGameTips();
    if (GuideMgr.inst.startId === GuideStep.BED) GuideMgr.inst.addFinger(scene.buildings.nodeOf(bed), true);
  }

  private tap(fixture: BuildingBase): void {
    if (!tapBuilding(this.map, fixture)) return;
    this.scene.buildings.select(fixture);
    ViewMgr.inst.show(UI.UPGRADE_VIEW, fixture);
  }
}

/** The middle of the room and of whoever knocks, but never so far that the bed leaves the screen. */
function viewOf({ position, room }: BuildingBase, map: MapMgr): Point {
  const isNear = ({ x, y }: Point): boolean => Math.hypot(x - position.x, y - position.y) <= AROUND_BED;
  const seen = [position, ...room.cells.map((cell) => map.cellPos(cell)).filter(isNear)];
  const [door] = room.doors;
  if (door) {
    const { x, y } = map.cellPos(door);
    const out = OUTWARDS[door.arrow];
    seen.push({ x: x + out.x * DOORSTEP, y: y + out.y * DOORSTEP });
  }
  const middle = (axis: 'x' | 'y', shift: number): number => {
    const places = seen.map((point) => point[axis] - position[axis]);
    const fromBed = (Math.min(...places) + Math.max(...places)) / 2 + shift;
    return position[axis] + Math.max(-VIEW_SHIFT[axis], Math.min(VIEW_SHIFT[axis], fromBed));
  };
  return { x: middle('x', 0), y: middle('y', door?.arrow === DIR.UP ? 0 : BELOW_HUD) };
}

function showAt(button: Node, building: BuildingBase | undefined): void {
  button.active = building !== undefined;
  if (building) button.setPosition(building.position.x, building.position.y);
}
