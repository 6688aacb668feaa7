import { HOSTS } from '../../tools/miniGame/hosts';
import type { HostStandIn } from '../HostStandIn';
import { type HostName, STAND_INS } from '../standIns';

const NAMES: { readonly [channel: string]: Exclude<HostName, 'alipay' | 'shell'> } = {
  WX: 'weChat',
  BYTE: 'byteDance',
  KS_M: 'kuaishou',
  OPPO: 'oppo',
  VIVO: 'vivo',
  HW: 'huawei',
  XM: 'xiaomi',
};

/** What hosts offer for the package's files and for the player's texts, in WeChat's words. */
export interface Data {
  loadSubpackage(options: { name: string }): unknown;
  getStorageSync(key: string): unknown;
  setStorageSync(key: string, data: unknown): void;
  removeStorageSync(key: string): void;
}

interface PhoneApp {
  readonly app: HostStandIn;
  /** The names by which the game finds it. */
  readonly globals: readonly string[];
  /** The file that it runs first. */
  readonly entry: string;
  inItsWords(data: Data): object;
}

/** The app on the phone that runs the packages of a channel. */
export function phoneApp(channel: string): PhoneApp {
  const host = HOSTS[channel];
  const name = NAMES[channel];
  if (!host || !name) throw new Error(`${channel} has no packages`);
  const { StandIn, globals } = STAND_INS[name];
  const inItsWords = (data: Data): object => (host.global === 'qg' ? inQuickWords(data, channel === 'HW') : data);
  return { app: new StandIn(), globals, entry: host.entry, inItsWords };
}

/** As far as it is known: the phone makers' hosts want names for what the others tell apart by its place. */
function inQuickWords(data: Data, isHuawei: boolean): object {
  type Loading = { name: string; subpackage: string };
  return {
    ...data,
    loadSubpackage: ({ name, subpackage, ...asked }: Loading) =>
      data.loadSubpackage({ ...asked, name: isHuawei ? subpackage : name }),
    getStorageSync: ({ key }: { key: string }) => data.getStorageSync(key),
    setStorageSync: ({ key, value }: { key: string; value: unknown }) => data.setStorageSync(key, value),
    deleteStorageSync: ({ key }: { key: string }) => data.removeStorageSync(key),
    removeStorageSync: undefined,
  };
}
