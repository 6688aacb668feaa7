import { EventMgr } from '../foundation/events/EventMgr';
import { TimerMgr } from '../foundation/time/TimerMgr';
import type { Field } from './field/Field';
import type { GameNews } from './GameNews';
import type { PlayedBuilding } from './playedThings';
import type { Scene } from './Scene';

/**
 * One concern of the scene, for one game: it keeps its own nodes and listens to its own events. A part may make further
 * parts as its fields. It begins its work in `onLoad`, when all of them exist.
 */
export abstract class ScenePart<Whole extends Scene = Scene> {
  protected readonly game: Whole['game'];
  protected readonly field: Field;
  /** For answers that come late, from a dialog or a video: the game that asked may be gone. */
  protected isOver = false;

  constructor(protected readonly scene: Whole) {
    this.game = scene.game;
    this.field = scene.field;
    scene.parts.push(this);
  }

  /** The map and its actors are there; the game hasn't started. */
  onLoad(): void {}
  onStart(): void {}
  /** In every frame, after the game has had its step. Also before the start, in a pause and after the end. */
  lateUpdate(_dt: number): void {}
  /** For what lies outside the field and the HUD, which are destroyed. The rules still hold the game. */
  protected onReset(): void {}

  end(): void {
    this.isOver = true;
    EventMgr.inst.removeByHost(this);
    TimerMgr.inst.removeByHost(this);
    this.onReset();
  }

  protected hear<News extends keyof GameNews>(news: News, heard: (...args: GameNews[News]) => void): void {
    this.game.on(news, heard, this);
  }

  protected isMine(building: PlayedBuilding): boolean {
    const owner = this.game.ownerOf(building);
    return owner !== undefined && owner === this.game.ownSleeper;
  }

  /** Seconds of real time, which goes on in a pause. Gives a key for `TimerMgr.remove`. */
  protected after(seconds: number, then: () => void): number {
    return TimerMgr.inst.once(seconds, then, this);
  }
}
