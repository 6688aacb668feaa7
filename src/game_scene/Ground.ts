import { tween } from '../engine/tween/tween';
import { Res } from '../foundation/define/Const';
import { DIR } from '../foundation/define/GameDefine';
import type { Cell } from '../foundation/grid/Cell';
import { RoomUtils } from '../offline/map/RoomUtils';
import type { RoomDoor } from '../offline/map/rooms';
import { OfflinePart } from '../offline_scene/map/OfflinePart';
import { NightLight } from './field/NightLight';
import { loadSprite } from './field/props';
import { Tiles } from './field/Tiles';

/** The arrow's picture points down. */
const ARROW_ANGLES = { [DIR.RIGHT]: 90, [DIR.UP]: 180, [DIR.LEFT]: 270, [DIR.DOWN]: 0 };
const ARROW = { faint: 20, bright: 150, seconds: 1 };
const HOME_BOX = { rise: 20, seconds: 0.5 };

/** What doesn't take part: floors and walls, the ghosts' homes, the arrows in the doorways, and the night over it all. */
export class Ground extends OfflinePart {
  private tiles!: Tiles;
  private night!: NightLight;
  /** Who slept when the night was last painted, a bit for each sleeper. */
  private sleeping = -1;

  override onLoad(): void {
    const { map, field } = this;
    this.tiles = new Tiles(field.ground, map.getCells(), this.scene.MAP_ID);
    this.night = new NightLight(field.night, map.getCells());
    this.scene.mount('Vignette');
    for (const home of map.ghostHomes) this.drawHome(home);
    for (const door of map.getRooms().flatMap((room) => room.doors)) this.drawArrow(door);
  }

  override lateUpdate(): void {
    this.tiles.dealMap(this.scene.camera);
    let sleeping = 0;
    for (const role of this.map.players) if (role.isSleep && !role.isKilled) sleeping |= 1 << role.roleIndex;
    if (sleeping !== this.sleeping) this.paintNight();
    this.sleeping = sleeping;
  }

  /** Free beds shine only while the player looks for one. */
  private paintNight(): void {
    const { mine, mineGhost, players } = this.map;
    const room = mine?.isKilled ? undefined : mine?.room;
    const beds = this.map.getRooms().flatMap((each) => RoomUtils.getRoomAliveBeds(each));
    // A ghost must see where somebody is left, and the cannons that it is up against.
    const prey = new Set(mineGhost ? players.filter((role) => !role.isKilled).map((role) => role.room) : []);
    const { camps, dance } = this.scene.features;
    const openRooms = mine && !mine.room ? this.map.getRooms().filter((each) => !each.isLock) : [];
    this.night.show({
      ownRoom: room ? [...room.cells, ...room.beds, ...room.doors] : [],
      ownDoors: room?.doors ?? [],
      way: mine?.room ? [] : [...this.map.guideMarks._arrowGuides],
      dimRooms: [...prey].flatMap((each) => each?.cells ?? []),
      takenBeds: beds.filter((bed) => RoomUtils.isRoleRoom(bed)),
      freeBeds: mine && !mine.room ? beds.filter(RoomUtils.isFreeBed) : [],
      openDoors: openRooms.flatMap((each) => each.doors),
      glows: [...camps.glows, ...dance.glows],
    });
  }

  private drawHome(home: Cell): void {
    const at = this.map.cellPos(home);
    loadSprite(Res.CURE_BG, this.field.map, at);
    const { rise, seconds } = HOME_BOX;
    tween(loadSprite(Res.CURE_BOX, this.field.map, at))
      .by(seconds, { y: rise })
      .by(seconds, { y: -rise })
      .forever()
      .start();
  }

  private drawArrow(door: RoomDoor): void {
    const { faint, bright, seconds } = ARROW;
    const arrow = loadSprite(Res.ARROW, this.field.map, this.map.cellPos(door));
    arrow.angle = ARROW_ANGLES[door.arrow];
    arrow.opacity = faint;
    tween(arrow).to(seconds, { opacity: bright }).to(seconds, { opacity: faint }).forever().start();
  }
}
