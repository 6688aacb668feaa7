/*
 * Lets the player spell a word from shuffled characters and answers the opener once it is right.
 * The buttons add characters to `_list`, and the slots are redrawn from that list after each
 * change. A wrong try leaves the entry as it is, so it can be corrected.
 */
import { BundleName } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import type { UI } from '../../foundation/define/UIDefine';
import { randomArr } from '../../foundation/utils/picks';
import { setLabel } from '../../ui/nodes/labels';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { AskingView } from '../../ui/views/AskingView';

/**
 * Node names count from 1 and the arrays from 0, hence `place - 1` throughout.
 */
const PLACES = [1, 2, 3, 4, 5] as const;
const EMPTY_SLOT = '一';
const BETWEEN_TRIES_MS = 1200;

/** The puzzle of a hidden skin: five shuffled characters, to be tapped in the order of the code word. */
export class WritelyricsView extends AskingView<'WritelyricsView', UI.WRITEL_YRICS_VIEW> {
  static override readonly bundleName = BundleName.SKIN;
  static readonly viewName = 'WritelyricsView';

  /** What has been entered. */
  private _list: string[] = [];
  /** What the buttons show. */
  private _arr: string[] = [];
  /** When the last try was made, in this opening or an earlier one. */
  private _lastVideoTime = 0;

  protected override initButton(): void {
    for (const place of PLACES) this.addClick(this.ui[`btnText${place}`], () => this.enter(this._arr[place - 1]));
    this.addClick(this.ui.btnClear, this.onClear);
    this.addClick(this.ui.btnOk, this.onOk);
  }

  protected override onInit(answered: (isSolved: boolean) => void): void {
    this.answered = answered;
    this._list = [];
    this.initList();
    this._arr = randomArr(Lg.WORD);
    for (const place of PLACES) setLabel(this.ui[`btnText${place}`].child('Label'), this._arr[place - 1] ?? '');
  }

  private initList(): void {
    for (const place of PLACES) setLabel(this.ui[`LabText${place}`], this._list[place - 1] ?? EMPTY_SLOT);
  }

  private enter(character: string | undefined): void {
    // With all five slots filled, further characters are ignored until one is taken back.
    if (character && this._list.length < PLACES.length) this._list.push(character);
    this.initList();
  }

  private onClear(): void {
    // Takes back only the last character; on an empty list this changes nothing.
    this._list.pop();
    this.initList();
  }

  private onOk(): void {
    const now = Date.now();
    // The absolute value matters when the device's clock is set back: a plain difference would be
    // negative and refuse tries until the clock caught up.
    if (Math.abs(now - this._lastVideoTime) < BETWEEN_TRIES_MS) return;
    this._lastVideoTime = now;
    // Goes through the code word, so an entry that is too short fails at its first empty place.
    const isSolved = Lg.WORD_OK.every((character, i) => character === this._list[i]);
    if (isSolved) this.answer(true);
    else FlashTextMgr.show(Lg.WORD_ID_ERROR);
  }
}
