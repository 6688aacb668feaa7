import { tween } from '../engine/tween/tween';
import { Res } from '../foundation/define/Const';
import { CELL_WIDTH, CORRIDOR_TILE, DIR } from '../foundation/define/GameDefine';
import { type Cell, cellAt } from '../foundation/grid/Cell';
import { hedgesOn } from './field/hedges';
import { NightLight } from './field/NightLight';
import { loadSprite } from './field/props';
import { scatter } from './field/strewn';
import { SIDE_DOORWAY, type TileGrid, Tiles, tilePath } from './field/Tiles';
import type { SeenDoor } from './roomView';
import { ScenePart } from './ScenePart';

/** The arrow's picture points down. */
const ARROW_ANGLES = { [DIR.RIGHT]: 90, [DIR.UP]: 180, [DIR.LEFT]: 270, [DIR.DOWN]: 0 };
const ARROW = { faint: 20, bright: 150, seconds: 1 };
/** By how often each kind is planted. */
const HEDGES = [1, 2, 1, 2, 1, 2, 3];
const HOME_BOX = { rise: 20, seconds: 0.5 };

/** What doesn't take part: floors and walls, the ghosts' homes, the arrows in the doorways, and the night over it all. */
export class Ground extends ScenePart {
  private tiles!: Tiles;
  private night!: NightLight;
  /** Who slept when the night was last painted, a bit for each sleeper. */
  private sleeping = -1;

  override onLoad(): void {
    const { game, field, scene } = this;
    // Hedges stand in planters on the corridor's floor.
    const hedges = hedgesOn(game.tiles);
    const doors = scene.house.rooms.flatMap((room) => room.doors);
    const sideDoors = doors.filter(({ arrow }) => arrow === DIR.LEFT || arrow === DIR.RIGHT);
    const sideDoorways = sideDoors.map((door) => this.tileUnder(door));
    const floors = withTiles(SIDE_DOORWAY, sideDoorways, withTiles(CORRIDOR_TILE, hedges, game.tiles));
    this.tiles = new Tiles(field.ground, floors, scene.tileSkin);
    this.night = new NightLight(field.night, game.tiles);
    scene.mount('Vignette');
    this.drawHedges(hedges);
    for (const home of game.ghostHomes) this.drawHome(home);
    for (const door of doors) this.drawArrow(door);
  }

  override lateUpdate(): void {
    const { game, scene } = this;
    this.tiles.dealMap(scene.camera);
    const whoSleeps = game.sleepers.reduce((bits, each) => 2 * bits + Number(each.isSleep && !each.isKilled), 0);
    if (whoSleeps !== this.sleeping) this.night.show({ ...game.lights, glows: scene.glows });
    this.sleeping = whoSleeps;
  }

  /** Tiles count their rows from the top in either game. */
  private tileUnder(cell: Cell): Cell {
    const { x, y } = this.scene.house.placeOf(cell);
    return cellAt(x / CELL_WIDTH, (this.game.tiles[0]?.length ?? 0) - 1 - y / CELL_WIDTH);
  }

  private drawHedges(hedges: readonly Cell[]): void {
    const top = (this.game.tiles[0]?.length ?? 0) - 1;
    for (const { x, y } of hedges) {
      const kind = HEDGES[scatter(x, y) % HEDGES.length];
      const picture = tilePath(this.scene.tileSkin, `hedge_${kind}`);
      loadSprite(picture, this.field.map, { x: x * CELL_WIDTH, y: (top - y) * CELL_WIDTH });
    }
  }

  private drawHome(home: Cell): void {
    const at = this.scene.house.placeOf(home);
    loadSprite(Res.CURE_BG, this.field.map, at);
    const { rise, seconds } = HOME_BOX;
    tween(loadSprite(Res.CURE_BOX, this.field.map, at))
      .by(seconds, { y: rise })
      .by(seconds, { y: -rise })
      .forever()
      .start();
  }

  private drawArrow(door: SeenDoor): void {
    const { faint, bright, seconds } = ARROW;
    const arrow = loadSprite(Res.ARROW, this.field.map, this.scene.house.placeOf(door));
    arrow.angle = ARROW_ANGLES[door.arrow];
    arrow.opacity = faint;
    tween(arrow).to(seconds, { opacity: bright }).to(seconds, { opacity: faint }).forever().start();
  }
}

/** The map's tiles, with another one on these cells. */
function withTiles(tile: number, cells: readonly Cell[], tiles: TileGrid): TileGrid {
  const changed = tiles.map((column) => [...column]);
  for (const { x, y } of cells) (changed[x] as number[])[y] = tile;
  return changed;
}
