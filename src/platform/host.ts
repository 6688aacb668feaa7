export interface SystemInfo {
  /** Which of the host's apps runs the game. */
  readonly appName?: string;
  /** The version of what the host offers to games, such as "2.51.0". */
  readonly SDKVersion?: string;
}

/** What the game uses of a mini-game host. */
export interface MiniGameHost {
  getSystemInfoSync(): SystemInfo;
  vibrateShort(options?: { type: 'heavy' | 'medium' | 'light' }): void;
  setClipboardData(options: { data: string; success?: () => void; fail?: () => void }): void;
}

const globals = globalThis as { wx?: MiniGameHost; tt?: MiniGameHost };

/** The hosts that the game can run in. Each is there only inside its own apps, so it is asked for anew each time. */
export const host = {
  get weChat(): MiniGameHost | undefined {
    return globals.wx;
  },
  get byteDance(): MiniGameHost | undefined {
    return globals.tt;
  },
};
