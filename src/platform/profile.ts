import { attempt } from '../engine/host/report';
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
  const keep = ({ userInfo }: { userInfo: UserInfo }): void => {
    PlatMgr.inst.userInfo = userInfo;
    done(true);
  };
  const success = ({ authSetting }: { authSetting: Readonly<Record<string, boolean>> }): void => {
    if (authSetting[PROFILE_SCOPE]) app.getUserInfo({ success: keep, fail });
    else done(false);
  };
  attempt(() => app.getSetting({ success, fail }), fail);
}
