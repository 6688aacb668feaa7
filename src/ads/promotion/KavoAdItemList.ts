import { Component } from '../../engine/tree/Component';
import type { SuggestItem } from '../../platform/sdk/Kavo';

/** A row or a column of our other games. Still to come: it does nothing yet. */
export class KavoAdItemList extends Component {
  /** One for each game that fits. */
  nodeGameList: Component[] = [];

  init(_items: readonly SuggestItem[]): void {}
  show(): void {}
  hide(): void {}

  isShow(): boolean {
    return false;
  }
}
