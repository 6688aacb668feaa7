/*
 * Plays online matches up to their results and checks what these show, what they pay, which way
 * they lead on and when the line is closed. The matches run in the real program with a scripted
 * line in place of the socket. A match is either ended by taking a player's health, or its results
 * are opened directly with the outcome wanted. The tests share one start routine, whose list of
 * opened screens and messages is emptied at the beginning of each match.
 */
import { expect, test, vi } from 'vitest';
import { GAME_HARD_INFO } from '../../src/foundation/define/LogicDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { FAILED } from '../../src/foundation/http/HttpResult';
import { Value } from '../../src/foundation/save/DataDefine';
import type { Role } from '../../src/lockstep/actors/role/Role';
import type { GameCore } from '../../src/lockstep/GameCore';
import { MSG, ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { passVote } from '../support/passVote';
import { picturesIn, textsIn } from '../support/reading';
import { RoomLine } from '../support/roomLine';
import { openMenu, useMenuTests } from './menu';

useMenuTests();

/** The last blow is seen, then the results can be read, and then comes what lies over them. */
const UNTIL_RESULTS = 1.9;
const UNTIL_READ = 1.6;
/**
 * The tests compare the whole list of open screens, which a suggestion of the menu would upset.
 */
const NOTHING_TO_SUGGEST = { [Value.GUIDE_DOUBLE_PLAYER]: 1, [Value.GUIDE_1V1_PLAYER]: 1, [Value.GUIDE_EGG]: 1 };

/** The whole program in its menu, from where online matches begin on a line that the test can listen to. */
async function start() {
  const menu = await openMenu(NOTHING_TO_SUGGEST, { app: { DELAY_SHOW_CLOSE: false } });
  const { quickMatch } = await import('../../src/online_scene/quickMatch');
  const front = menu.LogicMgr.inst;
  // Spied on before any match begins, so that the pictures of the results can be read back from
  // the calls.
  const pictures = vi.spyOn(menu.LoadMgr.inst, 'setSprite');
  vi.stubGlobal('WebSocket', RoomLine);
  // The line answers the login and stays silent on everything else. Tests give further replies
  // themselves.
  RoomLine.hear = (line, type) => type === MSG.LOGIN && line.reply(MSG.LOGIN);
  vi.spyOn(menu.HttpMgr.inst, 'hasServer', 'get').mockReturnValue(true);
  menu.HttpMgr.inst.loggedInAs = 'me';
  return {
    ...menu,
    front,
    // Starts a match that runs on this device, then gives it a line and a room number, so that
    // leaving it has something to tell the room and to close. The returned core is the one of this
    // match and is not valid for the next.
    async play(name: string): Promise<GameCore> {
      await quickMatch(name);
      await passVote(menu);
      const net = menu.NetMgr.inst;
      net.connectByServer({ url: 'ws://room' }, () => {});
      RoomLine.last.open();
      Object.assign(net, { isSingle: false, roomid: 100_001 });
      await menu.wait(0.1);
      // Drops what was heard on the way into the match, so the tests see just what the results
      // bring.
      menu.heard.length = 0;
      return front.realityCore as GameCore;
    },
    // The latest picture given to a node of that name, since the matches of one test set the same
    // names again.
    pictureOf: (name: string) => pictures.mock.calls.findLast(([node]) => node?.name === name)?.[2],
    shows: (name: string) => Boolean(menu.game.node(name)?.live),
    coins: () => menu.GameMgr.inst.getCurrentProp().coin,
  };
}

test('the results of a match tell how it ended for the player, and the room hears that he has left', async () => {
  const { game, play, wait, tap, text, pictureOf, heard, screens, coins, front, ViewMgr, GhostMgr } = await start();
  const [sleeper, ghost, out] = ['role/1/cheering', 'images/head', '玩家：我已被淘汰！'];
  // The columns are the kind of match, whether it was won, the wave reached, the title, the figure
  // of the winning side, the texts on the two cards, and what opens or is announced besides the
  // results. For the player of the ghost the sides are swapped: when he loses, the sleeper is
  // shown as winner.
  for (const [name, isWin, wave, title, winner, figures, opened] of [
    ['coop', true, 12, 'win', sleeper, ['通过关数', '12', '击败噬眠者数量', '7'], []],
    ['coop', false, 3, 'lose', ghost, ['通过关数', '3', '击败噬眠者数量', '7'], [out]],
    ['duel', false, 2, 'lose', ghost, ['击败噬眠者数量', '7'], [out]],
    ['sleeper', true, 0, 'win', sleeper, [], []],
    ['ghost', true, 0, 'hunterWin', ghost, [], []],
    ['ghost', false, 0, 'hunterLose', sleeper, [], []],
    ['boss', true, 30, 'win', sleeper, ['成功击杀', '梦噩之主', '击杀噬眠者数量', '7'], ['GET_PIECE']],
    ['boss', false, 1, 'lose', ghost, ['未成功击杀', '梦噩之主', '击杀噬眠者数量', '7'], [out]],
  ] as const) {
    const core = await play(name);
    // Written straight into the fields, so that the cards have known numbers without playing that
    // many waves.
    Object.assign(core, { _wave: wave, _killGhostCount: 7 });
    ViewMgr.inst.show(UI.RESULTS_VIEW, isWin);
    await wait(0.5);
    await wait(UNTIL_READ);
    await wait(0.1);
    const line = `${name} ${isWin}`;
    // Read from the screen before anything is taken. The same number must arrive among the coins
    // further down.
    const shown = Number(text('#band/labNum'));
    expect([pictureOf('imgTitle'), pictureOf('imgHand')], line).toEqual([title, winner]);
    expect(
      ['figure0', 'figure1'].flatMap((card) => textsIn(game.node(card))),
      line,
    ).toEqual(figures);
    expect(heard, line).toEqual(['RESULTS_VIEW', ...opened]);
    // The table starts at wave 1, so wave 12 reads index 11. Wave 0 reads index -1, finds nothing,
    // and the pay must then lie between 40 and 50 for a win or 10 and 15 for a defeat.
    const pay = GhostMgr.inst.getSingleLevelConfigs()[wave - 1]?.end_num;
    if (pay !== undefined) expect(shown, line).toBe(pay);
    else expect(shown >= (isWin ? 40 : 10) && shown <= (isWin ? 50 : 15), `${shown} coins`).toBe(true);
    const [room] = RoomLine.lines.slice(-1);
    // The room is told once, the socket is closing (readyState 2), and the front has left the net
    // match, all while the results are still open.
    expect([room?.count(MSG.EXIT_GAME), room?.readyState, front.isNet], line).toEqual([1, 2, false]);

    // The window with the piece lies over the results and would keep the tap from reaching the
    // button.
    if (opened[0] === 'GET_PIECE') await tap('GetPieceView/btnGet');
    const before = coins();
    await tap('choices/btnTake');
    expect([coins() - before, screens()], line).toEqual([shown, ['MAIN_VIEW']]);
  }
});

test("a duel's results name the one whom the player has met, and he doesn't cheer beside the winner", async () => {
  const { game, play, wait, shows } = await start();
  const [mine, rival] = [...(await play('duel')).roles];
  // Takes enough health to end the duel, so these results come by the normal way and after the
  // last blow, not by a direct call.
  rival?.subHP(99);
  await wait(0.1);
  await wait(UNTIL_RESULTS);
  await wait(0.1);
  expect(textsIn(game.node('ResultsView/face') ?? game.node('face'))).toEqual(['对手', rival?.nickName]);
  expect(picturesIn(game.node('imgFace'))).toEqual([`head/${rival?.skinRes}`]);
  // Without this the check of the name above could pass with the player's own.
  expect(rival?.nickName).not.toBe(mine?.nickName);
  expect([shows('friend0'), shows('friend1')]).toEqual([false, false]);
});

test('those who have lived through the night together cheer together, each as he is and in the colour of his bed', async () => {
  const { game, play, wait, shows, ViewMgr, LoadMgr, EventMgr } = await start();
  const roles = [...(await play('coop')).roles];
  // The skins are fixed by place: the player has 1, and the others 4, 1 and 6. Two of them being
  // equal shows that the figures are told apart by more than their skin.
  for (const [i, role] of roles.entries())
    vi.spyOn(role, 'skinConfig', 'get').mockReturnValue({ id: [1, 4, 1, 6][i] } as never);
  // The role with skin 4 has fallen, so the friends who cheer are roles 2 and 3, with the pictures
  // of skins 1 and 6.
  vi.spyOn(roles[1] as Role, 'isKilled', 'get').mockReturnValue(true);
  // A chat bubble is on the screen when the results open, and has to be gone half a second later.
  EventMgr.inst.fire(GameEvent.SHORT_CHAT, { roleIndex: 2, msgid: 1 });
  await wait(0.2);
  expect(shows('BulletChat')).toBe(true);
  ViewMgr.inst.show(UI.RESULTS_VIEW, true);
  await wait(0.5);
  expect(shows('BulletChat')).toBe(false);
  const cheering = vi
    .mocked(LoadMgr.inst.setSprite)
    .mock.calls.filter(([node]) => /^friend\d$/.test(node?.parent?.name ?? ''))
    .map(([, , picture]) => picture);
  expect(cheering).toEqual(['role/1/cheering', 'role/6/cheering']);
  expect([shows('friend0'), shows('friend1')]).toEqual([true, true]);
  const tags = ['ownTag', 'friend0/_tag', 'friend1/_tag'].map((tag) => game.node(tag));
  expect(tags.flatMap(textsIn)).toEqual([0, 2, 3].map((i) => roles[i]?.nickName));
  // Three different colours make a set of three. Equal or absent plates would make it smaller.
  expect(new Set(tags.map((tag) => tag?.child('_plate')?.color)).size).toBe(3);
});

test('who beats the boss with friends gets five pieces', async () => {
  const { play, wait, tap, text, screens, ViewMgr, DataMgr, GhostMgr } = await start();
  // The first part of the entry, before the underscore, is the id of the piece.
  const [piece] = String(GhostMgr.inst.getSingleOnlineBossWaveConfig(99)?.skin_num).split('_');
  await play('boss');
  ViewMgr.inst.show(UI.RESULTS_VIEW, true);
  await wait(0.5);
  // The results stand alone at first. The window with the pieces follows once they can be read.
  expect(screens()).toEqual(['RESULTS_VIEW']);
  await wait(UNTIL_READ);
  await wait(0.1);
  expect(text('GetPieceView/labNum')).toBe('x5');
  await tap('GetPieceView/btnGet');
  // The saved record was empty, so the five pieces are the whole count. Closing the window leads
  // back to the results and not to the menu.
  expect([DataMgr.inst.getValue(Value.SKIN_PIECE, Number(piece)), screens()]).toEqual([5, ['RESULTS_VIEW']]);
});

test('only nights of the two top difficulties count for titles', async () => {
  const { SkinNameMgr } = await start();
  const { countForTitles } = await import('../../src/menus/results/matchOutcome');
  const titles = SkinNameMgr.inst;
  const earned = vi.spyOn(titles, 'addCanUnlockById').mockImplementation(() => {});
  const [hard, nightmare, hell] = [GAME_HARD_INFO[3].param, GAME_HARD_INFO[4].param, GAME_HARD_INFO[5].param];
  // The columns are the difficulty, the flag for the top one, the flag for the mode, and the
  // titles expected. The last row repeats a difficulty that counts, in a mode where it does not.
  for (const [gameHard, isHell, isNoramleMode, ids] of [
    [hell, true, true, [6, 7]],
    [nightmare, false, true, [1, 2]],
    // Three voters.
    [2052, false, true, [1, 2]],
    [hard, false, true, []],
    [nightmare, false, false, []],
  ] as const) {
    earned.mockClear();
    // Set back for each row, so that the 20 waves found afterwards can only come from that row.
    // They are kept for the top difficulty, and the others leave 0.
    titles.setPasslv(0);
    countForTitles({ gameHard, isHell, isNoramleMode, getWave: 20 } as GameCore);
    expect([earned.mock.calls.flat(), titles.getPasslv()]).toEqual([ids, isHell ? 20 : 0]);
  }
});

test('another room like the last one is a tap away, also after a try without a line, and the coins come along', async () => {
  const { play, wait, tap, text, shows, coins, screens, heard, NetMgr, HttpMgr, MapMgr, ViewMgr } = await start();
  // The first request for a server fails. The results must stay open with their button, and the
  // error is shown as a message.
  const ask = vi
    .spyOn(HttpMgr.inst, 'getServerInfo')
    .mockImplementation((answered) => answered?.(FAILED.error as never));
  const create = vi.spyOn(NetMgr.inst, 'createRoom');
  await play('duel');
  ViewMgr.inst.show(UI.RESULTS_VIEW, true);
  await wait(0.5);
  const shown = Number(text('#band/labNum'));
  await tap('layout/btnAgain');
  expect([heard.at(-1), screens()]).toEqual([FAILED.error.msg, ['RESULTS_VIEW']]);

  const server = { err: 0, server: { url: 'ws://next' } };
  // The same button is tapped again, now with a server that answers.
  ask.mockImplementation((answered) => answered?.(server as never));
  await tap('layout/btnAgain');
  RoomLine.last.open();
  // Where the others of that room will come, too.
  expect(create.mock.lastCall?.slice(1)).toEqual([ROOM_TYPE.SOLE, 100_001]);
  // Should the line be lost now, the button is still there.
  expect(screens()).toEqual(['RESULTS_VIEW']);
  const users = [{ userid: NetMgr.inst.userid, owner: 1 }];
  // The results give way when the new room is confirmed, not when it is asked for.
  RoomLine.last.reply(MSG.CREATE_ROOM, { room: { roomid: 100_002, type: ROOM_TYPE.SOLE, users } });
  await wait(0.5);
  // The player started without coins, so his total equals the pay on the screen, although he never
  // tapped the button that takes it.
  expect([coins(), screens()]).toEqual([shown, ['ROOM_SOLE_VIEW', 'MAIN_VIEW']]);
  await tap('RoomSoleView/btnClose');

  // A game on this device has no room.
  MapMgr.inst.hasStarted = true;
  // Hence the button for the menu is offered, and the one for another room is not.
  ViewMgr.inst.show(UI.RESULTS_VIEW, true);
  await wait(0.5);
  expect([shows('layout/btnGet'), shows('layout/btnAgain')]).toEqual([true, false]);
});

test('the pause stops no match, leaves its room for the menu, and gives way to the results', async () => {
  const { play, wait, tap, screens, front } = await start();
  const core = await play('coop');
  await tap('HudButtons/btnClose');
  // A copy of the number, since the core counts on.
  const { frame } = core;
  await wait(1);
  expect(core.frame).toBeGreaterThan(frame);
  // Kept before leaving, because the next match opens a line of its own.
  const room = RoomLine.last;
  await tap('btnMain');
  expect([room.count(MSG.EXIT_GAME), room.readyState, front.isNet, screens()]).toEqual([1, 2, false, ['MAIN_VIEW']]);

  const next = await play('coop');
  await tap('HudButtons/btnClose');
  // The player falls while the pause is still open. The results must replace it instead of lying
  // under it.
  next.mine?.subHP(99);
  await wait(0.1);
  await wait(UNTIL_RESULTS);
  await wait(0.1);
  expect(screens()).toEqual(['RESULTS_VIEW']);
});

test('nothing that the match was asking covers the news that its line is gone for good', async () => {
  const { play, wait, tap, screens, ViewMgr } = await start();
  const core = await play('coop');
  // Opens a question of the match itself. It has to be gone together with the match when the
  // dialog of the lost line leads to the menu.
  core.witch.showWitch(true);
  await wait(0.5);
  expect(screens()).toEqual(['GAME', 'WITCH_VIEW']);
  ViewMgr.inst.show(UI.CONNECT_ERROR);
  await wait(0.5);
  await tap('btnMain');
  expect(screens()).toEqual(['MAIN_VIEW']);
});

test('when the line is gone for good, either its dialog or the results lead on', async () => {
  const { play, wait, tap, screens, coins, front, ViewMgr } = await start();
  const core = await play('sleeper');
  ViewMgr.inst.show(UI.CONNECT_ERROR);
  await wait(0.5);
  // The match goes on behind the dialog, so the player can still fall. The results then take the
  // dialog's place and close the line.
  core.mine?.subHP(99);
  await wait(0.1);
  await wait(UNTIL_RESULTS);
  await wait(0.1);
  expect([screens(), RoomLine.last.readyState]).toEqual([['RESULTS_VIEW'], 2]);
  await tap('choices/btnTake');

  // He leaves while he could still see who has fallen. His coins are waiting in the menu.
  const earned = coins();
  const next = await play('sleeper');
  ViewMgr.inst.show(UI.CONNECT_ERROR);
  await wait(0.5);
  next.mine?.subHP(99);
  await wait(0.1);
  // Tapped 0.1 seconds after the blow, well before the results are due. The wait that follows
  // shows that they don't open over the menu afterwards.
  await tap('btnMain');
  await wait(UNTIL_RESULTS);
  // He never saw any results, yet the pay was added.
  expect([screens(), coins() > earned]).toEqual([['MAIN_VIEW'], true]);

  // He has left before the results were there.
  const before = coins();
  await play('sleeper');
  // With the match gone there is nothing to give results of: no screen opens and no coins are
  // added.
  front.reset();
  ViewMgr.inst.show(UI.RESULTS_VIEW, false);
  await wait(0.5);
  expect([screens(), coins()]).toEqual([[], before]);
});

test('the field stays until the results can be drawn', async () => {
  const { game, play, wait, front, ViewMgr, Node } = await start();
  const { Sprite } = await import('../../src/engine/picture/Sprite');
  await play('coop');
  // Makes the results wait for their pictures without a limit, so the test itself decides when
  // they show. The function needs its own this, which is the node that is asked to wait.
  const showWhole = vi.spyOn(Node.prototype, 'showWhole').mockImplementation(function (this: { wholeUntil: number }) {
    this.wholeUntil = Infinity;
  });
  ViewMgr.inst.show(UI.RESULTS_VIEW, false);
  await wait(0.5);
  // Undone as soon as the results have set their limit, so that later calls on other nodes behave
  // normally.
  showWhole.mockRestore();
  // Two things that must go together: the match in the front, and the drawn field with its actors.
  const hasField = (): boolean[] => [front.isNet, Boolean(game.node('gamenet/field/actor'))];
  expect(hasField()).toEqual([true, true]);

  // They show without what comes late. That may be the very sky that hides the field.
  const page = game.node('ResultsView/nightSky/_sky')?.get(Sprite)?.frame?.page as { image: unknown };
  // Keeps the real picture, to be put back as if it had just been loaded.
  const { image } = page;
  page.image = null;
  // Lifts the limit, so the results appear although the sky still has no picture. Five seconds
  // later the field must still be there, or the player would look into nothing.
  Object.assign(game.node('ResultsView') as object, { wholeUntil: null });
  await wait(5);
  expect(hasField()).toEqual([true, true]);
  // The picture arrives, and within a tenth of a second both the match and its field are gone.
  page.image = image;
  await wait(0.1);
  expect(hasField()).toEqual([false, false]);
});
