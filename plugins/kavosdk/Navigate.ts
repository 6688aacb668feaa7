import { Api } from './Api';
import { Define, EPlat } from './constants';
import { Log } from './Log';
import { LINE_FAULT } from './Request';
import type { ListReply, SuggestItem } from './replies';

type ListCallback = (list?: readonly SuggestItem[]) => void;
export type JumpCallback = (jumped: boolean, answer?: unknown) => void;

type JumpCall = 'navigateToMiniProgram' | 'navigateToMiniGame' | 'navigateToVideoView';

/** What each host is called for, and with what. */
const JUMPS: { readonly [platId in EPlat]?: readonly [JumpCall, (item: SuggestItem) => object] } = {
  [EPlat.WX]: ['navigateToMiniProgram', ({ appid, path }) => ({ appId: appid, path })],
  [EPlat.OPPO]: ['navigateToMiniGame', ({ pkg, path }) => ({ pkgName: pkg, path })],
  [EPlat.TT]: ['navigateToVideoView', ({ path }) => ({ videoId: path })],
};

/** No jump leads out of these, and a tap counts as one all the same. */
const WITHOUT_JUMPS = [EPlat.WEB, EPlat.QQ, EPlat.VIVO, EPlat.KS, EPlat.XM];

/** The operator's lists of other games, and the ways to them. */
export class Navigate {
  /** By the kind of list. */
  private readonly lists = new Map<number, readonly SuggestItem[]>();
  private readonly askedAt = new Map<number, number>();

  /** An older list has to do when a new one can't be had. */
  getSuggestConfigs(adtype: number, callback: ListCallback): void {
    const now = Date.now();
    const isFresh = Math.abs(now - (this.askedAt.get(adtype) ?? 0)) <= Define.NAVIGATE_FRESH_INTERVAL;
    const held = this.lists.get(adtype);
    if (held && isFresh) return callback(held);
    this.askedAt.set(adtype, now);
    const answered = ({ err, list }: ListReply): void => {
      if (!err && list) this.lists.set(adtype, list);
      callback(this.lists.get(adtype));
    };
    const lost = (): void => answered(LINE_FAULT);
    Api.request.post('newsuggest', { adtype }, answered, lost, lost);
  }

  navigate(item: SuggestItem, callback?: JumpCallback): void {
    const { cache, plat } = Api;
    cache.reportNavigateClick(item);
    const answered = (jumped: boolean, answer?: unknown): void => {
      cache.reportNavigateResult(item, jumped);
      callback?.(jumped, answer);
    };
    if (WITHOUT_JUMPS.includes(cache.platId)) {
      Log.log('not surpport navigate:', item.id);
      return answered(true);
    }
    const [call, optionsOf] = JUMPS[cache.platId] ?? [];
    if (!call || !optionsOf) return Log.error('no navigate api!!!');
    if (!plat.app?.[call]) return Log.warn('kavosdk:have no', call);
    const success = (answer: unknown): void => answered(true, answer);
    const fail = (answer: unknown): void => answered(false, answer);
    plat.ask({ success, fail }, (answers) => plat.app?.[call]?.({ ...optionsOf(item), ...answers }));
  }
}
