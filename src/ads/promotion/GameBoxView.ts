/*
 * Fills a screen with our other games, or lets WeChat draw its own box there. Each showing starts
 * with the list hidden and then chooses: the operator's dcgm or a lack of custom ads leads to the
 * list, anything else to the box. An event can bring the list later, while closing hides the box.
 */
import { attempt } from '../../engine/host/report';
import { Label } from '../../engine/text/Label';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import type { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { host } from '../../platform/host';
import { addClick } from '../../ui/nodes/touches';
import { ClosableView } from '../../ui/views/ClosableView';
import { AD_CUSTOM_RIGHT, Ad } from '../AdDefine';
import { ourGames } from '../adClocks';
import { hasCustomAds } from '../screens/customAds';
import { hostPointOf } from '../screens/hostPlaces';
import { showRemotePicture } from '../showRemotePicture';
import { WxCustomAdMgr } from '../weChat/WxCustomAdMgr';

const SAVE_FLAG = 'game';
const BOX_WIDTH = 600;

/** Our other games. WeChat may draw a box of games in their place. */
export class GameBoxView extends ClosableView<'GameBoxView', UI.GAMEBOX_VIEW> {
  static readonly viewName = 'GameBoxView';

  protected override initEvent(): void {
    EventMgr.inst.on(Evt.GAME_BOX_SHOW_OWNER, this.showList, this);
  }

  protected override onShown(): void {
    this.ui.listTags.active = this.ui.noGames.active = false;
    if (Number(getLimitConfig().dcgm) || !hasCustomAds()) this.showList();
    else this.showMatrixAd();
  }

  protected override onClosed(): void {
    WxCustomAdMgr.inst.hideCustomAd(SAVE_FLAG);
  }

  private showMatrixAd(): void {
    const ads = WxCustomAdMgr.inst;
    // The box is made once and used again while it exists, so its place is measured only at the
    // first showing.
    if (!ads.getCustomAd(SAVE_FLAG)?.inst) {
      // The box is centred on listTags1: from there its left edge is 300 to the left.
      const { top, left } = hostPointOf(this.ui.listTags1.toWorld({ x: -BOX_WIDTH / 2, y: 0 }));
      const width = hostPointOf({ x: BOX_WIDTH, y: 0 }).left;
      const style = { ...AD_CUSTOM_RIGHT.style, top, left, width };
      ads.createCustomAd(SAVE_FLAG, { adUnitId: Ad.CUSTOM_MATRIX_GAME_BOX, adIntervals: null, style });
    }
    ads.showCustomAd(SAVE_FLAG, true);
  }

  private showList(): void {
    const { listTags, noGames } = this.ui;
    listTags.active = true;
    noGames.active = !ourGames.list.length;
    // The cells are fixed in number. With three games, the fourth cell and those after it are
    // switched off; games beyond the last cell do not appear.
    for (const [i, cell] of listTags.children.entries()) {
      const game = ourGames.list[i];
      cell.active = game !== undefined;
      // The list can be filled again on the same cells, and old listeners would open their games
      // as well.
      cell.off('touchend');
      const [icon, name] = [cell.child('icon'), cell.child('name')?.get(Label)];
      if (!game || !icon || !name) continue;
      name.text = game.name;
      showRemotePicture(icon, game.icon);
      addClick(cell, () => attempt(() => host.kavo?.Sdk.navigateTo(game)));
    }
  }
}
