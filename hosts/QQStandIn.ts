import type { Answers, HostApp } from '../plugins/kavosdk/HostApp';
import { HostStandIn } from './HostStandIn';

/** QQ, for tests and development: put one on the global `qq`. Only the operator's script uses it. */
export class QQStandIn extends HostStandIn implements HostApp {
  /** Whoever has the code can log in as the player. Now and then QQ gives none. */
  account: string | undefined = 'qq-player';

  login(answers: Answers<{ code?: string }>): void {
    this.reply(answers, { code: this.account }, { errMsg: 'login:fail' });
  }
}
