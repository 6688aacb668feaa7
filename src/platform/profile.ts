import { attempt } from '../engine/host/report';
import { App } from '../foundation/channels/App';
import { Handler } from '../foundation/Handler';
import type { MiniGameHost, UserInfo } from './MiniGameHost';
import { PlatMgr } from './PlatMgr';

/** What a player allows when the game may know their name and picture. */
export const PROFILE_SCOPE = 'scope.userInfo';

/**
 * Takes name and picture from the host if the player has allowed that before. Asks nobody. `known` is false for a player
 * who must be asked, and undefined when the host has failed.
 */
export function fetchProfile(app: MiniGameHost | undefined, done: (known?: boolean) => void): void {
  const fail = (): void => done();
  if (!app) return fail();
  const known = (told: { userInfo: UserInfo }): void => {
    keep(told);
    done(true);
  };
  const success = ({ authSetting }: { authSetting: Readonly<Record<string, boolean>> }): void => {
    if (authSetting[PROFILE_SCOPE]) app.getUserInfo({ success: known, fail });
    else done(false);
  };
  attempt(() => app.getSetting({ success, fail }), fail);
}

/** Lets the host ask, where it has a dialog for that. A player who refuses doesn't go on. */
export function askForProfile(goOn: () => void): void {
  if (App.players.profile !== 'dialog' || !App.host.app()) return goOn();
  PlatMgr.inst.requestAuth(PROFILE_SCOPE, Handler.create(keep), Handler.create(goOn));
}

function keep({ userInfo }: { userInfo: UserInfo }): void {
  PlatMgr.inst.userInfo = userInfo;
}
