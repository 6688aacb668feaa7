import { expect, test, vi } from 'vitest';
import { WeChatStandIn } from '../../hosts/WeChatStandIn';
import { UI } from '../../src/foundation/define/UIDefine';
import { setUpWholeGames } from '../support/inBed';
import { onScreen } from '../support/onScreen';

setUpWholeGames();

test('behind a video a dance stands still, however long it takes and whoever touches the field, and then goes on', async () => {
  const wx = new WeChatStandIn();
  vi.stubEnv('CHANNEL', 'WX');
  vi.stubEnv('VITE_WX_AD_VIDEO', 'video');
  vi.stubGlobal('wx', wx);
  const { game, map, play, drag, ViewMgr, AudioMgr } = await onScreen({ app: { DELAY_SHOW_CLOSE: false } });
  const pass = async (seconds: number): Promise<void> => {
    vi.setSystemTime(Date.now() + seconds * 1000);
    game.step(seconds);
    await new Promise((done) => setTimeout(done));
  };
  await play('dance');
  map.dance.startDanceNow();
  await pass(1);
  expect(map.isDancing).toBe(true);
  ViewMgr.inst.show(UI.DANCEVIPVIEW, map.mine as never);
  await pass(1);
  game.tap('btnSkill1');
  await pass(0.1);
  const look = () => [map.getGameTime(), map.dance.getDanceEndDownTime(), map.players.map(({ x, y }) => [x, y])];
  const before = look();
  expect([wx.video.isPlaying, AudioMgr.inst.isShowVideo]).toEqual([true, true]);
  for (let touches = 0; touches < 5; touches++) {
    await pass(10);
    drag(0, 0)();
  }
  expect(look()).toEqual(before);
  wx.video.finish();
  await pass(1);
  expect([map.getGameTime() > Number(before[0]), map.dance.getDanceFreezingTime(), AudioMgr.inst.isShowVideo]).toEqual([
    true,
    10,
    false,
  ]);
});
