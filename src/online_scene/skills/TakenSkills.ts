/*
 * Shows a duel's taken skills as a row of icons, redrawn twice a second, and a note about the one
 * that was tapped. Icons and skills belong together by index alone, so drawing and tapping both go
 * through the same filtered list. Outside a duel nothing is mounted and each later step stops
 * early.
 */
import type { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import type { RogueRecord } from '../../lockstep/core/RogueSkills';
import { setSprGrey } from '../../ui/nodes/greying';
import { setLabel } from '../../ui/nodes/labels';
import { addClick } from '../../ui/nodes/touches';
import { type Binding, bind } from '../../ui/views/binding';
import { inLines } from '../dialogs/inLines';
import { OnlinePart } from '../OnlinePart';

const SECONDS_BETWEEN_LOOKS = 0.5;
const SECONDS_OF_NOTE = 4;

/** In a duel, the skills that the player's side has taken: how often, and whether they still work. A tap explains one. */
export class TakenSkills extends OnlinePart {
  private ui: Binding<'TakenSkills'> | undefined;
  private icons: Node[] = [];
  private explained: RogueRecord | undefined;
  private noteTimer = 0;
  private untilNextLook = 0;

  override onLoad(): void {
    if (!this.core.isSoleMode) return;
    this.ui = this.scene.mount('TakenSkills');
    this.icons = [...this.ui.rogueSkillLayer.children];
    // The record is looked up at the tap, not when the icon was drawn. If there is none at this
    // index any more, an open note just closes.
    for (const [i, icon] of this.icons.entries()) addClick(icon, () => this.explain(this.taken[i]));
  }

  override lateUpdate(dt: number): void {
    this.untilNextLook -= dt;
    if (!this.ui || this.untilNextLook > 0) return;
    this.untilNextLook = SECONDS_BETWEEN_LOOKS;
    const { taken } = this;
    for (const [i, icon] of this.icons.entries()) {
      const record = taken[i];
      // The row has a fixed number of icons: spare ones are hidden, and records beyond the last
      // icon aren't shown.
      icon.active = record !== undefined;
      if (record) draw(icon, record);
    }
  }

  private get taken(): readonly RogueRecord[] {
    const { mine, rogue } = this.core;
    const camp = mine?.ghostKingGroup;
    return camp ? rogue.recordsOf(camp).filter(({ rogueCfg }) => rogueCfg.display) : [];
  }

  /** A second tap puts the note away. */
  private explain(record: RogueRecord | undefined): void {
    const { ui } = this;
    // The old timer has to go first. With one note opened at 0 seconds and another at 3, it would
    // close the second after a single second.
    TimerMgr.inst.remove(this.noteTimer);
    // Without a record this is undefined in either case, which is how the timer closes the note.
    this.explained = record === this.explained ? undefined : record;
    if (!ui) return;
    ui.sprRogueSkillDesMask.active = this.explained !== undefined;
    if (!this.explained) return;
    setLabel(ui.labRogueSkillDes, `${inLines(this.explained.rogueCfg.des)} *${timesOf(this.explained)}`);
    this.noteTimer = this.after(SECONDS_OF_NOTE, () => this.explain(undefined));
  }
}

/**
 * A limit of 5 with a useLimit of 2 gives 3.
 */
const timesOf = ({ rogueCfg, useLimit }: RogueRecord): number => rogueCfg.limit - useLimit;

function draw(node: Node, record: RogueRecord): void {
  const { icon, labSkillCount } = bind<'TakenSkills'>(node);
  LoadMgr.inst.setSprite(icon, BundleName.GAME, `rogueSkillIcon/${record.rogueCfg.skill_icon}`);
  setLabel(labSkillCount, timesOf(record));
  // Only a leftTime of exactly 0 turns the icon grey.
  setSprGrey(node, record.leftTime === 0);
}
