import { Allowances } from './Allowances';
import type { Rate } from './limits';
import { LARGEST_ROOM } from './Room';

/** Friends who play one match after the other. */
interface Party {
  /** The rooms in which they gather for the next one, by the rules of their games. None during their match. */
  readonly meetings: Map<string, number>;
  /** By user id: those whose last match was one of theirs. Who began it last comes last. */
  readonly players: Set<number>;
}

interface Memory {
  /** The room of a match. */
  readonly roomid: number;
  readonly party: Party;
  readonly since: number;
  /** He looks for strangers where his friends gather, and comes back to them after a match elsewhere. */
  readonly comesBack?: boolean;
}

/**
 * Who is out first may play with others until his friends come, so there is a place for two matches. Whoever plays with
 * new ones again and again would make hundreds friends, and a full server names them all.
 */
const MOST_PLAYERS = 2 * LARGEST_ROOM;
/** At worst, all who come from a match have updated their games at different times. */
const MOST_MEETINGS = LARGEST_ROOM;
/** The longest matches take 20 minutes, and friends may look at the results for half an hour. */
const MEMORY_MS = 3_000_000;
/**
 * A player may come from a match that only another server knows, or this one before its restart. Most never do, and
 * whoever makes matches up fills no memory with them.
 */
const UNKNOWN_MATCHES: Rate = { perSecond: 1 / 600, atOnce: 3 };

/** Brings those together again who come from the same match, one after the other, however late. */
export class Reunions {
  private now = 0;
  /** By user id: the last match of each. The one that began first comes first, as below. */
  private readonly lastMatches = new Map<number, Memory>();
  /** By the rooms of matches that are known from hearsay. Who has played his here isn't led by them. */
  private readonly unknown = new Map<number, Memory>();
  /** By the rooms in which they gather. */
  private readonly parties = new Map<number, Party>();
  private readonly hearsay = new Allowances<number>(UNKNOWN_MATCHES, () => this.now / 1000);

  /** In milliseconds. */
  update(now: number): void {
    this.now = now;
    for (const memories of [this.lastMatches, this.unknown]) {
      for (const [key, { since, party }] of memories) {
        if (now - since < MEMORY_MS) break;
        memories.delete(key);
        if (memories === this.lastMatches) party.players.delete(key);
      }
    }
  }

  /** Whether this room's match, which may be over, is the last that he has begun here. */
  hasPlayed(userid: number, roomid: number): boolean {
    return this.lastMatches.get(userid)?.roomid === roomid;
  }

  /** The room where friends gather who come from this match, or 0. */
  meetingAfter(match: number, userid: number, rules = ''): number {
    return this.memoryOf(match, userid)?.party.meetings.get(rules) ?? 0;
  }

  /** Who is led to this room when he comes. */
  friendsOf(roomid: number): readonly number[] {
    return [...(this.parties.get(roomid)?.players ?? [])];
  }

  /** From now on, whoever comes from this match and plays by the same rules is led to this player's room. */
  gather(roomid: number, match: number, userid: number, rules = ''): void {
    const party = this.memoryOf(match, userid)?.party ?? this.hearOf(match, userid);
    if (!party) return;
    this.close(party.meetings.get(rules) ?? 0);
    party.meetings.set(rules, roomid);
    this.parties.set(roomid, party);
    const [oldest = 0] = party.meetings.values();
    if (party.meetings.size > MOST_MEETINGS) this.close(oldest);
  }

  /** A lone player looks for strangers in this room. Where his friends don't gather, he has turned away from them. */
  seek(roomid: number, userid: number): void {
    const last = this.lastMatches.get(userid);
    if (last) this.lastMatches.set(userid, { ...last, comesBack: this.parties.get(roomid) === last.party });
  }

  /**
   * The match of a room begins with these players. Whom a search has found there is no friend, unless he was one before, and
   * may have friends elsewhere to whom he comes back.
   */
  begin(roomid: number, userids: readonly number[], found = 0): void {
    const friends = this.parties.get(roomid) ?? newParty();
    const others = userids.filter((userid) => userid !== found).map((userid) => this.lastMatches.get(userid)?.party);
    const isFriend = [friends, ...others].some((party) => party?.players.has(found));
    const last = this.lastMatches.get(found);
    const partyHere = isFriend ? friends : newParty();
    const partyOfFound = last?.comesBack ? last.party : partyHere;
    this.close(roomid);
    for (const userid of userids) {
      const party = userid === found ? partyOfFound : friends;
      this.lastMatches.get(userid)?.party.players.delete(userid);
      party.players.add(userid);
      this.lastMatches.delete(userid);
      this.lastMatches.set(userid, { roomid, party, since: this.now });
      const [oldest = 0] = party.players;
      if (party.players.size > MOST_PLAYERS) party.players.delete(oldest);
    }
  }

  /** Nobody can gather there any more. */
  close(roomid: number): void {
    const { meetings } = this.parties.get(roomid) ?? {};
    for (const [rules, meeting] of meetings ?? []) if (meeting === roomid) meetings?.delete(rules);
    this.parties.delete(roomid);
  }

  /** All who are led to a room when they come from their last match. */
  *comers(): Iterable<{ readonly roomid: number; readonly match: number; readonly userid: number }> {
    for (const [roomid, { players }] of this.parties)
      for (const userid of players) yield { roomid, match: this.lastMatches.get(userid)?.roomid ?? 0, userid };
  }

  private hearOf(match: number, userid: number): Party | undefined {
    if (!this.hearsay.take(userid)) return undefined;
    const party = newParty();
    this.unknown.set(match, { roomid: match, party, since: this.now });
    return party;
  }

  /** Whoever else knows a match's number could sit where its friends are going to meet, so they have a memory of their own. */
  private memoryOf(match: number, userid: number): Memory | undefined {
    const last = this.lastMatches.get(userid);
    return last?.roomid === match ? last : this.unknown.get(match);
  }
}

const newParty = (): Party => ({ meetings: new Map(), players: new Set() });
