import { Def } from '../../foundation/define/Const';
import { BOSS_MAP_ROW, GameModeType, GHOST_START_TIME, MYINDEX } from '../../foundation/define/GameDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { Singleton } from '../../foundation/Singleton';
import { SelectMapMgr } from '../../tables/SelectMapMgr';
import { above } from '../above';
import { type ModeTraits, traitsOf } from './modeTraits';

/** What the game waits for. Each lifts only its own pause. */
export type PauseReason = 'doorRepair' | 'waveSkill' | 'airdrop' | 'superEgg' | 'mending' | 'video';

/** Seconds until the player may set out as the ghost. */
const HUNTER_START_TIME = 3;

/** Which game is played, and whether it runs. `MapMgr` adds all that is in it. */
export abstract class GameState extends Singleton {
  gameMode: GameModeType | typeof Def.INVALID = Def.INVALID;
  /** Endless coins were chosen; whether this game has them tells `hasEndlessCoins`. */
  isSingleModeInfinite = false;
  /** In the double mode, the player has chosen the ghost's side. */
  isGhostState = false;
  /** In the join mode, the player has died and plays on as a ghost. */
  isGhostMode = false;
  /** The insider is the last one alive. */
  isInsiderSingle = false;
  /** The player's place among the sleepers; invalid while he is a ghost. */
  myIndex: number = MYINDEX;
  ghostStartTime = GHOST_START_TIME;
  /** The main menus start no game while this is set. */
  readyOk = false;
  /** From `startGame` on, also when the game is stopped or over. */
  hasStarted = false;
  hasEnded = false;
  /** The wall clock when `isGamePause` was last set, in milliseconds. */
  _isGamePauseTime = 0;
  private _isPlay = false;
  private _isUpgradePause = false;
  private _isGamePause = false;
  private readonly pauses = new Set<PauseReason>();
  private readonly stops = new Set<() => void>();

  get traits(): ModeTraits {
    return traitsOf(this.gameMode);
  }
  get isNormalMode(): boolean {
    return this.gameMode === GameModeType.NORMAL;
  }
  get isHardMode(): boolean {
    return this.gameMode === GameModeType.HARD;
  }
  get isHunterMode(): boolean {
    return this.gameMode === GameModeType.HUNTER;
  }
  get isSingleMode(): boolean {
    return this.gameMode === GameModeType.SINGLE;
  }
  get isJoinMode(): boolean {
    return this.gameMode === GameModeType.JOIN;
  }
  get isDoubleMode(): boolean {
    return this.gameMode === GameModeType.DOUBLE;
  }
  get isInsiderMode(): boolean {
    return this.gameMode === GameModeType.INSIDER;
  }
  get isDanceMode(): boolean {
    return this.gameMode === GameModeType.DANCE;
  }
  get isEggMode(): boolean {
    return this.gameMode === GameModeType.EGG;
  }
  get isGhostKingMode(): boolean {
    return this.gameMode === GameModeType.GHOST_KING;
  }
  get isGuideMode(): boolean {
    return this.gameMode === GameModeType.GUIDE;
  }
  get isDreamMode(): boolean {
    return this.gameMode === GameModeType.DREAM;
  }
  get isDreamTwoMode(): boolean {
    return this.gameMode === GameModeType.DREAM_TWO;
  }

  /** The player may have changed to another mode since he chose them. */
  get hasEndlessCoins(): boolean {
    return this.isSingleMode && this.isSingleModeInfinite;
  }
  /** The player is the only sleeper. */
  get isSingleType(): boolean {
    return this.playerCount === 1;
  }
  /** The player is the ghost from the start. */
  get isHunting(): boolean {
    return this.traits.playsGhost || this.isGhostState;
  }

  get playerCount(): number {
    return this.traits.playerCount;
  }

  isSingleBossMode(): boolean {
    return SelectMapMgr.inst.selectMapId === BOSS_MAP_ROW;
  }

  setGameMode(mode: GameModeType): void {
    this.gameMode = mode;
    // The menu below a match that is being set up still takes taps.
    if (!above.LogicMgr.hasMatch) above.LogicMgr.isNet = false;
    this.takeSide();
  }

  /** The double mode's choice of side, before the sleepers are made. */
  setGhostState(isGhost: boolean): void {
    this.isGhostState = isGhost;
    this.takeSide();
  }

  setSingleModeInfinite(isInfinite: boolean): void {
    this.isSingleModeInfinite = isInfinite;
  }

  /** To stop a game for a while, use `stopPlay`. */
  get isPlay(): boolean {
    return this._isPlay;
  }
  set isPlay(isPlay: boolean) {
    if (isPlay === this._isPlay) return;
    this._isPlay = isPlay;
    tellOfHalt(!isPlay);
  }

  get isPause(): boolean {
    return this.pauses.size > 0;
  }

  /** The upgrade dialog waits for a video. */
  get isUpgradePause(): boolean {
    return this._isUpgradePause;
  }
  set isUpgradePause(isPaused: boolean) {
    if (isPaused === this._isUpgradePause) return;
    this._isUpgradePause = isPaused;
    tellOfHalt(isPaused);
  }

  /** The app waits for a video. */
  get isGamePause(): boolean {
    return this._isGamePause;
  }
  set isGamePause(isPaused: boolean) {
    if (isPaused) this._isGamePauseTime = Date.now();
    if (isPaused === this._isGamePause) return;
    this._isGamePause = isPaused;
    tellOfHalt(isPaused);
  }

  get isRunning(): boolean {
    return this._isPlay && !this.isPause && !this._isUpgradePause && !this._isGamePause;
  }

  setPause(reason: PauseReason, isPaused: boolean): void {
    const before = this.isPause;
    if (isPaused) this.pauses.add(reason);
    else this.pauses.delete(reason);
    if (this.isPause !== before) tellOfHalt(this.isPause);
  }

  /**
   * For a find and for the pause screen. What it gives lets the game go on: only this game, only if it was running and
   * hasn't ended meanwhile, and not before all others who stopped it have done the same.
   */
  stopPlay(): () => void {
    const resume = (): void => {
      if (this.stops.delete(resume) && !this.stops.size && !this.hasEnded) this.isPlay = true;
    };
    if (this._isPlay || this.stops.size) this.stops.add(resume);
    this.isPlay = false;
    return resume;
  }

  protected resetState(): void {
    this.gameMode = Def.INVALID;
    this.isSingleModeInfinite = false;
    this.isGhostState = false;
    this.isGhostMode = false;
    this.isInsiderSingle = false;
    this.readyOk = false;
    this.hasStarted = false;
    this.hasEnded = false;
    this.stops.clear();
    this.isPlay = false;
    // A video still covers the screen when the next game begins.
    for (const reason of this.pauses) if (reason !== 'video') this.setPause(reason, false);
    this._isGamePause = false;
    this._isUpgradePause = false;
  }

  private takeSide(): void {
    if (this.isHunting) {
      this.myIndex = Def.INVALID;
      this.ghostStartTime = HUNTER_START_TIME;
    } else {
      this.myIndex = this.isSingleType ? 0 : MYINDEX;
      this.ghostStartTime = this.traits.ghostStartTime;
    }
  }
}

/** A falling crate hangs in the air while the game stands still. */
function tellOfHalt(isHalted: boolean): void {
  EventMgr.inst.fire(Evt.AIRDROP_ACTION, isHalted);
}
