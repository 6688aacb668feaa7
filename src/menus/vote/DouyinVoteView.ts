/*
 * Fills a list of candidates from the FakeVote table, shows a count for each, and hands votes to
 * DouyinVoteMgr. An entry's place in `voteList` picks its table row, its count and its saved vote,
 * so the list must keep the table's order. Names and heads are set in `onCreate`, the counts in
 * `onInit`, since they grow with the clock.
 */
import { FrameAnimation } from '../../engine/picture/FrameAnimation';
import { Sprite } from '../../engine/picture/Sprite';
import type { Node } from '../../engine/tree/Node';
import { Lg } from '../../foundation/define/Language';
import type { UI } from '../../foundation/define/UIDefine';
import { Cfg } from '../../foundation/tables/Cfg';
import { ConfigMgr } from '../../foundation/tables/ConfigMgr';
import { Utils } from '../../foundation/utils/Utils';
import { setLabel } from '../../ui/nodes/labels';
import { setSpr } from '../../ui/nodes/parts';
import { ClosableView } from '../../ui/views/ClosableView';
import { DouyinVoteMgr } from './DouyinVoteMgr';

/** Six streamers with their votes, and a video to vote for each. The menu's button for it is hidden. */
export class DouyinVoteView extends ClosableView<'DouyinVoteView', UI.DOUYIN_VOTE> {
  static readonly viewName = 'DouyinVoteView';

  protected override onCreate(): void {
    const { voteList, headStore, voteAniNode } = this.ui;
    const rows = ConfigMgr.inst.getCfg(Cfg.FakeVote) ?? [];
    for (const [i, entry] of voteList.children.entries()) {
      setLabel(entry.child('labName'), rows[i]?.name ?? '');
      // Heads are found by name: an underscore, then the row's `res`. Without a match the picture
      // is set to null.
      setSpr(entry.child('sprHead'), headStore.child(`_${rows[i]?.res}`)?.get(Sprite)?.frame ?? null);
    }
    voteAniNode.on('finished', this.onFinishVoteAni, this);
  }

  protected override initButton(): void {
    for (const [i, entry] of this.ui.voteList.children.entries()) {
      const button = entry.child('btnVote');
      if (button) this.addClick(button, () => this.vote(button, i));
    }
  }

  protected override onInit(): void {
    const votes = DouyinVoteMgr.inst;
    const phase = votes.curPhase() + votes.getExtraPhaseVal();
    // Elsewhere only the end of the animation hides this node, so one that was cut short is
    // cleared here.
    this.ui.voteAniNode.active = false;
    for (const [i, entry] of this.ui.voteList.children.entries()) {
      // At phase 25 the first entry shows 925 + 24 × 56 + 1 × 145 = 2414.
      setLabel(entry.child('labVoteNum'), Utils.fmt(Lg.DOUYIN_VOTE, votes.getReaderVoteNum(i, phase)));
    }
  }

  /**
   * `tryVote` gives false for a candidate who already has the player's vote. A new vote leaves the
   * shown count as it is.
   */
  private vote(button: Node, candidate: number): void {
    this.opening.purchase(
      button,
      () => DouyinVoteMgr.inst.tryVote(candidate),
      () => this.showThankYou(),
    );
  }

  private showThankYou(): void {
    this.ui.voteAniNode.active = true;
    this.ui.voteAniNode.get(FrameAnimation)?.play();
  }

  private onFinishVoteAni(): void {
    this.ui.voteAniNode.active = false;
  }
}
