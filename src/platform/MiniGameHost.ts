export interface SystemInfo {
  /** Which of the host's apps runs the game. */
  readonly appName?: string;
  /** The version of what the host offers to games, such as "2.51.0". */
  readonly SDKVersion?: string;
  /** Sizes are in the host's own pixels. */
  readonly windowWidth?: number;
  readonly windowHeight?: number;
  readonly screenWidth?: number;
  readonly statusBarHeight?: number;
}

/** How the player came into the game. The query is a link's, so anybody may have written it. */
export interface LaunchOptions {
  readonly query?: Readonly<Record<string, unknown>>;
}

/** What the game uses of every mini-game host. */
export interface MiniGameHost {
  getSystemInfoSync(): SystemInfo;
  vibrateShort(options?: { type: 'heavy' | 'medium' | 'light' }): void;
  setClipboardData(options: { data: string; success?: () => void; fail?: () => void }): void;
  onShow(listener: (launch?: LaunchOptions) => void): void;
  onHide(listener: () => void): void;
  /** Without a listener, all of them go. */
  offShow(listener?: (launch?: LaunchOptions) => void): void;
  offHide(listener?: () => void): void;
}
