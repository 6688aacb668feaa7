/*
 * Checks that promoted games are drawn, opened and picked in step with the data behind them. Each
 * test runs on the WX channel with a faked SDK: opened games leave their id in `visited`, and
 * requested pictures are noted in `pictures` instead of being loaded. The tests build small node
 * trees by hand and send them touches, or ask `KavoAdData` directly.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { WeChatStandIn } from '../../../hosts/WeChatStandIn';
import { onChannel } from '../../../tests/support/onChannel';
import { Label } from '../../engine/text/Label';
import type { Touch } from '../../engine/touch/Touch';
import { Node } from '../../engine/tree/Node';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { setLimitConfig } from '../../foundation/channels/remoteSwitches';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import type { SuggestItem } from '../../platform/sdk/Kavo';
import { bind } from '../../ui/views/binding';
import { ourGames } from '../adClocks';
import { GameBoxView } from './GameBoxView';
import { KavoAdData } from './KavoAdData';
import { KavoAdItem } from './KavoAdItem';

const games = (count: number): SuggestItem[] =>
  Array.from({ length: count }, (_, id) => ({ id, name: `第${id}个小游戏`, icon: `${id}.png` }) as SuggestItem);
/**
 * Ends where it began, so it can pass for a click and not for a drag.
 */
const TAP = { x: 5, y: 5, startX: 5, startY: 5 } as unknown as Touch;

let visited: unknown[];
/** The pictures on their way, and whoever waits for each. */
let pictures: { url: string; node: Node | null | undefined }[];

beforeEach(() => {
  [visited, pictures] = [[], []];
  Object.assign(App, onChannel(Channel.WX));
  vi.stubGlobal('wx', new WeChatStandIn());
  vi.stubGlobal('kavo', { Sdk: { navigateTo: ({ id }: SuggestItem) => visited.push(id), navigateShow: () => {} } });
  // No picture ever arrives here. A test looks at which node each one was meant for, and whether
  // that node is still there.
  vi.spyOn(LoadMgr.inst, 'setExternalSprite').mockImplementation((node, url) => {
    pictures.push({ url, node });
  });
});

afterEach(() => {
  ourGames.list = [];
  setLimitConfig();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

function tree(name: string, ...children: Node[]): Node {
  const node = new Node(name);
  node.setSize(100, 100);
  for (const child of children) node.add(child);
  return node;
}

function label(name: string): Node {
  const node = new Node(name);
  node.addComponent(Label);
  return node;
}

test("a game's icon that comes late doesn't show with the next game's name", () => {
  const node = tree('KavoAdItem', tree('NodeTouch'), tree('SprIcon'), tree('SprNameBg', label('LabName')));
  const item = node.addComponent(KavoAdItem);
  const [first, second] = games(2);
  item.init(first);
  item.init(second);
  // The node that waited for 0.png must be invalid by now, so a late picture has nothing left to
  // appear on.
  const shown = pictures.filter(({ node: picture }) => picture?.isValid);
  expect(shown.map(({ url }) => url)).toEqual(['1.png']);
  expect(node.child('SprNameBg')?.child('LabName')?.get(Label)?.text).toBe('第1个小...');
});

test('the box of games leads to the game that a cell shows now, and only by a tap', () => {
  const [cell, other] = [tree('cell', tree('icon'), label('name')), tree('cell', tree('icon'), label('name'))];
  const [list, noGames] = [tree('listTags', cell, other), tree('noGames')];
  const view = tree('GameBoxView', tree('btnClose'), list, tree('listTags1'), noGames).addComponent(GameBoxView);
  view.ui = bind(view.node);
  setLimitConfig({ dcgm: 1 });
  const show = (list: SuggestItem[]): void => {
    ourGames.list = list;
    (view as unknown as { onShown(): void }).onShown();
  };
  const [first, second] = games(2);
  show([first as SuggestItem]);
  // The same cell is filled a second time. A handler left over from the first game would put 0
  // into `visited` as well.
  show([second as SuggestItem]);
  expect(noGames.active).toBe(false);
  cell.emit('touchstart', TAP);
  expect(visited).toEqual([]);
  cell.emit('touchend', TAP);
  expect(visited).toEqual([1]);
  show([second as SuggestItem, first as SuggestItem]);
  // Cells are filled again and again, so the latest picture under each icon is the one that
  // counts.
  const looks = list.children.map((each) => [
    each.child('name')?.get(Label)?.text,
    pictures.findLast(({ node }) => node?.parent === each.child('icon'))?.url,
  ]);
  expect(looks).toEqual([
    [second?.name, second?.icon],
    [first?.name, first?.icon],
  ]);
  // An empty list must also disarm the hidden cell: the tap after it adds nothing to `visited`.
  show([]);
  cell.emit('touchend', TAP);
  expect([visited, cell.active, noGames.active]).toEqual([[1], false, true]);
});

test('games that nobody has seen come first', () => {
  const list = games(6);
  ourGames.list = list;
  KavoAdData.init();
  // Games 0 to 4 count as seen, which leaves 5 as the one unseen.
  KavoAdData.useData(list.slice(0, 5));
  expect(KavoAdData.getKavoAdData()?.id).toBe(5);
  // Three are wanted and one is unseen, so 0 and 1 from the front of the seen ones fill up.
  // Sorting keeps the test free of their order.
  const ids = KavoAdData.getKavoAdDataList(3).map(({ id }) => id);
  expect(ids.toSorted()).toEqual([0, 1, 5]);
});
