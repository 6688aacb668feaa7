import { BundleName, DREAM_LEVEL, SHOW_SMALL_ROOM_COUNT } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { Evt } from '../../foundation/events/Evt';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { OfflinePart } from '../../offline_scene/map/OfflinePart';
import { setLabel } from '../../shell/nodes/labels';
import { FlashTextMgr } from '../../shell/toasts/FlashTextMgr';
import type { Binding } from '../../shell/views/binding';
import { SelectMapMgr } from '../../tables/SelectMapMgr';

const WARNING_SECONDS = 5;
const HINT_SECONDS = 3;
const JOIN_MESSAGE_SECONDS = 10;
/** Of the two hints of a kind, this one says that something begins. */
const GO = 1;

/** What the game announces: warnings at the bottom, and large signs above the middle. */
export class Signs extends OfflinePart {
  private ui!: Binding<'Signs'>;
  private warningTimer = 0;
  private hintTimer = 0;

  override onLoad(): void {
    this.ui = this.scene.mount('Signs');
    // The second dream's doorway lies right above the sleeper, and he has to find it while its sign shows.
    if (this.map.isDreamTwoMode) this.ui.imgBgHint.y *= -1;
    this.on(Evt.NEXT_WAVE_WARNING, (text) => this.warn(text, WARNING_SECONDS));
    this.on(Evt.SHOW_TOAST, (kind) => this.hint(kind === GO ? 'imgGo' : 'imgRun'));
    this.on(Evt.SHOW_DREAM_TOAST, (kind) => this.hint(kind === GO ? 'imgDreamGo' : 'imgDreamRun'));
    this.on(Evt.INSIDER_SINGLE, (isAlone) => {
      this.ui.duel.active = isAlone;
    });
    for (const event of [Evt.NEXT_WAVE, Evt.ADD_GHOST, Evt.GHOST_DEAD] as const) this.on(event, this.tellWhatOpens);
  }

  override onStart(): void {
    const { map } = this;
    if (map.isJoinMode) FlashTextMgr.show(Lg.JOIN_MODE, JOIN_MESSAGE_SECONDS);
    if (map.isSingleBossMode()) this.warn(Lg.GAME.SINGLE_TIPS5, map.ghostStartTime);
    this.ui.infinite.active = map.hasEndlessCoins;
  }

  hideHint(): void {
    TimerMgr.inst.remove(this.hintTimer);
    this.ui.imgBgHint.active = false;
  }

  /** A new warning gets its full time, whatever was left of the one before. */
  private warn(text: string, seconds: number): void {
    const { warning, Label } = this.ui;
    setLabel(Label, text);
    warning.active = true;
    TimerMgr.inst.remove(this.warningTimer);
    this.warningTimer = this.after(seconds, () => {
      warning.active = false;
    });
  }

  private hint(picture: string): void {
    LoadMgr.inst.setSprite(this.ui.imgSprHint, BundleName.GAME, `images/${picture}`);
    this.ui.imgBgHint.active = true;
    TimerMgr.inst.remove(this.hintTimer);
    this.hintTimer = this.after(HINT_SECONDS, () => this.hideHint());
  }

  private tellWhatOpens(): void {
    const { hasWaves, singleLevel } = this.map;
    if (!hasWaves) return;
    if (singleLevel === SHOW_SMALL_ROOM_COUNT && SelectMapMgr.inst.getsmallRoom) this.hint('imgGo');
    if (singleLevel === DREAM_LEVEL && SelectMapMgr.inst.getDreamMap) this.hint('imgDreamRun');
  }
}
