import { HttpMgr } from '../http/HttpMgr';
import { Value } from './DataDefine';
import type { GameDataRecord } from './GameDataRecord';
import { mergeRecords } from './mergeRecords';
import { includes, ownerOf, setOwner } from './origin';
import type { RecordStore } from './RecordStore';

/** What a player should hear about their progress. */
export type SaveNews = 'welcomeBack' | 'otherPlayer' | 'restored' | 'unreadable';

/**
 * The copy of the save record that the game server has of each player. Whatever phone uploaded last has written it, and
 * the server compares nothing: so each phone looks at it before it writes over it, and puts together what both have. One
 * that is written over all the same does so when it looks again.
 */
export class ServerCopy {
  news?: SaveNews;
  /** What the last login told, as far as it is weighed, or what was uploaded since. */
  private known: { id?: string; copy?: string | null } = {};
  /** The record began from nothing in this run, and the phone's own login has answered before the player's. */
  private isNewGuest = false;

  constructor(private readonly store: RecordStore) {}

  /** The record to go on with. Undefined when no login has told anything new. */
  weigh(own: GameDataRecord | null): GameDataRecord | undefined {
    const { serverData, loggedInAs: id } = HttpMgr.inst;
    if (serverData === undefined || (serverData === this.known.copy && id === this.known.id)) return undefined;
    const { store } = this;
    const player = store.nameOf(id);
    // The player has a name, though nobody has told it in this run.
    if (own && !store.isFresh && store.isGuest(player) && !store.isGuest(ownerOf(own))) return undefined;
    const found = store.parse(serverData);
    const theirs = found?.[Value.RESET] ? null : found;
    if (!own && !theirs) return undefined;
    this.known = { id, copy: serverData };

    const ours = own && store.isOfAnother(own, player) ? this.changePlayer(own, player) : own;
    const next = theirs && ours ? this.join(ours, theirs, player) : (theirs ?? ours ?? ({} as GameDataRecord));
    const isNew = store.isFresh || this.isNewGuest;
    if (ours && next !== ours && isNew) this.news = 'welcomeBack';
    this.isNewGuest = isNew && next === ours && store.isGuest(player);
    if (theirs && serverData) store.rememberShared(player, serverData);
    setOwner(next, player);
    store.isFresh = false;
    return next;
  }

  /** Looks whether another phone has uploaded meanwhile. `weigh` has to run before it sends. */
  upload(record: () => GameDataRecord, weigh: () => boolean): void {
    const http = HttpMgr.inst;
    // This replaces nothing: the server asks who it is, and the game logs in again.
    if (!http.loggedInAs) this.send(record());
    else if (this.isOfLogin(record())) http.lookAgain(() => weigh() && this.send(record()));
  }

  /** The player leaves, and there may be no time to look. */
  uploadLast(record: GameDataRecord): void {
    if (HttpMgr.inst.loggedInAs && this.isOfLogin(record) && JSON.stringify(record) !== this.known.copy)
      this.send(record);
  }

  private send(record: GameDataRecord): void {
    const http = HttpMgr.inst;
    const copy = JSON.stringify(record);
    this.known = { id: http.loggedInAs, copy };
    this.store.rememberShared(this.store.nameOf(http.loggedInAs), copy);
    http.setData(copy);
  }

  private isOfLogin(record: GameDataRecord): boolean {
    return ownerOf(record) === this.store.nameOf(HttpMgr.inst.loggedInAs);
  }

  private changePlayer(own: GameDataRecord, player: string): GameDataRecord | null {
    this.store.keepForOwner(own);
    this.news = 'otherPlayer';
    return this.store.keptFor(player);
  }

  private join(ours: GameDataRecord, theirs: GameDataRecord, player: string): GameDataRecord {
    if (includes(ours, theirs)) return ours;
    if (includes(theirs, ours)) return theirs;
    const parting = this.store.partingOf(player, ours, theirs);
    if (!parting) this.store.keepReplaced(ours);
    // Without what a start does by itself, like paying for the day's login: the game does so again for the new record.
    const played = this.store.partingOf(player, ours, ours) ?? ours;
    return mergeRecords(parting, played, theirs);
  }
}
