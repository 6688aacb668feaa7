import { Api } from './Api';
import { EEngine, EPlat, EStorage } from './constants';
import type { AdUnit, LoginConfig, ShareConfigEntry, SuggestItem, Switches } from './replies';

/** What the services know of the game, the host and the player. */
export class SharedState {
  platId: EPlat = EPlat.WEB;
  readonly engineId: EEngine = EEngine.SCENE;
  gameId: number | string = 0;
  gameName = '';
  version = '';
  /** A login has succeeded in this run. */
  authed = false;
  shareConfigs: readonly ShareConfigEntry[] = [];
  /** The switches that came with the login. */
  gameConfig: LoginConfig = {};
  /** The game's remote switches, once they have come. */
  limitConfig: Switches | undefined;
  nativeLimitConfig: Switches | undefined;
  /** The login's ad units. */
  readonly config = { bannerID: '', videoID: '', insertID: '' };
  adConfig: readonly AdUnit[] = [];
  /** The player is new to the operator, and hasn't jumped to another game yet. */
  isNewUser = false;
  /** Despite its name, true for new players. */
  oldUser = true;
  dayBeforeVideoFinishCount = 0;
  /** "C", "B", "A" or "S" */
  userLevel = '';
  /** The other games that the ads lead to. */
  navigates: readonly SuggestItem[] = [];
  /** The phone's, such as "Android". */
  system: string | undefined;
  networkType: string | undefined;

  private readonly stored = new Map<EStorage, string>();

  /** The player's id at the operator's. Whoever knows it can log in as this player. */
  get openId(): string | undefined {
    return this.recall(EStorage.OPENID);
  }

  set openId(id: number | string | undefined) {
    this.keep(EStorage.OPENID, id);
  }

  get appid(): string | undefined {
    return this.recall(EStorage.APPID);
  }

  set appid(id: number | string | undefined) {
    this.keep(EStorage.APPID, id);
  }

  uuid(): string {
    const digits = (groups: number): string =>
      Array.from({ length: groups }, () =>
        Math.floor(Math.random() * 0x10000)
          .toString(16)
          .padStart(4, '0'),
      ).join('');
    return [2, 1, 1, 1, 3].map(digits).join('-');
  }

  private recall(key: EStorage): string | undefined {
    if (!this.stored.has(key)) this.stored.set(key, Api.storage.getLocalItem(key) ?? '');
    return this.stored.get(key) || undefined;
  }

  /** Servers also say null for none: as a text it would be one id for all players. */
  private keep(key: EStorage, id: number | string | null | undefined): void {
    const text = String(id ?? '');
    this.stored.set(key, text);
    Api.storage.setLocalItem(key, text);
  }
}
