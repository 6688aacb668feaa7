import { BundleName } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { setLabel } from '../../ui/nodes/labels';
import type { Binding } from '../../ui/views/binding';
import { ScenePart } from '../ScenePart';

const WARNING_SECONDS = 5;
export const HINT_SECONDS = 3;

/** What the game announces: warnings at the bottom, and large signs above the middle. */
export class Signs extends ScenePart {
  ui!: Binding<'Signs'>;
  private warningTimer = 0;
  private hintTimer = 0;
  /** The large sign that is wanted now, also while its picture is on its way. */
  private wanted = '';

  override onLoad(): void {
    this.ui = this.scene.mount('Signs');
    this.hear('warned', (text) => this.warn(text));
    this.hear('calledOn', (way) => this.hint(way === 'go' ? 'imgGo' : 'imgRun'));
  }

  /** A new warning gets its full time, whatever was left of the one before. */
  warn(text: string, seconds = WARNING_SECONDS): void {
    const { warning, Label } = this.ui;
    setLabel(Label, text);
    warning.active = true;
    TimerMgr.inst.remove(this.warningTimer);
    this.warningTimer = this.after(seconds, () => {
      warning.active = false;
    });
  }

  /** Its glow waits for the picture. */
  hint(picture: string): void {
    const path = `images/${picture}`;
    this.wanted = picture;
    LoadMgr.inst.setSprite(this.ui.imgSprHint, BundleName.GAME, path);
    LoadMgr.inst.preloadPictures(BundleName.GAME, path, 'frame', () => {
      if (this.isOver || this.wanted !== picture) return;
      this.ui.imgBgHint.active = true;
      TimerMgr.inst.remove(this.hintTimer);
      this.hintTimer = this.after(HINT_SECONDS, () => this.hideHint());
    });
  }

  hideHint(): void {
    this.wanted = '';
    TimerMgr.inst.remove(this.hintTimer);
    this.ui.imgBgHint.active = false;
  }
}
