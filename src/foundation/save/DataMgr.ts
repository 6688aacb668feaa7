import { storage } from '../../engine/host/storage';
import { App } from '../channels/App';
import { StorageKey } from '../define/Const';
import { EventMgr } from '../events/EventMgr';
import { HttpMgr } from '../http/HttpMgr';
import { parseMap } from '../http/parseJson';
import { sinceStamp } from '../time/sinceStamp';
import { TimerMgr } from '../time/TimerMgr';
import { LogUtils } from '../utils/LogUtils';
import { Value } from './DataDefine';
import { defaults } from './defaults';
import type { GameDataRecord } from './GameDataRecord';
import { skipModeQuestions, skipTutorial } from './oldPlayers';
import { RecordAccess } from './RecordAccess';
import { StorageMgr } from './StorageMgr';

/** On the event bus: the server's record has taken the place of a new one, while the game runs. */
export const RECORD_REPLACED = 'recordReplaced';

/** Seconds between two looks for changes. */
const SAVE_INTERVAL = 1;
/** Milliseconds between two uploads. */
const UPLOAD_INTERVAL = 60_000;
const FRESH_KEY = `${StorageKey.Data}.fresh`;

/**
 * What the game remembers about the player. A change is on the device within a second, and the game server gets a copy
 * about once a minute.
 */
export class DataMgr extends RecordAccess {
  private data: GameDataRecord | null = null;
  private isChanged = false;
  private lastUpload = Date.now();

  static get inst(): DataMgr {
    return DataMgr.getInstance();
  }

  /** Loads the record. A new player has none until `init` has made it. */
  getGameData(): GameDataRecord | null {
    // A screen may have loaded it early and changed it just now.
    if (this.isChanged) this.save();
    this.data = StorageMgr.inst.getGameData<GameDataRecord>(StorageKey.Data);
    this.takeServerCopy();
    if (this.data?.[Value.RESET]) this.data = {} as GameDataRecord;
    return this.data;
  }

  init(): void {
    TimerMgr.inst.removeByHost(this);
    TimerMgr.inst.loop(SAVE_INTERVAL, this.onSave, this);
    if (!this.data) {
      this.data = {} as GameDataRecord;
      this.isFresh = true;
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
  }

  /** The next start begins with a new record. */
  reset(): void {
    this.setValue(Value.RESET, 1);
    this.isFresh = false;
    this.onSave();
  }

  onSave(): void {
    if (this.takeServerCopy()) {
      this.complete(this.record);
      EventMgr.inst.fire(RECORD_REPLACED);
    }
    if (!this.isChanged) return;
    const hasServerTold = HttpMgr.inst.serverData !== undefined;
    if ((hasServerTold || !this.isFresh) && sinceStamp(this.lastUpload) > UPLOAD_INTERVAL) {
      this.lastUpload = Date.now();
      this.isFresh = false;
      HttpMgr.inst.setData(JSON.stringify(this.record));
    }
    this.save();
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

  private save(): void {
    this.isChanged = false;
    StorageMgr.inst.setGameData(StorageKey.Data, this.record);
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

  /**
   * The record began from nothing, but the server may know the player, who has a new phone or has emptied the old one.
   * Until it has told, perhaps only in a later run, its copy must not be overwritten.
   */
  private get isFresh(): boolean {
    return storage.read(FRESH_KEY) !== null;
  }

  private set isFresh(isFresh: boolean) {
    if (isFresh) storage.write(FRESH_KEY, '1');
    else storage.remove(FRESH_KEY);
  }

  /** A record that began from nothing gives way to the server's, unless the player has thrown that one away. */
  private takeServerCopy(): boolean {
    if (this.data && !this.isFresh) return false;
    const copy = parseMap<GameDataRecord>(HttpMgr.inst.serverData ?? '');
    if (!copy || copy[Value.RESET]) return false;
    this.data = copy;
    this.isFresh = false;
    return true;
  }
}

// For the console.
Object.assign(globalThis, { DataMgr });
