import { Ad } from './Ad';
import { Api } from './Api';
import { Cache } from './Cache';
import { Define, EEngine, EPlat, EStorage, Key, ReportInterval, UserTag, Version } from './constants';
import { dateFmt, day } from './dates';
import { Log } from './Log';
import { Login } from './Login';
import { Navigate } from './Navigate';
import { Plat } from './Plat';
import { Report } from './Report';
import { Request } from './Request';
import { Schedule } from './Schedule';
import { Sdk } from './Sdk';
import { Storage } from './Storage';
import { serverAddress } from './serverAddress';
import { startServices } from './startServices';
import { Task } from './Task';

const constants = { Version, EPlat, EEngine, EStorage, Key, Define, ReportInterval, UserTag };
const services = { Cache, Storage, Task, Log, Schedule, Plat, Request, Login, Report, Navigate, Ad };

const kavo = {
  ...constants,
  ...services,
  Api: Object.assign(Api, { init: startServices }),
  get logurl(): string {
    return serverAddress();
  },
  Sdk,
  dateFmt,
  day,
};

// A script of its own, which the page runs as soon as it comes. This global is all that the two know of each other.
Object.assign(globalThis, { kavo, kavosdk: kavo });
