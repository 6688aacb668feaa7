import { pageData } from '../../engine/host/page';
import type { BaseConfig } from './BaseConfig';
import type { Channel } from './Channel';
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

export const PROFILES: { readonly [channel in keyof typeof Channel]: new () => BaseConfig } = {
  WEB: WebConfig,
  WX: WXConfig,
  BYTE: TTConfig,
  OPPO: OppoConfig,
  VIVO: VivoConfig,
  IOS: IOSConfig,
  OVX: OVXConfig,
  KS_M: KSConfig,
  GF: GfConfig,
  OPPO_APK: WebConfig,
  XM: XMConfig,
  TEST: TestConfig,
  HW: HWConfig,
  QQ: WebConfig,
};

/** The settings of the channel that this build is for. The tools have none. */
export const App: BaseConfig = new (PROFILES[import.meta.env.CHANNEL] ?? WebConfig)();

/** A page that comes from `server/` names the game server there. */
App.SERVER_URL ||= String(pageData('gameServer') ?? '');
