import { GAME_HARD_INFO, GAME_HARD_TIME, GAME_HARD_VOTES, scale1024 } from '../../foundation/define/LogicDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import type { GameCore } from '../GameCore';

const USUAL = GAME_HARD_INFO[2].param;
const HARDEST_ON_EARTH = GAME_HARD_INFO[4].param;
const HELL = GAME_HARD_INFO[5].param;
/** A voter's share of the average, per 1024, with one, two or three voters and with more. */
const SHARES = [1024, 512, 342];
const SMALLEST_SHARE = 256;

/** The co-op room's vote on how strong the ghosts are. Hell needs everybody's vote. */
export class Vote {
  /** Per 1024. */
  gameHard: number = USUAL;
  isHell = false;
  private readonly _roleGameHard = new Map<number, number>();
  private _lockGameHard = false;

  constructor(private readonly core: GameCore) {}

  clear(): void {
    this._roleGameHard.clear();
    this.gameHard = USUAL;
    this.isHell = this._lockGameHard = false;
  }

  /** A sleeper's first vote counts. */
  accepts(roleIndex: number, factor: number): boolean {
    if (!this.core.isNoramleMode || this._lockGameHard || this._roleGameHard.has(roleIndex)) return false;
    return GAME_HARD_VOTES.includes(factor);
  }

  actionSelHard(roleIndex: number, factor: number): void {
    this._roleGameHard.set(roleIndex, factor);
  }

  closeWhenDue(): void {
    const { core } = this;
    if (this._lockGameHard || core.playTime <= GAME_HARD_TIME) return;
    this._lockGameHard = true;
    const votes = core.roles.map(({ index }) => this._roleGameHard.get(index) || USUAL);
    this.isHell = votes.every((vote) => vote === HELL);
    const sum = votes.reduce((total, vote) => total + (vote === HELL && !this.isHell ? HARDEST_ON_EARTH : vote), 0);
    this.gameHard = scale1024(sum, SHARES[votes.length - 1] ?? SMALLEST_SHARE);
    core.fire(GameEvent.HARD_SELECTED);
  }
}
