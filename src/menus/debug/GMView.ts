/*
 * Wires the buttons of the debug panel to the game's managers, to the cheats and to the match
 * records. The buttons are bound in three groups: offline cheats and progress, display switches,
 * and online tools. The display switches live in a shared object outside the view, so they outlast
 * the panel; each flip is announced by an event that carries the new value. What has to be seen in
 * a toast or another room closes the panel first.
 */
import { GameMgr } from '../../app/GameMgr';
import { GuideMgr } from '../../app/guide/GuideMgr';
import { EditBox } from '../../engine/text/EditBox';
import type { Node } from '../../engine/tree/Node';
import { App } from '../../foundation/channels/App';
import { Lg } from '../../foundation/define/Language';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { DataMgr } from '../../foundation/save/DataMgr';
import { Utils } from '../../foundation/utils/Utils';
import { type DisplaySwitch, displaySwitches as shown } from '../../game_scene/field/displaySwitches';
import { NetMgr } from '../../net/NetMgr';
import { enterRoomOf } from '../../net/rooms/roomRoads';
import { BattlePassMgr } from '../../progression/pass/BattlePassMgr';
import { FreeADMgr } from '../../progression/tickets/FreeADMgr';
import { SpineMgr } from '../../ui/effects/SpineMgr';
import { setLabel } from '../../ui/nodes/labels';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { ClosableView } from '../../ui/views/ClosableView';
import { ViewMgr } from '../../ui/views/ViewMgr';
import {
  addOnlineRiches,
  addPieces,
  addRiches,
  earnNextTitle,
  findSkins,
  raiseGhosts,
  skipOnlineWaves,
  toggleShortWaves,
} from './cheats';
import { downloadDraws, prepareReplay, uploadDraws, uploadReplay } from './records';

const TUTORIAL_OVER = 3;

/**
 * Narrows the events to those that `addSwitch` may fire with a switch's new value.
 */
type DisplayEvent = Evt.GM_SPINE | Evt.GM_GHOSTHP | Evt.GM_COIN | Evt.GM_UPGRADE | Evt.GM_EFFECT;

/** Cheats and switches for developers and testers. Only the invisible corner of `debugCorner.ts` opens it. */
export class GMView extends ClosableView<'game/GMView', UI.GM> {
  static readonly viewName = 'game/GMView';

  protected override initButton(): void {
    this.initCheats();
    this.initSwitches();
    this.initOnline();
  }

  /**
   * Runs at each opening, so the room label follows the current connection and is blank outside a
   * room. The caption for video errors is set again too, because its flag lives in `App` and not
   * in the panel.
   */
  protected override onInit(): void {
    const { roomid } = NetMgr.inst;
    setLabel(this.ui.labRoomId, roomid ? Utils.fmt(Lg.GM.ROOM_ID, roomid) : '');
    this.ui.retired.active = App.ads.areCustom;
    this.showVideoError();
  }

  private initCheats(): void {
    const { ui } = this;
    this.addClick(ui.btnAddCoin, addRiches);
    this.addClick(ui.btnNextWave, toggleShortWaves);
    this.addClick(ui.btnAddGhostLv, raiseGhosts);
    this.addClick(ui.btnGuideJump, () => GuideMgr.inst.setState(TUTORIAL_OVER));
    this.addClick(ui.btnAddFreeAd, () => FreeADMgr.inst.addFreeAdCount(1));
    this.addClick(ui.btnUnlockNick, earnNextTitle);
    this.addClick(ui.btnFindSkin, findSkins);
    this.addClick(ui.btnPiece, addPieces);
    this.addClick(ui.btnAddGradeExp100, () => this.addGradeExp(100));
    this.addClick(ui.btnAddGradeExp10000, () => this.addGradeExp(10_000));
    this.addClick(ui.btnAddBattlePassExp, () => BattlePassMgr.inst.addExp(100));
    this.addClick(ui.btnReset, () => DataMgr.inst.reset());
  }

  /**
   * The first five go through `addSwitch`, as they share one object and announce themselves. The
   * two video flags belong to other owners and are flipped in place without an event; of these,
   * only the error flag has a caption to renew.
   */
  private initSwitches(): void {
    const { ui } = this;
    this.addSwitch(ui.btnSpine, '_isSpineShow', Evt.GM_SPINE);
    this.addSwitch(ui.btnGhostHP, '_ghostHP', Evt.GM_GHOSTHP);
    this.addSwitch(ui.btnCoin, '_coin', Evt.GM_COIN);
    this.addSwitch(ui.btnUpgrade, '_upgrade', Evt.GM_UPGRADE);
    this.addSwitch(ui.btnEffect, '_effect', Evt.GM_EFFECT);
    this.addClick(ui.btnVideo, () => {
      GameMgr.inst.videoToggle = !GameMgr.inst.videoToggle;
    });
    this.addClick(ui.btnVideoError, () => {
      App.VIDEO_ERROR = !App.VIDEO_ERROR;
      this.showVideoError();
    });
  }

  private initOnline(): void {
    const { ui } = this;
    this.addClick(ui.btnNetAddLevel, skipOnlineWaves);
    this.addClick(ui.btnNetAddCoin, addOnlineRiches);
    this.addClick(ui.btnSave, downloadDraws);
    this.addClick(ui.btnSaveServer, uploadDraws);
    this.addClick(ui.btnReplay, prepareReplay);
    // The outcome arrives after the request, so it comes back through a callback. Without a stored
    // replay nothing is sent and the panel stays open.
    this.addClick(ui.btnUploadReplay, () => uploadReplay((outcome) => this.tell(outcome)));
    this.addClick(ui.btnTest, () => NetMgr.inst.heartTimeout());
    this.addClick(ui.btnEnter, () => this.enterTypedRoom());
  }

  private enterTypedRoom(): void {
    // The text is read before the panel closes. If the node has no edit box, an empty code is
    // passed on.
    const code = this.ui.editbox.get(EditBox)?.text ?? '';
    ViewMgr.inst.close(UI.GM);
    enterRoomOf(code);
  }

  /** The panel lies above the toasts, so it has to make way. */
  private tell(text: string): void {
    ViewMgr.inst.close(UI.GM);
    FlashTextMgr.toast(text);
  }

  /**
   * Binds a button to one display switch. With `shown._coin` true, a tap makes it false and fires
   * `GM_COIN` with false; the next tap fires true.
   */
  private addSwitch(button: Node, name: DisplaySwitch, event: DisplayEvent): void {
    this.addClick(button, () => {
      shown[name] = !shown[name];
      // The spine manager keeps a flag of its own. It is set before the event goes out, so a
      // listener that reads it finds the new value.
      if (event === Evt.GM_SPINE) SpineMgr.inst.showSpine = shown[name];
      EventMgr.inst.fire(event, shown[name]);
    });
  }

  /**
   * Adds nothing itself: the gain, 100 or 10,000 here, travels to the grade view as its argument.
   */
  private addGradeExp(gain: number): void {
    this.opening.answer(() => ViewMgr.inst.show(UI.GRADE, gain));
  }

  /**
   * Reads the flag instead of taking it as an argument, so opening the panel and tapping the
   * button can share it.
   */
  private showVideoError(): void {
    const caption = App.VIDEO_ERROR ? Lg.GM.VIDEO_ERROR_ON : Lg.GM.VIDEO_ERROR_OFF;
    setLabel(this.ui.btnVideoError.child('_label'), caption);
  }
}
