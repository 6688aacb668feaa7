import type { Ad } from './Ad';
import type { Cache } from './Cache';
import type { Login } from './Login';
import type { Navigate } from './Navigate';
import type { Plat } from './Plat';
import type { Report } from './Report';
import type { Request } from './Request';
import type { Schedule } from './Schedule';
import type { Storage } from './Storage';

interface Services {
  plat: Plat;
  cache: Cache;
  schedule: Schedule;
  storage: Storage;
  login: Login;
  request: Request;
  navigate: Navigate;
  report: Report;
  ad: Ad;
}

/** The script's services, in which each finds the others. `startServices` fills it; until then it is empty. */
export const Api = {} as Services;
