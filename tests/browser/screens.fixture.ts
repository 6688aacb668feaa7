import { Ad } from '../../src/ads/AdDefine';
import { requestVideo } from '../../src/ads/reward/RewardVideoRequest';
import { stage } from '../../src/engine/Stage';
import { Node } from '../../src/engine/tree/Node';
import { UI } from '../../src/foundation/define/UIDefine';
import { SpineMgr } from '../../src/ui/effects/SpineMgr';
import { CompUtils } from '../../src/ui/nodes/CompUtils';
import { BaseView } from '../../src/ui/views/BaseView';
import { ViewLayerType } from '../../src/ui/views/LayerMgr';
import { ViewType } from '../../src/ui/views/UIConfig';
import { ViewMgr } from '../../src/ui/views/ViewMgr';

/** The kit's sample dialog as a screen, which writes down what became of its video. */
class SampleDialog extends BaseView<'SampleDialog'> {
  static override bundleName = 'gallery';
  static viewName = 'SampleDialog';

  protected override initButton(): void {
    const { btnClose, btnVideo, labText } = this.ui;
    this.addClick(btnClose, this.close);
    this.addClick(btnVideo, () => requestVideo(btnVideo, (watched) => CompUtils.setLabel(labText, String(watched))));
  }
}

export function openDialog(): void {
  Object.assign(Ad, { VIDEO: 'any unit' });
  ViewMgr.inst.UIConfig[UI.SETTING] = [SampleDialog, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER];
  ViewMgr.inst.show(UI.SETTING);
}

export function showSleeper(): void {
  SpineMgr.inst.createSpine(stage.root.add(new Node('lateSleeper')), '1').play('idle', { loop: true });
}
