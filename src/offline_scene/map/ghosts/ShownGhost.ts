import { GhostBuff } from '../../../foundation/define/GameDefine';
import type { Ghost } from '../../../offline/actors/ghosts/Ghost';
import { GhostPlayer } from '../../../offline/actors/ghosts/GhostPlayer';
import type { Field } from '../../../shell/field/Field';
import type { GhostBar } from '../../../shell/field/GhostBar';
import { GhostFigure, type GhostLoop } from '../../../shell/field/GhostFigure';

/** A ghost that halts for less than this, as at a corner, hasn't stopped walking. */
const SECONDS_TO_HALT = 0.15;

/** Makes a figure and a bar follow one ghost of the game: where it is, where it looks, what it does and what ails it. */
export class ShownGhost {
  readonly figure: GhostFigure;
  private lastX: number;
  private lastY: number;
  private sinceStep = SECONDS_TO_HALT;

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
    const { ghost, figure, bar } = this;
    this.followSteps(dt);
    figure.update(dt, ghost, ghost.ratio);
    figure.paused = ghost.freeze;
    figure.keepDoing(this.activity);
    this.showMarks();
    bar.node.setPosition(ghost.x, ghost.y + ghost.infoPosY);
    if (bar.node.z !== figure.node.z) bar.node.z = figure.node.z;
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
