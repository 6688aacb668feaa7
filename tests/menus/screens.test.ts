/*
 * Plays the menu screens of a launched game by taps, waits and events, and checks what the player
 * would see or be told. A test first sets up its surroundings, such as a WeChat global or a socket
 * class, then calls openMenu, and works from there with the handle it returns. Spies on the shared
 * managers take the place of server answers. The list `heard` gathers both the names of opened
 * screens and the messages told, in order, so one comparison covers both. Changes of state are
 * followed by again() before the main menu is read anew.
 */
import { describe, expect, test, vi } from 'vitest';
import { readCreateRoom } from '../../generated/msg';
import { WeChatStandIn } from '../../hosts/WeChatStandIn';
import type { Point } from '../../src/engine/tree/geometry';
import type { Node } from '../../src/engine/tree/Node';
import { Channel } from '../../src/foundation/channels/Channel';
import { Lg } from '../../src/foundation/define/Language';
import { UI } from '../../src/foundation/define/UIDefine';
import { Evt } from '../../src/foundation/events/Evt';
import { Value } from '../../src/foundation/save/DataDefine';
import { decode } from '../../src/net/protocol/CmdPacket';
import { MSG } from '../../src/net/protocol/MsgDefine';
import { SOUND_TYPE } from '../../src/ui/audio/muteFlags';
import { launch } from '../support/launch';
import { onChannel } from '../support/onChannel';
import { picturesIn, textsIn } from '../support/reading';
import { RoomLine } from '../support/roomLine';
import { openMenu, shownIn, useMenuTests } from './menu';

useMenuTests();

const PROFILE = { nickName: '小困', avatarUrl: 'face.png' };

/**
 * Has to run before openMenu, as its callers do, so that the global is in place while the game
 * starts. The returned object is the same one the game sees, which lets a test set its query or
 * profile and read its buttons and clipboard.
 */
function inWeChat(): WeChatStandIn {
  const wx = new WeChatStandIn();
  vi.stubGlobal('wx', wx);
  return wx;
}

describe('the main menu', () => {
  test('follows what the player owns, and its dots come back to where they rest', async () => {
    // 40 saved coins and the 2 added below make the 42 of the label, without the menu being opened
    // again.
    const { GameMgr, EventMgr, game, text, wait, again } = await openMenu({ currency: { coin: 40 } });
    GameMgr.inst.addProp(2);
    expect(text('labCoin')).toBe('42');
    const tell = (visible: boolean) => EventMgr.inst.fire(Evt.BATTLE_PASS_REDDOT_VIS, visible);
    tell(false);
    tell(true);
    const dot = game.node('imgBattlePassDot');
    // Read before any time passes, so this is the resting height and not a point on the dot's way.
    const rest = dot?.y ?? 0;
    await wait(0.15);
    // Told to show a second time halfway through, the dot must go on as if nothing had happened:
    // 0.15 and 0.15 seconds bring it 10 above its rest. A restart at this point would leave it
    // elsewhere. Precision 0 forgives a difference of less than 0.5.
    tell(true);
    await wait(0.15);
    expect(dot?.y).toBeCloseTo(rest + 10, 0);
    await again();
    // Hiding must also put the dot back at its resting height, or the next showing would start
    // from a shifted place.
    tell(false);
    expect([dot?.active, dot?.y]).toEqual([false, rest]);
  });

  test('takes its locks off when the first single game has begun', async () => {
    const { game, DataMgr, again } = await openMenu({ guide: { state: 2 } });
    // Gives a pair for each button, whether it is grey and whether its lock is active. Flattened,
    // the first check reads: btnHunter has its colours but a lock, while btnEgg and btnNet are
    // both grey and locked.
    const looks = () =>
      ['btnHunter', 'btnEgg', 'btnNet'].map((name) => [
        game.node(name)?.components.some((part) => 'grey' in part && part.grey),
        game.node(name)?.child('_lock')?.active,
      ]);
    expect(looks().flat()).toEqual([false, true, true, true, true, true]);
    expect(game.node('chain')?.live).toBe(true);
    DataMgr.inst.setValue(Value.GUIDE, { state: 3 });
    await again();
    // Looks for the absence of true and not for false, so a lock that is gone altogether, which
    // reads as undefined, passes too.
    expect(looks().flat()).not.toContain(true);
    expect(game.node('chain')).toBeUndefined();
  });

  test('says on the online tile that there is no server, and leads to the rooms of one', async () => {
    const { game, HttpMgr, again, tap, heard } = await openMenu({ guide: { state: 3 } });
    expect(game.node('netClosed')?.live).toBe(true);
    await tap('btnNet', 0.5);
    // splice(0) empties the list while reading it, so this message can't turn up in the comparison
    // at the end.
    expect(heard.splice(0)).toEqual([Lg.MAIN.NET_NOT_OPEN]);
    // hasServer is a getter, hence the 'get'. The menu is opened again afterwards because
    // netClosed is expected to go with the new opening.
    vi.spyOn(HttpMgr.inst, 'hasServer', 'get').mockReturnValue(true);
    await again();
    expect(game.node('netClosed')).toBeUndefined();
    await tap('btnNet', 0.2);
    expect(heard).toEqual(['SELECT_NET_MODE', 'FREE_AD']);
  });

  test('takes the two taps of an impatient finger for one, which opens or closes a screen', async () => {
    const { game, stage, wait, heard, ViewMgr, AdMgr } = await openMenu();
    // Taps a point and not a named node, so the second tap hits whatever has come to lie there in
    // the meantime.
    const tapAt = async ({ x, y }: Point, seconds: number): Promise<void> => {
      stage.touches.start(0, x, y);
      stage.touches.end(0, x, y);
      await wait(seconds);
    };
    // A card comes up below the first button, and the close button covers that of the settings.
    for (const [button, key] of [
      ['btnBuildAction', UI.BUILD_ACTION],
      ['btnSingle', UI.SELECT_MAP],
    ] as const) {
      // Each round starts with an empty list, so the single name expected below proves that four
      // taps opened one screen once.
      heard.length = 0;
      ViewMgr.inst.prepare(key);
      await wait(1);
      // The place is measured once, before the first tap. 0.2 seconds later the opened screen may
      // already cover it, and the second tap must press nothing on that screen.
      const opener = game.place(button);
      await tapAt(opener, 0.2);
      await tapAt(opener, 1);
      const closer = game.place('btnClose');
      await tapAt(closer, 0.2);
      await tapAt(closer, 1);
      expect(heard).toEqual([UI[key]]);
      // A second tap that fell through to an offer would start a video and show up here.
      expect(AdMgr.inst.showVideo).not.toHaveBeenCalled();
    }
    await tapAt(game.place('btnSetting'), 1);
    // SELECT_MAP is left over from the last round of the loop, as the list is not emptied in
    // between; the tap adds only SETTING.
    expect(heard).toEqual(['SELECT_MAP', 'SETTING']);
  });

  test("looks at a friend's link from before it was open, once, and drops a room that is gone", async () => {
    const wx = inWeChat();
    // Set before the launch, so the room number is there when the menu first opens. With no
    // profile known yet, the link leads to USER_AUTH_VIEW, and opening the menu again must not ask
    // a second time.
    wx.query = { roomId: '123456' };
    const menu = await openMenu();
    expect(menu.heard).toEqual(['USER_AUTH_VIEW']);
    await menu.again();
    expect(menu.heard).toEqual([]);

    wx.profile = PROFILE;
    vi.spyOn(menu.HttpMgr.inst, 'hasServer', 'get').mockReturnValue(true);
    menu.HttpMgr.inst.loggedInAs = 'me';
    // This answer and that of connectByServer come at once, within the call, so a link runs
    // through to enterRoom without a real line.
    const ask = vi
      .spyOn(menu.HttpMgr.inst, 'getRoomInfo')
      .mockImplementation((_, cb) => cb?.({ err: 0, ws: 'ws://a' }));
    vi.spyOn(menu.NetMgr.inst, 'connectByServer').mockImplementation((_, connected) => connected());
    const enter = vi.spyOn(menu.NetMgr.inst, 'enterRoom').mockReturnValue();
    wx.show({ roomId: '654321' });
    await menu.wait(0.2);
    // The same link again after 0.2 seconds must not enter twice: the recorded calls hold one call
    // with one room number.
    wx.show({ roomId: '654321' });
    expect([enter.mock.calls, menu.PlatMgr.inst.userInfo]).toEqual([[['654321']], PROFILE]);

    // By now the repeated link is 3.1 seconds old, and the next one does reach the server. Its
    // error text is told to the player, and friendRoomId is cleared so that the dead room isn't
    // tried again.
    await menu.wait(3.1);
    ask.mockImplementation((_, cb) => cb?.({ err: 5, msg: '房间不存在' }));
    wx.show({ roomId: '111111' });
    expect([menu.heard, menu.LogicMgr.inst.friendRoomId]).toEqual([['房间不存在'], undefined]);
  });

  test("follows a friend's link in a plain browser, where nobody can tell the player's name", async () => {
    const { HttpMgr, LogicMgr, EventMgr, heard } = await openMenu();
    vi.spyOn(HttpMgr.inst, 'hasServer', 'get').mockReturnValue(true);
    HttpMgr.inst.loggedInAs = 'me';
    // Never calls back, so the test ends at the request itself. No wx global is set here, and the
    // empty `heard` shows that no screen for the profile came in between.
    const ask = vi.spyOn(HttpMgr.inst, 'getRoomInfo').mockReturnValue();
    LogicMgr.inst.friendRoomId = '123456';
    EventMgr.inst.fire(Evt.NOTIFY_ENTER_NET_ROOM);
    expect([heard, ask.mock.calls[0]?.[0]]).toEqual([[], '123456']);
  });

  test("tells who plays that a friend's link can't be followed now, and follows one from the results in the menu", async () => {
    const { HttpMgr, LogicMgr, MapMgr, ViewMgr, EventMgr, heard, again } = await openMenu();
    vi.spyOn(HttpMgr.inst, 'hasServer', 'get').mockReturnValue(true);
    HttpMgr.inst.loggedInAs = 'me';
    const ask = vi.spyOn(HttpMgr.inst, 'getRoomInfo').mockReturnValue();
    LogicMgr.inst.friendRoomId = '123456';
    ViewMgr.inst.close(UI.MAIN_VIEW);
    // The main view is closed first, so the event finds the player away from the menu. With a game
    // running, the link is refused with a message.
    MapMgr.inst.hasStarted = true;
    EventMgr.inst.fire(Evt.NOTIFY_ENTER_NET_ROOM);
    expect(heard).toEqual([Lg.YOU_ARE_IN_GAME]);
    // Between the end of the game and the menu nothing is asked yet. The room number has to
    // survive both events, because again() is what finally sends the one request.
    MapMgr.inst.hasStarted = false;
    EventMgr.inst.fire(Evt.NOTIFY_ENTER_NET_ROOM);
    expect(ask).not.toHaveBeenCalled();
    await again();
    expect(ask.mock.calls.map(([roomid]) => roomid)).toEqual(['123456']);
  });

  test("has WeChat's button over its online button only while it is alone and the player unknown", async () => {
    const wx = inWeChat();
    const menu = await openMenu();
    // A function, as buttons are added and removed during the test; an empty list means there is
    // none, [false] that there is one but hidden.
    const shown = () => wx.userInfoButtons.map((button) => button.shown);
    expect(shown()).toEqual([]);
    menu.GameMgr.inst.setLimitConfig({ netgameopen: 1 });
    await menu.again();
    const { left = 0, top = 0, width = 0, height = 0 } = wx.userInfoButtons[0]?.style ?? {};
    // Turns the centre of the button into stage coordinates, which are twice as fine and count y
    // from the other end of 1280. With left 100, top 400, width 80 and height 40 the point is x
    // 280, y 440. Finding btnNet there proves that the two lie over each other.
    const middle = { x: 2 * left + width, y: 1280 - 2 * top - height };
    expect([shown(), menu.stage.touches.at(middle)?.name]).toEqual([[true], 'btnNet']);
    await menu.tap('btnSetting');
    expect(shown()).toEqual([false]);
    // A screen on top merely hides the button, while closing the main view removes it.
    menu.ViewMgr.inst.close(UI.MAIN_VIEW);
    expect(shown()).toEqual([]);
    await menu.again();
    wx.userInfoButtons[0]?.tap?.({ userInfo: PROFILE });
    await menu.again();
    expect([shown(), menu.PlatMgr.inst.userInfo]).toEqual([[], PROFILE]);
  });

  test('has our other games at both sides in WeChat', async () => {
    inWeChat();
    const { again, wait, App, ViewMgr, setLimitConfig } = await openMenu();
    const { ourGames } = await import('../../src/ads/adClocks');
    const { KavoAdData } = await import('../../src/ads/promotion/KavoAdData');
    Object.assign(App, onChannel(Channel.WX));
    ourGames.list = [1, 2].map((id) => ({ id, name: '数羊', icon: 'sheep.png' })) as typeof ourGames.list;
    // The list is filled before init() and the menu opened again after it, so the sides are built
    // with both games.
    KavoAdData.init();
    setLimitConfig({ dcgm: 1 });
    await again();
    await wait(1);
    const sides = ViewMgr.inst.getUI(UI.MAIN_VIEW)?.children.filter(({ name }) => name === 'KavoAdItemListVertical');
    // Two games make one list at each side with one title in each. They share a name, so the check
    // doesn't settle which game goes where.
    expect(sides?.map(textsIn)).toEqual([['数羊'], ['数羊']]);
  });
});

test('the settings ignore a bouncing finger, and keep their two secrets for quick ones', async () => {
  const wx = inWeChat();
  const { tap, game, heard, AudioMgr, GameMgr } = await openMenu();
  const taps = async (name: string, count: number, apart: number) => {
    for (let i = 0; i < count; i++) await tap(name, apart);
  };
  await tap('btnSetting');
  expect(game.node('groupPrivacy')).toBeUndefined();
  // If both taps counted, the switch would stand as it did before; one of the two has to be
  // ignored.
  await taps('btnEffect', 2, 0.25);
  await taps('btnMuisc', 5, 0.25);
  expect([AudioMgr.inst.getMute(SOUND_TYPE.effect), game.node('hiddenNotice')]).toEqual([true, undefined]);
  // The sixth tap in quick succession brings the notice up, five leave it out.
  await tap('btnMuisc', 0.25);
  expect([AudioMgr.inst.getMute(SOUND_TYPE.music), game.node('hiddenNotice')?.live]).toEqual([false, true]);

  GameMgr.inst.kavoSdkOpenId = 'someone';
  // Taps 0.6 seconds apart are too slow for the secret even when there are four. The pause of 1.1
  // seconds keeps them from counting towards the three quick ones that follow, which copy the id.
  await taps('settingTitle', 3, 0.6);
  await tap('settingTitle', 1.1);
  expect([wx.clipboard, game.node('hiddenNotice')]).toEqual(['', undefined]);
  await taps('settingTitle', 3, 0.3);
  expect([wx.clipboard, heard.at(-1)]).toEqual(['someone', Lg.COPY_SUCC]);
});

test('each switch of the settings stands as it was left', async () => {
  const { AudioMgr, ViewMgr, game, wait } = await openMenu();
  const looks: unknown[] = [];
  for (const muted of [SOUND_TYPE.effect, SOUND_TYPE.music]) {
    // Mutes one kind and unmutes the other before the screen is shown, so the switches must take
    // their looks from the saved state and not from a tap.
    for (const type of [SOUND_TYPE.effect, SOUND_TYPE.music]) AudioMgr.inst.setMute(type === muted, type);
    ViewMgr.inst.show(UI.SETTING);
    await wait(1);
    looks.push(
      ['btnEffect', 'btnMuisc'].map((name) => {
        // A missing checkmark counts as 0 and thus as left.
        const isRight = (game.node(`${name}/_checkmark`)?.x ?? 0) > 0;
        return [picturesIn(game.node(`${name}/_Background`))[0], isRight ? 'right' : 'left'];
      }),
    );
    ViewMgr.inst.close(UI.SETTING);
  }
  const off = ['images/bg_switch_close', 'left'];
  const on = ['images/bg_switch_open', 'right'];
  expect(looks).toEqual([
    [off, on],
    [on, off],
  ]);
});

test('each way to play with friends is for two, up to as many as its room has beds, and a sleeper can become the ghost', async () => {
  vi.stubGlobal('WebSocket', RoomLine);
  // Plays the server: a login gets an empty reply, a request for a room gets one of the requested
  // type, and other messages stay unanswered. The only user is number 7, the same as NetMgr.userid
  // below, so the player owns the room.
  RoomLine.hear = (line, type, body) => {
    if (type === MSG.LOGIN) line.reply(type);
    if (type !== MSG.CREATE_ROOM) return;
    const room = { roomid: 123_456, type: decode(readCreateRoom, body)?.type, users: [{ userid: 7, owner: 1 }] };
    line.reply(type, { room });
  };
  const { HttpMgr, NetMgr, ViewMgr, game, wait, tap } = await openMenu();
  vi.spyOn(HttpMgr.inst, 'hasServer', 'get').mockReturnValue(true);
  HttpMgr.inst.loggedInAs = 'me';
  const server = { err: 0, server: { url: 'ws://a' } };
  vi.spyOn(HttpMgr.inst, 'getServerInfo').mockImplementation((answered) => answered?.(server as never));
  NetMgr.inst.userid = 7;
  const words: string[] = [];
  for (const way of ['btnSingle', 'btnBoss', 'btnCommon', 'btnSole']) {
    ViewMgr.inst.show(UI.SELECT_NET_MODE);
    await wait(1);
    // Takes the single digits out of the caption that ends in 人: "2-6人" would give 2 and 6, of
    // which the last must equal the count of beds. A number of two digits would be split.
    const numbers = textsIn(game.node(`#ways/${way}`))
      .find((text) => text.endsWith('人'))
      ?.match(/\d/g)
      ?.map(Number);
    await tap(`#ways/${way}`);
    // The tap has to come first, since it makes the line that `last` then refers to.
    RoomLine.last.open();
    await wait(1);
    // Each way may lead to a screen of its own, so the key is asked for and not written down.
    const key = ViewMgr.inst.getTopUI() as UI;
    const beds = shownIn(ViewMgr.inst.getUI(key) as Node).filter(({ name }) => name.startsWith('_head'));
    expect([numbers?.[0], numbers?.at(-1)], way).toEqual([2, beds.length]);
    words.push(...textsIn(ViewMgr.inst.getUI(key)));
    ViewMgr.inst.close(key);
    // Leaves the room as well as its screen, so the next way starts without one.
    NetMgr.inst.exitRoom();
  }
  // Collected over all four rooms, so the offer must appear in one of them alone.
  expect(words.filter((each) => each.startsWith('成为'))).toEqual(['成为噬眠者']);
});

test("a friend's number is typed, and mended, digit by digit", async () => {
  const { ViewMgr, game, wait, tap } = await openMenu();
  ViewMgr.inst.show(UI.JOIN_ROOM);
  await wait(1);
  // 4, 2 and 7 are typed and the 7 is deleted; the 5 typed next must take the third place.
  for (const key of ['btn4', 'btn2', 'btn7', 'btnDel']) await tap(key, 0.3);
  expect(textsIn(game.node('roomNumber'))).toEqual(['4', '2']);
  await tap('btn5');
  expect(textsIn(game.node('roomNumber'))).toEqual(['4', '2', '5']);
  await tap('btnReset');
  expect(textsIn(game.node('roomNumber'))).toEqual([]);
});

test.each([false, true])('a lost line leaves no room screen open (the new menu: %s)', async (SHOW_NEW_MAINUI) => {
  const { App, ViewMgr, wait, tap, screens } = await openMenu();
  Object.assign(App, { SHOW_NEW_MAINUI });
  const views = ViewMgr.inst;
  // Any screen will do for that of a room.
  Object.assign(views.UIConfig, { [UI.ROOM_SOLE_VIEW]: views.UIConfig[UI.LOGIN] });
  // With the main menu closed beforehand, the one found at the end can only have been opened by
  // btnMain. The error screen is shown last and so lies over the room.
  views.close(UI.MAIN_VIEW);
  for (const key of [UI.ROOM_SOLE_VIEW, UI.CONNECT_ERROR] as const) {
    views.show(key);
    await wait(1);
  }
  await tap('btnMain');
  expect(screens()).toEqual([SHOW_NEW_MAINUI ? 'MAIN_NO_NET_VIEW' : 'MAIN_VIEW']);
});

test("Huawei's login can be tried again and again, and begins the game once", async () => {
  const store = new Map([['tekrpulo', JSON.stringify({ privacy: true })]]);
  const { game, until, inGame, PlatMgr, stage } = await launch({ app: onChannel(Channel.HW), store });
  // Keeps the callbacks of the logins unanswered, so the test can choose their order and results.
  const waiting: ((succeeded: boolean) => void)[] = [];
  vi.spyOn(PlatMgr.inst, 'login').mockImplementation((cb) => void waiting.push((succeeded) => cb?.(succeeded)));
  await until(() => waiting.length);
  // pop() takes the first login out of the list, so it can't be answered again below.
  waiting.pop()?.(false);
  await until(() => game.node('btnLogin'));
  const scenes = vi.spyOn(stage, 'open');
  for (let i = 0; i < 3; i++) {
    vi.advanceTimersByTime(500);
    game.step(0.5);
    game.tap('btnLogin');
  }
  // The latest try fails while earlier ones are still open; the button stays and no scene opens.
  waiting.pop()?.(false);
  expect([game.node('btnLogin')?.live, scenes.mock.calls.length]).toEqual([true, 0]);
  // If each of the three taps asked, two tries are left and both succeed, yet only one scene may
  // open.
  for (const answer of waiting) answer(true);
  await until(inGame);
  expect([game.node('btnLogin'), scenes.mock.calls.length]).toEqual([undefined, 1]);
});
