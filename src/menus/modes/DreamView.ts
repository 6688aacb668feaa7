/*
 * Fills the cards of the dream menu from the rows of Cfg.Dream and sends the player into the
 * chapter whose button is tapped. The cards are bound once, at creation, and each opening fills
 * them again by position: card, table row and chapter entry share one index. A tap stores the mode
 * in MapMgr, closes the view and then fires the event that starts the game.
 */
import { BundleName } from '../../foundation/define/Const';
import { GameModeType } from '../../foundation/define/GameDefine';
import type { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { Cfg } from '../../foundation/tables/Cfg';
import type { RowOf } from '../../foundation/tables/ConfigMgr';
import { MapMgr } from '../../offline/map/MapMgr';
import { SkinMgr } from '../../progression/skins/SkinMgr';
import { rowsOf } from '../../tables/rows';
import { dropIn } from '../../ui/motions/DropIn';
import { setLabel } from '../../ui/nodes/labels';
import { showFitted } from '../../ui/nodes/pictures';
import { ClosableView } from '../../ui/views/ClosableView';
import { type Slot, slotsOf } from '../../ui/views/slots';

type Tile = Slot<'ui/dream/DreamView'>;

/** In the order of the table's rows. The picture is that of the skin to be found there. */
const CHAPTERS = [
  { mode: GameModeType.DREAM, picture: 'role/18' },
  { mode: GameModeType.DREAM_TWO, picture: 'role/boss_16' },
] as const;

/** The chapters of the dream, and after them a card that promises more. They cost nothing. */
export class DreamView extends ClosableView<'ui/dream/DreamView', UI.DREAM_VIEW> {
  static override readonly bundleName = BundleName.DREAM;
  static readonly viewName = 'ui/dream/DreamView';

  private tiles: Tile[] = [];

  protected override onCreate(): void {
    this.tiles = slotsOf(this.ui.content);
  }

  protected override onInit(): void {
    const rows = rowsOf(Cfg.Dream);
    // A card needs both a row and a chapter. With two rows or more, places 0 and 1 become
    // chapters, while place 2 finds nothing in CHAPTERS and becomes the hint card. A third row
    // alone therefore opens no new chapter.
    for (const [place, tile] of this.tiles.entries()) {
      const [row, chapter] = [rows[place], CHAPTERS[place]];
      if (row && chapter) this.showChapter(tile, row, chapter);
      else showComingSoon(tile);
      dropIn(tile.ui.all, place);
    }
  }

  private showChapter({ ui }: Tile, row: RowOf<typeof Cfg.Dream>, { mode, picture }: (typeof CHAPTERS)[number]): void {
    showFitted(ui.imgIcon, BundleName.DIALOG, picture);
    setLabel(ui.labIconText, row.level_exp);
    setLabel(ui.labContent, row.story);
    setLabel(ui.labNameContent, row.reward_des);
    ui.labChange.active = SkinMgr.inst.hasUnlockFindById(row.skin_id);
    this.addClick(ui.btnUpgrade, () => {
      // The event carries no mode, so the mode has to be in MapMgr before it fires.
      MapMgr.inst.setGameMode(mode);
      this.close();
      EventMgr.inst.fire(Evt.START_GAME_DREAM);
    });
  }
}

function showComingSoon({ ui }: Tile): void {
  // showChapter doesn't set these parts active again itself, which relies on a card keeping its
  // role from one opening to the next.
  for (const part of [ui.sprLeft, ui.labIconText, ui.imgIcon]) part.active = false;
  ui.sprLast.active = true;
  LoadMgr.inst.setSprite(ui.iconBg, BundleName.DREAM, 'images/iconhint');
}
