import { instantiate } from '../../engine/assets/instantiate';
import type { NodeData } from '../../engine/assets/PrefabData';
import { report } from '../../engine/host/report';
import { ScrollView } from '../../engine/layout/ScrollView';
import { Component } from '../../engine/tree/Component';
import type { Node } from '../../engine/tree/Node';
import { stopTweens } from '../../engine/tween/tween';
import { PoolMgr } from '../../foundation/pools/PoolMgr';
import { FrameLimitMgr } from '../../foundation/tasks/FrameLimitMgr';

/** Milliseconds of a frame that may go into making cells. */
const BUDGET = 2;

/** A list of any length in the node's scroll view. It has only the cells that fit, and fills them anew as it scrolls. */
export class ScrollViewUtils extends Component {
  /** The gap between two items. */
  interval = 10;
  paddingLeft = 0;
  paddingTop = 0;
  /** Fills a cell with the item of an index. To be set before `numItems`. */
  itemRenderer: ((cell: Node, index: number) => void) | null = null;
  private prefab: NodeData | null = null;
  private count = 0;
  private view: ScrollView | undefined;
  /** An item that is never shown, to take its measures from. */
  private item: Node | null = null;
  private readonly _cells: Node[] = [];
  private _maxCount = 1;
  /** The item in the first cell. */
  private _idx = 0;

  get prefabItem(): NodeData | null {
    return this.prefab;
  }
  set prefabItem(prefab: NodeData | null) {
    this.releaseCells();
    this.item?.destroy();
    this.prefab = prefab;
    this.item = prefab && instantiate(prefab);
    this.build();
  }

  get numItems(): number {
    return this.count;
  }
  /** Another number takes the list back to its start; the same one only fills the cells again. */
  set numItems(count: number) {
    const same = count === this.count;
    this.count = count;
    if (same) this.refresh();
    else this.build();
  }

  override start(): void {
    this.view = this.node.get(ScrollView);
    this.node.on('sizechange', this.build, this);
    this.node.on('scrolling', this.onScrolling, this);
    this.build();
  }

  override onDestroy(): void {
    stopTweens(this);
    this.node.off('sizechange', this.build, this);
    this.node.off('scrolling', this.onScrolling, this);
    this.item?.destroy();
  }

  private build(): void {
    const { view, item, prefab, node, interval } = this;
    const content = view?.content;
    if (!content || !item || !prefab) return;
    this.releaseCells();
    content.removeChildren();
    this._idx = 0;
    view.stop();
    view.offset = { x: 0, y: 0 };
    if (view.vertical) {
      this._maxCount = Math.min(this.count, Math.floor(node.height / (item.height + interval)) + 1);
      content.height = this._maxCount * (item.height + interval) + this.paddingTop;
    } else {
      this._maxCount = Math.floor(node.width / (item.width + interval)) + 2;
      content.width = this._maxCount * (item.width + interval) + this.paddingLeft;
    }
    FrameLimitMgr.inst.loadFrame(this.makeCells(content, prefab, item), BUDGET, this).catch(report);
  }

  private *makeCells(content: Node, prefab: NodeData, { name, width, height, anchorX, anchorY }: Node): Generator {
    const { interval, paddingLeft, paddingTop } = this;
    for (let i = 0; i < this._maxCount; i++) {
      const cell = content.add(PoolMgr.inst.get(name) ?? instantiate(prefab));
      if (this.view?.vertical) cell.setPosition(0, -height * (1 - anchorY) - (height + interval) * i - paddingTop);
      else cell.setPosition(width * (1 - anchorX) + (width + interval) * i + paddingLeft, 0);
      this._cells.push(cell);
      yield;
    }
    this.refresh();
  }

  /** Also ends the making of cells, where that is still under way. */
  private releaseCells(): void {
    stopTweens(this);
    const pool = this.item && PoolMgr.inst.createPool(this.item.name);
    for (const cell of this._cells.splice(0)) pool?.put(cell);
  }

  private refresh(): void {
    for (const [i, cell] of this._cells.entries()) {
      cell.active = this._idx + i < this.count;
      if (cell.active) this.itemRenderer?.(cell, this._idx + i);
    }
  }

  /** At either end of the content the items move on by one cell, and the content goes back by as much. */
  private onScrolling(view: ScrollView): void {
    const { item } = this;
    if (!item) return;
    const { offset, maxOffset, vertical } = view;
    const [gone, end] = vertical ? [offset.y, maxOffset.y] : [-offset.x, maxOffset.x];
    const back = gone <= 0 && this._idx > 0;
    const onward = gone >= end && this._idx < this.count - this._maxCount;
    if (!back && !onward) return;
    const step = back ? -1 : 1;
    if (vertical) offset.y -= step * item.height;
    else offset.x += step * item.width;
    view.offset = offset;
    this._idx += step;
    this.refresh();
  }
}
