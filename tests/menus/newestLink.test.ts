import { expect, test, vi } from 'vitest';
import { ByteDanceStandIn } from '../../hosts/ByteDanceStandIn';
import { WeChatStandIn } from '../../hosts/WeChatStandIn';
import { Channel } from '../../src/foundation/channels/Channel';
import { Value } from '../../src/foundation/save/DataDefine';
import { launch } from '../support/launch';
import { onChannel } from '../support/onChannel';
import { useMenuTests } from './menu';

useMenuTests();
vi.setConfig({ testTimeout: 60_000 });

type Run = Awaited<ReturnType<typeof launch>>;

const PROFILE = { nickName: '小眠', avatarUrl: 'a.png' };
const [OLDER, NEWER] = ['111111', '222222'];
const HOSTS = { wx: [Channel.WX, WeChatStandIn], tt: [Channel.BYTE, ByteDanceStandIn] } as const;

/** How far the start has come when the player goes to his chat and taps another link there. */
const MOMENTS: Readonly<Record<string, (run: Run) => unknown>> = {
  'before the first picture': () => true,
  'while the files come': ({ game }) => game.step(1 / 60) ?? true,
  'while he reads the terms': ({ game, GameMgr }) => GameMgr.inst.loadFinish && game.node('PrivacyView'),
  'while the menu opens': ({ inGame }) => inGame(),
};

test.each(Object.keys(HOSTS).flatMap((name) => Object.keys(MOMENTS).map((moment) => [name, moment] as const)))(
  "in %s a friend's link that is tapped %s counts, and not the one before it",
  async (name, moment) => {
    const [channel, StandIn] = HOSTS[name as keyof typeof HOSTS];
    const host = Object.assign(new StandIn(), { query: { roomId: OLDER } });
    vi.stubGlobal(name, host);
    const asksForConsent = moment.includes('terms');
    const traits = onChannel(channel);
    const app = { ...traits, consent: { ...traits.consent, atStart: asksForConsent } };
    const run = await launch({ app, store: new Map([['tekrpulo', '{"guide":{"state":3}}']]) });
    const { until, game, HttpMgr, DataMgr, PlatMgr } = run;
    vi.spyOn(HttpMgr.inst, 'hasServer', 'get').mockReturnValue(true);
    HttpMgr.inst.loggedInAs = 'me';
    // The spy sends nothing out and keeps the room ids in the order they were asked for.
    const ask = vi.spyOn(HttpMgr.inst, 'getRoomInfo').mockReturnValue();

    PlatMgr.inst.userInfo = PROFILE;
    await until(() => MOMENTS[moment]?.(run));
    host.hide();
    host.show({ roomId: NEWER });
    // This second return carries no link, and it must not bring 111111 back.
    host.hide();
    host.show();
    if (asksForConsent) game.tap('btnYes');
    await until(() => game.node('MainView') ?? game.node('MainNoNetView'));
    game.step(1);
    // An earlier request for 111111 is allowed, since only the last call is compared.
    expect(ask.mock.lastCall?.[0]).toBe(NEWER);
    // Only a tap on btnYes may save a yes; a value that was never saved counts as false.
    expect(DataMgr.inst.getValue(Value.PRIVACY) ?? false).toBe(asksForConsent);
  },
);
