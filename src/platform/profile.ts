import { attempt } from '../engine/host/report';
import type { MiniGameHost, UserInfo } from './MiniGameHost';
import { PlatMgr } from './PlatMgr';

/** What a player allows when the game may know their name and picture. */
export const PROFILE_SCOPE = 'scope.userInfo';

/** Takes name and picture from the host if the player has allowed that before, and tells whether it could. Asks nobody. */
export function fetchProfile(app: MiniGameHost | undefined, done: (known: boolean) => void): void {
  const fail = (): void => done(false);
  if (!app) return fail();
  const keep = ({ userInfo }: { userInfo: UserInfo }): void => {
    PlatMgr.inst.userInfo = userInfo;
    done(true);
  };
  const success = ({ authSetting }: { authSetting: Readonly<Record<string, boolean>> }): void => {
    if (authSetting[PROFILE_SCOPE]) app.getUserInfo({ success: keep, fail });
    else fail();
  };
  attempt(() => app.getSetting({ success, fail }), fail);
}
