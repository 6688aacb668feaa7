import type { Node } from '../../engine/tree/Node';
import type { UI } from '../../foundation/define/UIDefine';
import type { PrefabName } from '../../ui/views/binding';
import { playedGame } from '../PlayedGame';
import { GameDialog } from './GameDialog';

/** Gives false if what was accepted can't be given any more. */
export type Answered = (accepted: boolean) => unknown;

/**
 * Offers something for a video. Whoever opens it gives a callback as the last parameter and grants the thing. The game may
 * be waiting for that answer: an offer that can't be shown, or that is closed from outside, counts as declined.
 */
export abstract class OfferDialog<Name extends PrefabName, Key extends UI> extends GameDialog<Name, Key> {
  private isAnswered = false;

  static onLoadFailed(params: readonly unknown[]): void {
    answerLater(callbackOf(params), false, 0);
  }

  override onClose(): void {
    this.answer(false);
  }

  protected override initButton(): void {
    const { btnVideo, btnCusVideo } = this.entries;
    for (const button of [btnVideo, btnCusVideo]) {
      if (!button) continue;
      this.updateVideoIcon(button);
      this.addClick(button, () => this.acceptForVideo(button));
    }
  }

  /** What was offered to a sleeper is of no use to the ghost that he has become. */
  protected override initEvent(): void {
    super.initEvent();
    this.game.on('sleeperLost', this.close, this);
  }

  protected override onClosed(): void {
    if (!this.isAnswered) answerLater(callbackOf(this.params), false, 0);
    this.isAnswered = false;
  }

  /** A video that is cut short leaves the offer open. */
  protected acceptForVideo(button: Node): void {
    this.opening.video(button, () => this.answer(true));
  }

  protected answer(accepted: boolean): unknown {
    if (this.isClosed()) return undefined;
    const answered = callbackOf(this.params);
    this.isAnswered = true;
    return this.opening.answer(() => this.reply(answered, accepted));
  }

  /** The dialog has closed by now. */
  protected reply(answered: Answered, accepted: boolean): unknown {
    return answered(accepted);
  }
}

/** By the game's timer, which outlasts the dialog. A game that is over by then gets no answer. */
export function answerLater(answered: Answered, accepted: boolean, seconds: number): void {
  playedGame.after(seconds, () => answered(accepted));
}

const callbackOf = (params: readonly unknown[]): Answered => params.at(-1) as Answered;
