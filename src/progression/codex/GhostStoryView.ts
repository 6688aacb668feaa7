/*
 * Fills one row of a scrolling list for each ghost in the table, with portrait, name, story and
 * hobby. The portraits named by `picturesToAwait` and those drawn in `onInit` come from the same
 * helper, so the two can't drift apart.
 */
import { Ad } from '../../ads/AdDefine';
import { AdMgr } from '../../ads/AdMgr';
import { ScrollView } from '../../engine/layout/ScrollView';
import { App } from '../../foundation/channels/App';
import { BundleName } from '../../foundation/define/Const';
import type { UI } from '../../foundation/define/UIDefine';
import { setLabel } from '../../ui/nodes/labels';
import { showFitted } from '../../ui/nodes/pictures';
import { showEach } from '../../ui/nodes/showEach';
import { bind } from '../../ui/views/binding';
import { ClosableView } from '../../ui/views/ClosableView';
import { GhostStoryViewMgr } from './GhostStoryViewMgr';

/**
 * `as const` keeps the pair a tuple, which lets it be spread into the bundle and path arguments of
 * `showFitted`.
 */
const portraitOf = (id: number) => [BundleName.DIALOG, `role/boss_${id}`] as const;

/** The codex: a snapshot of every ghost, with its story and its hobby. */
export class GhostStoryView extends ClosableView<'GhostStoryView', UI.GHOST_STORY> {
  static readonly viewName = 'GhostStoryView';

  static picturesToAwait(): ReturnType<typeof portraitOf>[] {
    return GhostStoryViewMgr.inst.getIdAll().map(portraitOf);
  }

  protected override onInit(): void {
    const { content } = this.ui;
    const codex = GhostStoryViewMgr.inst;
    // The ids come from the table's own rows, so the order of the table is the order on screen.
    const ghosts = codex.getIdAll().map((id) => codex.getCfgById(id));
    showEach(content.children, ghosts, (row, ghost) => {
      const { imgGhost, labName, labStory, labHobby } = bind<'GhostStoryView'>(row);
      showFitted(imgGhost, ...portraitOf(ghost.id));
      setLabel(labName, ghost.name);
      setLabel(labStory, ghost.des1);
      setLabel(labHobby, ghost.des2);
    });
    content.parent?.get(ScrollView)?.scrollToTop();
    // The banner appears only if this view's key is switched on in the channel's list.
    if (App.BANNER_1x5_UI[this.uiKey]) AdMgr.inst.showBannerAd(Ad.BANNER, false);
  }
}
