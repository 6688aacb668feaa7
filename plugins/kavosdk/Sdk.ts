let gameId = 0;

/**
 * The operator's services: login, analytics, remote switches, share texts and lists of other games. Still to come: it
 * has no server yet, so its login never answers, nothing is counted, and no question to the server is answered.
 */
export const Sdk = {
  openId: undefined as string | undefined,

  init(_name: string, id: number, _version: string, _openId: string | undefined, _loggedIn: unknown): void {
    gameId = id;
  },

  /** The query marks the link as one of this game's. */
  getShareConfig(imageUrl: string, title: string): { title: string; imageUrl: string; query: string } {
    return { title, imageUrl, query: `kavoshareid=${gameId}` };
  },

  registered(): void {},
  getLimitConfig(): void {},
  reportEvent(): void {},
  reportOnceEvent: (): boolean => false,
  getNavigateConfigs(): void {},
  navigateShow(): void {},
  navigateTo(): void {},
};
