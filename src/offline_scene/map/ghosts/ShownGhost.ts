import { ease } from '../../../engine/tween/ease';
import { BUILD, CELL_WIDTH, GhostBuff } from '../../../foundation/define/GameDefine';
import type { Ghost } from '../../../offline/actors/ghosts/Ghost';
import { GhostPlayer } from '../../../offline/actors/ghosts/GhostPlayer';
import type { Field } from '../../../shell/field/Field';
import type { GhostBar } from '../../../shell/field/GhostBar';
import { GhostFigure, type GhostLoop } from '../../../shell/field/GhostFigure';

/** A ghost that halts for less than this, as at a corner, hasn't stopped walking. */
const SECONDS_TO_HALT = 0.15;
/** A ghost right below a door would hide it, so it is drawn a step back. A larger one takes a larger step. */
const STEP_BACK = { pixels: 80, seconds: 0.2 };

/** Makes a figure and a bar follow one ghost of the game: where it is, where it looks, what it does and what ails it. */
export class ShownGhost {
  readonly figure: GhostFigure;
  private lastX: number;
  private lastY: number;
  private sinceStep = SECONDS_TO_HALT;
  /** How much of the step back it has taken, 0 to 1. */
  private back = 0;
  private readonly place = { x: 0, y: 0 };

  constructor(
    private readonly ghost: Ghost,
    readonly bar: GhostBar,
    field: Field,
  ) {
    this.figure = new GhostFigure(field, ghost.skin);
    this.lastX = ghost.x;
    this.lastY = ghost.y;
    bar.health = ghost.hp / ghost.maxHp;
    bar.level = ghost.lv;
    this.update(0);
  }

  update(dt: number): void {
    const { ghost, figure, bar, place } = this;
    this.followSteps(dt);
    this.findPlace(dt);
    figure.update(dt, place, ghost.ratio);
    figure.paused = ghost.freeze;
    figure.keepDoing(this.activity);
    this.showMarks();
    bar.node.setPosition(place.x, place.y + ghost.infoPosY);
    bar.node.z = figure.node.z;
  }

  private get activity(): GhostLoop {
    if (this.ghost.map.isDancing) return 'dance';
    return this.sinceStep < SECONDS_TO_HALT ? 'move' : 'idle';
  }

  /** The player's ghost looks where the finger points, also when a wall is in its way. */
  private followSteps(dt: number): void {
    const { ghost } = this;
    const dx = ghost.x - this.lastX;
    this.sinceStep = dx || ghost.y !== this.lastY ? 0 : this.sinceStep + dt;
    this.lastX = ghost.x;
    this.lastY = ghost.y;
    this.figure.face(ghost instanceof GhostPlayer ? Math.cos((ghost.angle * Math.PI) / 180) : dx);
  }

  private findPlace(dt: number): void {
    const { ghost, place } = this;
    const change = (this.isBelowDoor ? dt : -dt) / STEP_BACK.seconds;
    this.back = Math.max(0, Math.min(1, this.back + change));
    place.x = ghost.x;
    place.y = ghost.y - ease.sineInOut(this.back) * STEP_BACK.pixels * ghost.ratio;
  }

  private get isBelowDoor(): boolean {
    const { map, x, y } = this.ghost;
    const above = this.activity === 'idle' ? map.getBuilding(map.indexX(x), map.indexY(y + CELL_WIDTH)) : undefined;
    return above?.group_id === BUILD.DOOR && above.closed;
  }

  private showMarks(): void {
    const { ghost } = this;
    const { marks } = this.figure;
    marks.show('rage', ghost.skills.rage);
    marks.show('dizzy', ghost.dizzy);
    marks.show('vine', ghost.isBuffActive(GhostBuff.vine));
    marks.show('bearSpirit', ghost.isBuffActive(GhostBuff.bearSpirit));
    if (!ghost.freeze) marks.show('ice', false);
  }
}
