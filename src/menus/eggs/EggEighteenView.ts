/*
 * Runs a small scene with two states, the old photograph and the mirror, and the stored egg flag
 * decides which one an opening starts with. A finished video stores the flag and plays the
 * mirror's entrance; the portrait then waits for a tap on the mirror. In later openings the
 * portrait is there at once. Both states start from `clearStage`, so nothing of the one before
 * stays visible. On channels that share clips, the share button comes only after the recording has
 * been stopped.
 */
import { Sprite } from '../../engine/picture/Sprite';
import { Skeleton } from '../../engine/skeleton/Skeleton';
import type { Node } from '../../engine/tree/Node';
import { stopTweens, tween } from '../../engine/tween/tween';
import { App } from '../../foundation/channels/App';
import type { UI } from '../../foundation/define/UIDefine';
import { EggKey, Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { ByteRecordMgr } from '../../platform/record/ByteRecordMgr';
import { ShareMgr } from '../../platform/share/ShareMgr';
import { SpineMgr } from '../../ui/effects/SpineMgr';
import { BaseView } from '../../ui/views/BaseView';

const PICTURE_FADE_SECONDS = 1;
const CAPTION_STEP_SECONDS = 0.5;
const HINT_AFTER_SECONDS = 1;
/** ByteDance's clip shows the picture for so long, and then needs a moment to be ready. */
const CLIP_SECONDS = 3;
/**
 * Counted from the end of the clip, so the share button appears 3.5 seconds after the portrait is
 * offered.
 */
const CLIP_READY_SECONDS = 0.5;
const CLOSE_ABOVE_AD = { x: 0, y: -312 };
const MIRROR = { appear: '1', idle: '2', touched: 'Mirror_1' };

/** A photograph of the old ghost. After a video it gives way to a mirror, which shows the ghost at eighteen. */
export class EggEighteenView extends BaseView<'EggEighteenView', UI.EGG_18_AGES_VIEW> {
  static readonly viewName = 'EggEighteenView';

  /**
   * Whether the mirror state is reached, now or in an earlier opening. It is read from the save at
   * each opening.
   */
  private _is18 = false;
  /** It was unlocked in this opening. */
  private _seeVideo = false;
  /**
   * Lets the mirror react once in an opening, and holds back the hint if the tap came first.
   */
  private _clickedMirror = false;
  private mirror!: Skeleton;
  private sparks!: Skeleton;

  override onClose(): void {
    this.close();
    ByteRecordMgr.inst.tryRecord();
  }

  protected override onCreate(): void {
    this.mirror = this.ui.mirror.addComponent(Skeleton);
    this.sparks = this.ui.mirror_1.addComponent(Skeleton);
  }

  protected override initButton(): void {
    this.addClick(this.ui.btnVideo, this.onSeeVideo);
    this.addClick(this.ui.nodeTouch, this.onClickMirror);
    this.addClick(this.ui.btnShare, this.onShare);
  }

  /**
   * Both flags of the opening are reset here, so that a tap or a video from the time before
   * doesn't count again.
   */
  protected override onInit(): void {
    this._is18 = Boolean(DataMgr.inst.getValue(Value.Egg, EggKey.eighteen));
    this._seeVideo = false;
    this._clickedMirror = false;
    this.loadRes();
    if (this._is18) this.show18View(false);
    else this.show180View();
    ByteRecordMgr.inst.tryRecord();
  }

  protected override onClosed(): void {
    for (const node of [this.ui.mirror, this.ui.mirror_1]) SpineMgr.inst.clearTracks(node);
    this.clearStage();
  }

  private loadRes(): void {
    // Loaded only while the skeleton has no data, so a later opening can use what is already
    // there.
    if (!this.mirror.data) SpineMgr.inst.createSpine(this.ui.mirror, 'mirror/Mirror');
    if (!this.sparks.data) SpineMgr.inst.createSpine(this.ui.mirror_1, 'mirror/Mirror_1');
  }

  /** Also stops the photograph's fade, whose end would bring the caption back. */
  private clearStage(): void {
    const { node180, node18, mirror, mirror_1, labClickMirror } = this.ui;
    for (const node of [node180, node18, mirror, mirror_1, labClickMirror]) {
      stopTweens(node);
      node.active = false;
    }
    this.hideDesc();
  }

  private show180View(): void {
    this.clearStage();
    this.showBesideClose(this.ui.btnVideo);
    // The caption waits for the end of the fade, one second later.
    fadeIn(this.ui.node180, () => this.showDesc());
  }

  private show18View(isJustUnlocked: boolean): void {
    const { ui } = this;
    this.clearStage();
    // Messages can be shared at once. For a clip no button is shown yet; `offerClip` brings it
    // later.
    this.showBesideClose(App.SHARE_OPEN && !sharesClip() ? ui.btnShare : undefined);
    ui.mirror.active = true;
    if (isJustUnlocked) {
      this.mirror.onComplete = () => this.onMirrorAppeared();
      this.mirror.play(MIRROR.appear);
      // Leaves before the portrait is shown and the clip offered: `onClickMirror` does both after
      // the player's tap.
      return;
    }
    this.mirror.play(MIRROR.idle, { loop: true });
    ui.node18.active = true;
    // A fade that was stopped halfway leaves the picture partly transparent, so full opacity is
    // set again.
    ui.node18.opacity = 255;
    this.offerClip();
  }

  private onMirrorAppeared(): void {
    // Cleared before the idle loop starts. Otherwise the end of a later animation would run this
    // again and set another hint timer.
    this.mirror.onComplete = null;
    this.mirror.play(MIRROR.idle, { loop: true });
    const hint = (): void => {
      // Decided when the timer runs out, not when it is set: a player who tapped within that
      // second sees no hint.
      this.ui.labClickMirror.active = !this._clickedMirror;
    };
    TimerMgr.inst.once(HINT_AFTER_SECONDS, hint, this);
  }

  /** Without another button, the close button takes the middle. */
  private showBesideClose(other: Node | undefined): void {
    const { btnClose, btnVideo, btnShare } = this.ui;
    for (const button of [btnVideo, btnShare]) button.active = button === other;
    // Above an ad the place is fixed, whatever other button there is. Elsewhere the close button
    // mirrors the video button: with that at x 150, it goes to -150.
    if (App.ads.isBelowMenu) btnClose.setPosition(CLOSE_ABOVE_AD.x, CLOSE_ABOVE_AD.y);
    else btnClose.x = other ? -btnVideo.x : 0;
  }

  private showDesc(): void {
    const { sprDescBg, labelDesc } = this.ui;
    const strip = sprDescBg.get(Sprite);
    if (!strip) return;
    sprDescBg.active = true;
    labelDesc.active = true;
    // The strip unrolls for half a second, then the text fades in for another half, so the caption
    // is complete after one second.
    strip.fillRange = 0;
    labelDesc.opacity = 0;
    tween(strip).to(CAPTION_STEP_SECONDS, { fillRange: -1 }).start();
    tween(labelDesc).delay(CAPTION_STEP_SECONDS).to(CAPTION_STEP_SECONDS, { opacity: 255 }).start();
  }

  private hideDesc(): void {
    const { sprDescBg, labelDesc } = this.ui;
    // The strip's tween runs on the sprite component, not on its node, so it has to be stopped
    // there.
    stopTweens(sprDescBg.get(Sprite) ?? sprDescBg);
    stopTweens(labelDesc);
    sprDescBg.active = false;
    labelDesc.active = false;
  }

  private onSeeVideo(): void {
    if (this._is18) return;
    const reveal = (): void => {
      this._is18 = true;
      this._seeVideo = true;
      this.show18View(true);
    };
    // Two callbacks with separate tasks: the first only writes the save, the second only changes
    // this view.
    this.opening.purchase(this.ui.btnVideo, () => DataMgr.inst.setValue(Value.Egg, EggKey.eighteen, 1), reveal);
  }

  private onClickMirror(): void {
    // If the portrait was unlocked in an earlier opening it is already visible, and a touch does
    // nothing.
    if (!this._seeVideo || this._clickedMirror) return;
    this._clickedMirror = true;
    this.ui.labClickMirror.active = false;
    this.ui.mirror_1.active = true;
    this.sparks.play(MIRROR.touched);
    fadeIn(this.ui.node18);
    this.offerClip();
  }

  private offerClip(): void {
    if (!sharesClip()) return;
    const timers = TimerMgr.inst;
    timers.once(CLIP_SECONDS, () => ByteRecordMgr.inst._stopRecord(), this);
    timers.once(CLIP_SECONDS + CLIP_READY_SECONDS, () => this.showBesideClose(this.ui.btnShare), this);
  }

  private onShare(): void {
    if (App.sharing.sends === 'message') ShareMgr.inst.sysShare();
    else if (App.sharing.sends === 'clip') ByteRecordMgr.inst.shareRecord();
  }
}

/** The button for it waits until there is one. */
function sharesClip(): boolean {
  return App.sharing.sends === 'clip' && App.SHARE_OPEN;
}

/**
 * Makes a picture visible from zero opacity over one second, then calls `done`, which by default
 * does nothing.
 */
function fadeIn(picture: Node, done = (): void => {}): void {
  picture.active = true;
  picture.opacity = 0;
  tween(picture).to(PICTURE_FADE_SECONDS, { opacity: 255 }).call(done).start();
}
