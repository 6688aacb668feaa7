import { ScrollView } from '../../engine/layout/ScrollView';
import { Component } from '../../engine/tree/Component';
import type { Node } from '../../engine/tree/Node';

/**
 * A long list down the node's scroll view. The content is as high as all rows together, so that a bar can run beside
 * them and any row can be scrolled to. Its few children take turns to be the rows in view: there must be one more of
 * them than the highest window shows.
 */
export class List extends Component {
  /** Fills an item with the row of an index. To be set before `numItems`. */
  itemRenderer: ((item: Node, index: number) => void) | null = null;
  private count = 0;
  /** The index that each item in view shows. */
  private readonly shown = new Map<Node, number>();

  get content(): Node | null {
    return this.view?.content ?? null;
  }

  get numItems(): number {
    return this.count;
  }
  /** Fills the rows in view again, and leaves the list where it is. */
  set numItems(count: number) {
    this.count = count;
    this.shown.clear();
    if (this.content) this.content.height = count * this.rowHeight;
    this.arrange();
  }

  override lateUpdate(): void {
    this.arrange();
  }

  /** Brings a row to the top, or as near to it as the end of the list allows. */
  scrollTo(index: number, seconds = 0): void {
    this.view?.scrollTo(0, index * this.rowHeight, seconds);
  }

  /** The item that shows a row just now; none while the row is out of view. */
  itemOf(index: number): Node | undefined {
    return this.content?.children.find((item) => this.shown.get(item) === index);
  }

  private get view(): ScrollView | undefined {
    return this.node.get(ScrollView);
  }

  private get rowHeight(): number {
    return this.content?.children[0]?.height ?? 0;
  }

  private arrange(): void {
    const { view, content, rowHeight } = this;
    if (!view || !content || !rowHeight) return;
    const items = content.children;
    const top = view.offset.y;
    const first = Math.max(0, Math.floor(top / rowHeight));
    const end = Math.min(this.count, Math.ceil((top + this.node.height) / rowHeight));
    for (let index = first; index < first + items.length; index++) {
      const item = items[index % items.length] as Node;
      item.active = index < end;
      if (!item.active) this.shown.delete(item);
      else if (this.shown.get(item) !== index) this.fill(item, index);
    }
  }

  private fill(item: Node, index: number): void {
    this.shown.set(item, index);
    item.y = -(index + 0.5) * item.height;
    this.itemRenderer?.(item, index);
  }
}
