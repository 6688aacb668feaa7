import { requestVideo } from '../../ads/reward/RewardVideoRequest';
import type { Node } from '../../engine/tree/Node';
import { Lg } from '../../foundation/define/Language';
import { FlashTextMgr } from '../toasts/FlashTextMgr';

/**
 * One opening of a screen, from its `show` to its `close`. A video takes its time: when it ends, the player may have
 * declined, or have the same screen open for something else. What goes through here counts only for its own opening,
 * except a `purchase`.
 *
 * ```ts
 * this.addClick(btnVideo, () => this.opening.video(btnVideo, () => this.opening.answer(() => answered(true))));
 * this.addClick(btnClose, () => this.opening.answer(() => answered(false)));
 * ```
 */
export class Opening {
  private isOver = false;

  constructor(private readonly screen: { close(): void; isClosed(): boolean }) {}

  /**
   * Plays a video for something of the moment. `reward` runs if it is watched while this opening lasts, and gives false if
   * that was for nothing.
   */
  video(button: Node, reward: () => unknown): void {
    if (this.isOver) return;
    requestVideo(button, (watched) => watched && !this.isOver && reward());
  }

  /**
   * A video for something that the player keeps: whoever watched it is paid, though he has closed the screen while it
   * loaded. `show` follows if the screen is open by then, in this opening or a later one. A toast tells the others, and
   * those who have been shown nothing: `show` gives false when the screen is about something else by then.
   */
  purchase(button: Node, pay: () => void, show?: () => unknown): void {
    if (this.isOver) return;
    requestVideo(button, (watched) => {
      if (!watched) return;
      pay();
      if (this.screen.isClosed() || show?.() === false) FlashTextMgr.toast(Lg.AD.REWARD_CAME);
    });
  }

  /** For anything else that comes back later, such as a share or a server's reply. */
  guard<Args extends unknown[]>(cb: (...args: Args) => void): (...args: Args) => void {
    return (...args) => {
      if (!this.isOver) cb(...args);
    };
  }

  /**
   * The first answer is the only one. The screen closes before `reply` runs, so that `reply` may open it again. Gives what
   * `reply` gives.
   */
  answer<Reply>(reply: () => Reply): Reply | undefined {
    if (this.isOver) return undefined;
    this.end();
    this.screen.close();
    return reply();
  }

  /** Called by the screen alone, however it closes. */
  end(): void {
    this.isOver = true;
  }
}
