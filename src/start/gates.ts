import { App } from '../foundation/channels/App';
import { UI } from '../foundation/define/UIDefine';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import type { Owner } from '../foundation/Handler';
import { Value } from '../foundation/save/DataDefine';
import { DataMgr } from '../foundation/save/DataMgr';
import { plat } from '../platform/native/plat';
import { ViewMgr } from '../ui/views/ViewMgr';

/** Some channels let the game begin only when the player has agreed to its terms, once. */
export function awaitConsent(agreed: () => void): void {
  if (!App.consent.atStart || DataMgr.inst.getValue(Value.PRIVACY)) agreed();
  else ViewMgr.inst.show(UI.PRIVACY_VIEW, agreed);
}

/** The iOS app logs the player in by itself, and the save record waits for that. An app that doesn't tell isn't waited for. */
export function awaitNativeLogin(loggedIn: () => void, waiter: Owner): void {
  if (!App.CHECK_LOGIN) return loggedIn();
  const state = plat.exec('boolean', 'isLoginSucess');
  console.log('login state:', state);
  if (state ?? true) return loggedIn();
  console.log('login state1:', state);
  EventMgr.inst.once(Evt.LOGIN_SUCESS, loggedIn, waiter);
}
