import { ease } from '../../engine/tween/ease';
import { CELL_WIDTH } from '../../foundation/define/GameDefine';
import type { GhostBar } from '../field/GhostBar';
import { GhostFigure, type GhostLoop } from '../field/GhostFigure';
import { Gait } from '../Gait';
import type { PlayedGhost } from '../playedThings';
import type { Scene } from '../Scene';

/**
 * A ghost right below a closed door would hide it. So it makes a bow around each that it passes or batters, and a larger
 * one a larger bow. Within `full` pixels left and right of the door it is lowest, and beyond `end` it is on its way again.
 */
const BOW = { depth: 80, full: 90, end: 240 };
/** Pixels a second: a door that opens or closes meanwhile makes no ghost jump. */
const SWERVING = 400;

/** Pixels between ghosts that stand in one place, and how quickly they make room for another. */
const FAN = { apart: 58, speed: 160, back: 0.16 };

const AILMENTS = ['rage', 'dizzy', 'vine', 'bearSpirit'] as const;

/** Makes a figure and a bar follow one ghost of the game: where it is, where it looks, what it does and what ails it. */
export class ShownGhost {
  readonly figure: GhostFigure;
  private readonly gait: Gait;
  /** How far below its place on the map it is drawn. */
  private lowered = 0;
  /** How far beside its place it is drawn, so that no heap of ghosts looks like one. */
  private aside = 0;
  private readonly place = { x: 0, y: 0 };

  constructor(
    private readonly ghost: PlayedGhost,
    readonly bar: GhostBar,
    private readonly scene: Scene,
  ) {
    this.figure = new GhostFigure(scene.field, ghost.skin);
    this.gait = new Gait(ghost);
    bar.health = ghost.hp / ghost.maxHp;
    bar.level = ghost.lv;
    this.update(0);
  }

  /** `inHeap` is its place among the ghosts that stand where it does. */
  update(dt: number, inHeap = 0): void {
    const { ghost, figure, bar, place } = this;
    this.aside = approach(this.aside, inHeap * FAN.apart, FAN.speed * dt);
    this.gait.update(dt);
    // The player's ghost looks where the finger points, also when a wall is in its way.
    figure.face(this.scene.game.facingOf(ghost) ?? this.gait.dx);
    this.findPlace(dt);
    figure.update(dt, place, ghost.ratio);
    figure.paused = ghost.freeze;
    figure.keepDoing(this.activity);
    this.showMarks();
    bar.node.setPosition(place.x, place.y + ghost.infoPosY);
    bar.node.z = figure.node.z;
  }

  private get activity(): GhostLoop {
    if (this.scene.game.isDancing) return 'dance';
    return this.gait.isWalking ? 'move' : 'idle';
  }

  private findPlace(dt: number): void {
    const { ghost, place } = this;
    this.lowered = approach(this.lowered, this.bow, SWERVING * dt);
    place.x = ghost.x + this.aside;
    // The outer ones stand further back.
    place.y = ghost.y - this.lowered + Math.abs(this.aside) * FAN.back;
  }

  /** How far it has to keep below the closed doors in the wall above it. */
  private get bow(): number {
    const { x, y, ratio } = this.ghost;
    let bow = 0;
    for (const { building, place } of this.scene.buildings.doors) {
      const gap = place.y - CELL_WIDTH - y;
      if (!building.closed || Math.abs(gap) > CELL_WIDTH / 2) continue;
      const nearness = Math.min(1, (BOW.end - Math.abs(place.x - x)) / (BOW.end - BOW.full));
      if (nearness > 0) bow = Math.max(bow, ease.sineInOut(nearness) * (BOW.depth * ratio - gap));
    }
    return bow;
  }

  private showMarks(): void {
    const { ghost, figure, scene } = this;
    for (const mark of AILMENTS) figure.marks.show(mark, scene.game.ails(ghost, mark));
    if (!ghost.freeze) figure.marks.show('ice', false);
  }
}

function approach(from: number, to: number, most: number): number {
  return from + Math.max(-most, Math.min(most, to - from));
}
