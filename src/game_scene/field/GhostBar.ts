import type { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { approach } from '../../foundation/utils/numbers';
import { AtlasText } from '../../ui/display/AtlasText';
import { setProgress } from '../../ui/nodes/parts';
import { type Binding, bind } from '../../ui/views/binding';

/** Of two bars that are nearer than this one is enough, or those of a crowd would be a wall. */
const ROOM = { x: 84, y: 64 };
/** Nearer to the middle of a building's bar than this, its own would lie behind that one, and how fast it gets out of the way. */
const BUILDING_BAR = { x: 112, y: 35, speed: 400 };
/** Below everything else that hangs over the field. */
const LOWEST = -100_000;
/** A level of more digits than two is written smaller, to stay on its tag. */
const DIGITS = { scale: 0.62, fitting: 2 };

/** The pictures that take a colour. The usual ones are red. */
const TINTED = { bar: 'effect/hpBar2', level: 'effect/levelTag2' };

/** The level and the health above a ghost's hat. It is hidden until there is news of either. */
export class GhostBar {
  /** How far its ghost stands in front: where there isn't room for all bars, that of the foremost shows. */
  private depth = 0;
  private roomAbove = ROOM.y;
  /** How far it has moved out of a building's way. */
  private moved = 0;
  private readonly ui: Binding<'ghostInfo'>;

  /** `node` is made from the prefab "ghostInfo". */
  constructor(readonly node: Node) {
    this.ui = bind<'ghostInfo'>(node);
    node.active = false;
  }

  /**
   * Its left end has the level, which the next bar on that side must not cover: "13" would read "3". `share` is less than 1 for
   * ghosts that are drawn smaller in a crowd: their bars would hide all faces.
   */
  hang(x: number, y: number, depth: number, share = 1): void {
    this.node.setPosition(x, y);
    this.roomAbove = ROOM.y / share;
    // In steps, for each change sorts the whole layer anew.
    this.node.z = LOWEST + Math.round((2 * x) / ROOM.x);
    this.depth = depth;
  }

  /** At the last ghost, whose life is longer decides the game: both have to be read. */
  keepOff(buildingBars: ReadonlyMap<unknown, { readonly node: Node }>, dt: number): void {
    const { x, y } = this.node;
    let move = 0;
    for (const { node } of buildingBars.values()) {
      const above = y - node.y;
      if (!node.active || Math.abs(x - node.x) >= BUILDING_BAR.x || Math.abs(above) >= BUILDING_BAR.y) continue;
      move = (above < 0 ? -BUILDING_BAR.y : BUILDING_BAR.y) - above;
    }
    this.moved = approach(this.moved, move, BUILDING_BAR.speed * dt);
    this.node.y += this.moved;
  }

  /** The colour of its ghost's camp, where there are several. */
  set colour(colour: number) {
    const { imgBloodBar, imgLevel } = this.ui;
    if (imgBloodBar.color === colour) return;
    LoadMgr.inst.setSprite(imgBloodBar, BundleName.GAME, TINTED.bar);
    LoadMgr.inst.setSprite(imgLevel, BundleName.GAME, TINTED.level);
    imgBloodBar.color = imgLevel.color = colour;
  }

  /** 0 to 1. */
  set health(share: number) {
    setProgress(this.node, share);
  }

  set level(level: number) {
    const { labNum } = this.ui;
    const digits = labNum.get(AtlasText);
    if (!digits || digits.value === level) return;
    digits.value = level;
    labNum.scale = DIGITS.scale * Math.min(1, DIGITS.fitting / String(level).length);
  }

  /** In a crowd only the foremost bar shows. Of two that are level, the one that is listed first. */
  static thinOut(bars: readonly GhostBar[]): void {
    for (let i = 0; i < bars.length; i++) {
      const bar = bars[i] as GhostBar;
      const { node, depth } = bar;
      let isCovered = false;
      for (let j = 0; j < bars.length && !isCovered; j++) {
        const other = bars[j] as GhostBar;
        const isBefore = other.depth > depth || (other.depth === depth && j < i);
        isCovered =
          isBefore &&
          other.node.active &&
          Math.abs(other.node.x - node.x) < ROOM.x &&
          Math.abs(other.node.y - node.y) < bar.roomAbove;
      }
      node.opacity = isCovered ? 0 : 255;
    }
  }
}
