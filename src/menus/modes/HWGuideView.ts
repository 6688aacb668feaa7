/*
 * Suggests one mode and starts it on a tap, without going through payForStart. The kind given at
 * opening picks both the mode and the text, and the single mode takes a detour over the map screen
 * before it starts.
 */
import { SUGGESTIONS } from '../../app/modeSuggestion';
import { GameModeType } from '../../foundation/define/GameDefine';
import { UI } from '../../foundation/define/UIDefine';
import { MapMgr } from '../../offline/map/MapMgr';
import { SkinMgr } from '../../progression/skins/SkinMgr';
import { ClosableView } from '../../ui/views/ClosableView';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { mainMenuKey, selectMapOfMode, showMatching, skinTypeOf } from './startRoad';

const TEXTS = ['labContent_twoplayer', 'labContent_oneplayer', 'labContent_egg'] as const;

/** Invites the player to a mode not tried yet. It costs no key, and its button plays no video. */
export class HWGuideView extends ClosableView<'ui/game/HWGuideView', UI.HWGUIDE> {
  static readonly viewName = 'ui/game/HWGuideView';

  private mode: GameModeType | undefined;

  protected override initButton(): void {
    this.addClick(this.ui.btnVideo, this.go);
  }

  protected override onInit(kind: number): void {
    this.mode = SUGGESTIONS.find((each) => each.kind === kind)?.mode;
    // Kinds count from 1: kind 2 shows index 1, labContent_oneplayer. A kind outside 1 to 3 hides
    // all three texts.
    for (const [index, text] of TEXTS.entries()) this.ui[text].active = index === kind - 1;
  }

  private go(): void {
    const { mode } = this;
    this.close();
    if (mode === GameModeType.SINGLE) ViewMgr.inst.show(UI.SELECT_MAP, () => start(mode));
    else if (mode) start(mode);
  }
}

function start(mode: GameModeType): void {
  const map = MapMgr.inst;
  // The mode comes first, because selectMapOfMode and showMatching read it back from MapMgr.
  map.setGameMode(mode);
  selectMapOfMode();
  map.setMySkin(SkinMgr.inst.getUseSkin(skinTypeOf(mode)));
  map.randUser();
  map.randGhost();
  ViewMgr.inst.close(mainMenuKey());
  showMatching();
}
