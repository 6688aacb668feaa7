import type { PbfWriter } from 'pbf';
import { beforeEach, describe, expect, test } from 'vitest';
import * as msg from '../generated/msg';
import { decode, encode, splitCmd } from '../src/net/protocol/CmdPacket';
import { ACTION, ERR, LONGEST_SILENCE_IN_MATCH_MS, MSG, ROOM_TYPE } from '../src/net/protocol/MsgDefine';
import type { Response, Room } from '../src/net/protocol/messages';
import { Directory } from './Directory';
import type { Login, Player } from './GameServer';
import { LIMITS } from './limits';
import { LONGEST_SILENCE_ALONE_MS, LONGEST_SILENCE_MS, Rooms } from './Rooms';

/** One open page of a player's. */
class Page {
  readonly heard: [type: MSG, body: Uint8Array][] = [];
  isClosed = false;

  constructor(
    private readonly rooms: Rooms,
    readonly login: Login,
    readonly rules?: string,
  ) {
    rooms.welcome(this);
  }

  get id(): number {
    return this.login.player.userid;
  }

  send(packet: Uint8Array): void {
    const { type, body } = splitCmd(packet);
    if (!this.isClosed) this.heard.push([type, body]);
  }

  close(): void {
    this.isClosed = true;
  }

  says<Message>(type: MSG, write?: (message: Message, writer: PbfWriter) => void, message?: Message): this {
    this.rooms.receive(this, { type, body: write && message ? encode(write, message) : new Uint8Array() });
    return this;
  }

  creates(type: ROOM_TYPE, looks = {}): number {
    return this.says(MSG.CREATE_ROOM, msg.writeCreateRoom, { type, ...looks }).room.roomid;
  }

  enters(roomid: number, looks = {}): this {
    return this.says(MSG.ENTER_ROOM, msg.writeEnterRoom, { roomid, ...looks });
  }

  asksFor(roomid: number, looks = {}): this {
    return this.says(MSG.CONNECT_SUCCESS, msg.writeReconnectRoom, { roomid, start: 0, ...looks });
  }

  /** The last message: its type, and what was in it. */
  get last(): [type: MSG | undefined, response: Response] {
    const [type, body = new Uint8Array()] = this.heard.at(-1) ?? [];
    return [type, decode(msg.readResponse, body) as object as Response];
  }

  get refusal(): [type: string | undefined, reason: string | undefined] {
    const [type, { err }] = this.last;
    return [type && MSG[type], ERR[err]];
  }

  /** As this page was told last. */
  get room(): Room {
    const rooms = this.heard.map(([, body]) => decode(msg.readResponse, body)?.room);
    return rooms.findLast((room) => room) as object as Room;
  }

  /** The types of all that it was told since the last look. */
  get news(): string[] {
    return this.heard.splice(0).map(([type]) => MSG[type]);
  }
}

let directory: Directory;
let rooms: Rooms;
let players: Map<string, Player>;
let pages: number;
let now: number;

beforeEach(() => {
  directory = new Directory();
  rooms = new Rooms({ directory });
  players = new Map();
  pages = 0;
  now = 0;
});

const open = (openid: string): Page => openVersion(undefined, openid);

function openVersion(rules: string | undefined, openid: string): Page {
  const userid = players.size + 1;
  const player = players.get(openid) ?? { openid, userid, nickName: `player ${userid}`, avatarUrl: '' };
  players.set(openid, player);
  return new Page(rooms, { token: `page ${++pages}`, player }, rules);
}

/** Time goes by, in which these pages send their heartbeats. */
function wait(seconds: number, ...awake: Page[]): void {
  for (const end = now + seconds * 1000; now < end; ) {
    now += 1000;
    for (const page of awake) page.says(MSG.HEART);
    rooms.update(now);
  }
}

const names = ({ users }: Room): string[] => users.map(({ nickName }) => nickName);

describe('before a match', () => {
  test('who comes, goes or is kicked changes the list for everybody, and the first one in it owns the room', () => {
    const [anna, ben, carl, dora] = ['anna', 'ben', 'carl', 'dora'].map((name) => open(name)) as [
      Page,
      Page,
      Page,
      Page,
    ];
    const roomid = anna.creates(ROOM_TYPE.NORAMLE, { skin: 3 });
    for (const guest of [ben, carl, dora]) guest.enters(roomid);
    expect(anna.room).toMatchObject({ roomid, type: ROOM_TYPE.NORAMLE });
    expect(anna.room.users.map(({ index, owner, skin }) => [index, owner, skin])).toEqual([
      [0, 1, 3],
      [1, 0, 0],
      [2, 0, 0],
      [3, 0, 0],
    ]);
    expect(JSON.stringify(dora.room)).not.toContain('anna');
    expect(dora.room.users.every(({ openid }) => openid)).toBe(true);

    anna.says(MSG.EXIT_ROOM);
    expect(ben.room.users.map(({ userid, index, owner }) => [userid, index, owner])).toEqual([
      [ben.id, 0, 1],
      [carl.id, 1, 0],
      [dora.id, 2, 0],
    ]);

    carl.says(MSG.KICK_USER, msg.writeKickUser, { userid: dora.id });
    expect(carl.refusal).toEqual(['KICK_USER', 'NOT_OWENR']);
    ben.says(MSG.KICK_USER, msg.writeKickUser, { userid: anna.id });
    expect(ben.refusal).toEqual(['KICK_USER', 'NOT_IN_ROOM']);
    ben.says(MSG.KICK_USER, msg.writeKickUser, { userid: carl.id });
    for (const page of [ben, carl, dora]) {
      const [type, { user, room }] = page.last;
      expect([type, user?.userid, room?.users.length]).toEqual([MSG.KICK_USER, carl.id, 2]);
    }
    expect(carl.enters(roomid).refusal).toEqual(['ENTER_ROOM', 'IS_KICKED']);
    expect(carl.asksFor(roomid).refusal).toEqual(['CONNECT_SUCCESS', 'IS_KICKED']);
    expect(anna.asksFor(roomid).refusal).toEqual(['CONNECT_SUCCESS', 'ROOM_MISS']);

    for (const page of [ben, dora]) page.says(MSG.EXIT_ROOM);
    expect(anna.enters(roomid).refusal).toEqual(['ENTER_ROOM', 'ROOM_MISS']);
    expect(directory.serverOf(roomid)).toBeUndefined();
  });

  test('a ghost room has one ghost and six beds, and a duel a place in each camp', () => {
    const pages = Array.from({ length: 8 }, (_, n) => open(`player${n}`)) as [Page, Page, ...Page[]];
    const [first, second] = pages;
    const ghostRoom = first.creates(ROOM_TYPE.DOUBLE);
    for (const page of pages.slice(1)) page.enters(ghostRoom);
    expect(pages[7]?.refusal).toEqual(['ENTER_ROOM', 'ROOM_FULL']);
    const ghosts = (): number[] => first.room.users.map(({ isMonster = 0 }) => isMonster);
    expect(ghosts()).toEqual([0, 0, 0, 0, 0, 0, 1]);
    const become = (page: Page | undefined, isMonster: number): unknown =>
      page?.says(MSG.BECOME_MONSTER, msg.writeBecomeMonster, { type: 1, isMonster }).refusal;
    expect(become(first, 1)).toEqual(['BECOME_MONSTER', 'HAVE_MONSTER']);
    expect(become(pages[6], 0)).toEqual(['BECOME_MONSTER', 'ROOM_MODE_ERR']);
    second.says(MSG.EXIT_ROOM);
    become(pages[6], 0);
    become(first, 1);
    expect(ghosts()).toEqual([1, 0, 0, 0, 0, 0]);

    const duel = second.creates(ROOM_TYPE.SOLE);
    const become2 = (page: Page, camp: number): Page =>
      page.says(MSG.BECOME_CAMP, msg.writeBecomeCamp, { type: 1, camp });
    become2(second, 0);
    first.enters(duel);
    expect(second.room.users.map(({ camp }) => camp)).toEqual([0, 1]);
    expect(become2(first, 0).refusal).toEqual(['BECOME_CAMP', 'HAVE_MONSTER']);
    expect(become(first, 1)).toEqual(['BECOME_MONSTER', 'ROOM_MODE_ERR']);
  });

  test('who is silent for long makes room for the others, and finds them again when he comes back', () => {
    const [anna, ben] = [open('anna'), open('ben')];
    const roomid = anna.creates(ROOM_TYPE.BOSS);
    ben.enters(roomid);
    wait(LONGEST_SILENCE_MS / 1000 - 5, ben);
    expect(names(ben.room)).toHaveLength(2);
    wait(10, ben);
    expect(ben.room.users.map(({ userid, owner }) => [userid, owner])).toEqual([[ben.id, 1]]);
    // Her line was closed, so that her page notices.
    expect(anna.isClosed).toBe(true);
    const again = new Page(rooms, anna.login).asksFor(roomid);
    expect(again.last).toEqual([MSG.CONNECT_SUCCESS, expect.objectContaining({ room: ben.room })]);
    expect(ben.room.users.map(({ userid }) => userid)).toEqual([ben.id, anna.id]);
    again.says(MSG.EXIT_ROOM);
    expect(again.asksFor(roomid).refusal).toEqual(['CONNECT_SUCCESS', 'ROOM_MISS']);
    again.enters(roomid);

    wait(LONGEST_SILENCE_MS / 1000 + 5, ben);
    ben.says(MSG.EXIT_ROOM);
    expect(new Page(rooms, anna.login).asksFor(roomid).refusal).toEqual(['CONNECT_SUCCESS', 'ROOM_MISS']);
  });

  test('friends learn whose page is away', () => {
    const [anna, ben] = [open('anna'), open('ben')];
    const roomid = anna.creates(ROOM_TYPE.BOSS);
    ben.enters(roomid);
    const away = (): unknown => ben.asksFor(roomid).room.users.map((user) => user.away);
    expect(away()).toEqual([0, 0]);
    wait(11, ben);
    expect(away()).toEqual([1, 0]);
    anna.says(MSG.HEART);
    expect(away()).toEqual([0, 0]);
    anna.close();
    expect(away()).toEqual([1, 0]);
  });

  test('friends hear at once when a locked phone wakes up', () => {
    const [anna, ben] = [open('anna'), open('ben')];
    ben.enters(anna.creates(ROOM_TYPE.BOSS));
    wait(20, ben);
    const isAway = ben.asksFor(anna.room.roomid).room.users.map(({ away }) => away);
    expect([isAway, ben.news.at(-1)]).toEqual([[1, 0], 'CONNECT_SUCCESS']);
    wait(5, anna, ben);
    expect([ben.room.users.map(({ away }) => away), ben.news]).toEqual([[0, 0], ['EXIT_ROOM']]);
  });

  test('the room of a lone player who looks for a friend outlasts his silence', () => {
    const [anna, ben] = [open('anna'), open('ben')];
    const roomid = anna.creates(ROOM_TYPE.NORAMLE);
    wait(LONGEST_SILENCE_ALONE_MS / 1000 - 5);
    expect(names(ben.enters(roomid).room)).toHaveLength(2);
    ben.says(MSG.EXIT_ROOM);
    wait(10);
    expect(ben.enters(roomid).refusal).toEqual(['ENTER_ROOM', 'ROOM_MISS']);
  });
});

describe('a match', () => {
  test('is the same for who hears its start and who comes back to it, whatever changed meanwhile', () => {
    const [anna, ben, carl] = [open('anna'), open('ben'), open('carl')];
    const roomid = anna.creates(ROOM_TYPE.NORAMLE, { skin: 1, build3: 302 });
    ben.enters(roomid, { petid: 5 });
    carl.enters(roomid);
    expect(ben.asksFor(roomid, { petid: 6 }).last).toEqual([
      MSG.CONNECT_SUCCESS,
      expect.objectContaining({ frame: 0 }),
    ]);
    expect(ben.says(MSG.START_GAME).refusal).toEqual(['START_GAME', 'NOT_OWENR']);
    anna.says(MSG.START_GAME);
    const [, { room }] = carl.last;
    expect(room?.users[1]?.petid).toBe(6);

    anna.login.player.nickName = '新名字';
    carl.says(MSG.EXIT_GAME);
    const again = new Page(rooms, ben.login).asksFor(roomid, { petid: 7 });
    expect(ben.isClosed).toBe(true);
    expect(again.last[1]).toMatchObject({ room, frame: 1, actions: [] });
    wait(1, anna, again);
    again.asksFor(roomid);
    expect(again.last[1].actions).toMatchObject([{ action: ACTION.USER_EXIT, roleIndex: 2 }]);
    expect(carl.asksFor(roomid).refusal).toEqual(['CONNECT_SUCCESS', 'NOT_IN_ROOM']);
    expect(carl.enters(roomid).refusal).toEqual(['ENTER_ROOM', 'ROOM_STARTED']);
  });

  test('waits for a member whose page is hidden or loaded anew, until it must be over', () => {
    const [anna, ben] = [open('anna'), open('ben')];
    const roomid = anna.creates(ROOM_TYPE.NORAMLE);
    ben.enters(roomid).close();
    anna.says(MSG.START_GAME);
    const { room } = anna;
    wait(LONGEST_SILENCE_IN_MATCH_MS / 1000 - 5, ben);
    expect(ben.asksFor(roomid).last[1].actions).toEqual([]);
    anna.heard.length = 0;
    wait(1, anna);
    expect(anna.news).toContain('FRAME_INFO');
    // He follows his friend's link once more.
    const again = open('ben').enters(roomid);
    expect(again.last).toEqual([MSG.ENTER_ROOM, expect.objectContaining({ err: 0, room, frame: expect.any(Number) })]);
    expect(again.last[1].frame).toBeGreaterThan(60_000);

    wait(LONGEST_SILENCE_IN_MATCH_MS / 1000 + 5, again);
    expect([anna.isClosed, again.isClosed]).toEqual([true, false]);
    expect(again.asksFor(roomid).last[1].actions).toMatchObject([{ action: ACTION.USER_EXIT, roleIndex: 0 }]);
    again.says(MSG.EXIT_GAME);
    expect(directory.serverOf(roomid)).toBeUndefined();
  });

  test('is all that keeps a server from its end: a page that was only left open does not', () => {
    const [anna, ben, idler] = [open('anna'), open('ben'), open('idler')];
    idler.creates(ROOM_TYPE.NORAMLE);
    ben.enters(anna.creates(ROOM_TYPE.NORAMLE));
    anna.says(MSG.START_GAME);
    directory.isLeaving = true;
    wait(4 * 60, anna, ben, idler);
    expect(directory.health).toMatchObject({ rooms: 2 });
    wait(2 * 60, anna, ben, idler);
    expect(idler.refusal).toEqual(['CONNECT_SUCCESS', 'ROOM_MISS']);
    expect([directory.health, anna.last[0]]).toMatchObject([{ rooms: 1 }, MSG.FRAME_INFO]);
  });

  test('is never followed by a room with its own number, in which its friends would look for themselves', () => {
    const numbers = [123456, 123456, 234567];
    rooms = new Rooms({ directory: new Directory(() => numbers.shift() ?? 0) });
    const [anna, ben] = [open('anna'), open('ben')];
    const roomid = anna.creates(ROOM_TYPE.NORAMLE);
    ben.enters(roomid);
    anna.says(MSG.START_GAME);
    for (const page of [anna, ben]) page.says(MSG.EXIT_GAME);
    expect(anna.creates(ROOM_TYPE.NORAMLE, { after: roomid })).toBe(234567);
  });

  test('is followed by another one with the same friends, who come from it one after the other', () => {
    const [anna, ben, carl, dora] = ['anna', 'ben', 'carl', 'dora'].map((name) => open(name)) as [
      Page,
      Page,
      Page,
      Page,
    ];
    const after = anna.creates(ROOM_TYPE.NORAMLE);
    for (const guest of [ben, carl, dora]) guest.enters(after);
    anna.says(MSG.START_GAME);
    const again = (page: Page, type = ROOM_TYPE.NORAMLE): number => page.says(MSG.EXIT_GAME).creates(type, { after });
    const next = again(ben);
    expect([again(anna), names(ben.room)]).toEqual([next, [ben, anna].map(({ login }) => login.player.nickName)]);

    // Who wants something else, was turned out or comes too late gets a room of his own.
    expect(again(carl, ROOM_TYPE.BOSS)).not.toBe(next);
    ben.says(MSG.KICK_USER, msg.writeKickUser, { userid: anna.id });
    expect(again(anna)).not.toBe(next);
    expect(again(carl)).toBe(next);
    ben.says(MSG.START_GAME);
    const waiting = again(dora);
    expect(waiting).not.toBe(next);
    // There the others come when their match is over, too.
    for (const page of [ben, carl])
      expect(page.says(MSG.EXIT_GAME).creates(ROOM_TYPE.NORAMLE, { after: next })).toBe(waiting);
  });

  test('brings friends together again where the first of them waits, also when that server has begun to end since', () => {
    directory.number = 12;
    const other = new Directory();
    const [anna, ben, carl] = ['anna', 'ben', 'carl'].map((name) => open(name)) as [Page, Page, Page];
    const after = anna.creates(ROOM_TYPE.NORAMLE);
    for (const guest of [ben, carl]) guest.enters(after);
    anna.says(MSG.START_GAME);
    const next = anna.says(MSG.EXIT_GAME).creates(ROOM_TYPE.NORAMLE, { after });
    anna.says(MSG.KICK_USER, msg.writeKickUser, { userid: carl.says(MSG.EXIT_GAME).enters(next).id });
    directory.isLeaving = true;
    other.address = 'ws://other';
    other.others = new Map([[12, { ...directory.notice, awaited: directory.awaited, address: 'ws://here' }]]);
    const ways = [ben, carl].map(({ id }) => other.serverForNew(after, id));
    expect([ways, other.serverForNew(after, ben.id, 'new rules')]).toEqual([['ws://here', 'ws://other'], 'ws://other']);
    expect(ben.says(MSG.EXIT_GAME).creates(ROOM_TYPE.NORAMLE, { after })).toBe(next);
  });

  test('leads late friends past all that the others have played since', () => {
    const [anna, ben, carl] = ['anna', 'ben', 'carl'].map((name) => open(name)) as [Page, Page, Page];
    const first = anna.creates(ROOM_TYPE.BOSS);
    for (const guest of [ben, carl]) guest.enters(first);
    let after = first;
    for (let matches = 0; matches < 3; matches++) {
      anna.says(MSG.START_GAME);
      for (const page of [anna, ben, carl]) page.says(MSG.EXIT_GAME);
      const [next] = [anna, ben].map((page) => page.creates(ROOM_TYPE.BOSS, { after }));
      after = next as number;
    }
    expect(carl.creates(ROOM_TYPE.BOSS, { after: first })).toBe(after);
  });

  test('brings friends together again on a server that does not know it, and on one that is too busy for others', () => {
    const [anna, ben, carl, stranger] = ['anna', 'ben', 'carl', 'stranger'].map(open) as [Page, Page, Page, Page];
    const again = (page: Page, after: number): number => page.creates(ROOM_TYPE.NORAMLE, { after });
    // It was on another server, or here before a restart.
    const elsewhere = 123456;
    const first = again(anna, elsewhere);
    expect(again(ben, elsewhere)).toBe(first);
    anna.says(MSG.START_GAME);
    const next = again(ben, first);
    directory.isFull = true;
    for (const [page, after] of [
      [anna, first],
      [carl, elsewhere],
    ] as const) {
      expect(directory.serverForNew(after, page.id)).toBeDefined();
      expect(again(page, after)).toBe(next);
    }
    ben.says(MSG.KICK_USER, msg.writeKickUser, { userid: carl.id });
    for (const [match, { id }] of [
      [elsewhere, carl],
      [0, stranger],
    ] as const)
      expect(directory.serverForNew(match, id)).toBeUndefined();
    stranger.says(MSG.CREATE_ROOM, msg.writeCreateRoom, { type: ROOM_TYPE.NORAMLE });
    expect(stranger.refusal).toEqual(['CREATE_ROOM', 'ROOM_FULL']);
  });

  describe('of which one player is out first', () => {
    let [anna, ben, carl]: Page[] = [];
    let [after, next] = [0, 0];
    const again = (page = anna): number => page?.says(MSG.EXIT_GAME).creates(ROOM_TYPE.NORAMLE, { after }) ?? 0;
    const known = () => [anna?.room.searchOver, anna?.room.friendsPlay];

    beforeEach(() => {
      [anna, ben, carl] = ['anna', 'ben', 'carl'].map((name) => open(name));
      after = anna?.creates(ROOM_TYPE.NORAMLE) ?? 0;
      for (const guest of [ben, carl]) guest?.enters(after);
      anna?.says(MSG.START_GAME);
      next = again();
    });

    test('leads the others to him, also while he looks for company, and he knows that they come', () => {
      expect(known()).toEqual([0, 1]);
      anna?.says(MSG.START_GAME);
      expect(known()).toEqual([0, 1]);
      expect(again(ben)).toBe(next);
      expect(known()).toEqual([1, 1]);
      // Nobody is called any more, and nothing starts by itself.
      anna?.news.splice(0);
      const seeker = open('seeker');
      seeker.creates(ROOM_TYPE.NORAMLE);
      seeker.says(MSG.START_GAME);
      wait(30, ...([anna, ben, carl, seeker] as Page[]));
      expect([seeker.last[0], anna?.news.includes('START_GAME')]).toEqual([MSG.START_MATCH, false]);
      // By the number that a friend has told him.
      anna?.says(MSG.EXIT_ROOM);
      ben?.says(MSG.START_GAME);
      expect(names(carl?.says(MSG.EXIT_GAME).enters(next).room as Room)).toHaveLength(2);
    });

    test('keeps his place until it is over, however long his phone is locked', () => {
      anna?.close();
      wait(40 * 60, ...([ben, carl] as Page[]));
      expect(again(ben)).toBe(next);
      ben?.says(MSG.EXIT_GAME);
      carl?.says(MSG.EXIT_GAME);
      wait(LONGEST_SILENCE_ALONE_MS / 1000 + 15);
      expect(ben?.enters(next).refusal).toEqual(['ENTER_ROOM', 'ROOM_MISS']);
    });

    test('leaves the start to those who have come when his phone stays locked, and keeps his bed', () => {
      const owners = (): unknown => ben?.room.users.map(({ userid, owner }) => [userid, owner]);
      anna?.close();
      wait(LONGEST_SILENCE_MS / 1000 - 10, ...([ben, carl] as Page[]));
      again(ben);
      wait(5, ...([ben, carl] as Page[]));
      expect(owners()).toEqual([
        [anna?.id, 1],
        [ben?.id, 0],
      ]);
      wait(10, ...([ben, carl] as Page[]));
      expect(owners()).toEqual([
        [ben?.id, 1],
        [anna?.id, 0],
      ]);
      expect(names(ben?.says(MSG.START_GAME).room as Room)).toHaveLength(2);
      expect(ben?.last[0]).toBe(MSG.START_GAME);
    });

    test('has strangers come to him, and the others wait together until he has played with them', () => {
      const stranger = open('stranger');
      stranger.creates(ROOM_TYPE.NORAMLE);
      stranger.says(MSG.START_GAME);
      anna?.says(MSG.START_GAME);
      wait(1, ...([anna, ben, carl, stranger] as Page[]));
      expect([stranger.last[0], stranger.room.roomid]).toEqual([MSG.MATHCED_ROOM, next]);
      stranger.enters(next);
      const meeting = again(ben);
      expect([meeting === next, again(carl), ben?.room.friendsPlay]).toEqual([false, meeting, 1]);
      wait(1, ...([anna, ben, carl, stranger] as Page[]));
      for (const page of [anna, stranger]) page?.says(MSG.EXIT_GAME);
      wait(1, ...([ben, carl] as Page[]));
      expect(ben?.room.friendsPlay).toBe(0);
      expect(anna?.creates(ROOM_TYPE.NORAMLE, { after: next })).toBe(meeting);
      expect(stranger.creates(ROOM_TYPE.NORAMLE, { after: next })).not.toBe(meeting);
    });

    test('leads him back to them after a match with a stranger to whom he was sent while their phones were locked', () => {
      const stranger = open('stranger');
      stranger.creates(ROOM_TYPE.NORAMLE);
      stranger.says(MSG.START_GAME);
      for (const page of [ben, carl]) page?.close();
      wait(90, ...([anna, stranger] as Page[]));
      anna?.says(MSG.START_GAME);
      wait(1, ...([anna, stranger] as Page[]));
      expect([anna?.last[0], anna?.room.roomid]).toEqual([MSG.MATHCED_ROOM, stranger.room.roomid]);
      anna?.enters(stranger.room.roomid);
      const back = open('ben');
      const meeting = again(back);
      expect([again(open('carl')), back.room.friendsPlay]).toEqual([meeting, 1]);
      after = stranger.room.roomid;
      expect([again(), again(stranger) === meeting]).toEqual([meeting, false]);
    });

    test('leads him back to them also after a match with one of them who has turned away', () => {
      carl?.says(MSG.EXIT_GAME).creates(ROOM_TYPE.NORAMLE);
      carl?.says(MSG.START_GAME);
      ben?.close();
      wait(70, ...([anna, carl] as Page[]));
      anna?.says(MSG.START_GAME);
      wait(1, ...([anna, carl] as Page[]));
      const match = carl?.room.roomid ?? 0;
      expect(anna?.enters(match).last[0]).toBe(MSG.START_GAME);
      const meeting = again(open('ben'));
      after = match;
      expect(again()).toBe(meeting);
    });

    test('lets him play with somebody whose friends play, too, when nobody else has come for long', () => {
      const [dora, emil] = [open('dora'), open('emil')];
      const others = dora.creates(ROOM_TYPE.NORAMLE);
      emil.enters(others);
      dora.says(MSG.START_GAME).says(MSG.EXIT_GAME).creates(ROOM_TYPE.NORAMLE, { after: others });
      const seekers = [anna, dora] as [Page, Page];
      for (const page of seekers) page.says(MSG.START_GAME);
      const called = (): Page[] => seekers.filter(({ heard }) => heard.some(([type]) => type === MSG.MATHCED_ROOM));
      const pages = [...seekers, ben, carl, emil] as Page[];
      wait(115, ...pages);
      expect(called()).toEqual([]);
      wait(10, ...pages);
      const [guest] = called();
      const match = guest?.room.roomid ?? 0;
      expect(guest?.enters(match).last[0]).toBe(MSG.START_GAME);
      const meetings = [again(ben), emil.says(MSG.EXIT_GAME).creates(ROOM_TYPE.NORAMLE, { after: others })];
      after = match;
      expect(seekers.map(again)).toEqual(meetings);
    });

    test('leads nobody to him who has turned to another kind of match, so that the others find each other', () => {
      const stranger = open('stranger');
      const other = stranger.creates(ROOM_TYPE.BOSS);
      anna?.creates(ROOM_TYPE.BOSS);
      for (const page of [stranger, anna]) page?.says(MSG.START_GAME);
      wait(1, ...([anna, ben, carl, stranger] as Page[]));
      expect(anna?.enters(other).last[0]).toBe(MSG.START_GAME);
      anna?.says(MSG.EXIT_GAME).creates(ROOM_TYPE.BOSS, { after: other });
      expect([anna?.room.friendsPlay, again(ben)]).toEqual([0, again(carl)]);
    });

    test('waits for nobody who has closed the game, and again for who comes back to it', () => {
      again(ben);
      const seen = (seconds: number): unknown => {
        wait(seconds, ...([anna, ben] as Page[]));
        return ben?.room.friendsPlay;
      };
      // His phone is locked, and soon loses its line.
      const isAwaited = [seen(90)];
      carl?.says(MSG.HEART).close();
      isAwaited.push(seen(45), seen(30));
      open('carl').asksFor(after);
      expect([...isAwaited, seen(1)]).toEqual([1, 1, 0, 1]);
    });
  });

  test('goes on without a member who has loaded his page anew and plays elsewhere', () => {
    const [anna, ben] = [open('anna'), open('ben')];
    const roomid = anna.creates(ROOM_TYPE.NORAMLE);
    ben.enters(roomid);
    anna.says(MSG.START_GAME);
    open('ben').creates(ROOM_TYPE.BOSS);
    wait(1, anna);
    const [, { frame, actions }] = anna.asksFor(roomid).last;
    expect([frame, actions]).toEqual([64, [expect.objectContaining({ action: ACTION.USER_EXIT, roleIndex: 1 })]]);
  });

  test('relays chat to everybody, with the real sender', () => {
    const [anna, ben] = [open('anna'), open('ben')];
    ben.enters(anna.creates(ROOM_TYPE.NORAMLE));
    anna.says(MSG.START_GAME);
    ben.says(MSG.CHAT, msg.writeChat, { msgid: 12, roleIndex: 0 });
    for (const page of [anna, ben]) {
      const [type, body = new Uint8Array()] = page.heard.at(-1) ?? [];
      expect([type, decode(msg.readChat, body)]).toEqual([MSG.CHAT, { msgid: 12, roleIndex: 1 }]);
    }
  });
});

describe('games with other rules', () => {
  /** Two players of the old version, two of the new one, and one whose game tells none. */
  const players = (): Page[] =>
    [undefined, 'old', 'new', 'old', 'new'].map((rules, n) => openVersion(rules, `player ${n}`));

  test('never share a room, whoever tells its number and whoever looks for company', () => {
    const [plain, ...others] = players() as [Page, Page, Page, Page, Page];
    const [anna, ben, carl, dora] = others;
    const roomid = anna.creates(ROOM_TYPE.SOLE);
    anna.news.splice(0);
    for (const page of [plain, ben]) expect(page.enters(roomid).refusal).toEqual(['ENTER_ROOM', 'ROOM_MODE_ERR']);
    // She hears it once. Her game may be the old one.
    expect([anna.room.versionsDiffer, anna.news]).toEqual([1, ['EXIT_ROOM']]);
    expect(carl.enters(roomid).room).toMatchObject({ users: [{}, {}], versionsDiffer: 0 });
    carl.says(MSG.EXIT_ROOM);

    for (const page of [plain, ben, carl, dora]) page.creates(ROOM_TYPE.SOLE);
    for (const page of [plain, ...others]) page.says(MSG.START_GAME);
    wait(1, plain, ...others);
    const sentTo = (page: Page): number | undefined =>
      page.heard.some(([type]) => type === MSG.MATHCED_ROOM) ? page.room.roomid : undefined;
    expect([plain, ...others].map(sentTo)).toEqual([
      undefined,
      undefined,
      undefined,
      anna.room.roomid,
      ben.room.roomid,
    ]);
    // However long they wait.
    wait(60, plain, ...others);
    expect(sentTo(plain)).toBeUndefined();
  });

  test('meet their like after a match, when some of its players have loaded a new version', () => {
    const friends = ['anna', 'ben', 'carl', 'dora'].map((name) => openVersion('old', name));
    const after = friends[0]?.creates(ROOM_TYPE.NORAMLE) ?? 0;
    for (const guest of friends.slice(1)) guest.enters(after);
    friends[0]?.says(MSG.START_GAME);
    const [, ben, carl] = friends.map((page) => page.says(MSG.EXIT_GAME));
    const order = [ben, openVersion('new', 'anna'), carl, openVersion('new', 'dora')];
    const [first, second, ...late] = order.map((page) => page?.creates(ROOM_TYPE.NORAMLE, { after }));
    expect(late).toEqual([first, second]);
    expect(second).not.toBe(first);
  });

  test.each(['asksFor', 'enters'] as const)(
    'are told to friends of whom one has loaded his page anew: it %s',
    (way) => {
      const [anna, ben] = [openVersion('old', 'anna'), openVersion('old', 'ben')];
      const roomid = anna.creates(ROOM_TYPE.NORAMLE);
      ben.enters(roomid).close();
      expect(anna.room.versionsDiffer).toBe(0);
      expect(openVersion('new', 'ben')[way](roomid).refusal[1]).toBe('ROOM_MODE_ERR');
      expect([names(anna.room).length, anna.room.versionsDiffer]).toEqual([1, 1]);
    },
  );

  test.each(['asksFor', 'enters'] as const)('end the place of a page that was loaded anew: it %s its match', (way) => {
    const [anna, ben] = [openVersion('old', 'anna'), openVersion('old', 'ben')];
    const roomid = anna.creates(ROOM_TYPE.NORAMLE);
    ben.enters(roomid);
    anna.says(MSG.START_GAME);
    // A second page doesn't end the match that the first one still plays.
    expect(openVersion('new', 'ben')[way](roomid).refusal[1]).toBe('ROOM_MODE_ERR');
    expect([ben.isClosed, ben.asksFor(roomid).last[1].err]).toEqual([false, 0]);
    ben.close();
    expect(openVersion('new', 'ben')[way](roomid).refusal[1]).toBe('ROOM_MODE_ERR');
    wait(1, anna);
    const [, { actions }] = anna.asksFor(roomid).last;
    expect(actions).toEqual([expect.objectContaining({ action: ACTION.USER_EXIT, roleIndex: 1 })]);
  });
});

describe('two pages of one player', () => {
  test('the newer one plays, and the older one hears of it and does not come back by itself', () => {
    const [anna, old] = [open('anna'), open('ben')];
    const roomid = anna.creates(ROOM_TYPE.NORAMLE);
    old.enters(roomid);
    old.heard.length = 0;
    const newer = open('ben');
    expect([old.isClosed, old.news]).toEqual([true, ['CONNECT_SUCCESS', 'CONNECT_SUCCESS']]);
    newer.creates(ROOM_TYPE.BOSS);
    expect(names(anna.room)).toHaveLength(1);

    const reconnected = new Page(rooms, old.login).asksFor(roomid);
    expect(reconnected.refusal).toEqual(['CONNECT_SUCCESS', 'IS_KICKED']);
    expect(newer.isClosed).toBe(false);
    // Its player turns to it again, and opens a room there.
    reconnected.enters(roomid);
    expect([newer.isClosed, names(anna.room).length]).toEqual([true, 2]);
    expect(new Page(rooms, newer.login).asksFor(newer.room.roomid).refusal[1]).toBe('IS_KICKED');
  });
});

describe('lone players', () => {
  const host = (): [Page, number] => {
    const page = open('anna');
    return [page, page.creates(ROOM_TYPE.SOLE)];
  };

  test('meet, and their match starts by itself', () => {
    const [anna, roomid] = host();
    const ben = open('ben');
    ben.creates(ROOM_TYPE.SOLE);
    const other = open('carl');
    other.creates(ROOM_TYPE.BOSS);
    for (const page of [anna, ben, other]) expect(page.says(MSG.START_GAME).last[0]).toBe(MSG.START_MATCH);
    expect(open('dora').enters(roomid).refusal).toEqual(['ENTER_ROOM', 'ROOM_MATCHING']);
    wait(1, anna, ben, other);
    expect([ben.last[0], ben.room.roomid]).toEqual([MSG.MATHCED_ROOM, roomid]);
    expect(other.last[0]).toBe(MSG.START_MATCH);

    ben.says(MSG.EXIT_GAME);
    anna.heard.length = 0;
    const there = new Page(rooms, ben.login).enters(roomid);
    expect(there.news).toEqual(['ENTER_ROOM', 'START_GAME']);
    expect(anna.room.users.map(({ camp }) => camp)).toEqual([1, 0]);
    expect(anna.news).toEqual(['ENTER_ROOM', 'START_GAME']);
  });

  test('go on looking when the other never comes, and meet nobody whose page is hidden or closed', () => {
    const hidden = open('dora');
    hidden.creates(ROOM_TYPE.SOLE);
    hidden.says(MSG.START_GAME);
    wait(11);
    const gone = open('emil');
    gone.creates(ROOM_TYPE.SOLE);
    gone.says(MSG.START_GAME).close();
    const [anna, roomid] = host();
    const [ben, carl] = [open('ben'), open('carl')];
    for (const page of [ben, carl]) page.creates(ROOM_TYPE.SOLE);
    for (const page of [anna, ben]) page.says(MSG.START_GAME);
    wait(1, anna, ben);
    expect([ben.last[0], ben.room.roomid]).toEqual([MSG.MATHCED_ROOM, roomid]);
    carl.says(MSG.START_GAME);
    wait(10, anna, carl);
    expect(carl.last[0]).toBe(MSG.START_MATCH);
    wait(10, anna, carl);
    const [met, meeting] = anna.last[0] === MSG.MATHCED_ROOM ? [anna, carl] : [carl, anna];
    expect([met.last[0], met.room.roomid]).toEqual([MSG.MATHCED_ROOM, meeting.room.roomid]);
  });

  test.each([
    ['strangers, who are no friends afterwards', false, false],
    ['strangers from another server, who are no friends either', false, true],
    ['friends, who stay friends', true, false],
  ])('may be %s', (_, areFriends, isElsewhere) => {
    const [anna, roomid] = host();
    const ben = open('ben');
    if (areFriends) {
      ben.enters(roomid);
      anna.says(MSG.START_GAME);
      for (const page of [anna, ben]) page.says(MSG.EXIT_GAME).creates(ROOM_TYPE.SOLE);
    }
    if (isElsewhere) directory.number = 12;
    else ben.creates(ROOM_TYPE.SOLE);
    for (const page of [anna, ben]) page.says(MSG.START_GAME);
    wait(1, anna, ben);
    if (isElsewhere) for (const seeker of directory.seekers) seeker.expect({ userid: ben.id, isMonster: 0 });
    const after = ben.room?.roomid ?? roomid;
    for (const page of [anna, ben]) if (page.last[0] !== MSG.START_MATCH) page.enters(after);
    expect([anna, ben].map(({ last }) => last[0])).toEqual([MSG.START_GAME, MSG.START_GAME]);

    const next = anna.says(MSG.EXIT_GAME).creates(ROOM_TYPE.SOLE, { after });
    const isLedToHer = (): boolean => ben.says(MSG.EXIT_GAME).creates(ROOM_TYPE.SOLE, { after }) === next;
    expect([anna.room.friendsPlay, isLedToHer()]).toEqual([Number(areFriends), areFriends]);
  });

  test('are not called out of the match that has begun with a late guest', () => {
    const [anna, roomid] = host();
    const [ben, carl] = [open('ben'), open('carl')];
    for (const page of [ben, carl]) page.creates(ROOM_TYPE.SOLE);
    for (const page of [anna, ben]) page.says(MSG.START_GAME);
    wait(17, anna, ben);
    expect(ben.enters(roomid).last[0]).toBe(MSG.START_GAME);
    carl.says(MSG.START_GAME);
    wait(30, anna, ben, carl);
    expect([anna, ben, carl].map(({ last }) => last[0])).toEqual([MSG.FRAME_INFO, MSG.FRAME_INFO, MSG.START_MATCH]);
    expect([anna, ben, carl].flatMap(({ news }) => news.filter((type) => type === 'MATHCED_ROOM'))).toHaveLength(1);
  });

  /** He looks for company in a ghost room, and goes where he is sent. */
  const seek = (name: string, isMonster = 0): Page => {
    const page = open(name);
    page.creates(ROOM_TYPE.DOUBLE);
    if (isMonster) page.says(MSG.BECOME_MONSTER, msg.writeBecomeMonster, { type: 1, isMonster });
    return page.says(MSG.START_GAME);
  };
  const go = (...pages: Page[]): void => {
    wait(1, ...pages);
    for (const page of pages) if (page.last[0] === MSG.MATHCED_ROOM) page.enters(page.room.roomid);
  };

  test.each([
    ['first', [1, 0]],
    ['last', [0, 1]],
  ])('who wants to be the ghost and came %s is it, and two ghosts wait for a sleeper each', (_, wishes) => {
    const ghosts = [seek('gina', 1), seek('gustav', 1)];
    go(...ghosts);
    expect(ghosts.map(({ last }) => last[0])).toEqual([MSG.START_MATCH, MSG.START_MATCH]);
    for (const ghost of ghosts) ghost.says(MSG.EXIT_ROOM);

    const pages = wishes.map((wish, n) => seek(`player ${n}`, wish));
    go(...pages);
    const [{ room } = open('nobody')] = pages;
    const wishOf = new Map(pages.map(({ id }, n) => [id, wishes[n]]));
    expect(room.users.map(({ isMonster }) => isMonster)).toEqual(room.users.map(({ userid }) => wishOf.get(userid)));
    expect(pages.map(({ last }) => last[0])).toEqual([MSG.START_GAME, MSG.START_GAME]);
  });

  test('who never goes where he is sent keeps nobody apart who does', () => {
    const traps = Array.from({ length: 5 }, (_, n) => seek(`trap ${n}`));
    wait(60, ...traps);
    const honest: Page[] = [];
    for (const name of ['anna', 'ben', 'carl', 'dora']) {
      honest.push(seek(name));
      for (let times = 0; times < 2; times++) {
        go(...honest);
        wait(1, ...traps);
      }
    }
    const company = honest.map(({ room }) => room.users.map(({ userid }) => honest.some(({ id }) => id === userid)));
    expect(company).toEqual(honest.map(() => [true, true]));
  });

  test('who comes back to his room while it looks for others learns that it does', () => {
    const anna = seek('anna');
    const { roomid } = anna.room;
    anna.close();
    expect(open('anna').asksFor(roomid).news).toEqual(['CONNECT_SUCCESS', 'START_MATCH']);
    expect(open('anna').enters(roomid).news).toEqual(['ENTER_ROOM', 'START_MATCH']);
  });
});

describe('a player who has altered his game', () => {
  const play = (...names: string[]): [Page, Page] => {
    const [owner, guest] = names.map(open) as [Page, Page];
    guest.enters(owner.creates(ROOM_TYPE.NORAMLE));
    owner.says(MSG.START_GAME);
    return [owner, guest];
  };

  test('is heard as often as all others, and an honest line that comes late is heard, too', () => {
    const [anna, ben] = play('anna', 'ben');
    const heard = (): number => anna.news.filter((type) => type === 'CHAT').length;
    const shout = (): Page => ben.says(MSG.CHAT, msg.writeChat, { msgid: 1, roleIndex: 0 });
    const counts = Array.from({ length: 20 }, () => {
      for (let i = 0; i < 20; i++) shout();
      wait(1, anna, ben);
      return heard();
    });
    expect(counts[0]).toBeLessThanOrEqual(3);
    expect(counts.slice(1).reduce((sum, count) => sum + count)).toBeLessThanOrEqual(4);

    wait(60, anna, ben);
    anna.news.splice(0);
    // His line is stuck for ten seconds, and then all is well again.
    for (const seconds of [0, 0, 1, 5, 5, 5]) {
      wait(seconds, anna, ben);
      shout();
    }
    expect(heard()).toBe(6);
  });

  test('does not sit where friends meet for another match, though he knows its number', () => {
    const [anna, ben] = play('anna', 'ben');
    const { roomid } = anna.room;
    const again = (page: Page): number => page.creates(ROOM_TYPE.NORAMLE, { after: roomid });
    const thief = open('thief');
    const trap = again(thief);
    const next = again(anna);
    expect(next).not.toBe(trap);
    // Nobody is left in the match.
    expect(again(ben)).toBe(next);
    expect(again(thief)).not.toBe(next);
  });

  test('finds no room by trying codes, while others do', () => {
    const [anna, ben, thief] = ['anna', 'ben', 'thief'].map(open) as [Page, Page, Page];
    const roomid = anna.creates(ROOM_TYPE.NORAMLE);
    const tries = LIMITS.WRONG_CODES.atOnce;
    for (let n = 1; n <= tries; n++) thief.enters(n);
    expect(thief.enters(roomid).refusal).toEqual(['ENTER_ROOM', 'ROOM_MISS']);
    for (let n = 1; n < tries; n++) ben.enters(n);
    expect(ben.enters(roomid).room.users).toHaveLength(2);
  });

  test('cannot fill the memory with matches: the largest one ends, and others go on', () => {
    rooms = new Rooms({ directory, limits: { ...LIMITS, ALL_ACTIONS: 100 } });
    const [anna, ben] = play('anna', 'ben');
    const cheats = play('carl', 'dora');
    const act = (page: Page, times: number): void => {
      for (let n = 0; n < times; n++) page.says(MSG.USER_ACTION, msg.writeAction, { action: ACTION.UPGRADE });
    };
    act(anna, 30);
    act(cheats[0], 60);
    wait(2, anna, ben, ...cheats);
    expect(cheats[0].last[0]).toBe(MSG.FRAME_INFO);
    act(cheats[1], 60);
    wait(2, anna, ben, ...cheats);
    expect(cheats.map(({ refusal }) => refusal)).toEqual(Array(2).fill(['CONNECT_SUCCESS', 'ROOM_MISS']));
    expect(anna.last[0]).toBe(MSG.FRAME_INFO);
  });

  test('cannot keep a match for ever, nor rooms in which nobody is', () => {
    const [anna, ben] = play('anna', 'ben');
    wait(LIMITS.MATCH_MINUTES * 60 + 2, anna, ben);
    expect(anna.refusal).toEqual(['CONNECT_SUCCESS', 'ROOM_MISS']);
    expect(directory.isEmpty).toBe(true);

    rooms = new Rooms({ directory, limits: { ...LIMITS, ROOMS: 10 } });
    const pages = Array.from({ length: 11 }, (_, n) => open(`page ${n}`));
    for (const page of pages) page.says(MSG.CREATE_ROOM, msg.writeCreateRoom, { type: ROOM_TYPE.NORAMLE });
    expect(pages.at(-1)?.refusal).toEqual(['CREATE_ROOM', 'ROOM_FULL']);
    for (const page of pages.slice(0, 8)) page.close();
    wait(1);
    expect(pages.at(-1)?.creates(ROOM_TYPE.NORAMLE)).toBeGreaterThan(0);

    // Who only keeps his page open holds no place that others need.
    const idlers = Array.from({ length: 7 }, (_, n) => open(`idler ${n}`));
    for (const idler of idlers) idler.creates(ROOM_TYPE.NORAMLE);
    wait(29 * 60, ...idlers);
    const late = ['anna', 'ben'].map((name) => open(name));
    for (const page of late) page.creates(ROOM_TYPE.NORAMLE);
    wait(2 * 60, ...idlers, ...late);
    const gone = idlers.filter(({ refusal }) => refusal[1] === ERR[ERR.ROOM_MISS]);
    expect(gone).toEqual([idlers[0]]);
  });
});
