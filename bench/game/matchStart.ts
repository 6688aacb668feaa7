import type { Page } from 'playwright-core';
import { MSG, ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { RoomClient } from '../../tests/support/RoomClient';
import { withGame } from '../../tools/film/withGame';
import { median } from '../compare';
import { longestTask } from '../longestTask';
import { type Result, result } from '../Result';
import { SMALL_PHONE, UNPAINTED } from './frame';

const ROUNDS = 3;
const SLOW_PHONE = { rate: 6 };
const MS_TO_SETTLE = 2000;
/** He misses several hundred frames of his match. */
const MS_AWAY = 5000;
/** Whose game has other rules gets into no room with the page. */
const RULES = `import('/src/foundation/tables/ConfigMgr.ts').then(({ ConfigMgr }) => ConfigMgr.inst.matchRules)`;
/** By which the server knows the page's player. */
const ACCOUNT = `import('/src/foundation/http/HttpMgr.ts').then(({ HttpMgr }) => ({
  token: HttpMgr.inst.token,
  userid: NetMgr.inst.userid,
}))`;
/** Sounds are decoded whenever the browser gets round to it, which takes longer than anything here. */
const SILENT = 'AudioContext.prototype.decodeAudioData = () => new Promise(() => {});';
/** Of an offline night's longest task. */
const MOST = 2;

/**
 * The longest that a slow phone stands still when an online match begins, and when a new page comes back into one, against
 * the start of an offline night. Each begins in a new page.
 */
export function matchStart(): Promise<Result[]> {
  return withGame({ viewport: SMALL_PHONE, before: UNPAINTED + SILENT, isOnline: true }, async (page) => {
    const address = page.url();
    const [night, match, comingBack]: [number[], number[], number[]] = [[], [], []];
    for (let round = 0; round < ROUNDS; round++) {
      await open(page, address, 'MainView');
      night.push(await longest(page, `game.play('single').then(() => {})`, 'true'));

      const friend = await RoomClient.logIn(address, `friend ${round}`);
      friend.rules = await page.evaluate<string>(RULES);
      const room = await friend.createRoom(ROOM_TYPE.NORAMLE);
      await open(page, `${address}?roomId=${room}`, 'RoomView');
      const start = (): void => friend.say(MSG.START_GAME);
      match.push(await longest(page, start, 'LogicMgr.inst.isPlay'));
      // Or the next page would return to it by itself.
      await page.evaluate('LogicMgr.inst.reset()');

      await open(page, address, 'MainView');
      const lastPage = RoomClient.at(address, await page.evaluate<RoomClient['account']>(ACCOUNT));
      lastPage.rules = friend.rules;
      const left = await lastPage.createRoom(ROOM_TYPE.NORAMLE);
      await friend.enterRoom(left);
      lastPage.say(MSG.START_GAME);
      await lastPage.hear(MSG.START_GAME);
      lastPage.leave();
      await page.evaluate(`import('/src/net/ownRoom.ts').then(({ rememberRoom }) => rememberRoom(${left}))`);
      const answer = await holdRoomInfo(page);
      await open(page, address, 'MainView');
      await page.waitForTimeout(MS_AWAY);
      comingBack.push(await longest(page, answer, `LogicMgr.inst.isPlay && !game.node('CatchingUp')`));
      await page.evaluate('LogicMgr.inst.reset()');
      friend.leave();
    }
    return [
      result('match-start', median(match), 'ms', median(night), MOST),
      result('match-return', median(comingBack), 'ms', median(night), MOST),
    ];
  });
}

/** The next page comes back to its match by itself as soon as it hears where that is. Gives what lets it hear. */
async function holdRoomInfo(page: Page): Promise<() => void> {
  let answer = (): void => {};
  const held = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await page.route('**/getroominfo', (route) => held.then(() => route.continue()));
  return answer;
}

async function open(page: Page, address: string, screen: string): Promise<void> {
  await page.goto(address);
  await page.waitForFunction(`Boolean(window.game?.node('${screen}'))`);
  await page.waitForTimeout(MS_TO_SETTLE);
}

/** `begin` runs in the page, or is somebody else's doing. */
async function longest(page: Page, begin: string | (() => void), hasBegun: string): Promise<number> {
  const browser = page.context().browser();
  if (!browser) throw new Error('the browser is gone');
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', SLOW_PHONE);
  const task = await longestTask(browser, page, 'begin', async () => {
    await page.evaluate(`performance.mark('begin')`);
    if (typeof begin === 'string') await page.evaluate(begin);
    else begin();
    await page.waitForFunction(hasBegun);
    await page.waitForTimeout(MS_TO_SETTLE);
  });
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await devTools.detach();
  return task;
}
