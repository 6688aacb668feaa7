import { Ad } from './Ad';
import { Api } from './Api';
import { Cache } from './Cache';
import { Login } from './Login';
import { Navigate } from './Navigate';
import { Plat } from './Plat';
import { Report } from './Report';
import { Request } from './Request';
import { Schedule } from './Schedule';
import { Storage } from './Storage';

/** Starts all services anew. Nothing of earlier ones stays behind: no timer, no listener, no half-finished login. */
export function startServices(): void {
  if (Api.cache) {
    Api.ad.end();
    Api.cache.end();
    Api.schedule.end();
    Api.plat.end();
  }
  Object.assign(Api, {
    plat: new Plat(),
    cache: new Cache(),
    schedule: new Schedule(),
    storage: new Storage(),
    login: new Login(),
    request: new Request(),
    navigate: new Navigate(),
    report: new Report(),
    ad: new Ad(),
  } satisfies typeof Api);
  Api.plat.init();
  Api.cache.init();
  Api.login.initApis();
}

/** Whoever wants something before the game has begun a login is heard too: what is counted outlasts the new start. */
export function services(): typeof Api {
  if (!Api.cache) startServices();
  return Api;
}
