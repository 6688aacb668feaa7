import { expect, test, vi } from 'vitest';
import { isDrawnByHost, placeOf } from '../../hosts/ads/placeOf';
import { type HostName, STAND_INS } from '../../hosts/standIns';
import { WeChatStandIn } from '../../hosts/WeChatStandIn';
import type { Node } from '../../src/engine/tree/Node';
import { HWConfig } from '../../src/foundation/channels/profiles/HWConfig';
import { KSConfig } from '../../src/foundation/channels/profiles/KSConfig';
import { OppoConfig } from '../../src/foundation/channels/profiles/OppoConfig';
import { TTConfig } from '../../src/foundation/channels/profiles/TTConfig';
import { VivoConfig } from '../../src/foundation/channels/profiles/VivoConfig';
import { WXConfig } from '../../src/foundation/channels/profiles/WXConfig';
import { XMConfig } from '../../src/foundation/channels/profiles/XMConfig';
import { BUILD } from '../../src/foundation/define/GameDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import { useMenuTests } from '../menus/menu';
import { onScreen } from '../support/onScreen';
import { type Opened, SCREENS } from '../support/screens';

useMenuTests();

const CHANNELS = {
  weChat: WXConfig,
  byteDance: TTConfig,
  kuaishou: KSConfig,
  oppo: OppoConfig,
  vivo: VivoConfig,
  huawei: HWConfig,
  xiaomi: XMConfig,
} satisfies { [host in HostName]?: unknown };
type ChannelName = keyof typeof CHANNELS;

/** The one that stays with a running game. */
const AD_OF_GAME: { readonly [name in ChannelName]?: string } = {
  weChat: 'custom CUSTOM_GAME',
  oppo: 'NativeBanner',
  xiaomi: 'banner BANNER',
};
/** The shortest phone has the least room. */
const [windowWidth, windowHeight] = [360, 640];
/** The operator wants all the ads that there are. */
const ALL_ADS = { iscommit: 1, iscommitlist: 1, jnturnoncount: 1, turnoncount: 1, turnoffcount: 1, qtysqm: 1 };
/** After so long, each screen may have ads of its own. */
const SECONDS_BETWEEN_SCREENS = 61;
/** Longer than any wait for a video. */
const PATIENCE = 210;

/** These lie over the whole screen, and the player closes them. */
const IN_THE_MIDDLE = ['BIG_NATIVE_AD'];

const settled = () => new Promise((done) => setTimeout(done));
const isWithin = (node: Node | null | undefined, above: Node): boolean =>
  node ? node === above || isWithin(node.parent, above) : false;
const middleOf = (node: Node) =>
  node.toWorld({ x: (0.5 - node.anchorX) * node.width, y: (0.5 - node.anchorY) * node.height });
const listeners = (node: Node): Node[] => [
  ...(node.hears('touchend') && !node.hears('touchmove') ? [node] : []),
  ...node.children.filter(({ active }) => active).flatMap(listeners),
];

const rewardButton = (node: Node): Node | undefined =>
  node.hears('video') ? node : node.children.map(rewardButton).find((button) => button);

async function enter(name: ChannelName) {
  const { globals, StandIn } = STAND_INS[name];
  const host = new StandIn();
  host.system = { ...host.system, windowWidth, windowHeight };
  for (const each of globals) vi.stubGlobal(each, host);
  const errors: string[] = [];
  vi.spyOn(console, 'error').mockImplementation((...words) => {
    for (const word of words) if (word instanceof Error) errors.push(String(word.stack));
  });
  const store = new Map([['tekrpulo', '{"guide":{"state":3},"privacy":true}']]);
  const app = { ...new CHANNELS[name](), DEBUG: false, DELAY_SHOW_CLOSE: false, SHOW_NEW_MAINUI: false };
  const run = await onScreen({ store, app });
  const { stage, Ad, AdMgr, ViewMgr, LayerMgr, ViewLayerType, adClocks, setLimitConfig } = run;
  stage.resize(windowWidth, windowHeight);
  for (const unit of Object.keys(Ad)) if (unit !== 'CUSTOM_WX_VIEW_SP') Object.assign(Ad, { [unit]: unit });
  for (const pair of Object.values(Ad.CUSTOM_WX_VIEW_SP)) Object.assign(pair, { LEFT: 'left', RIGHT: 'right' });
  run.App.SP_CUSTOM_UI = run.spCustomUi();
  setLimitConfig({ ...ALL_ADS });
  AdMgr.inst.init();
  adClocks.played = 1000;
  const views = ViewMgr.inst;
  // The program has its modules anew.
  const { Label } = await import('../../src/engine/text/Label');
  const { ScrollView } = await import('../../src/engine/layout/ScrollView');
  const texts = (node: Node): Node[] => {
    if (!node.active || node.opacity === 0 || node.get(ScrollView)) return [];
    return [...(node.get(Label)?.text ? [node] : []), ...node.children.flatMap(texts)];
  };

  const pass = async (seconds: number): Promise<void> => {
    vi.advanceTimersByTime(seconds * 1000);
    for (let i = 0; i < 4; i++) {
      stage.step(seconds / 4);
      await settled();
      for (const ad of host.ads) {
        // The host knows a banner's size once it has drawn it.
        if (ad.kind !== 'banner' || !ad.isShown || ad.style.realHeight) continue;
        ad.measure({ width: windowWidth, height: AdMgr.inst.getBannerHeight() * stage.scale });
      }
    }
  };
  const top = LayerMgr.inst.getLayer(ViewLayerType.MAX_LAYER);
  /** Above the screens. */
  const drawnByGame = (): Node[] => top?.children.filter(({ name }) => name.includes('Native')) ?? [];
  /** In design pixels, with y from the bottom. */
  const boxes = () => [
    ...host.ads
      .filter(isDrawnByHost)
      .filter(({ kind, unit }) => !(kind === 'interstitial' || IN_THE_MIDDLE.includes(unit)))
      .map((ad) => {
        const { left, top, width, height } = placeOf(ad, windowWidth, windowHeight);
        const [x, y] = [left / stage.scale, stage.height - (top + height) / stage.scale];
        return { name: `${ad.kind} ${ad.unit}`, x, y, width: width / stage.scale, height: height / stage.scale };
      }),
    ...drawnByGame()
      .filter(({ active, name }) => active && !IN_THE_MIDDLE.includes(name))
      .map((node) => {
        const { x, y } = node.toWorld({ x: -node.anchorX * node.width, y: -node.anchorY * node.height });
        return { name: node.name, x, y, width: node.width, height: node.height };
      }),
  ];

  const screenOf = (key: UI): Node | undefined => (views.isShow(key) ? views.getUI(key) : undefined);

  /** The buttons and texts of a screen, or of the game, that an ad keeps from the player. */
  const covered = (screen = stage.root.find('Canvas/game/ui')): string[] => {
    if (!screen) return [];
    const ads = boxes();
    const hidden = drawnByGame().filter(({ active }) => active);
    for (const node of hidden) node.active = false;
    const buttons = listeners(screen).filter((button) => isWithin(stage.touches.at(middleOf(button)), button));
    const found = [...buttons, ...texts(screen)].flatMap((node) => {
      const at = middleOf(node);
      return ads
        .filter(({ x, y, width, height }) => at.x > x && at.x < x + width && at.y > y && at.y < y + height)
        .map((ad) => `${ad.name} covers ${node.name}`);
    });
    for (const node of hidden) node.active = true;
    return found;
  };

  return {
    ...run,
    host,
    errors,
    pass,
    covered,
    screenOf,
    isUnderMenuButton(key: UI): boolean {
      const close = views.getView(key)?.entries.btnClose;
      const reach = host instanceof WeChatStandIn ? host.getMenuButtonBoundingClientRect().bottom / stage.scale : 0;
      if (!close?.live) return false;
      const { x, y } = middleOf(close);
      return x > stage.width / 2 && stage.height - y < reach;
    },
    shown: () => boxes().map((ad) => ad.name),
    async open(key: UI, { params }: Opened<UI>): Promise<void> {
      views.show(key, ...((params?.(run) ?? []) as []));
      await run.until(() => views.getShowRecords().every((each) => views.existsUI(each)));
      await pass(0.8);
    },
    async leaveAll(): Promise<void> {
      for (const key of [...views.getShowRecords()]) views.close(key);
      await pass(0.8);
      for (const ad of host.ads) if (ad.kind === 'interstitial' && ad.isShown) ad.tell('close');
      adClocks.sinceInsert = 0;
      vi.advanceTimersByTime(SECONDS_BETWEEN_SCREENS * 1000);
    },
  };
}

test.each(Object.keys(CHANNELS) as ChannelName[])('%s', { timeout: 180_000 }, async (name) => {
  const run = await enter(name);
  const { host, map } = run;
  // The menu has opened before there were any ad units.
  await run.leaveAll();
  await run.open(UI.MAIN_VIEW, { by: [] });
  await run.play('boss');
  run.lieDown();
  await run.leaveAll();
  const { requestVideo } = await import('../../src/ads/reward/RewardVideoRequest');
  const faults: string[] = [];
  let [asked, answered] = [0, 0];
  for (const mood of ['grants', 'refuses', 'silent'] as const) {
    host.mood = mood;
    for (const [each, opened] of Object.entries(SCREENS) as [string, Opened<UI>][]) {
      const key: UI = Number(each);
      const found: string[] = [];
      if (!map.hasStarted || !map.mine?.getBuilding(BUILD.BED)) {
        await run.play('boss');
        run.lieDown();
      }
      await run.open(key, opened);
      const screen = run.screenOf(key);
      if (screen) found.push(...run.covered(screen));
      if (screen && run.isUnderMenuButton(key)) found.push("the host's menu button covers btnClose");
      const button = screen && rewardButton(screen);
      if (button) {
        asked++;
        requestVideo(button, () => answered++);
        await settled();
        host.videos.at(-1)?.finish();
      }
      await run.leaveAll();
      found.push(...run.covered().map((fault) => `then ${fault}`));
      const left = run.shown().filter((ad) => ad !== AD_OF_GAME[name]);
      found.push(...left.map((ad) => `${ad} stays`), ...run.errors.splice(0));
      faults.push(...found.map((fault) => `${UI[key]}, ${mood}: ${fault}`));
    }
  }
  for (let seconds = 0; seconds < PATIENCE; seconds++) run.TimerMgr.inst.update(1);
  expect(faults).toEqual([]);
  expect(answered).toBe(asked);
  expect(asked).toBeGreaterThan(50);
});
