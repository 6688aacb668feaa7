import type { Kuaishou } from './kuaishou/Kuaishou';
import type { Answers, MiniGameHost } from './MiniGameHost';
import type { Kavo } from './sdk/Kavo';
import type { WeChat } from './weChat/WeChat';

export type { SystemInfo } from './MiniGameHost';

/** The app of an Android or iOS build, around the game. */
export interface NativeShell {
  /** Calls a static method of one of its classes. */
  call(className: string, method: string, ...args: (string | number | boolean)[]): unknown;
}

/** The runtime of the phone makers' quick games. */
interface QuickGame {
  getSystemInfoSync: MiniGameHost['getSystemInfoSync'];
  setEnableDebug(options: { enableDebug: boolean; success?: () => void }): void;
  exitApplication(answers: Answers): void;
}

const globals = globalThis as {
  wx?: WeChat;
  tt?: MiniGameHost;
  ks?: Kuaishou;
  qg?: QuickGame;
  nativeShell?: NativeShell;
  kavo?: Kavo;
};

/** The hosts that the game can run in. Each is there only inside its own apps, so it is asked for anew each time. */
export const host = {
  get weChat(): WeChat | undefined {
    return globals.wx;
  },
  get byteDance(): MiniGameHost | undefined {
    return globals.tt;
  },
  get kuaishou(): Kuaishou | undefined {
    return globals.ks;
  },
  get quickGame(): QuickGame | undefined {
    return globals.qg;
  },
  get nativeShell(): NativeShell | undefined {
    return globals.nativeShell;
  },
  /** Missing until the operator's script has come, which it may never do. */
  get kavo(): Kavo | undefined {
    return globals.kavo;
  },
};

/** The game runs in a browser of its own, as it does while it is made. */
export function isPlainPage(): boolean {
  return !(host.weChat || host.byteDance || host.kuaishou || host.quickGame || host.nativeShell);
}
