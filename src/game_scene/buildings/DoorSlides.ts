import type { Motion } from '../../engine/tween/Motion';
import { tween } from '../../engine/tween/tween';
import { Mp3Key } from '../../foundation/define/Const';
import { CELL_WIDTH, DIR } from '../../foundation/define/GameDefine';
import { Evt } from '../../foundation/events/Evt';
import type { Point } from '../../foundation/grid/Cell';
import type { BuildingBase } from '../../offline/actors/buildings/BuildingBase';
import { RoomUtils } from '../../offline/map/RoomUtils';
import { AudioMgr } from '../../shell/audio/AudioMgr';
import { ScenePart } from '../ScenePart';

const SECONDS = 0.5;
const ASIDE: { readonly [dir in DIR]: Readonly<Point> } = {
  [DIR.RIGHT]: { x: CELL_WIDTH, y: 0 },
  [DIR.UP]: { x: 0, y: CELL_WIDTH },
  [DIR.LEFT]: { x: -CELL_WIDTH, y: 0 },
  [DIR.DOWN]: { x: 0, y: -CELL_WIDTH },
};

/** An open door stands beside its doorway, and slides into it when it closes. */
export class DoorSlides extends ScenePart {
  private readonly slides = new Map<BuildingBase, Motion>();

  override onLoad(): void {
    for (const door of this.map.getRooms().flatMap((room) => RoomUtils.getRoomDoor(room))) {
      const { x, y } = placeOf(door);
      this.scene.buildings.nodeOf(door)?.setPosition(x, y);
    }
    this.on(Evt.DOOR, (room) => {
      for (const door of RoomUtils.getRoomDoor(room)) this.slide(door);
    });
    this.on(Evt.DOOR_BUILDING, this.slide);
  }

  private slide(door: BuildingBase): void {
    const node = this.scene.buildings.nodeOf(door);
    if (!node) return;
    const { x, y } = placeOf(door);
    this.slides.get(door)?.stop();
    this.slides.set(door, tween(node).to(SECONDS, { x, y }).start());
    if (!door.closed) AudioMgr.inst.play(false, Mp3Key.OPEN_DOOR);
  }
}

function placeOf({ position, closed, dir }: BuildingBase): Readonly<Point> {
  return closed || !dir ? position : { x: position.x + ASIDE[dir].x, y: position.y + ASIDE[dir].y };
}
