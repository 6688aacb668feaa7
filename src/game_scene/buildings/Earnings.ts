import type { Node } from '../../engine/tree/Node';
import { Res } from '../../foundation/define/Const';
import { BUILD } from '../../foundation/define/GameDefine';
import type { Cell, Point } from '../../foundation/grid/Cell';
import { displaySwitches } from '../field/displaySwitches';
import { BESIDE, type Gain, showGain } from '../field/gains';
import type { PlayedBuilding, PlayedGhost } from '../playedThings';
import { ScenePart } from '../ScenePart';

const GAINS = { coin: Res.ADD_COIN, energy: Res.ADD_ENERGY } as const;
const ORIGIN = { x: 0, y: 0 };
/** What is earned in other rooms lies in the night. */
const OTHERS_OPACITY = 130;

/** Before it may be a door, whose bar would cover them. */
const BEHIND_GHOST = { ...BESIDE.ghost, x: -BESIDE.ghost.x };

/** More machines than this fill the room with numbers. */
const FEW = 8;
/** It stays in the gap below the counter, whose digits it would cover. */
const BELOW_PURSE = { x: 10, y: -32, rise: 4 };
/**
 * A ghost earns by the second and by each blow, and a bed more often in a game that runs faster. What comes sooner waits for
 * the next number, or it would lie on the last.
 */
const SECONDS_BETWEEN_SUMS = 0.9;

/**
 * Coins and energy rise from where they are earned. Once the player has many machines, what they earn in a second rises as one
 * sum below his purse.
 */
export class Earnings extends ScenePart {
  private readonly sums = { coin: 0, energy: 0 };
  private earners = 0;
  private isCrowded = false;
  private seconds = 0;
  /** Seconds of real time since the scene began. */
  private time = 0;
  private readonly lastSums = new Map<PlayedBuilding | PlayedGhost, { shownAt: number; waiting: number }>();

  override onLoad(): void {
    this.hear('cellEarned', this.riseFromCell);
    this.hear('petEarned', (pet, coins) => {
      if (displaySwitches._coin) this.rise(Res.ADD_COIN, coins, pet);
    });
    this.hear('ghostEarned', this.riseFromGhost);
  }

  override lateUpdate(dt: number): void {
    this.time += dt;
    this.seconds += dt;
    if (this.seconds < 1) return;
    this.seconds = 0;
    // It remains so: after a ghost has made them all dizzy, they would begin again with a wall of numbers.
    this.isCrowded ||= this.earners > FEW;
    this.earners = 0;
    for (const kind of ['coin', 'energy'] as const) {
      // The purse shows no halves either. They wait for the next sum.
      const sum = Math.floor(this.sums[kind]);
      const counter = this.scene.purse[kind];
      this.sums[kind] -= sum;
      if (sum && counter?.live) showGain(GAINS[kind], sum, counter, ORIGIN, BELOW_PURSE);
    }
  }

  private riseFromGhost(ghost: PlayedGhost, coins: number): void {
    const sum = this.sumOf(ghost, coins);
    const beside = this.scene.ghosts.figureOf(ghost)?.looksRight ? BEHIND_GHOST : BESIDE.ghost;
    if (sum) this.rise(Res.ADD_COIN, sum, this.scene.ghosts.placeOf(ghost), beside);
  }

  private riseFromCell(kind: keyof typeof GAINS, amount: number, cell: Cell, by: PlayedBuilding | undefined): void {
    const bed = by?.config.group_id === BUILD.BED ? by : undefined;
    if (by && !bed && this.game.isInOwnRoom(by)) {
      this.earners++;
      if (this.isCrowded && displaySwitches._coin) {
        this.sums[kind] += amount;
        return;
      }
    }
    const sum = bed ? this.sumOf(bed, amount) : amount;
    if (!sum) return;
    const beside = bed ? BESIDE.bed : BESIDE.cell;
    const node = displaySwitches._coin && this.rise(GAINS[kind], sum, this.scene.house.placeOf(cell), beside);
    if (node && by && !this.game.isInOwnRoom(by)) node.opacity = OTHERS_OPACITY;
  }

  /** Nothing while its last number still shows. */
  private sumOf(earner: PlayedBuilding | PlayedGhost, amount: number): number {
    const { shownAt, waiting } = this.lastSums.get(earner) ?? { shownAt: Number.NEGATIVE_INFINITY, waiting: 0 };
    const sum = waiting + amount;
    const isShown = this.time - shownAt >= SECONDS_BETWEEN_SUMS;
    this.lastSums.set(earner, isShown ? { shownAt: this.time, waiting: 0 } : { shownAt, waiting: sum });
    return isShown ? sum : 0;
  }

  private rise(gain: Gain, amount: number, at: Readonly<Point>, beside = BESIDE.cell): Node | undefined {
    return this.scene.camera.isNodeInScreen(at) ? showGain(gain, amount, this.field.effect, at, beside) : undefined;
  }
}
