import { type Directory, FIRST_SERVER, guestFrom, LAST_SERVER, type Notice, type WaitingRoom } from './Directory';
import { log } from './log';
import type { Store } from './Store';

const BEAT_MS = 500;
/** Who has said nothing for so long is gone, and his rooms with him. */
const SILENCE_SECONDS = 5;
const BEATS_UNTIL_DOUBT = 3;
const BEATS_OF_SILENCE = (SILENCE_SECONDS * 1000) / BEAT_MS;
const BEATS_UNTIL_TWIN_IS_TOLD = 2 * BEATS_OF_SILENCE;
const WAITING_SECONDS = 2;
/** Less than a room keeps a place for a player who is on the way. */
const CALL_SECONDS = 10;

/** The place of a server that works alone. */
const LONE = 0;
const NUMBERS = Array.from({ length: LAST_SERVER + 1 - FIRST_SERVER }, (_, n) => FIRST_SERVER + n);
const keyOf = (number: number): string => `server ${number}`;

/** The servers that share a store: each tells the others there about itself, and their lone players meet. */
export class Neighbours {
  private readonly timers = new Set<NodeJS.Timeout>();
  private beats = 0;
  private beatsBesideTwin = 0;
  private hasToldOfOthers = false;
  private remembersUntil = 0;
  /** What each number has said last, and since which beat. */
  private readonly heard = new Map<number, { readonly text: string; readonly since: number }>();

  constructor(
    private readonly store: Store,
    private readonly directory: Directory,
  ) {}

  /** Resolves when this server, whose rooms players reach at the address, has a number of its own. Without one it works alone. */
  async join(address = ''): Promise<void> {
    const { directory } = this;
    if (!address) return this.repeat(() => this.lookForOthers());
    directory.address = address;
    while (!directory.number) await this.tell();
    // Each by itself: however long the players' search takes, the others must hear of this server in time.
    this.repeat(() => this.tell());
    this.repeat(() => this.seekAll());
  }

  /** The others needn't wait for its silence. */
  async leave(): Promise<void> {
    const { store, directory, timers } = this;
    // Another one may have its place by now.
    if (!timers.size) return;
    for (const timer of timers) clearTimeout(timer);
    timers.clear();
    await store.remove(keyOf(directory.number));
  }

  /** No other server can lead players to the rooms of one that has no address. */
  private async lookForOthers(): Promise<void> {
    const { store, directory } = this;
    const { run } = directory.notice;
    const hasOthers = await Promise.all(
      [LONE, ...NUMBERS].map(async (number) => {
        const before = this.heard.get(number)?.text;
        const text = await store.get(keyOf(number));
        if (!text) return false;
        const notice = this.read(number, text);
        // One that was killed says nothing new, and one that leaves soon makes room.
        return before !== undefined && text !== before && notice.run !== run && !notice.isLeaving;
      }),
    );
    if (!this.hasToldOfOthers && hasOthers.includes(true)) {
      this.hasToldOfOthers = true;
      log('another server keeps its players in the same place: each needs an ADDRESS, or friends never meet');
    }
    await store.set(keyOf(LONE), JSON.stringify({ ...directory.notice, beat: this.beats++ }), SILENCE_SECONDS);
  }

  private repeat(step: () => Promise<void>): void {
    const timer = setTimeout(async () => {
      // While the store is away, all goes on with what was said last. Whoever watches the store tells it.
      await step().catch(() => {});
      if (this.timers.has(timer)) timer.refresh();
    }, BEAT_MS);
    this.timers.add(timer);
  }

  private async tell(): Promise<void> {
    const { store, directory } = this;
    const texts = await Promise.all(NUMBERS.map((number) => store.get(keyOf(number))));
    const found = new Map(
      texts.flatMap((text, n) => (text ? [[FIRST_SERVER + n, this.read(FIRST_SERVER + n, text)]] : [])),
    );
    this.beats++;
    // A store that has forgotten this server, too, may have lost everything. The others will say again where they are.
    if (directory.number && !found.has(directory.number)) this.remembersUntil = this.beats + BEATS_OF_SILENCE;
    const notices = this.beats < this.remembersUntil ? new Map([...directory.others, ...found]) : found;
    const { notice, awaited } = directory;
    const text = JSON.stringify({ ...notice, awaited, beat: this.beats });
    const holder = notices.get(directory.number);
    const isOwn = holder?.run === notice.run;
    // Another one may have taken the number of a server that was asleep.
    const number = directory.number && (isOwn || !holder) ? directory.number : freeNumber(notices);
    if (isOwn) await store.set(keyOf(number), text, SILENCE_SECONDS);
    else if (!(await store.add(keyOf(number), text, SILENCE_SECONDS))) return;
    notices.delete(number);
    directory.number = number;
    directory.others = notices;
    this.lookForTwin();
  }

  /** One that repeats itself has died, or will take a while: it is offered to nobody, though its rooms may still be there. */
  private read(number: number, text: string): Notice {
    if (this.heard.get(number)?.text !== text) this.heard.set(number, { text, since: this.beats });
    const notice: Notice = JSON.parse(text);
    const isSilent = this.beats - (this.heard.get(number)?.since ?? 0) >= BEATS_UNTIL_DOUBT;
    return { ...notice, isFull: notice.isFull || isSilent };
  }

  /** A server that has died at this address is soon forgotten. One that stays is a mistake in the settings. */
  private lookForTwin(): void {
    const { address, others } = this.directory;
    const hasTwin = [...others.values()].some((other) => other.address === address);
    this.beatsBesideTwin = hasTwin ? this.beatsBesideTwin + 1 : 0;
    if (this.beatsBesideTwin === BEATS_UNTIL_TWIN_IS_TOLD)
      log(`another server says, too, that players reach it at ${address}: each needs an ADDRESS of its own`);
  }

  private async seekAll(): Promise<void> {
    for (const room of this.directory.seekers) await this.seek(room);
  }

  /**
   * Of those who want the same, one waits where all servers look. The next one that looks there calls its player and keeps a
   * place for him. However many have seen him, only one can call. While the store is asked, a room may begin its match with
   * somebody who came late.
   */
  private async seek(room: WaitingRoom): Promise<void> {
    const { store, directory } = this;
    const { state } = room;
    const host = await store.get(`host for ${state.roomid}`);
    if (!directory.waits(room)) return;
    if (host) {
      directory.stopWaiting(room);
      return room.goTo(JSON.parse(host));
    }
    for (const spot of room.suits) {
      const text = await store.get(`waiting ${spot}`);
      const [roomid = 0, userid = 0, isMonster = 0] = (text ?? '').split(' ').map(Number);
      if (!directory.waits(room)) return;
      if (!roomid || roomid === state.roomid) continue;
      if (!(await store.add(`host for ${roomid}`, JSON.stringify(state), CALL_SECONDS))) continue;
      if (!directory.waits(room)) return store.remove(`host for ${roomid}`);
      directory.stopWaiting(room);
      room.expect({ userid, isMonster });
      return store.remove(`waiting ${spot}`);
    }
    if (room.staysHere) return;
    const { userid, isMonster } = guestFrom(state);
    await store.add(`waiting ${room.spot}`, `${state.roomid} ${userid} ${isMonster}`, WAITING_SECONDS);
  }
}

function freeNumber(notices: ReadonlyMap<number, Notice>): number {
  const free = NUMBERS.filter((number) => !notices.has(number));
  const number = free[Math.floor(Math.random() * free.length)];
  if (!number) throw new Error(`There are ${NUMBERS.length} servers already.`);
  return number;
}
