import { EventMgr } from '../../foundation/events/EventMgr';
import type { Owner } from '../../foundation/Handler';
import type { GameNews } from '../../game_scene/GameNews';
import { type Listen, NEWS } from './news';
import type { OnlineGame } from './OnlineGame';

type Note = readonly [news: keyof GameNews, args: readonly unknown[]];

/**
 * Writes down what happens while the match steps, which may be half a minute's worth of steps in one frame, and tells it
 * afterwards. So nothing is drawn or loaded in the middle of a step, and a part of the scene that fails doesn't harm it.
 */
export class MatchNews {
  private notes: Note[] = [];
  private hasEnded = false;

  constructor(game: OnlineGame) {
    const listen: Listen = (event, handler) => EventMgr.inst.on(event, handler, this);
    for (const news of Object.keys(NEWS) as (keyof GameNews)[]) {
      NEWS[news](listen, (...args: readonly unknown[]) => this.notes.push([news, args]), game);
    }
  }

  hear<News extends keyof GameNews>(news: News, heard: (...args: GameNews[News]) => void, owner: Owner): void {
    EventMgr.inst.on(keyOf(news), heard as (...args: unknown[]) => void, owner);
  }

  /** After the steps. Who hears of one thing may end the match, and then the rest is nobody's business any more. */
  tellNotes(): void {
    const { notes } = this;
    if (!notes.length) return;
    this.notes = [];
    for (const [news, args] of notes) if (!this.hasEnded) EventMgr.inst.fire(keyOf(news), ...args);
  }

  tell<News extends keyof GameNews>(news: News, ...args: GameNews[News]): void {
    EventMgr.inst.fire(keyOf(news), ...args);
  }

  end(): void {
    this.hasEnded = true;
    this.notes = [];
    EventMgr.inst.removeByHost(this);
  }
}

const keyOf = (news: keyof GameNews): string => `match.${news}`;
