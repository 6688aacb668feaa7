type Listener<Event> = (event: Event) => void;

/** Those who want to hear of something, as hosts keep them. */
export class Hearing<Event = void> {
  private readonly listeners = new Set<Listener<Event>>();

  readonly on = (listener: Listener<Event>): void => {
    this.listeners.add(listener);
  };

  /** Without a listener, all of them go. */
  readonly off = (listener?: Listener<Event>): void => {
    if (listener) this.listeners.delete(listener);
    else this.listeners.clear();
  };

  tell(event: Event): void {
    for (const listener of [...this.listeners]) listener(event);
  }
}
