import { hand, isPageHidden, watchPresence } from '../../engine/host/presence';
import { App } from '../channels/App';
import { EventMgr } from '../events/EventMgr';
import { HttpMgr } from '../http/HttpMgr';
import { sinceStamp } from '../time/sinceStamp';
import { TimerMgr } from '../time/TimerMgr';
import { LogUtils } from '../utils/LogUtils';
import { audit, enter, handOver } from './books';
import { countsOf, dayOfRecord } from './counts';
import { Value } from './DataDefine';
import { defaults } from './defaults';
import type { ById, GameDataRecord } from './GameDataRecord';
import type { Key } from './keyPath';
import { skipModeQuestions, skipTutorial } from './oldPlayers';
import { beginAnew } from './origin';
import { RecordAccess } from './RecordAccess';
import { RecordStore } from './RecordStore';
import { isChoice } from './rules';
import { type SaveNews, ServerCopy } from './ServerCopy';
import { difference, type Sums } from './sums';

/**
 * On the event bus: another record has taken the place of this one, while the game runs. The argument tells whether it is
 * only what another page of the game has saved on this phone.
 */
export const RECORD_REPLACED = 'recordReplaced';

/** Seconds between two looks for changes. */
const SAVE_INTERVAL = 1;
/** Seconds between two saves of mere counts. A browser grants a page only few writes, and a phone may die without a word. */
const COUNT_INTERVAL = 180;
/** Milliseconds between two uploads. */
const UPLOAD_INTERVAL = 60_000;
/** Milliseconds after a touch in which even a mere count is the player's doing. Without any touch, nothing is. */
const ATTENTION = 60_000;

/**
 * What the game remembers about the player. A change is on the device within a second, and the game server gets a copy
 * about once a minute.
 */
export class DataMgr extends RecordAccess {
  declare static readonly inst: DataMgr;
  private data: GameDataRecord | null = null;
  private readonly store = new RecordStore();
  private readonly serverCopy = new ServerCopy(this.store);
  private isChanged = false;
  /** Something has changed that must not wait. */
  private isUrgent = false;
  /** And the server hasn't got it. */
  private isUnsent = false;
  /** What was paid since the last save for things that pay once. */
  private paid: ById<Sums> = {};
  /** Seconds since the last save. */
  private unsavedFor = 0;
  private isWatchingPage = false;
  /** The player has left: no tick may ever come again. */
  private isAway = false;
  private lastUpload = Date.now();

  /** The device didn't take the last save. Every tick tries again. */
  get cannotSave(): boolean {
    return this.store.hasFailed;
  }

  /** Tells each piece of news once. */
  takeNews(): SaveNews | undefined {
    const { news } = this.serverCopy;
    this.serverCopy.news = undefined;
    return news;
  }

  /** Loads the record. A new player has none until `init` has made it. */
  getGameData(): GameDataRecord | null {
    const isFirst = !this.isWatchingPage;
    if (isFirst) this.watchPage();
    // A screen may have loaded it early and changed it just now.
    this.save();
    if (!this.data || !this.isChanged) this.data = this.store.load();
    this.serverCopy.news ??= this.store.damage;
    if (this.data?.[Value.RESET]) {
      this.store.keepReplaced(this.data);
      this.store.isFresh = false;
      // The server would bring the old one back otherwise.
      this.data = { origin: beginAnew(this.data) } as GameDataRecord;
      this.store.markPlayed(this.data);
    }
    if (this.store.isWriter) this.weighLogin();
    return this.data;
  }

  init(): void {
    TimerMgr.inst.removeByHost(this);
    TimerMgr.inst.loop(SAVE_INTERVAL, this.onSave, this);
    this.data ??= {} as GameDataRecord;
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
    this.isChanged = this.isUrgent = this.isUnsent = true;
    // Not at once: a purchase is saved whole, never its price alone.
    if (this.isAway) Promise.resolve().then(() => this.save());
  }

  /**
   * For what pays, or is paid for, once in a player's life. Two devices may both do so while one is offline: when they hear
   * of each other, it counts once.
   */
  payOnce(name: string, pay: () => void): void {
    const before = countsOf(this.record);
    pay();
    const payment = difference(countsOf(this.record), before);
    if (Object.keys(payment).length) this.paid[name] = payment;
  }

  /** Pays once a day. A day begins with the first start on it. */
  payOnceToday(name: string, pay: () => void): void {
    this.payOnce(`${dayOfRecord(this.record)}:${name}`, pay);
  }

  protected markCounted(): void {
    this.isChanged = true;
  }

  protected markChosen(path: readonly Key[]): void {
    const { books } = this.record;
    if (!books || !isChoice(path)) return;
    const name = path.join('.');
    // Later than the choice that it takes the place of, whatever the clock says.
    const time = Math.max(Date.now(), (books.chosen[name] ?? 0) + 1);
    this.record.books = { ...books, chosen: { ...books.chosen, [name]: time } };
  }

  /** The next start begins with a new record. */
  reset(): void {
    this.setValue(Value.RESET, 1);
    this.store.isFresh = false;
    this.onSave();
  }

  onSave(): void {
    if (!this.store.isWriter) return;
    this.catchUp();
    if (this.weighLogin()) this.announceReplaced();
    this.unsavedFor += SAVE_INTERVAL;
    if (this.isUrgent || (this.isChanged && this.unsavedFor >= COUNT_INTERVAL)) this.write();
    if (this.isUnsent && !this.store.isFresh && sinceStamp(this.lastUpload) > UPLOAD_INTERVAL) this.upload();
  }

  /** The player turns to this page. It is now the one that saves, and goes on from what any other has saved. */
  onShow(): void {
    const wasAway = this.isAway;
    this.isAway = false;
    this.store.becomeWriter();
    this.catchUp();
    // Another phone may have been played meanwhile.
    if (wasAway && HttpMgr.inst.loggedInAs) HttpMgr.inst.lookAgain(() => {});
  }

  /** The player turns away, perhaps for good. */
  onHide(): void {
    const wasHere = !this.isAway;
    this.isAway = true;
    // What a login has just told must not be written over.
    if (this.store.isWriter && this.data && this.weighLogin()) this.announceReplaced();
    // There may be no time to look first.
    if (this.store.isWriter && wasHere && this.isUnsent && this.mayUpload) this.send(true);
    else this.save();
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

  /** Puts a pending change on the device. One page saves at a time, but a reward may still come to another one. */
  private save(): void {
    if (!this.data || !(this.store.isWriter ? this.isChanged : this.isUrgent)) return;
    this.catchUp();
    this.write();
  }

  private write(isForServer = false): void {
    this.markPlayed();
    const { record, store } = this;
    const { books } = record;
    record.books = enter(record, store.page, this.paid);
    if (isForServer) record.books = handOver(record.books, store.phone, dayOfRecord(record));
    const isWritten = store.write(record);
    this.isChanged = this.isUrgent = !isWritten;
    this.unsavedFor = 0;
    if (isWritten || isForServer) this.paid = {};
    // Another page could go on from what this one has entered before, and both would count it.
    else record.books = books;
  }

  /** Another phone may have uploaded meanwhile, and the server compares nothing. So the game looks first. */
  private upload(): void {
    this.lastUpload = Date.now();
    const http = HttpMgr.inst;
    // This replaces nothing: the server asks who it is, and the game logs in again.
    if (!http.loggedInAs) return this.serverCopy.send(this.record, () => {});
    if (!this.mayUpload) return;
    http.lookAgain(() => {
      if (!this.store.isWriter) return;
      if (this.weighLogin()) this.announceReplaced();
      this.send();
    });
  }

  private get mayUpload(): boolean {
    return this.data !== null && !this.store.isFresh && this.serverCopy.isOfLogin(this.data);
  }

  private send(isLast = false): void {
    this.catchUp();
    this.write(true);
    this.isUnsent = false;
    this.serverCopy.send(this.record, (isOvertaken) => {
      this.isUnsent = true;
      // The page may live on for a moment, though no tick comes any more. Once must do, whatever the server says.
      if (isOvertaken && isLast) this.upload();
    });
  }

  private markPlayed(): void {
    const isPlayed = hand.touchedAt > 0 && (this.isUrgent || sinceStamp(hand.touchedAt) < ATTENTION);
    if (this.data && isPlayed) this.store.markPlayed(this.data);
  }

  private catchUp(): void {
    const merged = this.data && this.store.catchUp(this.data);
    if (!merged) return;
    this.data = merged;
    this.announceReplaced(true);
  }

  private announceReplaced(byOtherPage = false): void {
    this.complete(this.record);
    EventMgr.inst.fire(RECORD_REPLACED, byOtherPage);
  }

  /** Gives a record what it lacks. */
  private complete(data: GameDataRecord): void {
    data.books ??= audit(data);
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

  /** Tells whether another record has taken the place of this one. */
  private weighLogin(): boolean {
    if (!this.serverCopy.hasNews) return false;
    const own = this.data;
    if (own) {
      if (this.isUrgent) this.markPlayed();
      own.books = enter(own, this.store.page, this.paid);
      this.paid = {};
    }
    const next = this.serverCopy.weigh(own);
    if (!next) return false;
    const isNews = shownOf(next) !== shownOf(own);
    this.data = next;
    this.markSave();
    return isNews;
  }
}

/** All that a player can notice. */
function shownOf(record: GameDataRecord | null): string {
  return JSON.stringify({ ...record, books: undefined, origin: undefined });
}

// For the console.
Object.assign(globalThis, { DataMgr });
