/*
 * Chooses the ad manager class by channel and gives out its instance through AdMgr.inst, with
 * AdMgr itself as the fallback.
 */
import { byChannel } from '../foundation/channels/byChannel';
import { Channel } from '../foundation/channels/Channel';
import { AdBase } from './AdBase';
import { ByteAdMgr } from './byteDance/ByteAdMgr';
import { HwAdMgr } from './huawei/HwAdMgr';
import { KSAdMgr } from './kuaishou/KSAdMgr';
import { OSAdMgr } from './native/OSAdMgr';
import { OppoAdMgr } from './oppo/OppoAdMgr';
import { VivoAdMgr } from './vivo/VivoAdMgr';
import { WXAdMgr } from './weChat/WXAdMgr';
import { XmAdsMgr } from './xiaomi/XmAdsMgr';

/**
 * A channel that isn't listed, such as QQ, gets a plain AdMgr with what it inherits from AdBase.
 */
const MANAGERS = {
  [Channel.WX]: WXAdMgr,
  [Channel.BYTE]: ByteAdMgr,
  [Channel.KS_M]: KSAdMgr,
  [Channel.OPPO]: OppoAdMgr,
  [Channel.HW]: HwAdMgr,
  [Channel.VIVO]: VivoAdMgr,
  [Channel.XM]: XmAdsMgr,
  [Channel.IOS]: OSAdMgr,
  [Channel.GF]: OSAdMgr,
  [Channel.OVX]: OSAdMgr,
};

/** The ads of this build's channel. */
export class AdMgr extends AdBase {
  static get inst(): AdBase {
    // Looked up on each read, so a changed App.CHANNEL takes effect at once.
    return byChannel<AdBase>(MANAGERS, AdMgr);
  }
}

// Makes the class reachable by name without an import.
Object.assign(globalThis, { AdMgr });
