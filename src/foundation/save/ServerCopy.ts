import { HttpMgr } from '../http/HttpMgr';
import { sinceStamp } from '../time/sinceStamp';
import { Value } from './DataDefine';
import type { GameDataRecord } from './GameDataRecord';
import { includes, lastPlayed, ownerOf, setOwner, wasPlayed } from './origin';
import type { RecordStore } from './RecordStore';

/** What a player should hear about their progress. */
export type SaveNews = 'welcomeBack' | 'otherPlayer' | 'tookOther' | 'keptOwn' | 'restored' | 'unreadable';

/** Milliseconds for which a late login decides as a quick one would have, as if the player hadn't begun to play yet. */
const PATIENCE = 300_000;

/**
 * The copy of the save record that the game server has of each player. Whatever phone uploaded last has written it, and
 * the server compares nothing: so each phone looks at it before it writes over it, and of two records that have both
 * gone on the one that was played last stays.
 */
export class ServerCopy {
  news?: SaveNews;
  /** When the player last turned to the game, and how far the record was by then. */
  private arrival = { at: 0, lastPlayed: 0 };
  /** What the last login told, as far as it is weighed, or what was uploaded since. */
  private known: { id?: string; copy?: string | null } = {};
  /** The record began from nothing in this run, and the phone's own login has answered before the player's. */
  private isNewGuest = false;

  constructor(private readonly store: RecordStore) {}

  noteArrival(record: GameDataRecord | null): void {
    this.arrival = { at: Date.now(), lastPlayed: record ? lastPlayed(record) : 0 };
  }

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
    const next = theirs && this.isAhead(theirs, ours, player) ? theirs : (ours ?? ({} as GameDataRecord));
    const other = next === theirs ? ours : theirs;
    const isNew = store.isFresh || this.isNewGuest;
    if (other && next === theirs && isNew) this.news = 'welcomeBack';
    this.isNewGuest = isNew && next !== theirs && store.isGuest(player);
    if (other && !includes(next, other)) {
      store.keepReplaced(other);
      if (wasPlayed(other)) this.news ??= next === theirs ? 'tookOther' : 'keptOwn';
    }
    setOwner(next, player);
    store.isFresh = false;
    this.arrival.at = 0;
    return next;
  }

  /** Looks whether another phone has uploaded meanwhile. `weigh` has to run before it sends. */
  upload(record: () => GameDataRecord, weigh: () => boolean): void {
    const http = HttpMgr.inst;
    const send = (): void => {
      const copy = JSON.stringify(record());
      this.known = { id: http.loggedInAs, copy };
      http.setData(copy);
    };
    // This replaces nothing: the server asks who it is, and the game logs in again.
    if (!http.loggedInAs) send();
    else if (ownerOf(record()) === this.store.nameOf(http.loggedInAs)) http.lookAgain(() => weigh() && send());
  }

  private changePlayer(own: GameDataRecord, player: string): GameDataRecord | null {
    this.store.keepForOwner(own);
    const kept = this.store.keptFor(player);
    this.noteArrival(kept);
    this.news = 'otherPlayer';
    return kept;
  }

  private isAhead(theirs: GameDataRecord, ours: GameDataRecord | null, player: string): boolean {
    const { arrival, store } = this;
    // What somebody had before anyone knew them never displaces what they are known to have.
    if (!ours || store.isFresh || (ownerOf(ours) ?? player) !== player) return true;
    if (includes(ours, theirs)) return false;
    const isJustHere = sinceStamp(arrival.at) < PATIENCE;
    return includes(theirs, ours) || lastPlayed(theirs) > (isJustHere ? arrival.lastPlayed : lastPlayed(ours));
  }
}
