import { Api } from './Api';
import { EPlat } from './constants';
import { findHost } from './findHost';
import type { Answers, HostApp, HostLogin, LaunchOptions, Phone, RealLogin } from './HostApp';
import { Log } from './Log';
import { surroundings } from './surroundings';

/** The host that the game runs in, and the player's coming and going. */
export class Plat {
  /** What the host offers. Each lacks some of it, and a plain page has no host. */
  app: HostApp | undefined;
  phone: Phone | undefined;
  private unwatch?: () => void;

  init(): void {
    const { platId, app } = findHost();
    Api.cache.platId = platId;
    // UC's functions are others.
    if (platId !== EPlat.UC) this.app = app;
    const show = (): void => this.onShow();
    const hide = (): void => this.onHide();
    if (!this.app) {
      this.unwatch = surroundings().watch(show, hide);
      return;
    }
    tryHost(() => this.app?.onShow?.(show));
    tryHost(() => this.app?.onHide?.(hide));
    this.unwatch = () => {
      tryHost(() => this.app?.offShow?.(show));
      tryHost(() => this.app?.offHide?.(hide));
    };
  }

  end(): void {
    this.unwatch?.();
  }

  login(options: { readonly force?: boolean } & Answers<HostLogin>): void {
    this.ask(options, (answers) => this.app?.login?.({ ...options, ...answers }));
  }

  /** Huawei's login. */
  realLogin(options: { readonly forceLogin: 0 | 1; readonly appid: string | undefined } & Answers<RealLogin>): void {
    this.ask(options, (answers) => this.app?.gameLoginWithReal?.({ ...options, ...answers }));
  }

  /** How the player came into the game, where the host tells it. */
  launchOptions(): LaunchOptions | undefined {
    return tryHost(() => this.app?.getLaunchOptionsSync?.());
  }

  /** What the ads and the videos' counts want to know of the phone. */
  learnPhone(): void {
    const { cache } = Api;
    tryHost(() => {
      this.phone = this.app?.getSystemInfoSync?.();
      cache.system = this.phone?.system?.trim().split(/\s+/)[0] ?? cache.system;
      this.app?.getNetworkType?.({
        success({ networkType }) {
          cache.networkType = networkType ?? cache.networkType;
        },
      });
    });
  }

  onShow(): void {
    Api.cache.flush();
    Api.ad.ctrl?.onShow();
  }

  onHide(): void {
    Api.cache.save();
    Api.ad.ctrl?.onHide();
  }

  /** Only the first answer counts, and none when the services have started anew. A host that throws has refused. */
  ask<Result>({ success, fail }: Answers<Result>, call: (answers: Answers<Result>) => void): void {
    let isAnswered = false;
    const first =
      <Args extends unknown[]>(answer?: (...args: Args) => void) =>
      (...args: Args): void => {
        if (isAnswered || Api.plat !== this) return;
        isAnswered = true;
        answer?.(...args);
      };
    const refused = first(fail);
    tryHost(() => call({ success: first(success), fail: refused }), refused);
  }
}

/** What a host throws is no fault of the game, and ends nothing in it. */
export function tryHost<Result>(ask: () => Result, failed?: () => void): Result | undefined {
  try {
    return ask();
  } catch (error) {
    Log.error('kavosdk: the host fails:', error);
    failed?.();
    return undefined;
  }
}
