import { AdMgr } from '../ads/AdMgr';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { TimerMgr } from '../foundation/time/TimerMgr';

/** The phone knows of a new shortcut only after a moment. */
export const SECONDS_TO_INSTALL = 1;

/** Quick games: asks to put the game on the phone's desktop. The menus show their button for it until it is there. */
export function offerDesktopShortcut(): void {
  const lookAgain = (): void => AdMgr.inst.hasInstallShotcut(tellMenus);
  AdMgr.inst.hasInstallShotcut((installed) => {
    tellMenus(installed);
    if (!installed) AdMgr.inst.installShotcut(() => TimerMgr.inst.once(SECONDS_TO_INSTALL, lookAgain));
  });
}

function tellMenus(installed: boolean): void {
  EventMgr.inst.fire(Evt.SET_VIVO_DESKTOP_VIS, !installed);
}
