import type { Node } from '../../engine/tree/Node';
import { ease } from '../../engine/tween/ease';
import { tween } from '../../engine/tween/tween';
import { GRID_OUT_CELLS } from '../../foundation/define/GameDefine';
import { type Cell, cellAt, isSameCell, type Point } from '../../foundation/grid/Cell';
import { bind } from '../../ui/views/binding';
import { loadSprite } from '../field/props';
import type { PlayedBuilding, PlayedRoom, PlayedSleeper } from '../playedThings';
import { ScenePart } from '../ScenePart';

/** The mark is made for a sleeper's height. So far below a ghost's bar, it hovers just above it. */
const GHOST_BAR_TO_MARK = 76;
/** Where its middle is, above its own place. */
const MARK_RISE = 134;
/** His middle is nearer to his feet than to the top of his head. */
const HEAD_TO_FEET = 40;
const UNROLL_SECONDS = 0.4;
/** Whoever stands so near before the player, in pixels, would cover his face, and lets him show through. */
const BEFORE = { x: 90, y: 90 };
/** Who stands so near behind the player would have the mark on his face, and be taken for him. */
const BEHIND = { x: 60, from: 50, to: 190 };
const OPACITY = { before: 120, usual: 255 };

/** Where the player is: a mark above his head while he walks among others, and a rug in the room that he has taken. */
export class OwnPlace extends ScenePart {
  /** The mark hovers so much higher, over a name. */
  lift = 0;
  private mark!: Node;
  private label!: Node;
  /** Whenever he comes among others, it points at him from below until nobody stands behind him any more. */
  private isBelow = true;
  private rug: Node | undefined;
  /** The room that the rug was laid for. */
  private room: PlayedRoom | undefined;

  override onLoad(): void {
    this.mark = this.field.bars.add(this.scene.make('OwnMark'));
    this.label = bind<'OwnMark'>(this.mark).labYou;
    // A bed's or a door's button may stand at the same place.
    this.mark.z = -Number.MAX_SAFE_INTEGER;
    // Drawn once, it would fetch a picture that the first game never shows.
    this.mark.active = false;
  }

  /** The middle of the mark. */
  get markPlace(): Point | undefined {
    const { x, y, angle, active } = this.mark;
    return active ? { x, y: y + (angle ? -MARK_RISE : MARK_RISE) } : undefined;
  }

  override lateUpdate(): void {
    const { sleepers, ownSleeper: own, ownRoom: room, isAmongGhosts, ownGhost } = this.game;
    const isAmongSleepers = own !== undefined && !own.isKilled && !own.isSleep && sleepers.length > 1;
    const ghost = isAmongGhosts ? ownGhost : undefined;
    this.mark.active = isAmongSleepers || ghost !== undefined;
    if (ghost) this.mark.setPosition(ghost.x, ghost.y + ghost.infoPosY - GHOST_BAR_TO_MARK + this.lift);
    this.isBelow = !isAmongSleepers || (this.isBelow && sleepers.some((sleeper) => isBehind(sleeper, own)));
    if (isAmongSleepers) this.mark.setPosition(own.x, own.y + (this.isBelow ? HEAD_TO_FEET : this.lift));
    this.mark.angle = this.label.angle = isAmongSleepers && this.isBelow ? 180 : 0;
    this.clearView(own?.isKilled ? undefined : own);
    if (room !== this.room) this.layRug(room, own && this.game.bedOf(own));
  }

  /** Also in bed: who wanted the same one comes up to it, and turns round. */
  private clearView(own: Readonly<PlayedSleeper> | undefined): void {
    const { sleepers, pets } = this.scene;
    const { ownSleeper } = this.game;
    for (const sleeper of this.game.sleepers) {
      if (sleeper === ownSleeper) continue;
      const hidden = sleeper.isSleep ? undefined : own;
      letShow(hidden, sleepers.nodeOf(sleeper));
      letShow(hidden, sleeper.pet && pets.nodeOf(sleeper.pet));
    }
  }

  private layRug(room: PlayedRoom | undefined, bed: PlayedBuilding | undefined): void {
    this.room = room;
    this.rug?.destroy();
    const middle = room && bed && placeForRug(room, bed);
    this.rug = middle && loadSprite('rug', this.field.map, this.scene.house.placeOf(middle));
    if (!this.rug) return;
    this.rug.z = -1;
    tween(this.rug).set({ scale: 0 }).to(UNROLL_SECONDS, { scale: 1 }, ease.backOut).start();
  }
}

const isBehind = (other: Readonly<Point>, { x, y }: Readonly<Point>): boolean =>
  Math.abs(other.x - x) < BEHIND.x && other.y - y > BEHIND.from && other.y - y < BEHIND.to;

function letShow(own: Readonly<PlayedSleeper> | undefined, figure: Node | undefined): void {
  if (!figure) return;
  const above = own ? own.y - figure.y : 0;
  // Whoever stands is drawn before a bed, also from behind it.
  const isLower = above > (own?.isSleep ? -BEFORE.y : 0);
  const isBefore = own && isLower && above < BEFORE.y && Math.abs(figure.x - own.x) < BEFORE.x;
  figure.opacity = isBefore ? OPACITY.before : OPACITY.usual;
}

/** As near to the bed as there is floor on all sides. A narrow room has no rug. */
function placeForRug({ cells, beds }: PlayedRoom, bed: PlayedBuilding): Cell | undefined {
  const floor = [...beds, ...cells];
  const isFloor = (cell: Cell): boolean => floor.some((each) => isSameCell(each, cell));
  const fromBed = ({ x, y }: Cell): number => Math.hypot(x - bed.x, y - bed.y);
  return floor
    .filter((cell) => GRID_OUT_CELLS.every(({ x, y }) => isFloor(cellAt(cell.x + x, cell.y + y))))
    .sort((a, b) => fromBed(a) - fromBed(b))[0];
}
