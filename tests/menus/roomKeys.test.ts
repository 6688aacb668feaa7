/*
 * Plays a room's owner or guest against RoomLine, which stands in for WebSocket, and checks keys,
 * beds, captions and words. ownRoom logs in, has a room created and waits for its screen. From
 * then on a test acts as the server by replying on RoomLine.last and as the player by tapping. The
 * keys follow the course of the waiting: a start takes one, and the way the waiting ends decides
 * whether it comes back. Date is faked, so the clock moves on where a test sets it, while
 * game.step moves the frames.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { writeChat } from '../../generated/msg';
import { Lg } from '../../src/foundation/define/Language';
import { UI } from '../../src/foundation/define/UIDefine';
import { Cfg } from '../../src/foundation/tables/Cfg';
import { MSG, ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { onScreen } from '../support/onScreen';
import { partOf, picturesIn, textOn, textsIn } from '../support/reading';
import { RoomLine } from '../support/roomLine';

const ME = 7;
const ROOM = { roomid: 123_456, type: ROOM_TYPE.NORAMLE, users: [{ userid: ME, owner: 1 }] };
const SECONDS_UNTIL_NEXT_TAP = 3.1;

/** The player owns a room, with all keys. `hear` tells what the room server does with a start. */
async function ownRoom(hear: (line: RoomLine) => void, room: object = ROOM, screen: UI = UI.ROOM_VIEW) {
  // Has to be in place before the room is connected, or the program would open a real socket.
  vi.stubGlobal('WebSocket', RoomLine);
  // Timers stay real and Date alone is faked, so waiting for a view still works while the test
  // decides how much time lies between two taps.
  vi.useFakeTimers({ toFake: ['Date'] });
  // Login and creation are answered at once, a start is left to the test, and other messages get
  // no answer unless a test extends this.
  RoomLine.hear = (line, type) => {
    if (type === MSG.LOGIN) line.reply(type);
    if (type === MSG.CREATE_ROOM) line.reply(type, { room });
    if (type === MSG.START_GAME) hear(line);
  };
  const program = await onScreen();
  const { NetMgr, KeyMgr, ViewMgr, game, until } = program;
  KeyMgr.inst.setKeyCount(5);
  NetMgr.inst.userid = ME;
  // The room is asked for in the callback, so the request goes out after the connection has come
  // about, which starts with open() below.
  NetMgr.inst.connectRoom({ url: 'ws://a' }, 'me', () => NetMgr.inst.createRoom('me', ROOM.type));
  RoomLine.last.open();
  await until(() => ViewMgr.inst.getView(screen)?.node.active);
  // Holds the count before the first tap and then one more number after each tap, so a test can
  // compare the whole course at once.
  const keys = [KeyMgr.inst.getKeyCount()];
  return {
    ...program,
    keys,
    tap(button: string): void {
      game.tap(`RoomView/${button}`);
      keys.push(KeyMgr.inst.getKeyCount());
      // Moves the clock past the time in which a second tap would be refused, so tests can tap
      // again directly.
      vi.setSystemTime(Date.now() + SECONDS_UNTIL_NEXT_TAP * 1000);
      game.step(0.1);
    },
  };
}

beforeEach(() => void vi.useRealTimers());

test('a start that is lost on its way costs one key however often it is repeated, and none in the end', async () => {
  const { game, keys, tap } = await ownRoom(() => {});
  for (const button of ['btnOp', 'btnOp']) tap(button);
  expect(textOn(partOf(game.node('RoomView'), 'labPower'))).toBe('4/5');
  tap('btnClose');
  // Five at first, four after the start, still four after its repetition, and five again when the
  // player leaves without a game.
  expect(keys).toEqual([5, 4, 4, 5]);
});

test.each([
  ['a search that finds nobody costs nothing', () => {}, 5],
  ['a match is paid for', ({ LogicMgr }: Awaited<ReturnType<typeof ownRoom>>) => (LogicMgr.inst.isNet = true), 4],
])('%s', async (_, happens, left) => {
  const program = await ownRoom((line) => line.reply(MSG.START_MATCH, { room: ROOM }));
  const { KeyMgr, ViewMgr, tap } = program;
  tap('btnOp');
  // The key is gone as soon as the search begins. What happens next decides whether it comes back.
  expect(KeyMgr.inst.getKeyCount()).toBe(4);
  vi.setSystemTime(Date.now() + 10_000);
  happens(program);
  // Leaving the room settles the key: it returns if no match has come about, and stays spent once
  // isNet says that one has.
  ViewMgr.inst.close(UI.ROOM_VIEW);
  expect(KeyMgr.inst.getKeyCount()).toBe(left);
});

test.each([
  ['his last friend has left', (_: unknown) => RoomLine.last.reply(MSG.EXIT_ROOM, { room: ROOM })],
  [
    'he has followed a link into another room',
    ({ NetMgr }: Awaited<ReturnType<typeof ownRoom>>) => {
      // The player arrives as a guest: user 8 owns the new room, so a start that was wished for in
      // the old one must not go out here.
      const users = [{ userid: ME }, { userid: 8, owner: 1 }];
      NetMgr.inst.exitRoom();
      NetMgr.inst.enterRoom(654_321);
      RoomLine.last.reply(MSG.ENTER_ROOM, { room: { type: ROOM_TYPE.SOLE, roomid: 654_321, users } });
    },
  ],
])(
  'who has wanted to begin with a friend keeps the key, and nothing begins, when %s during the video',
  async (_, happens) => {
    const users = [...ROOM.users, { userid: 8 }];
    const program = await ownRoom(() => {}, { ...ROOM, users });
    const { KeyMgr, tap } = program;
    // The real method is kept before the spy replaces it. The tap then merely stores what to do,
    // and endVideo runs the real method later, with KeyMgr as its `this`.
    const { showUseKey } = KeyMgr.inst;
    let endVideo = (): void => {};
    vi.spyOn(KeyMgr.inst, 'showUseKey').mockImplementation((paid) => {
      endVideo = () => showUseKey.call(KeyMgr.inst, paid);
    });
    tap('btnOp');
    // The room changes between the tap and the end of the video, the moment in which the wish to
    // start has lost its ground.
    happens(program);
    endVideo();
    expect([RoomLine.last.count(MSG.START_GAME), KeyMgr.inst.getKeyCount()]).toEqual([0, 5]);
  },
);

test('who has paid for a search has his key back when a friend has come who owns the room now', async () => {
  const { game, KeyMgr, tap } = await ownRoom((line) => line.reply(MSG.START_MATCH, { room: ROOM }));
  tap('btnOp');
  // Replies with a room in which the search is over and the given user is the owner, then reads
  // the count and its label.
  const keysWhenOwnedBy = (owner: number): unknown[] => {
    const users = [ME, 8].map((userid) => ({ userid, owner: Number(userid === owner) }));
    RoomLine.last.reply(MSG.EXIT_ROOM, { room: { ...ROOM, users, searchOver: 1 } });
    return [KeyMgr.inst.getKeyCount(), textOn(partOf(game.node('RoomView'), 'labPower'))];
  };
  // As long as the player owns the room, the key stays spent. It comes back when the friend
  // becomes the owner, and the same news a second time must not give another one.
  expect([ME, 8, 8].map(keysWhenOwnedBy)).toEqual([
    [4, '4/5'],
    [5, '5/5'],
    [5, '5/5'],
  ]);
});

test('only who owns the room is shown the price of a start, and everybody sees who that is', async () => {
  const { game } = await ownRoom(() => {});
  const friend = { userid: 8, nickName: 'Anna' };
  const seenFor = (owner: number): [isPriced: boolean, owner: string[]] => {
    const users = [{ userid: ME }, friend].map((user) => ({ ...user, owner: Number(user.userid === owner) }));
    RoomLine.last.reply(MSG.ENTER_ROOM, { room: { ...ROOM, users } });
    expect(game.node('startIcon')?.live).toBe(true);
    return [
      Boolean(game.node('startIcon/_price')),
      textsIn(partOf(game.node('houseOwner')?.parent ?? undefined, 'labName')),
    ];
  };
  // The ownership goes there and back, so the price has to vanish and also to return.
  expect([seenFor(ME), seenFor(friend.userid), seenFor(ME)]).toEqual([
    [true, ['我']],
    [false, ['Anna']],
    [true, ['我']],
  ]);
});

test('the room tells its number, the keys that are left, and what its large button has begun', async () => {
  const { game, tap } = await ownRoom((line) => line.reply(MSG.START_MATCH, { room: ROOM }));
  // Lists which of the three captions can be found, so two at the same time would show up as well.
  const captions = (): string[] => ['matchIcon', 'startIcon', 'matchingIcon'].filter((name) => game.node(name));
  const seen = () => [
    ...['labRoomId', 'labPower'].map((label) => textOn(partOf(game.node('RoomView'), label))),
    ...captions(),
  ];
  // The label has to end in the room's number, with any caption before it.
  const number = expect.stringMatching(/\b123456$/);
  expect(seen()).toEqual([number, '5/5', 'matchIcon']);
  tap('btnOp');
  expect(seen()).toEqual([number, '4/5', 'matchingIcon']);
});

test('each bed tells who lies in it, and asks for a friend until strangers are looked for', async () => {
  const { game, tap } = await ownRoom((line) => line.reply(MSG.START_MATCH, { room: ROOM }));
  const beds = (): string[][] => [0, 1, 2, 3].map((bed) => textsIn(game.node(`_head${bed}`)));
  const [mine, invitation] = [['我', '房主'], ['邀请好友']];
  const [anna, ben] = [
    { userid: 8, nickName: 'Anna' },
    { userid: 9, nickName: 'Ben' },
  ];
  // The player stands last in this list but lies in the first bed. The others follow in the order
  // of the list.
  RoomLine.last.reply(MSG.ENTER_ROOM, { room: { ...ROOM, users: [anna, ben, ...ROOM.users] } });
  expect(beds()).toEqual([mine, ['Anna'], ['Ben'], invitation]);
  // Ben keeps the third bed when Anna leaves, instead of moving up into hers.
  RoomLine.last.reply(MSG.EXIT_ROOM, { room: { ...ROOM, users: [{ ...anna, exit: 1 }, ben, ...ROOM.users] } });
  expect(beds()).toEqual([mine, invitation, ['Ben'], invitation]);
  // This time Ben is simply no longer in the list, without an exit mark, and his bed has to become
  // free just the same.
  RoomLine.last.reply(MSG.EXIT_ROOM, { room: ROOM });
  expect(beds()).toEqual([mine, invitation, invitation, invitation]);
  tap('btnOp');
  // While strangers are looked for, the free beds are blank and invite nobody.
  expect(beds()).toEqual([mine, [], [], []]);
});

test('a shout flies in the colour of the blanket of whoever shouts', async () => {
  const { game, until } = await ownRoom(() => {});
  const { blanketOf } = await import('../../src/net/rooms/memberColours');
  // Anna comes first in the list, so roleIndex 0 means her, though she lies in bed 1. The colour
  // has to follow the bed, hence blanketOf(1) below.
  const users = [{ userid: 8, nickName: 'Anna' }, ...ROOM.users];
  RoomLine.last.reply(MSG.ENTER_ROOM, { room: { ...ROOM, users } });
  RoomLine.last.say(MSG.CHAT, writeChat, { roleIndex: 0, msgid: 1 });
  await until(() => game.node('BulletChat/labText'));
  expect(textOn(game.node('BulletChat/labText'))).toMatch(/^Anna:/);
  expect(textsIn(game.node('_head1'))).toEqual(['Anna']);
  expect(game.node('BulletChat/labText')?.color).toBe(blanketOf(1).words);
});

test('whoever turns a friend out invites nobody, however slow his phone is', async () => {
  const { game, tap } = await ownRoom(() => {});
  const { ShareMgr } = await import('../../src/platform/share/ShareMgr');
  const { AudioMgr } = await import('../../src/ui/audio/AudioMgr');
  const invite = vi.spyOn(ShareMgr.inst, 'sysShareWithQuery').mockImplementation(() => {});
  // Each sound costs a tenth of a second on the faked clock, which makes the handling of a tap
  // slow.
  vi.spyOn(AudioMgr.inst, 'play').mockImplementation(() => void vi.setSystemTime(Date.now() + 100));
  const users = [...ROOM.users, { userid: 8, nickName: 'Anna' }];
  RoomLine.last.reply(MSG.ENTER_ROOM, { room: { ...ROOM, users } });
  game.step(0.1);
  tap('layout/_head1/_btnRemove');
  expect([RoomLine.last.count(MSG.KICK_USER), invite.mock.calls.length]).toEqual([1, 0]);
  // A tap on a bed that is really free does invite. This shows that the spy would have noticed an
  // invitation above.
  tap('layout/_head2');
  expect(invite.mock.calls.length).toBe(1);
});

test('a room that has lost its line says so, and takes no shout until it is back', async () => {
  const { game, tap } = await ownRoom(() => {});
  const { hear } = RoomLine;
  // Keeps the answers of ownRoom and adds one: a line that comes back is told the room that it
  // belongs to.
  RoomLine.hear = (line, type, body) => {
    hear(line, type, body);
    if (type === MSG.CONNECT_SUCCESS) line.reply(type, { room: ROOM });
  };
  const seen: unknown[] = [];
  const shout = (): void => {
    tap('chat/chatBox/chatcontent/item');
    // Summed over all lines, because the one that broke and the one after it count their messages
    // separately.
    const shouts = RoomLine.lines.reduce((sum, line) => sum + line.count(MSG.CHAT), 0);
    seen.push([textOn(game.node('RoomView/labNext')), shouts]);
  };
  tap('btnChat');
  RoomLine.last.break();
  game.step(1.1);
  shout();
  // After the break and the step above, the last line is the one on which the program tries to
  // come back.
  RoomLine.last.open();
  game.step(1.1);
  shout();
  const { ALONE, AWAY } = Lg.ROOM.NEXT;
  expect(seen).toEqual([
    [AWAY, 0],
    [ALONE, 1],
  ]);
  game.step(0.1);
  // The list of shouts closes once a shout has gone out.
  expect(game.node('chatBox')).toBeUndefined();
});

test.each([
  ['a friend', 8, Lg.ROOM.NEXT.GUEST_GONE],
  ['the owner', 9, Lg.ROOM.NEXT.OWNER_GONE],
  ['nobody', 0, Lg.ROOM.NEXT.GUEST],
])('whoever waits learns that %s has gone away for a while', async (_, gone, word) => {
  const { game } = await ownRoom(() => {});
  // User 9 owns the room and the player is a guest. With `gone` at 0 no id matches, so nobody is
  // marked as away.
  const users = [9, ME, 8].map((userid) => ({ userid, owner: Number(userid === 9), away: Number(userid === gone) }));
  RoomLine.last.reply(MSG.ENTER_ROOM, { room: { ...ROOM, users } });
  expect(textOn(game.node('RoomView/labNext'))).toBe(word);
});

test('the owner reads once in each room that a friend has another version of the game, and goes on waiting', async () => {
  const { game, FlashTextMgr } = await ownRoom(() => {});
  const toast = vi.spyOn(FlashTextMgr, 'show');
  // Sends the news and counts how often the word appeared since the last call, because splice
  // empties the list of calls.
  const readWhen = (owner: number, news: object, type = MSG.EXIT_ROOM): number => {
    const users = [ME, 8].map((userid) => ({ userid, owner: Number(userid === owner) }));
    RoomLine.last.reply(type, { room: { ...ROOM, users, ...news } });
    return toast.mock.calls.splice(0).filter(([text]) => text === Lg.ROOM.FRIEND_OUTSIDE).length;
  };
  const versionsDiffer = 1;
  // No word without a difference, none while the friend is the owner, and one as soon as the
  // player owns the room.
  expect([readWhen(ME, {}), readWhen(8, { versionsDiffer }), readWhen(ME, { versionsDiffer })]).toEqual([0, 0, 1]);
  // The same news must not repeat the word, nor may a new connection to the same room.
  expect([readWhen(ME, { versionsDiffer }), readWhen(ME, { versionsDiffer }, MSG.CONNECT_SUCCESS)]).toEqual([0, 0]);
  expect([Boolean(game.node('RoomView')), Boolean(game.node('OldVersionView'))]).toEqual([true, false]);
});

test.each([0, 1])(
  'in the room of a duel, the player in camp %i can shout nothing that only a ghost would',
  async (camp) => {
    const room = { ...ROOM, type: ROOM_TYPE.SOLE, users: [{ userid: ME, owner: 1, camp }] };
    const { game } = await ownRoom(() => {}, room, UI.ROOM_SOLE_VIEW);
    const { rowsOf } = await import('../../src/tables/rows');
    game.tap('RoomSoleView/btnChat');
    game.step(0.2);
    const lines = textsIn(game.node('chatcontent'));
    // Rows without the `people` mark add nothing. What remains are the texts that a person may
    // shout, and the three lines offered have to come from there in both camps.
    const ofPeople = rowsOf(Cfg.VOICE).flatMap(({ text, people }) => (people ? text : []));
    expect([lines.length, lines.filter((line) => !ofPeople.includes(line))]).toEqual([3, []]);
  },
);

test('who waits for his rival chooses his side, and nobody when both are there', async () => {
  const [me, rival] = [
    { userid: ME, openid: 'me', owner: 1, camp: 1 },
    { userid: 8, openid: 'rival', nickName: 'Anna' },
  ];
  const room = { ...ROOM, type: ROOM_TYPE.SOLE, users: [me] };
  const { game } = await ownRoom(() => {}, room, UI.ROOM_SOLE_VIEW);
  // Asks for the room as well, so a screen that has closed isn't taken for one with a button.
  const canChoose = (): boolean => Boolean(game.node('RoomSoleView')) && Boolean(game.node('btnSwitch'));
  const seen = [canChoose()];
  // The rival comes and leaves again, so the choice has to vanish and then return.
  for (const users of [[me, rival], [me]]) {
    RoomLine.last.reply(MSG.ENTER_ROOM, { room: { ...room, users } });
    seen.push(canChoose());
  }
  expect(seen).toEqual([true, false, true]);
});

test('who changes sides leaves an empty bed, takes his sign along, and can go back', async () => {
  const room = { ...ROOM, type: ROOM_TYPE.DOUBLE };
  const { game } = await ownRoom(() => {}, room, UI.ROOM_MATCH_VIEW);
  const [mine, noGhost, nobody] = [['我', '房主'], ['缺只噬眠者'], ['邀请好友']];
  // A row holds the side, the texts of the ghost's place and of the bed, and the button's words
  // and picture. The button names the side that the player would change to, not the one he is on.
  for (const [isMonster, lair, bed, way, colour] of [
    [1, mine, nobody, '成为入梦者', 'images/btnGreen'],
    [0, noGhost, mine, '成为噬眠者', 'images/btnRed'],
    [1, mine, nobody, '成为入梦者', 'images/btnGreen'],
  ] as const) {
    RoomLine.last.reply(MSG.ENTER_ROOM, { room: { ...room, users: [{ userid: ME, owner: 1, isMonster }] } });
    expect([0, 1].map((place) => textsIn(game.node(`_head${place}`)))).toEqual([lair, bed]);
    expect([textsIn(game.node('btnSwitch')), picturesIn(game.node('btnSwitch'))[0]]).toEqual([[way], colour]);
  }
});

test('the room lies over the signs of its match until that begins', async () => {
  const users = [ME, 8].map((userid, index) => ({ userid, index, owner: Number(userid === ME) }));
  const { game, until, tap, ViewMgr } = await ownRoom((line) =>
    line.reply(MSG.START_GAME, { room: { ...ROOM, users } }),
  );
  tap('btnOp');
  await until(() => ViewMgr.inst.existsUI(UI.GAME));
  const [signs, room] = [game.node('GameView'), game.node('RoomView')];
  // Sibling indices can be compared just under the same parent, so this has to hold before the
  // next line means anything.
  expect(signs?.parent).toBe(room?.parent);
  // The lower index is drawn first and lies beneath. If the room were gone, 0 would stand in for
  // its index, and no index is smaller than that.
  expect(signs?.siblingIndex).toBeLessThan(room?.siblingIndex ?? 0);
});
