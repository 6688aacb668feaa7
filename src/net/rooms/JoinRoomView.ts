/*
 * Collects a room number in a row of boxes, from the keys or the clipboard, and hands it to
 * `enterRoomOf` once its length fits the boxes and it isn't the player's present room. `put`
 * changes `typed` and the label together, so `join` reads what the player sees. A pressed digit
 * passes `findSecret` before it may reach a box.
 */
import { App } from '../../foundation/channels/App';
import { EGG_SKIN } from '../../foundation/define/Const';
import { KEYPAD_ACTION_FIND } from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { UI } from '../../foundation/define/UIDefine';
import { PlatMgr } from '../../platform/PlatMgr';
import { BuildActionMgr, UNLOCK_BUILD_FIND_CLICK_INFO } from '../../progression/buildActions/BuildActionMgr';
import { setLabel } from '../../ui/nodes/labels';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { ClosableView } from '../../ui/views/ClosableView';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { enterRoomOf } from './roomRoads';

const DIGITS = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9] as const;
const SECRET: readonly number[] = UNLOCK_BUILD_FIND_CLICK_INFO[KEYPAD_ACTION_FIND];

/** A friend's room has six digits, typed with the thumb. The keys also hide a secret. */
export class JoinRoomView extends ClosableView<'ui/game/JoinRoomView', UI.JOIN_ROOM> {
  static readonly viewName = 'ui/game/JoinRoomView';

  /** What the boxes show. */
  private typed: string[] = [];
  private _putIdx = 0;
  /** The room that the player is in. */
  private roomId: number | undefined;
  private _clickSkins: number[] = [];

  protected override initButton(): void {
    const { ui } = this;
    for (const digit of DIGITS) this.addClick(ui[`btn${digit}`], () => this.press(digit));
    // Steps back before it empties the box, since `_putIdx` points at the next place to type:
    // after three typed digits it goes from 3 to 2 and clears the third box. At 0 there is nothing
    // to delete.
    this.addClick(ui.btnDel, () => this._putIdx > 0 && this.put(--this._putIdx, ''));
    this.addClick(ui.btnReset, this.clear);
    this.addClick(ui.btnPaste, () => PlatMgr.inst.getClipboardData((text) => this.paste(text)));
    this.addClick(ui.btnJoin, this.join);
  }

  protected override onInit(roomId?: number): void {
    this.roomId = roomId;
    this.ui.btnPaste.active = App.sharing.copiesRoomNumber;
    this.clear();
  }

  private get boxes() {
    return this.ui.roomNumber.children;
  }

  private clear(): void {
    this._putIdx = 0;
    for (const place of this.boxes.keys()) this.put(place, '');
  }

  private put(place: number, character: string): void {
    this.typed[place] = character;
    const label = this.boxes[place]?.child('_lab');
    setLabel(label, character);
    if (label) label.active = character !== '';
  }

  private press(digit: number): void {
    // The secret is asked first, so its last digit isn't typed into a box, and keys still count
    // towards it when the boxes are full.
    if (this.findSecret(digit) || this._putIdx >= this.boxes.length) return;
    this.put(this._putIdx++, String(digit));
  }

  private paste(text: string | null): void {
    if (text) for (const place of this.boxes.keys()) this.put(place, text[place] ?? '');
  }

  /** The rooms stay open behind, in case there is no such room. */
  private join(): void {
    const code = this.typed.join('');
    // An empty box adds nothing to the text, so five digits in six boxes give length 5 and are
    // refused.
    if (code.length !== this.boxes.length) return FlashTextMgr.show(Lg.ROMM_ID_ERROR);
    if (Number(code) === this.roomId) return FlashTextMgr.toast(Lg.ROOM.IS_IN_ROOM);
    this.close();
    enterRoomOf(code);
  }

  /** True for the last digit of the secret, which is none of a room. */
  private findSecret(digit: number): boolean {
    const actions = BuildActionMgr.inst;
    if (actions.canUnlockById(KEYPAD_ACTION_FIND)) return false;
    const isNext = digit === SECRET[this._clickSkins.length];
    this._clickSkins = isNext ? [...this._clickSkins, digit] : [digit];
    // As long as the action has no configuration, progress is emptied at each key and the secret
    // can't be completed.
    if (!actions.getCfgById(KEYPAD_ACTION_FIND)) this._clickSkins = [];
    if (this._clickSkins.length < SECRET.length) return false;
    this._clickSkins = [];
    actions.addCanUnlockById(KEYPAD_ACTION_FIND);
    ViewMgr.inst.show(UI.SKIN_EGG, EGG_SKIN.BUILD_ACTION, KEYPAD_ACTION_FIND);
    return true;
  }
}
