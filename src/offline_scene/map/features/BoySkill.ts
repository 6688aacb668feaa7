import { BundleName } from '../../../foundation/define/Const';
import { KUILUOXIAOZI_SKIN_INDEX } from '../../../foundation/define/GameDefine';
import { UI } from '../../../foundation/define/UIDefine';
import { onceInThisGame } from '../../../offline/orders/player';
import { ViewMgr } from '../../../shell/views/ViewMgr';
import { OfflinePart } from '../OfflinePart';

const SECONDS_OF_SHOW = 3;
/** The lights' clip is joined so many seconds after its start, when they are all on. */
const LIGHTS_FROM = 3;

/** The skill of the skin from the electric net: once in a game, who knows the code word raises all his buildings. */
export class BoySkill extends OfflinePart {
  private isUsed = false;
  /** There while the game waits for the puzzle. */
  private resume: (() => void) | undefined;

  get isOffered(): boolean {
    return !this.isUsed && this.map.mine?.skinIndex === KUILUOXIAOZI_SKIN_INDEX;
  }

  onKuiLuoXiaoZi(): void {
    this.resume = this.map.stopPlay();
    ViewMgr.inst.show(
      UI.WRITEL_YRICS_VIEW,
      onceInThisGame(this.map, (isSolved) => isSolved && this.celebrate()),
    );
  }

  /** The game goes on when the puzzle is gone: answered, closed by somebody else, or never loaded. */
  override lateUpdate(): void {
    if (!this.resume || ViewMgr.inst.isShow(UI.WRITEL_YRICS_VIEW)) return;
    this.resume();
    this.resume = undefined;
  }

  protected override onReset(): void {
    if (this.resume) ViewMgr.inst.close(UI.WRITEL_YRICS_VIEW);
  }

  private celebrate(): void {
    this.isUsed = true;
    const { overlays } = this.scene;
    const bundle = BundleName.KUILUOXIAOXI;
    overlays.play(bundle, 'prefab/skillShowEffect', 'skillShowEffect');
    overlays.play(bundle, 'prefab/SaltBlinkEffect', 'saltBlink');
    overlays.play(bundle, 'prefab/DanceLayer', 'dancelayer', LIGHTS_FROM);
    this.after(SECONDS_OF_SHOW, () => this.map.buildings.useKuiLuoXiaoZi());
  }
}
