import type { Node } from '../../engine/tree/Node';
import { Lg } from '../../foundation/define/Language';
import { cellAt, type Point } from '../../foundation/grid/Cell';
import { setLabel } from '../../ui/nodes/labels';
import { type Binding, bind } from '../../ui/views/binding';
import { screenOf } from '../hud/screenOf';
import type { PlayedBuilding } from '../playedThings';
import { RoomView } from '../roomView';
import { ScenePart } from '../ScenePart';

/** The skills of the bed take their places first, for the view makes way for them. */
const SECONDS_UNTIL_SETTLING = 0.1;

/** The buttons that show when the player comes near a bed or a door, and the view from the bed that he has chosen. */
export class RoomButtons extends ScenePart {
  ui!: Binding<'RoomButtons'>;
  private bed: PlayedBuilding | undefined;
  private _door: PlayedBuilding | undefined;
  /** Of the player's room. */
  private view: Readonly<Point> | undefined;

  /** The one that the button opens or closes. */
  get door(): PlayedBuilding | undefined {
    return this._door;
  }

  override onLoad(): void {
    const { game, scene } = this;
    this.ui = bind(this.field.bars.add(scene.make('RoomButtons')));
    scene.controls.addClick(this.ui.btnGoBed, () => this.bed && game.lieDown(this.bed));
    scene.controls.addClick(this.ui.btnDoor, () => this._door && game.toggleDoor(this._door), false);
    this.hear('doorReached', (door) => (this._door = door));
    this.hear('playerInBed', (bed) => this.after(SECONDS_UNTIL_SETTLING, () => this.settleOver(bed)));
  }

  /** The bed is looked for in every frame: a roommate may take it, and leave the other half of a double bed. */
  override lateUpdate(): void {
    const { game, ui } = this;
    if (this._door && !game.canMoveDoor(this._door)) this._door = undefined;
    this.bed = game.bedInReach;
    this.showAt(ui.btnGoBed, this.bed);
    this.showAt(ui.btnDoor, this._door);
    if (this._door) setLabel(ui.labDoor, this._door.closed ? Lg.GAME.OPEN_DOOR : Lg.GAME.CLOSE_DOOR);
  }

  /** Back to his bed, if he has one. */
  showPlayer(): void {
    const { game, scene } = this;
    const place = (game.ownRoom && this.view) ?? game.ownSleeper;
    if (place) scene.camera.lookAt(place);
  }

  private settleOver(bed: PlayedBuilding): void {
    const { game, scene } = this;
    if (game.ownRoom !== bed.room || game.steered) return;
    const room = new RoomView(cellAt(bed.x, bed.y), bed.room, scene.house, screenOf(scene));
    const view = room.choose();
    this.view = view;
    scene.camera.glideTo(view);
    scene.makeWay(view, room);
  }

  private showAt(button: Node, building: PlayedBuilding | undefined): void {
    button.active = building !== undefined;
    if (!building) return;
    const { x, y } = this.scene.house.placeOf(cellAt(building.x, building.y));
    button.setPosition(x, y);
  }
}
