/*
 * Gives WeChat a `WXSdkMgr`, which can jump to another game, and other channels `SdkMgr` itself,
 * whose `toGame` does nothing.
 */
import { byChannel } from '../../foundation/channels/byChannel';
import { Channel } from '../../foundation/channels/Channel';
import { SdkBase } from './SdkBase';
import { WXSdkMgr } from './WXSdkMgr';

/** The game's way to the operator. */
export class SdkMgr extends SdkBase {
  static get inst(): SdkBase {
    return byChannel<SdkBase>({ [Channel.WX]: WXSdkMgr }, SdkMgr);
  }
}
