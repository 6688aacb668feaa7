/*
 * Shows two pictures in turn, each fading in before its button appears. The first button leads to
 * the second picture, and the second button answers the opening by firing TWIN_FLOWER. Both steps
 * go through fadeIn, which resets all four nodes, so neither depends on what the other left
 * behind.
 */
import type { Node } from '../../engine/tree/Node';
import { stopTweens, tween } from '../../engine/tween/tween';
import { BundleName } from '../../foundation/define/Const';
import { DREAM_GHOST_FIND } from '../../foundation/define/GameDefine';
import type { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { BaseView } from '../../ui/views/BaseView';

const FADE_SECONDS = 3;

/** The end of the second dream, in two pictures. The scene answers the last tap with the find and the results. */
export class ResultAniView extends BaseView<'ui/dream/ResultAniView', UI.RESULT_ANI_VIEW> {
  static override readonly bundleName = BundleName.DREAM;
  static readonly viewName = 'ui/dream/ResultAniView';

  protected override initButton(): void {
    this.addClick(this.ui.btnGo, this.showAniOne);
    this.addClick(this.ui.btnEnd, this.showAniTwo);
  }

  protected override onInit(): void {
    this.fadeIn(this.ui.sprImg1, this.ui.btnGo);
  }

  private showAniOne(): void {
    this.fadeIn(this.ui.sprImg2, this.ui.btnEnd);
  }

  private showAniTwo(): void {
    this.opening.answer(() => EventMgr.inst.fire(Evt.TWIN_FLOWER, DREAM_GHOST_FIND));
  }

  /** Nothing but the picture shows, and then its button. */
  private fadeIn(picture: Node, button: Node): void {
    const { sprImg1, sprImg2, btnGo, btnEnd } = this.ui;
    // A fade still running from before would end by switching its own button on, over the wrong
    // picture, so every tween stops first.
    for (const node of [sprImg1, sprImg2, btnGo, btnEnd]) {
      stopTweens(node);
      node.active = node === picture;
    }
    picture.opacity = 0;
    const offerButton = (): void => {
      button.active = true;
    };
    // The button becomes active after the full 3 seconds, so a tap on it can't cut the fade short.
    tween(picture).to(FADE_SECONDS, { opacity: 255 }).call(offerButton).start();
  }
}
