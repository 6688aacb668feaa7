import type { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import type { BaseView } from '../../ui/views/BaseView';
import { KavoAdData } from '../promotion/KavoAdData';
import { KavoAdItemList } from '../promotion/KavoAdItemList';
import { hostBoxOf } from './hostPlaces';
import { coversContent, edgeOf } from './roomBelow';

const ABOVE_CONTENT = 1024;

/** A list of our other games on a screen. It is loaded when it is first needed, and then kept. */
export abstract class PromotionList {
  private list: KavoAdItemList | undefined;
  private isWanted = false;

  constructor(
    protected readonly view: BaseView,
    private readonly prefab: string,
  ) {}

  get isShown(): boolean {
    return this.list?.isShow() ?? false;
  }

  /** Draws new games each time. */
  show(): void {
    this.isWanted = true;
    if (this.list) return this.fill(this.list);
    // Most runs never get any games from the operator.
    if (KavoAdData.getKavoAdDataList(1).length === 0) return;
    LoadMgr.inst.loadPrefab(BundleName.GAME, this.prefab, (node) => this.adopt(node));
  }

  hide(): void {
    this.isWanted = false;
    this.list?.hide();
  }

  /** Hangs the new list into the screen. */
  protected abstract attach(node: Node): void;

  /** Runs before each showing, and tells how many games to show. */
  protected abstract arrange(list: KavoAdItemList): number;

  /** So many games of a column as lie on the screen and cover nothing that the player needs. */
  protected roomFor(most: number, { nodeGameList }: KavoAdItemList, heedsHidden = true): number {
    const isInTheWay = (game: Node): boolean =>
      edgeOf(game) < 0 || coversContent(this.view, hostBoxOf(game), heedsHidden);
    const first = nodeGameList.slice(0, most).findIndex(({ node }) => isInTheWay(node));
    return first < 0 ? most : first;
  }

  private adopt(node: Node): void {
    const list = node.get(KavoAdItemList);
    // It may have been asked for again while it was loading.
    if (!list || this.list || !this.view.isValid) return node.destroy();
    this.list = list;
    node.z = ABOVE_CONTENT;
    this.attach(node);
    if (this.isWanted && this.view.node.active) this.fill(list);
    else node.active = false;
  }

  private fill(list: KavoAdItemList): void {
    list.init(KavoAdData.getKavoAdDataList(this.arrange(list)));
    list.show();
  }
}
