import { Channel } from '../../foundation/channels/Channel';
import { AppAdPacing } from './AppAdPacing';

/** Paces the full-screen ads of the channel GF. */
export class GfMgr extends AppAdPacing {
  protected override readonly heedsEnds = false;

  static override get inst(): GfMgr {
    return GfMgr.getInstance(Channel.GF);
  }
}
