import { expect, test } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import type { Cell } from '../../src/foundation/grid/Cell';
import type { Role } from '../../src/offline/actors/roles/Role';
import { getUp } from '../../src/offline/orders/bed';
import { setUpWholeGames } from '../support/inBed';
import { onScreen } from '../support/onScreen';
import { textOn } from '../support/reading';

setUpWholeGames();

test.each([
  ['hunter', '你是噬眠者', '撞开房门，吃掉所有人的好梦'],
  ['double-ghost', '你是噬眠者', '撞开房门，吃掉所有人的好梦'],
  ['egg', '今晚全看欧气', '点开彩蛋，闯过全部30关'],
  ['dream2', '它又来敲门了', '撑到第20关，别提前打倒它'],
])('%s begins by telling who the player is and how he wins', async (mode, who, how) => {
  const { game, play } = await onScreen();
  const { getLabel } = (await import('../../src/ui/nodes/CompUtils')).CompUtils;
  await play(mode);
  const card = game.node('labHow')?.parent;
  expect([card?.live, getLabel(game.node('labWho')), getLabel(game.node('labHow'))]).toEqual([true, who, how]);
  game.step(8);
  expect(card?.live).toBe(false);
});

test('who has lost and goes on as a ghost reads his new goal', async () => {
  const { game, map, play, lieDown } = await onScreen();
  await play('join');
  lieDown();
  const goal = (): string | undefined => textOn(game.node('labWho'));
  const before = goal();
  if (map.mine) map.playerDead(map.mine);
  game.step(0.1);
  expect([before === goal(), goal()]).toEqual([false, '你也成了噬眠者']);
});

test('signs lead to the beds until the player has one, and point the way on which they stand', async () => {
  const { game, map, play, lieDown } = await onScreen();
  await play('boss');
  const [sign, ...others] = game.node('bedSigns')?.children ?? [];
  const angle = ((sign?.child('signTip') ?? sign?.children[0])?.angle ?? 0) * (Math.PI / 180);
  const sidesOf = (x: number, y: number): number[] => [Math.sign(Math.round(x)), Math.sign(Math.round(y))];
  expect(others).toEqual([]);
  expect(sidesOf(99 * Math.cos(angle), 99 * Math.sin(angle))).toEqual(
    sidesOf(Number(sign?.x) - Number(map.mine?.x), Number(sign?.y) - Number(map.mine?.y)),
  );
  lieDown();
  expect(game.node('bedSigns')?.children).toHaveLength(0);
});

test('no sign leads to a room that is full by now', async () => {
  const { game, map, play } = await onScreen();
  await play('double');
  const signs = (): number => game.node('bedSigns')?.children.length ?? 0;
  const before = signs();
  const roommates = map.players.filter((role) => role !== map.mine);
  for (const { beds } of map.getRooms().slice(0, -1)) {
    for (const { x, y } of beds) {
      const [bed, role] = [map.getBuilding(x, y), roommates.pop()];
      if (bed && role) map.beds.putToBed(role, bed);
    }
  }
  expect([before, signs()]).toEqual([2, 1]);
});

test.each([
  ['boss', 'labContent'],
  ['dream', 'labContent'],
  ['king', 'skillLayoutRight'],
  ['insider', 'skillLayoutRight'],
])('in %s, what holds "%s" lies over no cell of the own room', async (mode, name) => {
  const { game, map, play, lieDown } = await onScreen();
  await play(mode);
  const { room } = lieDown();
  const node = game.node(name) as Node;
  const piece = name === 'labContent' ? (node.parent as Node) : node;
  const field = game.node('field') as Node;
  expect(piece.live).toBe(true);
  expect(room.cells.filter((cell) => piece.contains(field.toWorld(map.cellPos(cell))))).toEqual([]);
});

test('who stands still in the tutorial has a minute to find out how to walk', async () => {
  const { game, map, play } = await onScreen();
  await play('guide');
  game.step(60);
  const isShown = (): boolean => game.node('DragHint')?.live === true;
  expect([map.mine?.isKilled, isShown()]).toEqual([false, true]);
  map.mine?.setV(1);
  game.step(0.1);
  expect(isShown()).toBe(false);
});

test("the tutorial's countdown waits for the player to find a bed, and then never lies", async () => {
  const { game, map, play, lieDown } = await onScreen();
  /** What the clock shows each half second until the ghosts come, and when that is. */
  const countFrom = async (lying: number): Promise<{ shown: number[]; end: number }> => {
    await play('guide');
    const shown: number[] = [];
    while (game.node('countdown')?.live) {
      // Phones don't keep an even pace.
      for (let frame = 0; frame < 30; frame++) game.step(frame % 2 ? 0.0155 : 0.0178);
      shown.push(Number(textOn(game.node('countdown/labTime') ?? game.node('labTime'))));
      if (!map.mine?.isSleep && map.getGameTime() >= lying) lieDown();
    }
    return { shown: shown.slice(0, -1), end: map.getGameTime() };
  };
  for (const [lying, end] of [
    [10, 40],
    [40, 57],
    [Infinity, 57],
  ] as const) {
    const count = await countFrom(lying);
    expect(Math.abs(count.end - end)).toBeLessThan(2);
    expect(count.shown).toEqual([...count.shown].sort((a, b) => b - a));
    const begin = count.shown.lastIndexOf(30);
    // From then on it is a clock: each number shows for a second.
    expect(count.shown.length - begin).toBeGreaterThan(54);
    expect(count.shown.length - begin).toBeLessThan(64);
  }
});

test('who shuts himself out in the tutorial is shown how to get in', async () => {
  const { game, map, play } = await onScreen();
  await play('guide');
  const { mine } = map;
  const way = mine ? map.getPath(map.cellOf(mine), map.board.layout.beds[0] as Cell) : [];
  const atDoor = way.findIndex(({ x, y }) => map.getBuilding(x, y));
  mine?.standOn(way[atDoor - 1] as Cell);
  mine?.setV(1);
  game.step(0.1);
  const pointsAtDoor = (): boolean => game.node('btnDoor/finger') !== undefined;
  const seen = [pointsAtDoor()];
  for (let taps = 0; taps < 2; taps++) {
    game.tap('btnDoor');
    game.step(0.1);
    seen.push(pointsAtDoor());
  }
  expect(seen).toEqual([false, true, false]);
});

test('the HUD lets a free bed show through, until the player has one', async () => {
  const { game, map, play, lieDown, stage } = await onScreen();
  await play('single');
  const strip = game.node('TaskPanel/low/bg') as Node;
  const [bed] = map.board.layout.beds.map((cell) => map.cellPos(cell));
  const { x, y } = strip.toWorld({ x: 0, y: 0 });
  const seen = [0, 300].map((aside) => {
    Object.assign(map.mine ?? {}, {
      x: Number(bed?.x) - x + stage.width / 2 + aside,
      y: Number(bed?.y) - y + stage.height / 2,
    });
    game.step(0.5);
    return strip.opacity;
  });
  expect(seen).toEqual([70, 255]);
  lieDown();
  expect(strip.opacity).toBe(255);
});

test('a roommate before the player lets him show through, and looks like nobody else', async () => {
  const { game, map, play } = await onScreen();
  await play('double');
  const { mine, players } = map;
  const [mate, other] = players.filter((role) => role !== mine);
  Object.assign(mate ?? {}, { x: mine?.x, y: Number(mine?.y) - 60 });
  Object.assign(other ?? {}, { x: mine?.x, y: Number(mine?.y) + 100 });
  game.step(1 / 60);
  const opacityOf = (role = mate): number | undefined => game.node(`player${role?.skinRes}`)?.opacity;
  expect([mate, other].map(opacityOf)).toEqual([120, 255]);
  expect(new Set(players.map(({ skinRes }) => skinRes)).size).toBe(players.length);
});

test('the mark of who comes among others points at him from below, until nobody stands behind him any more', async () => {
  const { game, map, play, lieDown } = await onScreen();
  await play('double');
  lieDown();
  getUp(map);
  const mine = map.mine as Role;
  const isMarkAbove = [100, 900].map((far) => {
    for (const role of map.players) if (role !== mine) Object.assign(role, { x: mine.x, y: mine.y + far });
    game.step(1 / 60);
    const height = ({ x, y }: { readonly x: number; readonly y: number }, node = game.node('field')): number =>
      node?.toWorld({ x, y }).y ?? 0;
    return height({ x: 0, y: 0 }, game.node('OwnMark/pointer')) > height(mine);
  });
  expect(isMarkAbove).toEqual([false, true]);
});

test('in the tutorial, ghosts that have set out come on, though the player gets up again', async () => {
  const { game, map, play, lieDown } = await onScreen();
  await play('guide');
  lieDown();
  game.step(31);
  const { ghostStartTime } = map;
  getUp(map);
  game.step(2);
  expect([map.mine?.isSleep, map.ghostStartTime]).toEqual([false, ghostStartTime]);
});
