import { byChannel } from '../foundation/channels/byChannel';
import { Channel } from '../foundation/channels/Channel';
import { AdBase } from './AdBase';
import { ByteAdMgr } from './channels/ByteAdMgr';
import { HwAdMgr } from './channels/HwAdMgr';
import { KSAdMgr } from './channels/KSAdMgr';
import { OppoAdMgr } from './channels/OppoAdMgr';
import { OSAdMgr } from './channels/OSAdMgr';
import { VivoAdMgr } from './channels/VivoAdMgr';
import { XmAdsMgr } from './channels/XmAdsMgr';
import { WXAdMgr } from './weChat/WXAdMgr';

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
    return byChannel<AdBase>(MANAGERS, AdMgr);
  }
}

Object.assign(globalThis, { AdMgr });
