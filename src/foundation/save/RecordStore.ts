import { storage } from '../../engine/host/storage';
import { StorageKey } from '../define/Const';
import { parseJson, parseMap } from '../http/parseJson';
import { uuid } from '../utils/ids';
import { LogUtils } from '../utils/LogUtils';
import { audit, enter } from './books';
import type { GameDataRecord } from './GameDataRecord';
import { mendKinds } from './mendKinds';
import { mergeRecords } from './mergeRecords';
import { markPlayed, ownerOf, setOwner } from './origin';
import { StorageMgr } from './StorageMgr';

const FRESH_KEY = `${StorageKey.Data}.fresh`;
const FRESH = '[]';
const GUEST = 'guest';
/** The record as the last start found it, for a next one that finds it damaged. */
const BACKUP_KEY = `${StorageKey.Data}.backup`;
const WRITER_KEY = `${StorageKey.Data}.writer`;
const PHONE_KEY = `${StorageKey.Data}.phone`;
/** Each reason for a copy has this many keys. When all are taken the last is used again, so copies can't fill the store. */
const COPY_SUFFIXES = ['', '.2', '.3'];

/** Of a record that can't stay in its place. That of another player waits for them under a key of its own. */
interface Copy {
  readonly reason: 'damaged' | 'replaced' | `of.${string}`;
  readonly text: string;
}

/** The texts of the record and of its fresh mark. */
interface Stored {
  readonly record: string | null;
  readonly mark: string | null;
}

const NOTHING: Stored = { record: null, mark: null };

/**
 * The save record's place on the device, which all open pages of the game share. It overwrites nothing that this page
 * hasn't seen, and nothing of which a copy is still to be made.
 */
export class RecordStore {
  /**
   * The record began from nothing, and no login has told yet whose it is: perhaps a player's whom the server knows, with
   * a new phone or an emptied one.
   */
  isFresh = false;

  /** The device didn't take the last write. */
  hasFailed = false;

  /** What became of a record that couldn't be read. */
  damage?: 'restored' | 'unreadable';

  /** This page's name, for the store and for the books. */
  readonly page = uuid().slice(0, 8);
  /** This page's id, unless the store was too full for it. */
  private nameAtTakeover?: string | null;
  /** What this page has last read or written. */
  private seen = NOTHING;
  private copiesDue: Copy[] = [];

  /** One page saves at a time. Where the store takes no name several do, which is safe: each looks before it writes. */
  get isWriter(): boolean {
    const named = storage.readStored(WRITER_KEY);
    return !named || named === this.nameAtTakeover;
  }

  becomeWriter(): void {
    if (storage.readStored(WRITER_KEY) !== this.page) storage.write(WRITER_KEY, this.page);
    this.nameAtTakeover = storage.readStored(WRITER_KEY);
  }

  /** Null when there is none, or none that can be read. */
  load(): GameDataRecord | null {
    this.seen = readStored() ?? NOTHING;
    const text = this.seen.record;
    let record = this.parse(text);
    if (text && record) storage.write(BACKUP_KEY, text);
    else if (text) {
      record = this.parse(storage.read(BACKUP_KEY));
      this.damage = record ? 'restored' : 'unreadable';
    }
    // Its ledger is the old record's, which the server may still have.
    if (!record) storage.remove(PHONE_KEY);
    this.isFresh = !record || this.readMark(record);
    return record;
  }

  /** This phone's name in the records that are played on it. */
  get phone(): string {
    const known = storage.read(PHONE_KEY);
    if (known) return known;
    const phone = uuid();
    storage.write(PHONE_KEY, phone);
    return phone;
  }

  /** The player has just played this record, here. */
  markPlayed(record: GameDataRecord): void {
    markPlayed(record, this.phone);
  }

  /** Who is behind a login id, which some hosts give as a number. The phone's own stands in until the player is named. */
  nameOf(id: string | number): string {
    return id && id === storage.read(StorageKey.Account) ? GUEST : String(id);
  }

  isGuest(name: string | undefined): boolean {
    return name === GUEST;
  }

  /** Whether a record belongs to somebody else. A guest may be anyone. */
  isOfAnother(record: GameDataRecord, name?: string): boolean {
    const owner = ownerOf(record);
    return Boolean(owner && name && owner !== name && owner !== GUEST && name !== GUEST);
  }

  /**
   * What another page has saved meanwhile, together with this page's unsaved changes. Null when there is nothing new. If
   * it was another player who played there, each of them goes on with what they had.
   */
  catchUp(own: GameDataRecord): GameDataRecord | null {
    const stored = readStored();
    if (!stored || this.hasSeen(stored)) return null;
    const theirs = this.parse(stored.record);
    this.seen = stored;
    if (!theirs) return null;
    // An older game may still run in the other page. It enters nothing.
    theirs.books = enter(theirs, this.page, {});
    // Hours of play may be unsaved here. They aren't in the store, so saving goes on even if this copy fails.
    if (this.hasFailed) writeCopy({ reason: 'replaced', text: JSON.stringify(own) });
    const isFresh = this.readMark(theirs);
    const owner = ownerOf(own);
    if (owner && this.isOfAnother(theirs, owner)) {
      this.keepForOwner(theirs);
      const kept = this.keptFor(owner);
      return kept ? mergeRecords(own, kept) : own;
    }
    this.isFresh = isFresh && !owner;
    return mergeRecords(own, theirs);
  }

  /** The record in a text, with every known key of the right kind. A text that isn't sound is kept as it came. */
  parse(text: string | null): GameDataRecord | null {
    if (!text) return null;
    const found = parseMap(text);
    const record = found && mendKinds(found);
    if (!record || JSON.stringify(record) !== JSON.stringify(found)) {
      LogUtils.error('[RecordStore] damaged record');
      this.copiesDue.push({ reason: 'damaged', text });
    }
    if (record?.books) record.books = audit(record);
    return record;
  }

  /** Keeps a record whose place another one takes. */
  keepReplaced(record: GameDataRecord): void {
    this.copiesDue.push({ reason: 'replaced', text: JSON.stringify(record) });
  }

  /** Keeps a record until its player logs in on this phone again. */
  keepForOwner(record: GameDataRecord): void {
    const reason = `of.${ownerOf(record)}` as const;
    this.copiesDue = this.copiesDue.filter((copy) => copy.reason !== reason);
    this.copiesDue.push({ reason, text: JSON.stringify(record) });
  }

  /** What a player had when another one logged in on this phone. */
  keptFor(owner: string): GameDataRecord | null {
    const due = this.copiesDue.find(({ reason }) => reason === `of.${owner}`);
    return this.parse(due?.text ?? storage.read(`${StorageKey.Data}.of.${owner}`));
  }

  /** Whether all of it is saved. Nothing is while there is something to catch up with. */
  write(record: GameDataRecord): boolean {
    const stored = readStored();
    if (stored && !this.hasSeen(stored)) return false;
    this.hasFailed = !stored || !this.writeInOrder(record);
    return !this.hasFailed;
  }

  /** In this order nothing is lost, whichever step fails. */
  private writeInOrder(record: GameDataRecord): boolean {
    this.copiesDue = this.copiesDue.filter((copy) => !writeCopy(copy));
    if (this.copiesDue.length) return false;

    // Without its mark, the next start would take a new record for the player's own and upload it.
    if (this.isFresh && !parseMap(this.seen.record ?? '') && !this.writeMark(FRESH)) return false;

    const save = (): boolean => StorageMgr.inst.setGameData(StorageKey.Data, record);
    // In a full store the backup gives its room to the record.
    if (!save() && !(storage.remove(BACKUP_KEY) && save())) return false;
    this.seen = { ...this.seen, record: JSON.stringify(record) };
    return this.writeMark(this.isFresh ? FRESH : null);
  }

  private hasSeen({ record, mark }: Stored): boolean {
    return record === this.seen.record && mark === this.seen.mark;
  }

  /**
   * Whether a stored record is fresh. An older game didn't write the owner into the record, but the login ids whose
   * answers it had weighed into the mark.
   */
  private readMark(record: GameDataRecord): boolean {
    const { mark } = this.seen;
    if (mark === null || ownerOf(record)) return false;
    const ids = parseJson(mark);
    const weighed = Array.isArray(ids) ? ids.map((id) => this.nameOf(id)) : [];
    const owner = weighed.findLast((name) => name !== GUEST) ?? weighed.at(-1);
    if (owner) setOwner(record, owner);
    return !weighed.length;
  }

  private writeMark(mark: string | null): boolean {
    if (mark === this.seen.mark) return true;
    const isWritten = mark ? storage.write(FRESH_KEY, mark) : storage.remove(FRESH_KEY);
    if (isWritten) this.seen = { ...this.seen, mark };
    return isWritten;
  }
}

/** Null when the store can't be read. */
function readStored(): Stored | null {
  const record = storage.readStored(StorageKey.Data);
  const mark = storage.readStored(FRESH_KEY);
  return record === undefined || mark === undefined ? null : { record, mark };
}

function writeCopy({ reason, text }: Copy): boolean {
  if (reason.startsWith('of.')) return storage.write(`${StorageKey.Data}.${reason}`, text);
  let key = '';
  for (const suffix of COPY_SUFFIXES) {
    key = `${StorageKey.Data}.${reason}${suffix}`;
    const held = storage.readStored(key);
    if (held === text) return true;
    if (held === null) break;
  }
  return storage.write(key, text);
}
