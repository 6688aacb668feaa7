/*
 * Gathers the constants, services, enums and ad classes in one object and hangs it on `globalThis`
 * under two names. It exports nothing, so a game reaches the parts only through that global. The
 * shorthand properties make each import's name the public one, so renaming an import here changes
 * what games can call.
 */
import { Ad } from './Ad';
import { Api } from './Api';
import { BaseAd } from './ads/BaseAd';
import { BaseCtrl } from './ads/BaseCtrl';
import * as adEnums from './ads/enums';
import { WXBanner } from './ads/WXBanner';
import { WXCtrl } from './ads/WXCtrl';
import { WXCustom } from './ads/WXCustom';
import { WXInsert } from './ads/WXInsert';
import { WXInsertVideo } from './ads/WXInsertVideo';
import { WXNewUserCtrl } from './ads/WXNewUserCtrl';
import { WXVideo } from './ads/WXVideo';
import { TEXT } from './ads/words';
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

const ads = { BaseAd, WXBanner, WXCustom, WXInsert, WXInsertVideo, WXVideo, BaseCtrl, WXCtrl, WXNewUserCtrl, TEXT };

const kavo = {
  ...constants,
  ...services,
  ...adEnums,
  ...ads,
  Api: Object.assign(Api, { init: startServices }),
  // A getter, so the address is worked out at each read. Spreading `kavo` into another object
  // would freeze the value of that moment.
  get logurl(): string {
    return serverAddress();
  },
  Sdk,
  dateFmt,
  day,
};

// A script of its own, which the page runs as soon as it comes. This global is all that the two know of each other.
Object.assign(globalThis, { kavo, kavosdk: kavo });
