import { nextFrame } from './browser';

/** Asks the game for its pictures. It isn't asked while something else is on the screen. */
export class Frames {
  isHeld = false;
  private readonly waiting = new Map<number, () => void>();
  private last = 0;

  constructor() {
    this.next();
  }

  /** Hosts don't promise to tell a frame its time. */
  readonly request = (frame: () => void): number => {
    this.waiting.set(++this.last, frame);
    return this.last;
  };

  readonly cancel = (id: number): void => {
    this.waiting.delete(id);
  };

  private next(): void {
    nextFrame(() => {
      this.next();
      if (this.isHeld) return;
      const frames = [...this.waiting.values()];
      this.waiting.clear();
      for (const frame of frames) frame();
    });
  }
}
