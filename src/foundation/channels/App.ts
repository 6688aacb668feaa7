import { pageData } from '../../engine/host/page';
import type { BaseConfig } from './BaseConfig';
import { Channel } from './Channel';
import { GfConfig } from './profiles/GfConfig';
import { HWConfig } from './profiles/HWConfig';
import { IOSConfig } from './profiles/IOSConfig';
import { KSConfig } from './profiles/KSConfig';
import { OppoConfig } from './profiles/OppoConfig';
import { OVXConfig } from './profiles/OVXConfig';
import { TestConfig } from './profiles/TestConfig';
import { TTConfig } from './profiles/TTConfig';
import { VivoConfig } from './profiles/VivoConfig';
import { WebConfig } from './profiles/WebConfig';
import { WXConfig } from './profiles/WXConfig';
import { XMConfig } from './profiles/XMConfig';

export const PROFILES: { readonly [channel in Channel]: new () => BaseConfig } = {
  [Channel.WEB]: WebConfig,
  [Channel.WX]: WXConfig,
  [Channel.BYTE]: TTConfig,
  [Channel.OPPO]: OppoConfig,
  [Channel.VIVO]: VivoConfig,
  [Channel.IOS]: IOSConfig,
  [Channel.OVX]: OVXConfig,
  [Channel.KS_M]: KSConfig,
  [Channel.GF]: GfConfig,
  [Channel.OPPO_APK]: WebConfig,
  [Channel.XM]: XMConfig,
  [Channel.TEST]: TestConfig,
  [Channel.HW]: HWConfig,
  [Channel.QQ]: WebConfig,
};

/** The settings of the channel that this build is for. The tools have none. */
export const App: BaseConfig = new (PROFILES[Channel[import.meta.env.CHANNEL]] ?? WebConfig)();

/** A page that comes from `server/` names the game server there. */
App.SERVER_URL ||= String(pageData('gameServer') ?? '');
