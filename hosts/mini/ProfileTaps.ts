import type { WeChatStandIn } from '../WeChatStandIn';
import type { Remote } from './connect';
import type { Finger, PhoneSide, TouchKind } from './sides';

const PROFILE = { nickName: '小微', avatarUrl: 'avatar.png' };

/** WeChat's own clear buttons over those of the game. A tap on one asks the player for name and picture. */
export class ProfileTaps {
  private readonly held = new Set<number>();

  constructor(
    private readonly app: WeChatStandIn,
    private readonly phone: Remote<PhoneSide>,
  ) {}

  /** Whether the finger is the host's, and the game hears nothing of it. */
  takes(kind: TouchKind, [finger]: readonly Finger[]): boolean {
    if (!finger) return false;
    const button = this.buttonUnder(finger);
    if (kind === 'start' && button) this.held.add(finger.identifier);
    if (!this.held.has(finger.identifier)) return false;
    if (kind === 'end' || kind === 'cancel') this.held.delete(finger.identifier);
    if (kind === 'end' && button) this.ask(button);
    return true;
  }

  private async ask(button: WeChatStandIn['userInfoButtons'][number]): Promise<void> {
    const answer = await this.phone.ask('May the game know your name and picture?', ['yes', 'no']);
    if (answer === 0) this.app.profile = PROFILE;
    button.tap?.(answer === 0 ? { userInfo: PROFILE } : {});
  }

  private buttonUnder({ clientX, clientY }: Finger): WeChatStandIn['userInfoButtons'][number] | undefined {
    return this.app.userInfoButtons.find(({ shown, style: { left, top, width, height } }) => {
      const isInside = clientX >= left && clientX <= left + width && clientY >= top && clientY <= top + height;
      return shown && isInside;
    });
  }
}
