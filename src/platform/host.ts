import type { ByteDance } from './byteDance/ByteDance';
import type { Kuaishou, KuaishouAccounts } from './kuaishou/Kuaishou';
import type { QuickGame } from './quickGame/QuickGame';
import type { Kavo } from './sdk/Kavo';
import type { WeChat } from './weChat/WeChat';

export type { MiniGameHost, SystemInfo } from './MiniGameHost';

/** The app of an Android or iOS build, around the game. */
export interface NativeShell {
  /** Calls a static method of one of its classes. */
  call(className: string, method: string, ...args: (string | number | boolean)[]): unknown;
}

const globals = globalThis as {
  wx?: WeChat;
  tt?: ByteDance;
  ks?: Kuaishou;
  kwaigame?: KuaishouAccounts;
  qg?: QuickGame;
  nativeShell?: NativeShell;
  kavo?: Kavo;
};

/** The hosts that the game can run in. Each is there only inside its own apps, so it is asked for anew each time. */
export const host = {
  get weChat(): WeChat | undefined {
    return globals.wx;
  },
  get byteDance(): ByteDance | undefined {
    return globals.tt;
  },
  get kuaishou(): Kuaishou | undefined {
    return globals.ks;
  },
  /** Kuaishou's other half, which knows the player. */
  get kuaishouAccounts(): KuaishouAccounts | undefined {
    return globals.kwaigame;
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
