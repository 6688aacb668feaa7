import { storage } from '../../engine/host/storage';
import { StorageKey } from '../define/Const';
import { parseJson, parseMap } from '../http/parseJson';
import { uuid } from '../utils/ids';
import { LogUtils } from '../utils/LogUtils';
import type { GameDataRecord } from './GameDataRecord';
import { mendKinds } from './mendKinds';
import { mergeChanges } from './mergeChanges';
import { StorageMgr } from './StorageMgr';

const FRESH_KEY = `${StorageKey.Data}.fresh`;
const WRITER_KEY = `${StorageKey.Data}.writer`;
/** Each reason for a copy has this many keys. When all are taken the last is used again, so copies can't fill the store. */
const COPY_SUFFIXES = ['', '.2', '.3'];

interface Copy {
  readonly reason: 'damaged' | 'replaced';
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
   * The fresh mark. A record that began from nothing may belong to a player whom the server knows, with a new phone or
   * an emptied one: these are the login ids whose answer has been weighed since. Null for any other record.
   */
  weighedIds: readonly string[] | null = null;

  /** The device didn't take the last write. */
  hasFailed = false;

  private readonly pageId = uuid();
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
    if (storage.readStored(WRITER_KEY) !== this.pageId) storage.write(WRITER_KEY, this.pageId);
    this.nameAtTakeover = storage.readStored(WRITER_KEY);
  }

  /** Null when there is none, or none that can be read. */
  load(): GameDataRecord | null {
    this.seen = readStored() ?? NOTHING;
    const record = this.parse(this.seen.record);
    this.weighedIds = record ? parseMark(this.seen.mark) : [];
    return record;
  }

  /** What another page has saved meanwhile, together with this page's unsaved changes. Null when there is nothing new. */
  catchUp(own: GameDataRecord): GameDataRecord | null {
    const stored = readStored();
    if (!stored || this.hasSeen(stored)) return null;
    const before = parseMap(this.seen.record ?? '');
    const theirs = this.parse(stored.record);
    this.seen = stored;
    if (!theirs) return null;
    this.weighedIds = parseMark(stored.mark);
    // Hours of play may be unsaved here. They aren't in the store, so saving goes on even if this copy fails.
    if (this.hasFailed) writeCopy({ reason: 'replaced', text: JSON.stringify(own) });
    return mergeChanges(before, own, theirs) as GameDataRecord;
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
    return record;
  }

  /** Keeps a record whose place another one takes. */
  keepReplaced(record: GameDataRecord): void {
    this.copiesDue.push({ reason: 'replaced', text: JSON.stringify(record) });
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
    if (this.weighedIds && !parseMap(this.seen.record ?? '') && !this.writeMark([])) return false;

    if (!StorageMgr.inst.setGameData(StorageKey.Data, record)) return false;
    this.seen = { ...this.seen, record: JSON.stringify(record) };
    return this.writeMark(this.weighedIds);
  }

  private hasSeen({ record, mark }: Stored): boolean {
    return record === this.seen.record && mark === this.seen.mark;
  }

  private writeMark(weighedIds: readonly string[] | null): boolean {
    const mark = weighedIds && JSON.stringify(weighedIds);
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

function parseMark(mark: string | null): string[] | null {
  if (mark === null) return null;
  const ids = parseJson(mark);
  return Array.isArray(ids) ? ids : [];
}

function writeCopy({ reason, text }: Copy): boolean {
  let key = '';
  for (const suffix of COPY_SUFFIXES) {
    key = `${StorageKey.Data}.${reason}${suffix}`;
    const held = storage.readStored(key);
    if (held === text) return true;
    if (held === null) break;
  }
  return storage.write(key, text);
}
