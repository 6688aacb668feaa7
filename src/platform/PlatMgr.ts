import { byChannel } from '../foundation/channels/byChannel';
import { Channel } from '../foundation/channels/Channel';
import { ByteMgr } from './byteDance/ByteMgr';
import { KSPlatMgr } from './kuaishou/KSPlatMgr';
import { OSPlatMgr } from './native/OSPlatMgr';
import { PlatBase } from './PlatBase';
import { HWMgr } from './quickGame/HWMgr';
import { XMMgr } from './quickGame/XMMgr';
import { WXMgr } from './weChat/WXMgr';

const MANAGERS = {
  [Channel.IOS]: OSPlatMgr,
  [Channel.GF]: OSPlatMgr,
  [Channel.OVX]: OSPlatMgr,
  [Channel.KS_M]: KSPlatMgr,
  [Channel.BYTE]: ByteMgr,
  [Channel.WX]: WXMgr,
  [Channel.HW]: HWMgr,
  [Channel.XM]: XMMgr,
};

/** What the host of this build's channel does for the game. */
export class PlatMgr extends PlatBase {
  static get inst(): PlatBase {
    return byChannel<PlatBase>(MANAGERS, PlatMgr);
  }
}
