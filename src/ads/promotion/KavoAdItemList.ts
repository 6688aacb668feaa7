import { Component } from '../../engine/tree/Component';
import type { SuggestItem } from '../../platform/sdk/Kavo';
import { KavoAdItem } from './KavoAdItem';

/** Around the games of a column, and between them. */
const GAP = 20;

/** A row or a column of our other games. */
export class KavoAdItemList extends Component {
  /** One for each game that fits. */
  get nodeGameList(): KavoAdItem[] {
    return this.node.children.flatMap((node) => node.get(KavoAdItem) ?? []);
  }

  /** The ground of a column is as high as its games. */
  init(games: readonly SuggestItem[]): void {
    const items = this.nodeGameList;
    for (const [i, item] of items.entries()) {
      if (games[i]) item.init(games[i]);
      else item.removeData();
    }
    const ground = this.node.child('verticalBgNode');
    const shown = Math.min(games.length, items.length);
    if (ground) ground.height = GAP + (items[0]?.node.height ?? 0) * shown + GAP * (shown - 1) + GAP;
  }

  show(): void {
    for (const item of this.nodeGameList) item.show();
    this.node.active = true;
  }

  hide(): void {
    for (const item of this.nodeGameList) item.hide();
    this.node.active = false;
  }

  isShow(): boolean {
    return this.node.active;
  }
}
