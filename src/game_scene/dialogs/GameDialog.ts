import type { Touch } from '../../engine/touch/Touch';
import type { Node } from '../../engine/tree/Node';
import type { UI } from '../../foundation/define/UIDefine';
import type { PrefabName } from '../../ui/views/binding';
import { ClosableView } from '../../ui/views/ClosableView';
import { type PlayedGame, playedGame } from '../PlayedGame';

/** A finger that was busy in the game doesn't mean the button that has just come up below it. */
const SECONDS_TO_LOOK = 0.3;

/** A dialog over a running game. It closes when its game is over. */
export abstract class GameDialog<Name extends PrefabName, Key extends UI> extends ClosableView<Name, Key> {
  /** Most come up by themselves. */
  protected readonly secondsToLook: number = SECONDS_TO_LOOK;
  private secondsOpen = 0;

  protected get game(): PlayedGame {
    return playedGame;
  }

  override update(dt: number): void {
    this.secondsOpen += dt;
    if (this.game.isOver) this.close();
  }

  protected override addClick(node: Node, cb: (touch: Touch) => void): void {
    super.addClick(node, (touch) => {
      if (this.secondsOpen >= this.secondsToLook) cb.call(this, touch);
    });
  }

  protected override initEvent(): void {
    this.game.on('left', this.close, this);
  }

  protected override onShown(): void {
    this.secondsOpen = 0;
  }
}
