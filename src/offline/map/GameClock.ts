import { Def } from '../../foundation/define/Const';
import { HARD_CREATE_GHOST_TIME, HARD_GAME_TIME, SingleSkill } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { GameEvent } from '../../foundation/events/GameEvent';
import { above } from '../above';
import type { MapMgr } from './MapMgr';

/** Seconds. After a longer frame the player has been away, and it counts as a usual one. */
const LONGEST_FRAME = 1;
const USUAL_FRAME = 0.016;
/** A player who is the ghost doesn't wait while the sleepers settle in: their seconds pass before the first frame. */
const HEAD_START_SECONDS = 30;
const LAST_INSIDER_SPEED = 2;
/** In the tutorial the countdown waits so long for a player who is still finding out how to walk. */
const SECONDS_TO_FIND_A_BED = 27;
const SECONDS_BETWEEN_WARNINGS = 2;

export const countedTime = (frameTime: number): number => (frameTime > LONGEST_FRAME ? USUAL_FRAME : frameTime);

/** The clock of a game, and the order in which everything takes its turn in a frame. */
export class GameClock {
  /** Seconds, as fast as the game runs, and not while it is paused. */
  gameTime = 0;
  private sinceHardGhost = 0;
  private sinceWarning = 0;

  constructor(private readonly map: MapMgr) {}

  start(): void {
    const { map } = this;
    // The word to start may come twice, or after the game was called off.
    if (map.hasStarted || map.gameMode === Def.INVALID) return;
    map.hasStarted = true;
    map.isPlay = true;
    if (map.traits.isTutorial) map.ghostStartTime += SECONDS_TO_FIND_A_BED;
    EventMgr.inst.fire(Evt.START_GAME);
    EventMgr.inst.fire(GameEvent.START_GAME);
    for (let second = 0; map.isHunting && second < HEAD_START_SECONDS; second++) {
      this.stepRoommates(1);
      this.stepBuildings(1);
    }
    for (const ghost of map.ghostList) ghost.refreshInfo();
    map.crates.start();
    if (map.traits.isTutorial) above.GuideMgr.startGameGuide();
  }

  update(frameTime: number): void {
    const { map } = this;
    if (!map.isRunning) return;
    const speed =
      (map.waveSkills.skillRatio(SingleSkill.TIME_UP) ?? 1) * (map.isInsiderSingle ? LAST_INSIDER_SPEED : 1);
    this.step(countedTime(frameTime) * speed);
  }

  /** Seconds that the player still has to hold out in the hard mode. */
  getHardDownTime(): number {
    return HARD_GAME_TIME - this.gameTime;
  }

  /** Anybody's turn may end the game, and then nobody else gets his. */
  private step(dt: number): void {
    const { map } = this;
    const { isTutorial, hasEggs, hasEscape, hasWaves, hasDances } = map.traits;
    this.gameTime += dt;
    if (isTutorial && map.mine?.isSleep) this.beginCountdown();
    map.dance.advanceClock(dt);
    if (hasEggs) map.eggs.update(dt);
    this.stepRoommates(dt);
    if (map.isPlay) map.pets.update(dt);
    this.stepBuildings(dt);
    for (const ghost of map.ghostList) if (map.isPlay) ghost.update(dt);
    if (map.isPlay && hasEscape) this.updateHard(dt);
    if (map.isPlay && map.myGhostIndex) this.warnOfDanger(dt);
    if (map.isPlay && hasWaves) {
      map.waves.updateSingle(dt);
      map.waveSkills.updateSkill(dt);
    }
    if (map.isPlay && hasDances) map.dance.updateDance(dt);
    if (!map.isPlay) return;
    map.specialSkills.updateSpecialSkill(dt);
    map.crates.update(dt);
    map.ghosts.updateNewGhost(dt);
    map.buffs.update(dt);
  }

  /** Unless it runs already. */
  private beginCountdown(): void {
    const { map, gameTime } = this;
    map.ghostStartTime = Math.min(map.ghostStartTime, gameTime + map.traits.ghostStartTime);
  }

  private stepRoommates(dt: number): void {
    for (const role of this.map.players) if (this.map.isPlay) role.update(dt);
  }

  private stepBuildings(dt: number): void {
    for (const building of this.map.buildings.list) if (this.map.isPlay) building.update(dt);
  }

  private updateHard(dt: number): void {
    if (this.gameTime > this.map.ghostStartTime) this.sinceHardGhost += dt;
    if (this.sinceHardGhost >= HARD_CREATE_GHOST_TIME) {
      this.sinceHardGhost -= HARD_CREATE_GHOST_TIME;
      this.map.addGhost();
    }
    if (this.gameTime >= HARD_GAME_TIME) this.map.rules.end('won');
  }

  private warnOfDanger(dt: number): void {
    this.sinceWarning += dt;
    if (this.sinceWarning <= SECONDS_BETWEEN_WARNINGS) return;
    this.sinceWarning = 0;
    const ghost = this.map.mineGhost;
    if (ghost && ghost.hp <= ghost.dangerousHp) above.FlashTextMgr.toast(Lg.GHOST.DANGER_TIP);
  }
}
