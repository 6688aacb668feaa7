import { HttpMgr } from '../http/HttpMgr';
import { Value } from './DataDefine';
import type { GameDataRecord } from './GameDataRecord';
import { mergeRecords } from './mergeRecords';
import { ownerOf, setOwner } from './origin';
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

  /** A login has told something that isn't weighed yet. */
  get hasNews(): boolean {
    const { serverData, loggedInAs: id } = HttpMgr.inst;
    return serverData !== undefined && (serverData !== this.known.copy || id !== this.known.id);
  }

  /** The record to go on with. Undefined when there is nothing to weigh. */
  weigh(own: GameDataRecord | null): GameDataRecord | undefined {
    const { serverData, loggedInAs: id } = HttpMgr.inst;
    if (serverData === undefined || !this.hasNews) return undefined;
    const { store } = this;
    const player = store.nameOf(id);
    // The player has a name, though nobody has told it in this run.
    if (own && !store.isFresh && store.isGuest(player) && !store.isGuest(ownerOf(own))) return undefined;
    const found = store.parse(serverData);
    const theirs = found?.[Value.RESET] ? null : found;
    if (!own && !theirs) return undefined;
    this.known = { id, copy: serverData };

    const ours = own && store.isOfAnother(own, player) ? this.changePlayer(own, player) : own;
    const next = theirs && ours ? mergeRecords(ours, theirs) : (theirs ?? ours ?? ({} as GameDataRecord));
    // The player has begun anew on another phone, perhaps without thinking of what lies on this one.
    if (ours && next === theirs) store.keepReplaced(ours);
    const isNew = store.isFresh || this.isNewGuest;
    if (ours && theirs && isNew) this.news = 'welcomeBack';
    this.isNewGuest = isNew && !theirs && store.isGuest(player);
    setOwner(next, player);
    store.isFresh = false;
    return next;
  }

  /** Whether the server would take the record for the one of this player. */
  isOfLogin(record: GameDataRecord): boolean {
    const { loggedInAs } = HttpMgr.inst;
    return loggedInAs !== '' && ownerOf(record) === this.store.nameOf(loggedInAs);
  }

  /** `missed` hears when the server hasn't got it, or another phone was faster. */
  send(record: GameDataRecord, missed: (isOvertaken: boolean) => void): void {
    const http = HttpMgr.inst;
    const copy = JSON.stringify(record);
    this.known = { id: http.loggedInAs, copy };
    http.setData(copy, ({ err, overtaken = false }) => (err || overtaken) && missed(overtaken));
  }

  private changePlayer(own: GameDataRecord, player: string): GameDataRecord | null {
    this.store.keepForOwner(own);
    this.news = 'otherPlayer';
    return this.store.keptFor(player);
  }
}
