import { Node } from '../../engine/tree/Node';
import { Evt } from '../../foundation/events/Evt';
import type { Cell, Point } from '../../foundation/grid/Cell';
import { RoomUtils } from '../../offline/map/RoomUtils';
import type { RoomRecord } from '../../offline/map/rooms';
import { OfflinePart } from '../../offline_scene/map/OfflinePart';
import { loadSprite } from '../field/props';

/** Pixels from the start: beyond the crowd, and still on the screen. */
const FROM_START = { x: 270, y: 250 };
/** Two signs that are nearer than this would say the same. */
const APART = 150;
/** A sign points to the cell that the way reaches after so many steps. */
const STEPS_AHEAD = 8;

/** Signs around the start, where no bed is in sight. They point to the rooms that have one free, until the player has his. */
export class BedSigns extends OfflinePart {
  private readonly signs = this.field.guide.add(new Node('bedSigns'));
  /** Where the player sets out from; nowhere once he has a bed. */
  private start: Cell | undefined;

  override onLoad(): void {
    // The tutorial has arrows all the way, and a king finds a room in every corner.
    if (!this.map.traits.hasBedSigns || this.map.isHunting) return;
    this.setOut();
    this.on(Evt.ROLE_DANCE_END, this.setOut);
    this.on(Evt.ROLE_INBED, this.putUp);
    this.on(Evt.JOIN_GHOST, this.takeDown);
  }

  takeDown(): void {
    this.start = undefined;
    this.putUp();
  }

  private setOut(): void {
    const { mine } = this.map;
    this.start = mine && this.map.cellOf(mine);
    this.putUp();
  }

  private putUp(): void {
    const { map, signs, start } = this;
    for (const sign of [...signs.children]) sign.destroy();
    if (!start) return;
    const ways = map
      .getRooms()
      .filter(hasFreeBed)
      .flatMap(({ doors: [door] }) => (door ? [map.getPath(start, door)] : []));
    for (const way of ways.sort((a, b) => a.length - b.length)) {
      const ahead = way[STEPS_AHEAD] ?? way.at(-1);
      if (ahead) this.pointFrom(start, ahead);
    }
  }

  private pointFrom(start: Cell, ahead: Cell): void {
    const { map, signs } = this;
    const [from, to] = [map.cellPos(start), map.cellPos(ahead)];
    // So near a door speaks for itself.
    if (Math.abs(to.x - from.x) <= FROM_START.x && Math.abs(to.y - from.y) <= FROM_START.y + APART) return;
    const angle = Math.atan2(to.y - from.y, to.x - from.x);
    const at: Point = { x: from.x + Math.cos(angle) * FROM_START.x, y: from.y + Math.sin(angle) * FROM_START.y };
    if (signs.children.some(({ x, y }) => Math.hypot(x - at.x, y - at.y) < APART)) return;
    loadSprite('map/signTip', loadSprite('map/bedSign', signs, at)).angle = (angle * 180) / Math.PI;
  }
}

function hasFreeBed(room: RoomRecord): boolean {
  return !room.isLock && RoomUtils.getRoomAliveBeds(room).length > 0;
}
