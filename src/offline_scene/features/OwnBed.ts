import { GuideMgr } from '../../app/guide/GuideMgr';
import type { Node } from '../../engine/tree/Node';
import { Evt } from '../../foundation/events/Evt';
import { type Cell, isSameCell } from '../../foundation/grid/Cell';
import { onChange } from '../../game_scene/hud/showing';
import type { PlayedBuilding } from '../../game_scene/playedThings';
import type { BuildingBase } from '../../offline/actors/buildings/BuildingBase';
import { GuideStep } from '../../offline/map/GuideMarks';
import { canGetUp, getUp } from '../../offline/orders/bed';
import { GameUtils } from '../../ui/nodes/GameUtils';
import { OfflinePart } from '../OfflinePart';

/** The finger points from the button's corner, and leaves its word free. */
const BESIDE_WORD = { x: 46, y: -14 };
const BELOW_DOOR_WORD = { x: 40, y: -40 };

/** In a game on this device the player can get up again, and the tutorial leads him to his bed and on. */
export class OwnBed extends OfflinePart {
  private btnGetUp!: Node;
  /** A newcomer who has shut himself out is shown how to get in again. */
  private readonly showWayIn = onChange((isShutOut: boolean) =>
    GuideMgr.inst.addFinger(this.scene.sleepers.buttons.ui.btnDoor, isShutOut, BELOW_DOOR_WORD),
  );

  override onLoad(): void {
    const { map, scene } = this;
    this.btnGetUp = scene.mount('GetUp').btnGetUp;
    GameUtils.addClick(this.btnGetUp, () => getUp(map));
    this.on(Evt.PLAYER_LIES_DOWN, this.onLieDown);
    this.on(Evt.PLAYER_GET_UP, () => scene.buildings.select(undefined));
    this.on(Evt.MOVE_TO_USER, (roleIndex) => {
      const role = map.players[roleIndex];
      if (role) scene.camera.lookAt(role);
    });
  }

  override onStart(): void {
    const { btnGoBed } = this.scene.sleepers.buttons.ui;
    if (this.map.traits.isTutorial) GuideMgr.inst.addFinger(btnGoBed, true, BESIDE_WORD);
  }

  override lateUpdate(): void {
    const { map } = this;
    this.btnGetUp.active = canGetUp(map);
    if (!map.traits.isTutorial) return;
    const { door } = this.scene.sleepers.buttons;
    this.showWayIn(Boolean(map.mine && door && isShutOut(map.cellOf(map.mine), door)));
  }

  private onLieDown(bed: BuildingBase): void {
    const { map, scene } = this;
    scene.features.camps.markHead(map.myIndex);
    scene.skills.lookNow();
    if (!map.traits.isTutorial) return;
    GuideMgr.inst.showGameTips();
    if (GuideMgr.inst.startId === GuideStep.BED) GuideMgr.inst.addFinger(scene.buildings.nodeOf(bed), true);
  }
}

function isShutOut(here: Cell, door: PlayedBuilding): boolean {
  return door.closed && !door.room.cells.some((cell) => isSameCell(cell, here));
}
