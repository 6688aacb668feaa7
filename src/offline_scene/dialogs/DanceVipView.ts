/*
 * Sells two dance advantages, each for a video. Opening it paints the buttons by what the player
 * already has; a click hands the matching order a way to ask for the video and a way to close the
 * dialog.
 */
import { requestVideo } from '../../ads/reward/RewardVideoRequest';
import type { Node } from '../../engine/tree/Node';
import type { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { GameDialog } from '../../game_scene/dialogs/GameDialog';
import { paintButton } from '../../game_scene/dialogs/shopCards';
import type { AIRole } from '../../offline/actors/roles/AIRole';
import { MapMgr } from '../../offline/map/MapMgr';
import { buyDanceFreeze, buyDanceSkill } from '../../offline/orders/dance';

/** Two advantages that a dancer can have for a video each. The offer ends with the dance. */
export class DanceVipView extends GameDialog<'ui/game/DanceVipView', UI.DANCEVIPVIEW> {
  static readonly viewName = 'ui/game/DanceVipView';

  private readonly map = MapMgr.inst;

  protected override onCreate(): void {
    for (const button of [this.ui.btnSkill1, this.ui.btnSkill2]) this.updateVideoIcon(button);
  }

  protected override initButton(): void {
    const { btnSkill1, btnSkill2 } = this.ui;
    this.addClick(btnSkill1, () => this.buyWith(btnSkill1, buyDanceFreeze));
    this.addClick(btnSkill2, () => this.buyWith(btnSkill2, buyDanceSkill));
  }

  protected override initEvent(): void {
    super.initEvent();
    // Ends an offer that is already open; `onInit` covers a dance that ended earlier.
    EventMgr.inst.on(Evt.ROLE_DANCE_END, this.close, this);
  }

  protected override onInit(role: AIRole): void {
    const { dance } = this.map;
    // The dance may have ended while the dialog was loading.
    if (!dance.isDancing || dance.isRoleDanceEnd()) return this.close();
    // Grey marks what is already in effect: a freezing time other than zero, or a role that can
    // use the dance skill.
    paintButton(this.ui.btnSkill1, dance.getDanceFreezingTime() ? 'grey' : 'green');
    paintButton(this.ui.btnSkill2, role.canUseDanceSkill ? 'grey' : 'green');
  }

  /** A video that outlasts the dialog still pays. */
  private buyWith(button: Node, buy: typeof buyDanceSkill): void {
    // Only the closing is tied to this opening of the dialog. The purchase itself is not guarded,
    // so it goes through even if the dance has closed the dialog during the video.
    const close = this.opening.guard(() => this.close());
    buy(this.map, (answered) => requestVideo(button, answered), close);
  }
}
