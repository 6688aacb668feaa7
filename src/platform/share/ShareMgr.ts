/*
 * Chooses the share manager for the channel, and tells whether the game can invite friends at all.
 */
import { App } from '../../foundation/channels/App';
import { byChannel } from '../../foundation/channels/byChannel';
import { Channel } from '../../foundation/channels/Channel';
import { isPlainPage } from '../host';
import { ByteShareMgr } from './ByteShareMgr';
import { KSShaerMgr } from './KSShaerMgr';
import { ShareBase } from './ShareBase';
import { WXShareMgr } from './WXShareMgr';

/**
 * A channel that is not listed gets `ShareMgr` itself, with the plain behaviour of `ShareBase`.
 */
const MANAGERS = { [Channel.WX]: WXShareMgr, [Channel.BYTE]: ByteShareMgr, [Channel.KS_M]: KSShaerMgr };

/** Sends the game to the player's friends, in the way of this build's channel. */
export class ShareMgr extends ShareBase {
  static get inst(): ShareBase {
    return byChannel<ShareBase>(MANAGERS, ShareMgr);
  }
}

/**
 * A plain page counts too, since there an invitation becomes a link on the clipboard.
 */
export function canInvite(): boolean {
  return App.SHARE_OPEN || isPlainPage();
}
