import { EPlat } from './constants';
import type { HostApp } from './HostApp';

/** By the names of their globals. Some hosts have another's as well, so the first one counts. */
const HOSTS = [
  ['ks', EPlat.KS],
  ['uc', EPlat.UC],
  ['tt', EPlat.TT],
  ['qg', EPlat.VIVO],
  ['qq', EPlat.QQ],
  ['wx', EPlat.WX],
] as const;

/** The phone makers' hosts share one name. Whoever isn't listed is vivo. */
const PROVIDERS: Readonly<Record<string, EPlat>> = { OPPO: EPlat.OPPO, huawei: EPlat.HW, Xiaomi: EPlat.XM };

/** The host that the game runs in. A plain page has none. */
export function findHost(): { platId: EPlat; app?: HostApp } {
  const globals = globalThis as Readonly<Record<string, unknown>>;
  for (const [name, platId] of HOSTS) {
    const app = globals[name] as HostApp | undefined;
    if (app) return { platId: (name === 'qg' && PROVIDERS[providerOf(app)]) || platId, app };
  }
  return { platId: EPlat.WEB };
}

function providerOf(app: HostApp): string {
  try {
    return app.getProvider?.() ?? '';
  } catch {
    return '';
  }
}
