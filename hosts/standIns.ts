import { AlipayStandIn } from './AlipayStandIn';
import { ByteDanceStandIn } from './ByteDanceStandIn';
import { KuaishouStandIn } from './KuaishouStandIn';
import { NativeShellStandIn } from './NativeShellStandIn';
import { QQStandIn } from './QQStandIn';
import { HuaweiStandIn, OppoStandIn, VivoStandIn, XiaomiStandIn } from './quickGames';
import { WeChatStandIn } from './WeChatStandIn';

/** Every kind of host, with the globals by which the game finds it. */
export const STAND_INS = {
  weChat: { globals: ['wx'], StandIn: WeChatStandIn },
  byteDance: { globals: ['tt'], StandIn: ByteDanceStandIn },
  kuaishou: { globals: ['ks', 'kwaigame'], StandIn: KuaishouStandIn },
  qq: { globals: ['qq'], StandIn: QQStandIn },
  alipay: { globals: ['my'], StandIn: AlipayStandIn },
  oppo: { globals: ['qg'], StandIn: OppoStandIn },
  vivo: { globals: ['qg'], StandIn: VivoStandIn },
  huawei: { globals: ['qg'], StandIn: HuaweiStandIn },
  xiaomi: { globals: ['qg'], StandIn: XiaomiStandIn },
  shell: { globals: ['nativeShell'], StandIn: NativeShellStandIn },
} as const;

/**
 * Taken from the table's keys, so a host added there is a valid name here at once.
 */
export type HostName = keyof typeof STAND_INS;
