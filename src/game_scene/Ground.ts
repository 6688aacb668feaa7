import { tween } from '../engine/tween/tween';
import { Res } from '../foundation/define/Const';
import { CELL_WIDTH, DIR } from '../foundation/define/GameDefine';
import type { Cell } from '../foundation/grid/Cell';
import { hedgesOn } from './field/hedges';
import { NightLight } from './field/NightLight';
import { loadSprite } from './field/props';
import { scatter } from './field/strewn';
import { CORRIDOR, type TileGrid, Tiles } from './field/Tiles';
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
    const hedges = hedgesOn(game.tiles);
    this.tiles = new Tiles(field.ground, withFloorUnder(hedges, game.tiles), scene.tileSkin);
    this.night = new NightLight(field.night, game.tiles);
    scene.mount('Vignette');
    this.drawHedges(hedges);
    for (const home of game.ghostHomes) this.drawHome(home);
    for (const door of scene.house.rooms.flatMap((room) => room.doors)) this.drawArrow(door);
  }

  override lateUpdate(): void {
    const { game, scene } = this;
    this.tiles.dealMap(scene.camera);
    const { whoSleeps } = game;
    if (whoSleeps !== this.sleeping) this.night.show({ ...game.lights, glows: scene.glows });
    this.sleeping = whoSleeps;
  }

  private drawHedges(hedges: readonly Cell[]): void {
    const top = (this.game.tiles[0]?.length ?? 0) - 1;
    for (const { x, y } of hedges) {
      const kind = HEDGES[scatter(x, y) % HEDGES.length];
      loadSprite(Res.HEDGE + kind, this.field.map, { x: x * CELL_WIDTH, y: (top - y) * CELL_WIDTH });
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

/** Hedges stand in planters on the corridor's floor. */
function withFloorUnder(hedges: readonly Cell[], tiles: TileGrid): TileGrid {
  const floors = tiles.map((column) => [...column]);
  for (const { x, y } of hedges) (floors[x] as number[])[y] = CORRIDOR;
  return floors;
}
