import { FrameAnimation } from '../../engine/picture/FrameAnimation';
import { tween } from '../../engine/tween/tween';
import { BundleName } from '../../foundation/define/Const';
import { UI } from '../../foundation/define/UIDefine';
import { Evt } from '../../foundation/events/Evt';
import { cellAt } from '../../foundation/grid/Cell';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { loadSprite } from '../../game_scene/field/props';
import { CORRIDOR_TILES } from '../../game_scene/field/Tiles';
import { addClick } from '../../ui/nodes/touches';
import type { Binding } from '../../ui/views/binding';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { OfflinePart } from '../OfflinePart';

const SECONDS_TO_FADE = 0.4;
const COLOURS = [0xff5ad0, 0x59e0ff, 0xffd23f, 0x8cff7a];
/** Cells from the middle of the dance floor to its edge. */
const FLOOR_REACH = 2;

/** The dance's curtain, its lights and the button for its offer. Sleepers and ghosts dance by themselves. */
export class DanceFloor extends OfflinePart {
  /** There while the sleepers dance. */
  private show: Binding<'danceLayer'> | undefined;

  override onLoad(): void {
    if (!this.map.traits.hasDances) return;
    this.decorate();
    // The curtain has to hide the first frame, in which everybody jumps out of bed.
    LoadMgr.inst.preloadPictures(BundleName.GAME, 'danceLayer', 'prefab', () => {});
    this.on(Evt.DANCE_OPEN, this.onRemoveConnect);
    this.on(Evt.ROLE_DANCE_END, this.onRoleDanceEnd);
    this.on(Evt.DANCE_PAUSE, () => this.show?.stage.get(FrameAnimation)?.pause());
    this.on(Evt.DANCE_RESUME, () => this.show?.stage.get(FrameAnimation)?.resume());
  }

  /** All night long the house looks like a party: lit tiles where they dance, and a coloured light at every door. */
  private decorate(): void {
    const { map, field } = this;
    const { start } = map.board.layout;
    const colourOf = (turn: number): number => COLOURS[turn % COLOURS.length] ?? 0;
    for (let x = start.x - FLOOR_REACH; x <= start.x + FLOOR_REACH; x++) {
      for (let y = start.y - FLOOR_REACH; y <= start.y + FLOOR_REACH; y++) {
        if (!CORRIDOR_TILES.includes(map.getCells()[x]?.[y] ?? 0)) continue;
        loadSprite('map/danceTile', field.map, map.cellPos(cellAt(x, y))).color = colourOf(x + 2 * y);
      }
    }
    const lit = [start, ...map.getRooms().flatMap((room) => room.doors)];
    this.scene.glows.push(...lit.map((cell, turn) => ({ cell, colour: colourOf(turn) })));
  }

  private onRemoveConnect(): void {
    const { map, scene } = this;
    scene.buildings.select(undefined);
    scene.buildings.fights.showAllMended();
    scene.ghosts.showBars(false);
    // The dancers' places are shuffled around this cell: centred on one of them, the screen may miss the player.
    scene.camera.lookAt(map.cellPos(map.board.layout.start));
    this.show = scene.mount('danceLayer');
    if (this.show.stage.parent) this.show.stage.parent.siblingIndex = 0;
    addClick(this.show.btnDanceVip, this.onDanceVip, this);
  }

  private onDanceVip(): void {
    const { isPlay, mine } = this.map;
    if (isPlay && mine) ViewMgr.inst.show(UI.DANCEVIPVIEW, mine);
  }

  /** The show ends by the game's clock, however long a video or a pause has held its curtain. */
  private onRoleDanceEnd(): void {
    this.scene.sleepers.bedSigns.setOut();
    const layer = this.show?.stage.parent;
    this.show?.btnDanceVip.destroy();
    this.show = undefined;
    if (!layer) return;
    tween(layer).to(SECONDS_TO_FADE, { opacity: 0 }).thenDestroy().start();
  }
}
