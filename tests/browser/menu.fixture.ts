import { UI } from '../../src/foundation/define/UIDefine';
import { MapMgr } from '../../src/offline/map/MapMgr';
import { ViewMgr } from '../../src/ui/views/ViewMgr';

/** The matching screens that were asked for, each with the mode that was set then. */
export const starts: string[] = [];

/** A start is noted and leads back to the menu, instead of into a game. */
export function stayInMenu(): void {
  const views = ViewMgr.inst;
  const show = views.show.bind(views);
  views.show = (key, ...params) => {
    if (key !== UI.MATCH_VIEW && key !== UI.MATCH_KING_VIEW) return show(key, ...params);
    starts.push(`${UI[key]} ${MapMgr.inst.gameMode}`);
    show(UI.MAIN_VIEW);
  };
}
