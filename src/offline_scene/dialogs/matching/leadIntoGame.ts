import { Mp3Key } from '../../../foundation/define/Const';
import { UI } from '../../../foundation/define/UIDefine';
import { TimerMgr } from '../../../foundation/time/TimerMgr';
import type { MapMgr } from '../../../offline/map/MapMgr';
import { hasSpecialSkill } from '../../../offline/orders/choices';
import { onceInThisGame } from '../../../offline/orders/player';
import { AudioMgr } from '../../../ui/audio/AudioMgr';
import { ViewMgr } from '../../../ui/views/ViewMgr';

const SECONDS_BETWEEN_LOOKS = 0.5;

/** From the loaded map to the running game, past the mode's tips and the choice of a special skill. */
export function leadIntoGame(map: MapMgr): void {
  const start = (): void => {
    map.startGame();
    AudioMgr.inst.play(true, Mp3Key.BACK_GROUND, true);
  };
  const choose = (): void => (hasSpecialSkill(map) ? ask(map, UI.SPECIALSKILL_SELECT_VIEW, start) : start());
  if (map.traits.isInsider || map.traits.hasEggs) ask(map, UI.INSIDER_TIPS, choose);
  else choose();
}

/** A dialog that fails to open never answers. The game does without it, for there is no other way on. */
function ask(map: MapMgr, key: UI.INSIDER_TIPS | UI.SPECIALSKILL_SELECT_VIEW, next: () => void): void {
  const goOn = onceInThisGame(map, () => {
    TimerMgr.inst.remove(watch);
    next();
  });
  const look = (): void => {
    if (!ViewMgr.inst.isShow(key)) goOn();
  };
  const watch = TimerMgr.inst.loop(SECONDS_BETWEEN_LOOKS, look, map);
  ViewMgr.inst.show(key, goOn);
}
