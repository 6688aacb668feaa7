import type { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import type { UI } from '../../foundation/define/UIDefine';
import type { ParamsOf } from '../../foundation/define/ViewParams';
import { setLabel } from '../../ui/nodes/labels';
import { showFitted } from '../../ui/nodes/pictures';
import { AskingView } from '../../ui/views/AskingView';
import type { SkinConfig } from './SkinConfig';
import { SkinMgr } from './SkinMgr';

/** Offers a skin for a video before a game. What the video gives is up to `SkinMgr`. */
export class SkinDemoView extends AskingView<'SkinDemoView', UI.SKIN_DEMO_VIEW> {
  static override readonly bundleName = BundleName.SKIN;
  static readonly viewName = 'SkinDemoView';

  private skin?: SkinConfig;

  static picturesToAwait([, picture]: ParamsOf<UI.SKIN_DEMO_VIEW>): [bundle: string, path: string][] {
    return [[BundleName.DIALOG, picture]];
  }

  protected override onCreate(): void {
    for (const button of [this.ui.btnVideo, this.ui.btnTry]) this.updateVideoIcon(button);
  }

  protected override initButton(): void {
    const { btnVideo, btnTry, btnNo } = this.ui;
    for (const button of [btnVideo, btnTry]) {
      this.addClick(button, () => this.onVideo(button));
    }
    this.addClick(btnNo, this.onClose);
  }

  protected override onInit(skin: SkinConfig, picture: string, answered: (accepted: boolean) => void): void {
    this.skin = skin;
    this.answered = answered;
    const { TRY_USE_ONE, USE_NOW, NOT_TRY_NOW, NOT_GET_NOW } = Lg.BTN_TITLE;
    setLabel(this.ui.labVideo, skin.vip ? TRY_USE_ONE : USE_NOW);
    setLabel(this.ui.labClose, skin.vip ? NOT_TRY_NOW : NOT_GET_NOW);
    setLabel(this.ui.labName, skin.name);
    setLabel(this.ui.labStory, skin.story);
    showFitted(this.ui.imgSkin, BundleName.DIALOG, picture);
  }

  private onVideo(button: Node): void {
    const { skin } = this;
    if (!skin) return;
    this.opening.purchase(
      button,
      () => SkinMgr.inst.acceptTrial(skin),
      // By the video's end it may offer another skin.
      () => skin === this.skin && this.answer(true),
    );
  }
}
