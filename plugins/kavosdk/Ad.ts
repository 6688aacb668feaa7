import { Api } from './Api';
import { BaseCtrl, type Unfinished } from './ads/BaseCtrl';
import { WXCtrl } from './ads/WXCtrl';
import { WXNewUserCtrl } from './ads/WXNewUserCtrl';
import { EPlat } from './constants';

/** Where a controller for WeChat runs the ads. A plain page has none, but the same buttons. */
const WECHAT = [EPlat.WX, EPlat.WEB];

/** The list of other games that the ads lead to. */
const GAMES = 2;

const nobody = new BaseCtrl();

/** The script's own ads. Whoever runs them begins anew with each login, and has those whose units the login has brought. */
export class Ad {
  /** Whoever runs them since the last login. */
  ctrl: BaseCtrl | undefined;
  private readonly unfinished: Unfinished = {};

  /** Answers whoever asks for an ad, also while there are none. */
  get running(): BaseCtrl {
    return this.ctrl ?? nobody;
  }

  /** After every login. */
  init(): void {
    const { cache } = Api;
    this.ctrl?.end();
    this.ctrl = undefined;
    console.error('kavosdk: new user:', cache.oldUser);
    const ForWeChat = cache.oldUser ? WXNewUserCtrl : WXCtrl;
    const Ctrl = WECHAT.includes(cache.platId) ? ForWeChat : BaseCtrl;
    this.ctrl = new Ctrl(this.unfinished);
    this.ctrl.init();
    this.initNavigate();
  }

  /** Whoever is still away earns nothing by it. */
  end(): void {
    this.ctrl?.end();
    this.ctrl = undefined;
    const { share, jump } = this.unfinished;
    for (const trip of [share, jump]) trip?.callbacks.onClose?.(false);
  }

  initNavigate(): void {
    const { cache, navigate } = Api;
    if (cache.navigates.length) return;
    navigate.getSuggestConfigs(GAMES, (list) => {
      // For games that mark what the player has tapped.
      if (list?.length) cache.navigates = list.map((item) => ({ ...item, clickState: false }));
    });
  }
}
