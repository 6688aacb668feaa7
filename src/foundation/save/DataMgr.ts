import { isPageHidden, watchPresence } from '../../engine/host/presence';
import { App } from '../channels/App';
import { StorageKey } from '../define/Const';
import { EventMgr } from '../events/EventMgr';
import { HttpMgr } from '../http/HttpMgr';
import { sinceStamp } from '../time/sinceStamp';
import { TimerMgr } from '../time/TimerMgr';
import { LogUtils } from '../utils/LogUtils';
import { Value } from './DataDefine';
import { defaults } from './defaults';
import type { GameDataRecord } from './GameDataRecord';
import { skipModeQuestions, skipTutorial } from './oldPlayers';
import { RecordAccess } from './RecordAccess';
import { RecordStore } from './RecordStore';
import { StorageMgr } from './StorageMgr';

/** On the event bus: the server's record or another page's has taken the place of this one, while the game runs. */
export const RECORD_REPLACED = 'recordReplaced';

/** Seconds between two looks for changes. */
const SAVE_INTERVAL = 1;
/** Milliseconds between two uploads. */
const UPLOAD_INTERVAL = 60_000;

/**
 * What the game remembers about the player. A change is on the device within a second, and the game server gets a copy
 * about once a minute.
 */
export class DataMgr extends RecordAccess {
  private data: GameDataRecord | null = null;
  private readonly store = new RecordStore();
  private isChanged = false;
  private isWatchingPage = false;
  /** The player has left: no tick may ever come again. */
  private isAway = false;
  private lastUpload = Date.now();

  static get inst(): DataMgr {
    return DataMgr.getInstance();
  }

  /** The device didn't take the last save. Every tick tries again. */
  get cannotSave(): boolean {
    return this.store.hasFailed;
  }

  /** Loads the record. A new player has none until `init` has made it. */
  getGameData(): GameDataRecord | null {
    if (!this.isWatchingPage) this.watchPage();
    // A screen may have loaded it early and changed it just now.
    this.save();
    if (!this.data || !this.isChanged) this.data = this.store.load();
    if (this.data?.[Value.RESET]) {
      this.store.keepReplaced(this.data);
      this.store.weighedIds = null;
      this.data = {} as GameDataRecord;
    }
    if (this.store.isWriter) this.weighLogin();
    return this.data;
  }

  init(): void {
    TimerMgr.inst.removeByHost(this);
    TimerMgr.inst.loop(SAVE_INTERVAL, this.onSave, this);
    if (!this.data) {
      this.data = {} as GameDataRecord;
      this.store.weighedIds ??= [];
    }
    this.complete(this.data);
    this.onSave();
  }

  isinit(): boolean {
    return this.data !== null;
  }

  setGameData(data: GameDataRecord): void {
    this.data = data;
  }

  markSave(): void {
    this.isChanged = true;
    // Not at once: a purchase is saved whole, never its price alone.
    if (this.isAway) Promise.resolve().then(() => this.save());
  }

  /** The next start begins with a new record. */
  reset(): void {
    this.setValue(Value.RESET, 1);
    this.store.weighedIds = null;
    this.onSave();
  }

  onSave(): void {
    if (!this.store.isWriter) return;
    this.catchUp();
    if (this.weighLogin()) this.announceReplaced();
    if (!this.isChanged) return;
    this.write();
    if (!this.isFresh && sinceStamp(this.lastUpload) > UPLOAD_INTERVAL) {
      this.lastUpload = Date.now();
      HttpMgr.inst.setData(JSON.stringify(this.record));
    }
  }

  /** The player turns to this page. It is now the one that saves, and goes on from what any other has saved. */
  onShow(): void {
    this.isAway = false;
    this.store.becomeWriter();
    this.catchUp();
  }

  /** The player turns away, perhaps for good. */
  onHide(): void {
    this.isAway = true;
    if (this.store.isWriter) this.save();
    // The next page may be shown before this one is hidden. Until it has saved, the store still takes this change.
    else if (this.data && this.isChanged) this.write();
  }

  protected get record(): GameDataRecord {
    LogUtils.assert(this.data, '[DataMgr] user data is empty');
    return this.data ?? this.load();
  }

  private load(): GameDataRecord {
    this.getGameData();
    this.init();
    if (App.DEBUG) this.check();
    return this.data as GameDataRecord;
  }

  private watchPage(): void {
    this.isWatchingPage = true;
    watchPresence(
      () => this.onShow(),
      () => this.onHide(),
    );
    // A page that ends its loading in the background leaves the saving to the one that is being played.
    this.isAway = isPageHidden();
    if (!this.isAway) this.store.becomeWriter();
  }

  /** Puts a pending change on the device. */
  private save(): void {
    if (!this.data || !this.isChanged || !this.store.isWriter) return;
    this.catchUp();
    this.write();
  }

  private write(): void {
    this.isChanged = !this.store.write(this.record);
  }

  private catchUp(): void {
    const merged = this.data && this.store.catchUp(this.data);
    if (!merged) return;
    this.data = merged;
    this.announceReplaced();
  }

  private announceReplaced(): void {
    this.complete(this.record);
    EventMgr.inst.fire(RECORD_REPLACED);
  }

  /** Gives a record what it lacks. */
  private complete(data: GameDataRecord): void {
    for (const [key, value] of Object.entries(defaults())) this.initValue(key as keyof GameDataRecord, value);
    skipModeQuestions(data);
    skipTutorial(data);
    this.markSave();
  }

  private check(): void {
    for (const [name, key] of Object.entries(Value)) {
      if (key !== Value.RESET && !Object.hasOwn(this.record, key)) LogUtils.error('[DataMgr] missing:', name);
    }
  }

  /** The record began from nothing, and what the server has for the present login is still to be weighed. */
  private get isFresh(): boolean {
    return this.store.weighedIds?.includes(HttpMgr.inst.loggedInAs) === false;
  }

  /** A fresh record gives way to the server's, unless the player has thrown that one away. Tells whether it did. */
  private weighLogin(): boolean {
    const { serverData, loggedInAs } = HttpMgr.inst;
    if (serverData === undefined || !this.isFresh) return false;
    const weighedIds = [...(this.store.weighedIds ?? []), loggedInAs];
    this.store.weighedIds = weighedIds;
    if (this.data) this.markSave();

    const copy = this.store.parse(serverData);
    if (!copy || copy[Value.RESET]) return false;
    // The device's own id only stands in until the player is named: what it has never displaces the player's record.
    const deviceId = StorageMgr.inst.getString(StorageKey.Account);
    if (deviceId && !weighedIds.includes(deviceId)) weighedIds.push(deviceId);
    if (this.data) this.store.keepReplaced(this.data);
    this.data = copy;
    this.markSave();
    return true;
  }
}

// For the console.
Object.assign(globalThis, { DataMgr });
