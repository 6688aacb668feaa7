import type { Node } from '../../engine/tree/Node';
import type { BaseView } from '../../ui/views/BaseView';
import type { KavoAdItemList } from '../promotion/KavoAdItemList';
import { PromotionList } from './PromotionList';

/** WeChat: a column of our other games, at the node that marks the place of an ad at a screen's side. */
export class SideList extends PromotionList {
  constructor(
    view: BaseView,
    private readonly marker: Node,
    private readonly count: number,
  ) {
    super(view, 'KavoAdItemListVertical');
  }

  protected attach(node: Node): void {
    node.setPosition(this.marker.x, this.marker.y);
    this.marker.parent?.add(node);
  }

  protected arrange(list: KavoAdItemList): number {
    return this.roomFor(this.count, list);
  }
}
