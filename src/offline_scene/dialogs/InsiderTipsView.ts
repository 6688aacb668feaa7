/*
 * Shows the egg node when the map's traits have eggs and the insider node otherwise, so exactly
 * one of the two is visible, and answers the opening with the caller's callback when the button is
 * tapped.
 */
import type { UI } from '../../foundation/define/UIDefine';
import { GameDialog } from '../../game_scene/dialogs/GameDialog';
import { MapMgr } from '../../offline/map/MapMgr';

/** Before an insider or an egg game: what is different tonight. */
export class InsiderTipsView extends GameDialog<'InsiderTipsView', UI.INSIDER_TIPS> {
  static readonly viewName = 'InsiderTipsView';
  static readonly picturesToAwait = () => [];

  private readonly map = MapMgr.inst;

  protected override onInit(read: () => void): void {
    const { insider, egg, btnGo } = this.ui;
    egg.active = Boolean(this.map.traits.hasEggs);
    insider.active = !egg.active;
    this.addClick(btnGo, () => this.opening.answer(read));
  }
}
