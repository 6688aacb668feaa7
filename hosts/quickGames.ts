import type { Answers, HostApp, HostLogin, RealLogin } from '../plugins/kavosdk/HostApp';
import type { QuickAnswers, QuickGame } from '../src/platform/quickGame/QuickGame';
import { HostStandIn } from './HostStandIn';

/** What the phone makers' hosts have in common: put one of them on the global `qg`. */
abstract class QuickGameStandIn extends HostStandIn implements QuickGame, HostApp {
  /** Whoever has it can log in as the player. */
  account = 'phone-player';
  hasExited = false;

  abstract getProvider(): string;

  protected exit(answers: QuickAnswers): void {
    this.hasExited = true;
    this.ask('The host closes the game now', answers, undefined);
  }
}

export class OppoStandIn extends QuickGameStandIn {
  getProvider = () => 'OPPO';

  login(answers: Answers<HostLogin>): void {
    this.reply(answers, { data: { token: this.account } });
  }

  setEnableDebug({ success }: { enableDebug: boolean; success?: () => void }): void {
    success?.();
  }

  exitApplication(answers: QuickAnswers): void {
    this.exit(answers);
  }

  navigateToMiniGame(options: { pkgName?: string } & Answers): void {
    this.ask(`The game leads to ${options.pkgName}`, options, undefined);
  }
}

export class VivoStandIn extends QuickGameStandIn {
  getProvider = () => 'vivo';

  login(answers: Answers<HostLogin>): void {
    this.reply(answers, { data: { token: this.account } });
  }
}

/** Huawei's code for a player who doesn't log in. */
export const NOT_LOGGED_IN = 2012;

export class HuaweiStandIn extends QuickGameStandIn {
  /** What a refusal says. */
  refusal = NOT_LOGGED_IN;
  /** The logins that were asked for. */
  readonly logins: { forceLogin: 0 | 1; appid?: string }[] = [];
  private isLoggedIn = false;

  getProvider = () => 'huawei';

  gameLoginWithReal({
    forceLogin,
    appid,
    success,
    fail,
  }: { forceLogin: 0 | 1; appid?: string } & Answers<RealLogin>): void {
    this.logins.push({ forceLogin, appid });
    const login = { playerId: this.account, playerLevel: 1, gameAuthSign: 'signature', ts: String(Date.now()) };
    const answers = {
      success: (player: RealLogin): void => {
        this.isLoggedIn = true;
        success?.(player);
      },
      fail,
    };
    if (forceLogin && !this.isLoggedIn)
      this.ask("Log in under the player's real name?", answers, login, 'refused', this.refusal);
    else this.reply(answers, login, 'refused', this.refusal);
  }

  exitApplication(answers: QuickAnswers): void {
    this.exit(answers);
  }
}

export class XiaomiStandIn extends QuickGameStandIn {
  getProvider = () => 'Xiaomi';

  login(answers: Answers<HostLogin>): void {
    this.reply(answers, { data: { appAccountId: this.account, session: `session-of-${this.account}` } }, 'refused', 1);
  }
}
