import { attempt } from '../../engine/host/report';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { host } from '../../platform/host';

/** A short buzz of the phone, where the game's host has one. */
export function vibrateShort(): void {
  if (App.CHANNEL === Channel.WX) attempt(() => host.weChat?.vibrateShort({ type: 'heavy' }));
  if (App.CHANNEL === Channel.BYTE) attempt(() => host.byteDance?.vibrateShort());
}
