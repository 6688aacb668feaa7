import { Pop } from './Pop';

/** A window springs open, each time that it shows. */
export class PopIn extends Pop {
  delay = 0;

  override onEnable(): void {
    this.play(this.delay);
  }
}
