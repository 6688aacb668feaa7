import type { Node } from '../../engine/tree/Node';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { addClick } from '../../ui/nodes/touches';
import { ViewMgr } from '../../ui/views/ViewMgr';
import type { PlayedGame } from '../PlayedGame';
import type { Signs } from './Signs';

/** The HUD's button leads to the pause, and so does the browser's "back", unless the player has to stay and sees none. */
export function addPauseButton(button: Node, signs: Signs, game: PlayedGame): void {
  const pause = (): void => {
    signs.hideHint();
    ViewMgr.inst.show(UI.PAUSE_VIEW);
  };
  addClick(button, pause);
  EventMgr.inst.on(Evt.GO_BACK, () => button.live && !game.isOver && pause(), signs);
}
