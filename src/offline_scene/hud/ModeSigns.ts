/*
 * Uses the shared signs for messages that depend on the mode: dreams, a lone insider, the boss,
 * endless coins and newly opened maps. Handlers are registered on load, and the signs that hold
 * from the beginning are set on start, from the map's traits.
 */
import { Widget } from '../../engine/layout/Widget';
import { CALL, DREAM_LEVEL, SHOW_SMALL_ROOM_COUNT } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { Evt } from '../../foundation/events/Evt';
import { SelectMapMgr } from '../../tables/SelectMapMgr';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { OfflinePart } from '../OfflinePart';

const BELOW_CLOCKS = 210;
const JOIN_MESSAGE_SECONDS = 10;

/** What only some modes announce, on the same signs. */
export class ModeSigns extends OfflinePart {
  override onLoad(): void {
    const { signs } = this.scene.hud;
    this.on(Evt.SHOW_DREAM_TOAST, (kind) => signs.hint(kind === CALL.GO ? 'imgDreamGo' : 'imgDreamRun'));
    this.on(Evt.INSIDER_SINGLE, (isAlone) => {
      signs.ui.duel.active = isAlone;
    });
    // The three events share one handler, which ignores their arguments and reads the level from
    // the map.
    for (const event of [Evt.NEXT_WAVE, Evt.ADD_GHOST, Evt.GHOST_DEAD] as const) this.on(event, this.tellWhatOpens);
  }

  override onStart(): void {
    const { map } = this;
    const { signs } = this.scene.hud;
    if (map.traits.deadJoinGhosts) FlashTextMgr.showBelowDialogs(Lg.JOIN_MODE, JOIN_MESSAGE_SECONDS);
    if (map.isSingleBossMode()) signs.warn(Lg.GAME.SINGLE_TIPS5, map.ghostStartTime);
    // The tutorial's card has the place of warnings.
    const place = map.traits.isTutorial && signs.ui.warning.get(Widget);
    // Clearing the bottom distance leaves the top one alone to place the warning, 210 from the
    // upper edge. Outside the tutorial nothing is moved.
    if (place) [place.bottom, place.top] = [null, BELOW_CLOCKS];
    signs.ui.infinite.active = map.hasEndlessCoins;
  }

  private tellWhatOpens(): void {
    const { singleLevel, traits } = this.map;
    const { signs } = this.scene.hud;
    if (!traits.hasWaves) return;
    // The level must match exactly, so later levels do not bring the hint.
    if (singleLevel === SHOW_SMALL_ROOM_COUNT && SelectMapMgr.inst.getsmallRoom) signs.hint('imgGo');
    if (singleLevel === DREAM_LEVEL && SelectMapMgr.inst.getDreamMap) signs.hint('imgDreamRun');
  }
}
