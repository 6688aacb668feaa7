import type { UI } from '../../foundation/define/UIDefine';
import type { PrefabName } from '../../shell/views/binding';
import { ClosableView } from '../../shell/views/ClosableView';
import { type PlayedGame, playedGame } from '../PlayedGame';

/** A dialog over a running game. It closes when its game is over. */
export abstract class GameDialog<Name extends PrefabName, Key extends UI> extends ClosableView<Name, Key> {
  protected get game(): PlayedGame {
    return playedGame;
  }

  override update(_dt: number): void {
    if (this.game.isOver) this.close();
  }

  protected override initEvent(): void {
    this.game.on('left', this.close, this);
  }
}
