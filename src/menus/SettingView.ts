/*
 * Shows the settings dialog and applies the player's choices at once. Opening it reads the mute
 * state from the audio manager and paints both switches from that. Later taps go through `toggle`,
 * which asks the audio manager again, so the view keeps no copy of the sound state. The only state
 * of its own is two tap counters, one for the title and one for the music switch.
 */
import { GameMgr } from '../app/GameMgr';
import { isIos } from '../engine/host/device';
import { Label } from '../engine/text/Label';
import { Node } from '../engine/tree/Node';
import { App } from '../foundation/channels/App';
import { BundleName } from '../foundation/define/Const';
import { Lg } from '../foundation/define/Language';
import { UI } from '../foundation/define/UIDefine';
import { LoadMgr } from '../foundation/loading/LoadMgr';
import { Value } from '../foundation/save/DataDefine';
import { DataMgr } from '../foundation/save/DataMgr';
import { TapCounter } from '../foundation/time/TapCounter';
import { TimerMgr } from '../foundation/time/TimerMgr';
import { Utils } from '../foundation/utils/Utils';
import { plat } from '../platform/native/plat';
import { AudioMgr } from '../ui/audio/AudioMgr';
import { SOUND_TYPE } from '../ui/audio/muteFlags';
import { setLabel } from '../ui/nodes/labels';
import { FlashTextMgr } from '../ui/toasts/FlashTextMgr';
import { ClosableView } from '../ui/views/ClosableView';
import { LayerMgr, ViewLayerType } from '../ui/views/LayerMgr';
import { ViewMgr } from '../ui/views/ViewMgr';

/**
 * Vite puts the value in at build time, so another group takes a new build.
 */
const CONTACT_GROUP = import.meta.env.VITE_CONTACT_GROUP ?? '';

/**
 * Distance of the knob from the middle of its track: 28 to the right when the sound is on, 28 to
 * the left when it is muted.
 */
const KNOB_X = 28;
/** Seconds in which a switch takes no second tap. */
const REPEAT = { music: 0.2, effect: 0.3 };

/** Two secrets: taps on the title copy the player's id for the support, taps on the music switch show a notice. */
const ID_TAPS = { count: 3, withinMs: 1000 };
/**
 * Each counted tap also flips the music. Six is even, so the music ends as it was before the taps.
 */
const NOTICE_TAPS = { count: 6, withinMs: 3000 };
const NOTICE = { seconds: 1, width: 455, size: 30, outline: { color: 0x000000, width: 2 } };

/** The switches for music and effects, and what single channels ask for. */
export class SettingView extends ClosableView<'SettingView', UI.SETTING> {
  static readonly viewName = 'SettingView';

  private readonly titleTaps = new TapCounter(ID_TAPS.withinMs);
  private readonly musicTaps = new TapCounter(NOTICE_TAPS.withinMs);

  protected override initButton(): void {
    const { ui } = this;
    this.addClick(ui.btnMuisc, this.onClickMuisc);
    this.addClick(ui.btnEffect, this.onClickEffect);
    this.addClick(ui.settingTitle, this.onClickTitle);
    this.addClick(ui.btnShopGreen, () => copyInNativeApp(CONTACT_GROUP));
    this.addClick(ui.btnPrivacy, () => this.opening.answer(() => ViewMgr.inst.show(UI.PRIVACYCONTENT_VIEW, 1)));
    this.addClick(ui.btnPolicy, () => this.opening.answer(() => ViewMgr.inst.show(UI.POLICY)));
  }

  /**
   * The red dot stays on the privacy button until the save holds a truthy value for
   * `Value.PRIVACY`.
   */
  protected override onInit(): void {
    const { ui } = this;
    setBtnSwitch(ui.btnMuisc, AudioMgr.inst.getMute(SOUND_TYPE.music));
    setBtnSwitch(ui.btnEffect, AudioMgr.inst.getMute(SOUND_TYPE.effect));
    setLabel(ui.labGroup, CONTACT_GROUP);
    ui.group.active = App.SHOW_QQ;
    ui.btnPolicy.active = App.SHOW_POLICY;
    ui.groupPrivacy.active = App.consent.inSettings;
    ui.btnPrivacyRed.active = !DataMgr.inst.getValue(Value.PRIVACY);
  }

  /**
   * The repeat check comes first, so a refused tap neither flips the music nor counts towards the
   * notice. After the sixth tap the counter is reset, and the next notice needs six new ones.
   */
  private onClickMuisc(): void {
    if (this.isRepeated('onClickMuisc', REPEAT.music)) return;
    toggle(this.ui.btnMuisc, SOUND_TYPE.music);
    if (this.musicTaps.tap() < NOTICE_TAPS.count) return;
    this.musicTaps.reset();
    showHiddenNotice();
  }

  private onClickEffect(): void {
    if (!this.isRepeated('onClickEffect', REPEAT.effect)) toggle(this.ui.btnEffect, SOUND_TYPE.effect);
  }

  /**
   * The tap is counted before the id is looked at, so taps count even while there is no id. In the
   * first branch the toast waits until the clipboard reports success; the native branch shows
   * none.
   */
  private onClickTitle(): void {
    const id = GameMgr.inst.kavoSdkOpenId;
    if (this.titleTaps.tap() < ID_TAPS.count || !id) return;
    if (App.host.app()) Utils.setClipboard(id, (copied) => copied && FlashTextMgr.toast(Lg.COPY_SUCC));
    else if (App.CHECK_UPDATE) copyInNativeApp(id);
  }
}

/**
 * `muted` is the new state, not the old one. It is stored before `keepMusicOn` runs, which is
 * called only when music has just been switched on, not for effects.
 */
function toggle(button: Node, type: SOUND_TYPE): void {
  const muted = !AudioMgr.inst.getMute(type);
  AudioMgr.inst.setMute(muted, type);
  if (type === SOUND_TYPE.music && !muted) AudioMgr.inst.keepMusicOn();
  setBtnSwitch(button, muted);
}

function setBtnSwitch(button: Node, muted: boolean): void {
  const track = muted ? 'images/bg_switch_close' : 'images/bg_switch_open';
  LoadMgr.inst.setSprite(button.child('_Background'), BundleName.COMMON, track);
  button.child('_checkmark')?.setPosition(muted ? -KNOB_X : KNOB_X, 0);
}

function copyInNativeApp(text: string): void {
  // An Objective-C selector with one argument ends in a colon, hence the second spelling for iOS.
  plat.call(isIos() ? 'copyQQ:' : 'copyQQ', text);
}

function showHiddenNotice(): void {
  const node = new Node('hiddenNotice');
  node.width = NOTICE.width;
  const label = node.addComponent(Label);
  label.overflow = 'wrap';
  label.size = NOTICE.size;
  label.outline = NOTICE.outline;
  label.text = Lg.HIDDEN_NOTICE;
  LayerMgr.inst.getLayer(ViewLayerType.GM_LAYER)?.add(node);
  TimerMgr.inst.once(NOTICE.seconds, () => node.destroy(), node);
}
