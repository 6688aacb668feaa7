import { afterEach, expect, test, vi } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import { SHOW_SMALL_ROOM_COUNT } from '../../src/foundation/define/Const';
import { BUILD, GameModeType, SMALL_ROOM_LEFT } from '../../src/foundation/define/GameDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import { Evt } from '../../src/foundation/events/Evt';
import { onScreen } from '../support/onScreen';
import { picturesIn } from '../support/reading';

const WITH_SMALL_ROOM = 3;

afterEach(() => vi.restoreAllMocks());

const count = (node: Node): number => node.children.reduce((sum, child) => sum + count(child), 1);

test('a game that is reset leaves no node, listener or timer behind', async () => {
  const { play, lieDown, game, map, EventMgr } = await onScreen();
  const { TimerMgr } = await import('../../src/foundation/time/TimerMgr');
  const errors = vi.spyOn(console, 'error');
  const left = async (mode: string, variant?: number): Promise<number[]> => {
    await play(mode, variant);
    if (map.mine) lieDown();
    game.step(36);
    map.reset();
    // Toasts rise to their end.
    game.step(15);
    const listeners = [...Reflect.get(EventMgr.inst, 'eventMap').values()].flatMap(({ handlers }) => handlers);
    // The wait for the operator's script renews its timer twice a second, and has two in that frame.
    const timers = [...Reflect.get(TimerMgr.inst, 'timers').values()].filter(({ cb }) => cb.name !== 'startOperator');
    return [count(game.node('Canvas/game') as Node), listeners.length, timers.length];
  };
  const first = await left('double');
  expect([await left('single', 5), await left('hunter'), await left('king')]).toEqual([first, first, first]);
  expect(errors).not.toHaveBeenCalled();
});

test('a map that comes after the player has left is dropped, and one that fails is asked for again', async () => {
  let isLineUp = false;
  const { game, map, until, EventMgr, LoadMgr } = await onScreen();
  const load = LoadMgr.inst.loadAssetFromBundle.bind(LoadMgr.inst);
  const held: (() => void)[] = [];
  vi.spyOn(LoadMgr.inst, 'loadAssetFromBundle').mockImplementation((bundle, path, answer, kind) => {
    if (!path.startsWith('map/') || kind !== 'json') return load(bundle, path, answer, kind);
    held.push(() => (isLineUp ? load(bundle, path, answer, kind) : answer(new Error('no line'))));
  });
  const over = vi.fn();
  EventMgr.inst.on(Evt.LOADMAP_OVER, over);
  const prepare = (): void => {
    map.setGameMode(GameModeType.DOUBLE);
    map.randUser();
    EventMgr.inst.fire(Evt.LOAD_MAP);
  };

  prepare();
  held.shift()?.();
  await until(() => held.length);
  map.reset();
  prepare();
  isLineUp = true;
  const [abandoned, wanted] = held;
  abandoned?.();
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect([game.node('field'), map.getRooms(), over.mock.calls]).toEqual([undefined, [], []]);
  wanted?.();
  await until(() => over.mock.calls.length);
  expect(game.node('field')).toBeDefined();
});

test('a joystick shows below the finger, points the way that it goes, and is gone with it', async () => {
  const { play, drag, game, stage } = await onScreen();
  await play('single');
  const parts = (): number[][] =>
    ['joystick', 'joystick/knob'].flatMap((name) => {
      const part = game.node('game/ui')?.children.find((each) => each.name === name && each.live);
      const { x, y } = part?.toWorld({ x: 0, y: 0 }) ?? {};
      return part ? [[Number(x) - stage.width / 2, Number(y) - stage.height / 2].map(Math.round)] : [];
    });
  const lift = drag(-50, 20);
  expect(parts()).toEqual([
    [0, 0],
    [-50, 20],
  ]);
  lift();
  expect(parts()).toEqual([]);
});

test('the player stops with the finger, also when the game stood still meanwhile, and never walks in bed', async () => {
  const { play, lieDown, drag, game, map } = await onScreen();
  await play('single');
  const place = (): unknown => [map.mine?.x, map.mine?.y];
  const lift = drag(50, 0);
  const resume = map.stopPlay();
  lift();
  resume();
  const stopped = place();
  game.step(1);
  expect(place()).toEqual(stopped);

  const bed = lieDown();
  drag(50, 0);
  game.step(2);
  expect(place()).toEqual([bed.position.x, bed.position.y]);
});

test('the view stays where the player drags it, also while it is still on its way to his bed', async () => {
  const { play, lieDown, drag, game, map } = await onScreen();
  await play('single');
  lieDown();
  const view = (): number[] => [game.node('field')?.x ?? 0, game.node('field')?.y ?? 0];
  game.tap('btnGetUp');
  game.step(1);
  // This time no offer lies over the field.
  map.mine?.standOn(map.getBuildingAll().find(({ group_id, room }) => group_id === BUILD.BED && !room.isLock) as never);
  game.step(1 / 60);
  game.tap('btnGoBed');
  game.step(0.15);
  const before = view();
  game.step(0.05);
  expect(view()).not.toEqual(before);
  drag(30, -30)();
  const dragged = view();
  game.step(1);
  expect(view()).toEqual(dragged);
});

test('the view ends before the small room until that opens, and then a sign calls the player there', async () => {
  const { play, lieDown, drag, game, map, stage, EventMgr } = await onScreen();
  await play('single', WITH_SMALL_ROOM);
  lieDown();
  const dragToTheRight = (): number => {
    for (let time = 0; time < 8; time++) drag(-300, 0)();
    return -Number(game.node('field')?.x);
  };
  expect(dragToTheRight()).toBeLessThanOrEqual(SMALL_ROOM_LEFT);
  vi.spyOn(map, 'singleLevel', 'get').mockReturnValue(SHOW_SMALL_ROOM_COUNT);
  EventMgr.inst.fire(Evt.NEXT_WAVE, false);
  await vi.waitFor(() => expect(picturesIn(game.node('imgSprHint'))).toEqual(['images/imgGo']), 10_000);
  expect(dragToTheRight()).toBeGreaterThan(SMALL_ROOM_LEFT + stage.width / 4);
});

test.each([
  [10, true],
  [11, false],
])('a touch on a free cell that moves by %i pixels opens the build dialog: %s', async (pixels, opens) => {
  const { play, lieDown, drag, game, stage, ViewMgr } = await onScreen();
  await play('single');
  lieDown();
  const marks = game.node('field/touch')?.children ?? [];
  const reachable = marks.find((mark) => mark.opacity && stage.touches.at(mark.toWorld({ x: 0, y: 0 })) === mark);
  drag(pixels, 0, reachable)();
  expect(ViewMgr.inst.isShow(UI.BUILDING_VIEW)).toBe(opens);
});

test.each([
  ['guide', undefined],
  ['double', undefined],
  ['single', 5],
])('from his bed in "%s" the player sees his doors, clear of the HUD', async (mode, variant) => {
  const { game, map, stage, play, lieDown } = await onScreen();
  await play(mode, variant);
  const bed = lieDown();
  for (const cell of [bed, ...bed.room.doors]) {
    const { y = 0 } = game.node('field')?.toWorld(map.cellPos(cell)) ?? {};
    expect(y).toBeGreaterThanOrEqual(200);
    expect(y).toBeLessThan(stage.height - 350);
  }
});

test('the player is marked while he is up, and has a rug while he has a room', async () => {
  const { game, map, play, lieDown } = await onScreen();
  await play('double');
  game.step(0.1);
  expect(game.node('OwnMark')).toMatchObject({ x: map.mine?.x, y: map.mine?.y });
  lieDown();
  expect([game.node('OwnMark'), game.node('map/rug')?.scale]).toEqual([undefined, 1]);
  game.tap('btnGetUp');
  game.step(0.1);
  expect([Boolean(game.node('OwnMark')), game.node('map/rug')]).toEqual([true, undefined]);
});

test('a sleeper lies in his bed behind a closed door, and stands on the floor again when he gets up', async () => {
  const { play, lieDown, game, map } = await onScreen();
  await play('single');
  const bed = lieDown();
  const figure = `player${map.mine?.skinRes}`;
  const doors = bed.room.doors.map(({ x, y }) => map.getBuilding(x, y)?.closed);
  expect([game.node(`middle/${figure}`), doors]).toEqual([expect.anything(), doors.map(() => true)]);
  game.tap('btnGetUp');
  game.step(0.1);
  expect([game.node(`actor/${figure}`)?.scaleY, game.node('roomSelect'), game.node('btnGetUp')]).toEqual([
    1,
    undefined,
    undefined,
  ]);
});

test('the task panel gives way to the room that the player drags to it, and comes back', async () => {
  const { game, map, play, lieDown, drag } = await onScreen();
  await play('double');
  const bed = lieDown();
  const dragTo = (place: string): void => {
    const from = game.node('field')?.toWorld(map.cellPos(bed));
    const to = game.node(`TaskPanel/${place}`)?.toWorld({ x: 0, y: 0 });
    if (!from || !to) throw new Error('nothing to drag');
    drag(to.x - from.x, to.y - from.y)();
  };
  dragTo('low');
  expect(game.node('high/bg')).toBeDefined();
  dragTo('high');
  expect(game.node('low/bg')).toBeDefined();
});
