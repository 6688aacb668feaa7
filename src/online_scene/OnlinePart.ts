import { EventMgr, type Events } from '../foundation/events/EventMgr';
import { ScenePart } from '../game_scene/ScenePart';
import type { GameCore } from '../lockstep/GameCore';
import type { OnlineScene } from './OnlineScene';

/** A part that only the online game has: it may look at the match itself, and hears all its events. */
export abstract class OnlinePart extends ScenePart<OnlineScene> {
  protected readonly core: GameCore;

  constructor(scene: OnlineScene) {
    super(scene);
    this.core = scene.game.core;
  }

  /**
   * The handler runs in the middle of a step: it takes a note and changes nothing in the match. What can wait for the end
   * of the frame's steps is better heard as news.
   */
  protected on<Key extends keyof Events>(key: Key, handler: (...args: Events[Key]) => void): void {
    EventMgr.inst.on(key, handler, this);
  }
}
