import { UI } from '../../foundation/define/UIDefine';
import { Evt } from '../../foundation/events/Evt';
import { AudioMgr } from '../../ui/audio/AudioMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { OfflinePart } from '../OfflinePart';

/** One ghost has only been looking for one sleeper. When it reaches her, a curtain falls, and the game counts as won. */
export class HiddenEnding extends OfflinePart {
  override onLoad(): void {
    this.on(Evt.EGG_MONKEY_ZIXIA, this.onEggMonkeyZiXia);
  }

  /** The curtain stays until the results have come and end the scene. */
  private onEggMonkeyZiXia(): void {
    AudioMgr.inst.stopAllEffects();
    const curtain = this.scene.ui.add(this.scene.make('animationEggZixia'));
    curtain.on('finished', () => ViewMgr.inst.show(UI.RESULTS_VIEW, true, undefined, true));
  }
}
