/*
 * Deals the two wave cards when it opens, shows them, and hands the chosen one back to the hand
 * they came from. The hand is the state that ties the steps together: opening stores it, each
 * frame reads its countdown, and closing puts it away and forgets it. A tap, a finished video and
 * a countdown that has run out all end in the same method, which takes the card through the
 * opening's answer.
 */
import type { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/Const';
import type { UI } from '../../foundation/define/UIDefine';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import type { SingleSkillConfig } from '../../tables/SingleSkillMgr';
import { setLabel } from '../../ui/nodes/labels';
import { onChange } from '../hud/showing';
import type { WaveCards } from '../PlayedGame';
import { GameDialog } from './GameDialog';
import { timeToChoose } from './timeToChoose';

/** Before a big wave the player takes one of two cards. Where the game doesn't wait for him, he soon gets the first. */
export class SingleSkillView extends GameDialog<'game/SingleSkillView', UI.SINGLE_SKILL> {
  static readonly viewName = 'game/SingleSkillView';

  private hand: WaveCards | undefined;
  /**
   * Goes through onChange because update calls it on each frame, while the text only needs writing
   * when the seconds differ.
   */
  private readonly showSeconds = onChange((seconds: number | undefined) =>
    setLabel(this.ui.labTips, timeToChoose(seconds)),
  );

  /** While the first waves are fought, so that no card is blank. Their pictures share a page. */
  static preload(): void {
    LoadMgr.inst.preloadPictures(SingleSkillView.bundleName, SingleSkillView.viewName, 'prefab', () => {});
    LoadMgr.inst.preloadPictures(BundleName.GAME, 'singleSkill/icon_1', 'frame', () => {});
  }

  override update(dt: number): void {
    super.update(dt);
    // Read after the inherited update, which may have closed the dialog and so cleared the hand.
    const { hand } = this;
    if (!hand || this.isClosed() || hand.secondsLeft === undefined) return;
    // Time is up, so the first card is taken. An undefined countdown has already returned above:
    // such a hand stays until the player chooses.
    if (hand.secondsLeft <= 0) return this.take(hand, hand.cards[0]);
    // While the hand is waiting, the label is given no seconds, though a countdown exists.
    this.showSeconds(hand.isWaiting ? undefined : hand.secondsLeft);
  }

  protected override onCreate(): void {
    this.updateVideoIcon(this.ui.btnVideo);
  }

  protected override onInit(): void {
    const { ui, opening } = this;
    const hand = this.game.dealWaveCards();
    this.hand = hand;
    // No cards to deal means nothing to choose, so it closes before a label or button is touched.
    if (!hand) return this.close();
    const [first, second] = hand.cards;
    const { isSecondSuper } = hand;
    showCard(first, ui.icon1, ui.labName1, ui.labDes1);
    // The second card has two frames, and just one of them is filled and shown: skillbg2 for a
    // super card, skillbg3 for a plain one.
    if (isSecondSuper) showCard(second, ui.icon2, ui.labName2, ui.labDes2);
    else showCard(second, ui.icon3, ui.labName3, ui.labDes3);
    ui.skillbg2.active = isSecondSuper;
    ui.skillbg3.active = !isSecondSuper;
    ui.labTips.active = hand.secondsLeft !== undefined;
    this.addClick(ui.btnNormal, () => this.take(hand, first));
    this.addClick(ui.btnNormal1, () => this.take(hand, second));
    // The second card is taken only in the video's callback, so the tap alone doesn't choose it.
    this.addClick(ui.btnVideo, () => opening.video(ui.btnVideo, () => this.take(hand, second)));
  }

  /** It may also be closed without a card. */
  protected override onClosed(): void {
    this.hand?.putAway();
    this.hand = undefined;
  }

  private take(hand: WaveCards, card: SingleSkillConfig): void {
    this.opening.answer(() => hand.take(card));
  }
}

function showCard(card: SingleSkillConfig, icon: Node, name: Node, effect: Node): void {
  LoadMgr.inst.setSprite(icon, BundleName.GAME, `singleSkill/icon_${card.groupid}`);
  setLabel(name, card.name);
  // Each full-width comma becomes a line break: "伤害6，射程4格" stands on two lines.
  setLabel(effect, card.des.replaceAll('，', '\n'));
}
