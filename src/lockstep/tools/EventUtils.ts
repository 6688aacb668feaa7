import type { Monster } from '../actors/monster/Monster';

/** What the actors of one match tell each other. Only the first is ever said. */
export enum EVT {
  GHOST_SEARCH_HOME,
  GHOST_HP,
  GHOST_USE_SKILL,
  EVT_TOTAL,
}

type Callback = (ghost: Monster) => void;

interface Listener {
  readonly callback: Callback;
  readonly host: object | undefined;
}

/** The event table of one match. The listener that came last hears first. */
export class EventUtils {
  /** A list is replaced, never changed, so firing isn't disturbed by what the listeners do. */
  private readonly events: (readonly Listener[])[] = Array.from({ length: EVT.EVT_TOTAL }, () => []);

  on(event: EVT, callback: Callback, host?: object): void {
    this.events[event] = [{ callback, host }, ...this.listeners(event)];
  }

  fire(event: EVT, ghost: Monster): void {
    for (const listener of this.listeners(event)) {
      if (this.listeners(event).includes(listener)) listener.callback.call(listener.host, ghost);
    }
  }

  /** What isn't named fits every listener. */
  remove(event: EVT, callback?: Callback, host?: object): void {
    const isMeant = (listener: Listener): boolean =>
      (!callback || listener.callback === callback) && (!host || listener.host === host);
    this.events[event] = this.listeners(event).filter((listener) => !isMeant(listener));
  }

  private listeners(event: EVT): readonly Listener[] {
    return this.events[event] ?? [];
  }
}
