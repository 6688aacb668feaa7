/*
 * Runs whole matches with their scene and compares what is drawn with what the match holds. The
 * match is changed directly, by buffs, moved roles, fired events or removed buildings; then the
 * game is stepped, and the nodes of the scene are read for names, colours, texts and places. The
 * step in between is needed, since much of the picture follows the state only on the next frame.
 * The first group checks the other direction: what the scene does on an event must leave the match
 * as it was.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import { EGG_SKIN, Res } from '../../src/foundation/define/Const';
import {
  GRID_CELLS,
  GRID_OUT_CELLS,
  RED_GHOST_FIND,
  RINGED_BED_ACTION_FIND,
  SNOW,
} from '../../src/foundation/define/GameDefine';
import { Lg } from '../../src/foundation/define/Language';
import {
  BuildingBuff,
  CELL_LOGIC_WIDTH,
  GameBuff,
  MONSTER_TYPE,
  MonsterBuff,
  RoleBuff,
} from '../../src/foundation/define/LogicDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import type { Events } from '../../src/foundation/events/EventMgr';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { type Cell, cellAt } from '../../src/foundation/grid/Cell';
import type { Building } from '../../src/lockstep/actors/building/Building';
import type { Monster } from '../../src/lockstep/actors/monster/Monster';
import type { Role } from '../../src/lockstep/actors/role/Role';
import { LogicUtils } from '../../src/lockstep/tools/LogicUtils';
import { inMatch } from '../support/inMatch';
import { partOf, picturesIn, textOn } from '../support/reading';

// Several tests stop Date.now at a later time. Without this the next test would start with that
// clock.
afterEach(() => vi.restoreAllMocks());

const [CANNON, MONEY_BOX, THORNS] = [301, 601, 1201];
const FRAME = 1 / 60;

type Match = Awaited<ReturnType<typeof inMatch>>;

const marksOf = ({ scene, game }: Match, building: Building): string[] => {
  // The marks are brought up to date by a frame, so one is stepped before reading. Callers who
  // count time must reckon with it.
  game.step(FRAME);
  const { children } = scene.buildings.nodeOf(building) as Node;
  return children.filter(({ active }) => active).map(({ name }) => name);
};

describe('the scene only watches', () => {
  // Each look takes two digests of the whole match, so it is limited to the first three times of
  // each event.
  const MOST_LOOKS = 3;

  test.each(['coop', 'boss', 'duel', 'sleeper', 'ghost'])(
    '%s: nothing that it hears changes the match',
    async (name) => {
      const match = await inMatch(name);
      const { core, front, game, EventMgr } = match;
      const { digest } = await import('../../tools/matches/digest');
      const errors = vi.spyOn(console, 'error');
      const events = EventMgr.inst;
      // Bound before the spy takes its place. Taken later, it would be the spy itself and call
      // itself without end.
      const fire = events.fire.bind(events) as (event: unknown, ...args: unknown[]) => void;
      const looks = new Map<unknown, number>();
      const changes: unknown[] = [];
      // True while the match is in a step. Events fired at other times are passed on without a
      // look.
      let isStepping = false;
      vi.spyOn(events, 'fire').mockImplementation((event: unknown, ...args: unknown[]) => {
        const count = looks.get(event) ?? 0;
        if (!isStepping || count >= MOST_LOOKS) return fire(event, ...args);
        // Counted before firing, so an event that is fired again by its own listeners is counted
        // as well.
        looks.set(event, count + 1);
        const before = digest(core);
        fire(event, ...args);
        // The digest is equal before and after if the listeners only watched. Otherwise the event
        // is named in the failure.
        if (digest(core) !== before) changes.push(event);
      });
      const update = core.update.bind(core);
      // The flag is set around each update, so it covers the events that the match fires in its
      // own steps.
      core.update = (dt) => {
        isStepping = true;
        update(dt);
        isStepping = false;
      };

      // In a match that the player spends as a ghost he has no sleeper to put to bed.
      if (core.mine) match.lieDown();
      // As after a long pause: up to 32 steps in a frame.
      for (let frame = 0; frame < 100; frame++) {
        core.stream.offsetFrame = 64;
        game.step(FRAME);
      }
      const ghost = [...core.monsters][0] as Monster;
      const role = core.roles.find(({ isSleep }) => isSleep) as Role;
      const [door] = match.LogicRoomUtils.getRoomDoor(role.room);
      const [from, to] = [
        { x: 100, y: 100 },
        { x: 500, y: 500 },
      ];
      // These may not come up by themselves in so short a match, so they are fired by hand. The
      // type ties each list of arguments to its event.
      const rare: { readonly [Key in keyof Events]?: Events[Key] } = {
        [GameEvent.SHUANGSH_NET]: [ghost],
        [GameEvent.TWIN_FLOWER_NET]: [],
        [GameEvent.MONSTER_SKILL]: [from, to],
        [GameEvent.DREAM_SHE]: [ghost],
        [GameEvent.RED_HAT]: [door as Building],
        [GameEvent.PVP_1V1_USE_ROGUE_BACKFIRE]: [role],
        [GameEvent.FREEZE_ONE_GHOST]: [ghost, true],
        [GameEvent.GAME_BUFF]: [core, GameBuff.freeze, 3],
        [GameEvent.USE_PUBLIC_SKILL]: [3, 1000, from, to],
        [GameEvent.BOSS_HOWL]: [],
      };
      // The clock stands 200 seconds later from here on. That is past the time after which the red
      // ghost strikes, so its listener goes all the way.
      vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 200_000);
      // Fired outside a step, these events would be passed on without a look, so the flag is set
      // by hand.
      isStepping = true;
      for (const [event, args] of Object.entries(rare)) events.fire(event, ...(args as unknown[]));
      isStepping = false;
      game.step(1);

      expect(changes).toEqual([]);
      // Guards against a test that passes because it has looked at nothing.
      expect(looks.size).toBeGreaterThan(20);
      expect(errors.mock.calls).toEqual([]);
      front.reset();
    },
  );
});

test('a ring of cannons around the own bed is found silently, and the red ghost once, with a dialog', async () => {
  const match = await inMatch('coop');
  const { core, game, ViewMgr } = match;
  const { BuildActionMgr } = await import('../../src/progression/buildActions/BuildActionMgr');
  const isFound = (): boolean => BuildActionMgr.inst.canUnlockById(RINGED_BED_ACTION_FIND);
  // Calls are only recorded and nothing opens, so no dialog gets in the way of the match.
  const show = vi.spyOn(ViewMgr.inst, 'show').mockImplementation(() => {});
  const bed = match.lieDown();
  // The cells next to the bed, made from offsets. Whatever stands on them is removed first, so
  // that each can take a cannon.
  const ring = GRID_OUT_CELLS.map(({ x, y }) => cellAt(bed.x + x, bed.y + y));
  for (const { x, y } of ring) {
    const other = core.getBuilding(x, y);
    if (other) core.construction.destroyBuilding(other);
  }
  for (const cell of ring) {
    // Asked before each cannon, so it is the last one that completes the ring and not one before.
    expect(isFound()).toBe(false);
    match.build(CANNON, cell);
  }
  expect(isFound()).toBe(true);
  expect(show).not.toHaveBeenCalled();

  core.fire(GameEvent.TWIN_FLOWER_NET);
  // Nothing is shown inside the event itself. The dialog comes with a later step, and the second
  // event adds none, so there is one call in the end.
  expect(show).not.toHaveBeenCalled();
  game.step(0.1);
  core.fire(GameEvent.TWIN_FLOWER_NET);
  game.step(0.1);
  // Only the first three arguments are compared; whatever follows them does not matter here.
  expect(show.mock.calls.map((args) => args.slice(0, 3))).toEqual([[UI.SKIN_EGG, EGG_SKIN.SKIN, RED_GHOST_FIND]]);
});

describe('the red ghost takes one of the own buildings', () => {
  /** What happens while its soul flies, and whether the building is sent away then. */
  const CASES: readonly [string, (match: Match, cannon: Building) => void, boolean][] = [
    ['that still stands', () => {}, true],
    ['but not what took its place', sellAndReplace, false],
    ['but not after it was sold', ({ core }, cannon) => core.construction.destroyBuilding(cannon), false],
    [
      'but not after a friend has got it',
      ({ core }, cannon) => Object.assign(cannon, { roleindex: core.roles[1]?.index }),
      false,
    ],
    ['but not when the match is decided', ({ core }) => Object.assign(core, { isPlay: false }), false],
    ['but not in the next match', ({ front }) => front.reset(), false],
  ];

  // The new cannon has the same type and cell as the old one, so a check by cell or type would
  // take the wrong building.
  function sellAndReplace(match: Match, cannon: Building): void {
    match.core.construction.destroyBuilding(cannon);
    match.build(CANNON, cannon.cell);
  }

  test.each(CASES)('%s', async (_, meanwhile, isTaken) => {
    const match = await inMatch('coop');
    const { core, game, front } = match;
    const sale = vi.spyOn(front, 'destroyBuilding');
    match.lieDown();
    const cannon = match.build(CANNON);
    const strike = (): void => {
      core.fire(GameEvent.SHUANGSH_NET, { x: 0, y: 0 });
      game.step(0.1);
    };
    // Too early in the match: the strike has no effect until the clock has moved on by 121
    // seconds.
    strike();
    expect(game.node('soul')).toBeUndefined();
    vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 121_000);
    strike();
    // The clock stands still between these two strikes, so the second must not send another soul.
    // The single sale expected below covers this.
    strike();
    expect(game.node('soul')).toBeDefined();
    // One second in, the soul is still on its way. The case then changes the match, and three more
    // seconds let the soul arrive.
    game.step(1);
    meanwhile(match, cannon);
    game.step(3);
    expect(sale.mock.calls).toEqual(isTaken ? [[cannon]] : []);
  });

  test('and never a roommate’s', async () => {
    const match = await inMatch('coop');
    const { core, game, front } = match;
    const sale = vi.spyOn(front, 'destroyBuilding');
    const [mine, friend] = core.roles as [Role, Role];
    match.lieDown(mine);
    match.lieDown(friend, mine);
    match.build(CANNON, undefined, friend);
    // Without this the test would prove nothing: the cannon must stand in the own room and still
    // belong to the friend.
    expect(friend.room).toBe(mine.room);
    vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 121_000);
    core.fire(GameEvent.SHUANGSH_NET, { x: 0, y: 0 });
    // As long as the 1 + 3 seconds in which the cases above lose their cannon.
    game.step(4);
    expect(sale).not.toHaveBeenCalled();
  });
});

test('bear spirits and frost last by the match’s time, and thorns from a rogue skill until the cactus goes', async () => {
  const match = await inMatch('duel');
  const { core, game } = match;
  match.lieDown();
  const cannon = match.build(CANNON);
  // At the end of a step, when everybody has had his turn: they last a step longer than whoever counts from now.
  const update = core.update.bind(core);
  core.update = (dt) => {
    // The original is put back before anything else, so the buffs are added after one step only.
    core.update = update;
    update(dt);
    cannon.addBuff(BuildingBuff.bearSpirit, 2);
    core.addBuff(GameBuff.freeze, 2);
  };
  game.step(FRAME);
  const look = () => [marksOf(match, cannon).includes('bearSpirit'), game.node('Frost') !== undefined];
  expect(look()).toEqual([true, true]);
  // While the match stands still, its time does too: after 5 seconds both buffs of 2 seconds are
  // still seen.
  core.isPlay = false;
  game.step(5);
  expect(look()).toEqual([true, true]);
  core.isPlay = true;
  game.step(1);
  // Renewed: what was to end now goes on.
  cannon.addBuff(BuildingBuff.bearSpirit, 3);
  game.step(1.3);
  // 2.3 seconds of match time have passed. The frost of 2 seconds is over, while the spirit was
  // renewed at second 1 for 3 more and goes on to second 4.
  expect(look()).toEqual([true, false]);
  game.step(2.5);
  // Now it is second 4.8. Had the renewal been added to the old end, the spirit would last until
  // second 5 and still be seen.
  expect(look()).toEqual([false, false]);

  const [door] = match.LogicRoomUtils.getRoomDoor(core.mine?.room) as [Building];
  core.fire(GameEvent.PVP_1V1_USE_ROGUE_BACKFIRE, core.mine as Role);
  expect(marksOf(match, door)).toContain('buff_12');
  // A cactus is built only to be removed, for its removal is what takes the thorns off the door.
  core.construction.destroyBuilding(match.build(THORNS));
  expect(marksOf(match, door)).not.toContain('buff_12');
});

test('a ghost wears the mark of what ails it, and no other, for as long as it does', async () => {
  const { core, game, scene } = await inMatch('ghost');
  const [ghost] = core.monsters;
  // Ailment on the left, name of the node that shows it on the right.
  const marks = { dizzy: 'Dizziness', vine: 'effect/vine', bearSpirit: 'effect2', rage: 'rageAura' } as const;
  const worn = (): string[] => {
    game.step(0.1);
    const figure = scene.game.ownGhost && scene.ghosts.nodeOf(scene.game.ownGhost);
    // Gathers all marks that are found on the figure, so a wrong mark beside the right one fails
    // the test too.
    return Object.values(marks).filter((mark) => partOf(figure, mark));
  };
  for (const [ailment, mark] of Object.entries(marks)) {
    ghost?.addBuff(MonsterBuff[ailment as keyof typeof marks], 1);
    expect(worn()).toEqual([mark]);
    // With the 0.1 seconds inside worn this makes 1.1, just past the buff of one second.
    game.step(1);
    expect(worn()).toEqual([]);
  }
});

test('a tap on a lent cannon or on snow opens nothing, and one-tap upgrades raise snow all the same', async () => {
  const match = await inMatch('coop');
  const { core, scene, front } = match;
  const raise = vi.spyOn(front, 'upgradeBuilding');
  match.lieDown();
  const cannon = match.build(CANNON);
  expect(scene.game.tapBuilding(cannon)).toBe(true);
  cannon.addBuff(BuildingBuff.destroy, 5);
  // The same cannon opened something a moment ago, so the buff alone makes the difference.
  expect(scene.game.tapBuilding(cannon)).toBe(false);

  const snow = match.build(CANNON);
  // The config is copied before its id changes. Other buildings may share the row, and they must
  // stay cannons.
  snow.config = { ...snow.config, id: SNOW };
  expect(scene.game.tapBuilding(snow)).toBe(false);
  // Rich enough for any upgrade, so a missing one cannot be due to the price.
  Object.assign(core.mine as Role, { coin: 1e6, energy: 1e6 });
  core.mine?.addBuff(RoleBuff.oneClickUpgrade, 5);
  scene.game.tapBuilding(cannon);
  // One-tap upgrades do not reach the lent cannon, though the snow that opens nothing is raised by
  // the next tap.
  expect(raise).not.toHaveBeenCalled();
  scene.game.tapBuilding(snow);
  expect(raise).toHaveBeenCalledOnce();
});

test("against the boss no plate lies on the friends' faces, where they raise the alarm", async () => {
  const { game, lieDown } = await inMatch('boss');
  const { boxOf } = await import('../../src/game_scene/hud/screenOf');
  lieDown();
  game.step(3);
  const plates = ['singleBossPiece', 'singleBossRewardLevel'].map((name) => boxOf(game.node(name) as Node));
  const faces = game.node('heads')?.children.filter(({ live }) => live) ?? [];
  const hidden = faces.filter((face) => {
    const { x, y, width, height } = boxOf(face);
    return plates.some(
      (plate) => 2 * Math.abs(plate.x - x) < plate.width + width && 2 * Math.abs(plate.y - y) < plate.height + height,
    );
  });
  // The number of faces is checked as well, since an empty list would hide nothing and pass.
  expect([faces.length, hidden.length]).toEqual([4, 0]);
});

test('a dug out heap leaps off, its neighbours can be dug next, and their clouds lift', async () => {
  const { core, game, scene } = await inMatch('boss');
  // Boxes are obstacles too but have no picture of this kind, so they are left out of the count.
  const heaps = scene.game.obstacles.filter(({ kind }) => kind !== 'box');
  const pictures = () => picturesIn(scene.field.map).filter((name) => name.startsWith('map/expand/'));
  const clouds = () => scene.field.fog.children.length;
  const loose = heaps.find(({ kind }) => kind === 'looseHeap');
  const before = { clouds: clouds(), shovels: pictures().filter((name) => name === Res.SHOVEL).length };
  expect(pictures()).toHaveLength(heaps.length);
  // Dug directly through the match, without dialog or price: only what the scene makes of it is
  // tested.
  core.fog.actionExpandCell(core.mine as Role, loose?.cell as Cell);
  game.step(3);
  expect(pictures()).toHaveLength(heaps.length - 1);
  const shovels = scene.game.obstacles.filter(({ kind }) => kind === 'looseHeap').length;
  expect(pictures().filter((name) => name === Res.SHOVEL)).toHaveLength(shovels);
  // Digging takes one shovel away, so at least one neighbour must have got one: of 4 shovels 3
  // would be left, and 4 or more are expected.
  expect(shovels).toBeGreaterThan(before.shovels - 1);
  expect(clouds()).toBeLessThan(before.clouds);
});

test('nine equal buildings in a square shine until one of them goes, and nobody sees the coins of a long pause', async () => {
  const match = await inMatch('coop');
  const { core, game, scene } = match;
  match.lieDown();
  const cells = core.mine?.room?.cells ?? [];
  // True if the cell belongs to the own room, whether or not something stands on it.
  const isFree = ({ x, y }: Cell): boolean => cells.some((cell) => cell.x === x && cell.y === y);
  const square = ({ x, y }: Cell): Cell[] => GRID_CELLS.map((each) => cellAt(x + each.x, y + each.y));
  // A middle whose whole square lies within the room. What stands there is cleared away before the
  // nine are built.
  const middle = cells.find((cell) => square(cell).every(isFree)) as Cell;
  for (const { x, y } of square(middle)) {
    const other = core.getBuilding(x, y);
    if (other) core.construction.destroyBuilding(other);
  }
  for (const cell of square(middle)) match.build(MONEY_BOX, cell);
  const shine = game.node(Res.LIU_GUANG);
  // The shine lies on the middle cell, a hundred units to a cell: cell 7 gives 700.
  expect([shine?.x, shine?.y]).toEqual([middle.x * 100, middle.y * 100]);
  // The middle one goes, but the square is broken by the loss of any of the nine.
  core.construction.destroyBuilding(core.getBuilding(middle.x, middle.y) as Building);
  game.step(FRAME);
  expect(game.node(Res.LIU_GUANG)).toBeUndefined();

  scene.camera.follow(scene.house.placeOf(middle));
  const gains = (): number => scene.field.effect.children.filter(({ name }) => name === Res.ADD_COIN).length;
  game.step(1.5);
  expect(gains()).toBeGreaterThan(0);
  expect(gains()).toBeLessThan(30);
  // Each frame may catch up on many steps, in which the boxes pay again and again. The number of
  // coins in sight must stay below the same bound all the same.
  for (let frame = 0; frame < 50; frame++) {
    core.stream.offsetFrame = 64;
    game.step(FRAME);
  }
  expect(gains()).toBeLessThan(30);
});

test('the door button speaks of the door where the player stands, whatever others do', async () => {
  const { core, game, LogicRoomUtils } = await inMatch('coop');
  const [own, other] = core.board.rooms.flatMap((room) => LogicRoomUtils.getRoomDoor(room)) as [Building, Building];
  // This event tells the scene at which door the player stands; until then neither of the two is
  // his.
  core.fire(GameEvent.CONTECT_DOOR, own);
  game.step(FRAME);
  const words = textOn(game.node('btnDoor/labDoor'));
  // The button names what a tap would do: a closed door offers to open, an open one to close.
  expect(words).toBe(own.closed ? '开门' : '关门');
  other.closed = !other.closed;
  core.fire(GameEvent.DEAL_DOOR, other);
  game.step(FRAME);
  // The other door has changed and said so by an event, yet the words stay.
  expect(textOn(game.node('btnDoor/labDoor'))).toBe(words);
  own.closed = !own.closed;
  // No event is fired for the own door. The button reads its state on the next frame.
  game.step(FRAME);
  expect(textOn(game.node('btnDoor/labDoor'))).toBe(own.closed ? '开门' : '关门');
  for (const door of [other, own]) {
    core.fire(GameEvent.CONTECT_DOOR, door);
    game.step(FRAME);
    // When the player goes to another door, the button moves to the cell of that one.
    expect(game.node('btnDoor')).toMatchObject(LogicUtils.cellPos(door.cell));
  }
});

test('names keep whole letters, look like their titles and go with their sleepers', async () => {
  // One letter to the eye but several code points, so cutting by length would tear it apart.
  const family = '👨‍👩‍👧';
  const [RED_TO_YELLOW, FIRST] = [8, 1];
  const match = await inMatch('coop', [
    { nickName: '一二三四五六七👻九十', nameSkin: 0 },
    { nickName: `${family.repeat(8)}！`, nameSkin: FIRST },
    { nickName: 'Z', nameSkin: RED_TO_YELLOW },
    { nickName: '阿呆', nameSkin: 999 },
  ]);
  const { core, game, scene } = match;
  scene.camera.follow({ x: core.config.startPosition.x * 100, y: core.config.startPosition.y * 100 });
  game.step(FRAME);
  const plates = scene.field.bars.children.filter(({ name }) => name.startsWith('skinName'));
  // A skin that does not exist, here 999, falls back to plate 0.
  expect(plates.map(({ name }) => name)).toEqual(['skinName0', 'skinName1', 'skinName8', 'skinName0']);
  const names = plates.map((plate) => partOf(plate, 'labName') as Node);
  // Eight letters stay and the rest becomes a dot sign. The first name has ten, with the ghost as
  // its eighth; eight families and one more sign make nine.
  expect(names.map(textOn)).toEqual(['一二三四五六七👻…', `${family.repeat(8)}…`, 'Z', '阿呆']);
  // The first and the last share a plate but not a colour, so the colour does not depend on the
  // plate alone.
  expect(names.map(({ color }) => color.toString(16))).toEqual(['6eee32', 'cfe8ff', 'ff8f8f', 'c5cec1']);
  expect([partOf(plates[2], 'L')?.x, partOf(plates[2], 'R')?.x]).toEqual([-50, 50]);
  expect(picturesIn(plates[0])).toEqual(['gradeIcon/1']);

  game.step(1.97);
  // The mask picks the green part. It was 8f at the start and is above cf now: the colour of this
  // skin moves with time.
  expect((names[2]?.color ?? 0) & 0xff00).toBeGreaterThan(0xcf00);
  core.deaths.playerDead(core.roles[2] as Role);
  game.step(FRAME);
  // Only the plate of the dead role is destroyed; the others are still the same nodes.
  expect(plates.map(({ isValid }) => isValid)).toEqual([true, true, false, true]);

  // In a double bed each has his half.
  match.lieDown(core.roles[0]);
  const { x, y } = match.lieDown(core.roles[3], core.roles[0]);
  scene.camera.follow({ x: x * 100, y: y * 100 });
  game.step(FRAME);
  // Half a bed leaves less room than a plate alone: three to six letters remain instead of eight.
  // The short name beside it is still whole.
  expect(textOn(names[0])).toMatch(/^一二三四?五?六?…$/);
  expect(textOn(names[3])).toBe('阿呆');
});

test('names of who stands close together hang above each other, and the own one stays', async () => {
  const { core, game, scene } = await inMatch('coop');
  const own = core.mine as Role;
  for (let frame = 0; frame < 60; frame++) {
    // Put back on the same spot before each frame, for they would walk apart. Sixty frames give
    // the plates time to settle.
    for (const role of core.roles) Object.assign(role, { x: own.x, y: own.y });
    game.step(FRAME);
  }
  const plates = scene.field.bars.children.filter(({ name }) => name.startsWith('skinName'));
  const heights = plates.map(({ y }) => Math.round(y - (plates[0]?.y ?? 0)));
  // Heights are measured from the first plate, the own one: it stays at 0, and each further name
  // is 42 higher.
  expect(heights).toEqual([0, 42, 84, 126]);
});

test("everybody's colour is around his head and on his bed, and nobody else's", async () => {
  const match = await inMatch('boss');
  const { core, game, scene } = match;
  for (const role of core.roles) match.lieDown(role);
  const plates = scene.field.bars.children.filter(({ name }) => name.startsWith('skinName'));
  const heads = game.node('heads')?.children.filter(({ live }) => live) ?? [];
  const colours = core.roles.map(({ skinRes, x, y }, place) => {
    // The face is found by its picture and not by its place, so the order of the heads does not
    // matter.
    const face = heads.map((head) => head.child('icon')).find((each) => picturesIn(each)[0] === `head/${skinRes}`);
    const ring = partOf(face, 'camp/ring') as Node;
    // With 0 digits the comparison is loose: anything less than 0.5 away from 1.1 passes.
    expect((ring.width * ring.scale) / Number(face?.width)).toBeCloseTo(1.1, 0);
    scene.camera.follow(LogicUtils.scenePos({ x, y }));
    game.step(FRAME);
    expect(partOf(plates[place], 'BedTag')?.color).toBe(ring.color);
    return ring.color;
  });
  // A set drops duplicates, so equal sizes mean that no two roles share a colour.
  expect(new Set(colours).size).toBe(core.roles.length);
});

test('the witch is seen for as long as she visits', async () => {
  const { core, game } = await inMatch('coop');
  // Shown and hidden twice, so a second visit must work like the first.
  const isSeen = [true, false, true, false].map((isHere) => {
    core.witch.showWitch(isHere);
    game.step(0.5);
    return game.node('actor/playernpc_1') !== undefined;
  });
  expect(isSeen).toEqual([true, false, true, false]);
});

test('the mark that tells the player who he is hovers right above his name, as a sleeper and as a ghost', async () => {
  const heightOverName = async (name: string, prepare: (match: Match) => void): Promise<number> => {
    const match = await inMatch(name);
    prepare(match);
    match.game.step(0.1);
    // The own plate is known by its depth, which no name or index has to tell.
    const nameOf = match.scene.field.bars.children.find((plate) => plate.z === 1 - Number.MAX_SAFE_INTEGER);
    // Mark and name may hang below different parents, so both heights are taken in world
    // coordinates.
    const height = (node?: Node): number => (node as Node).toWorld({ x: 0, y: 0 }).y;
    const above = height(match.game.node('OwnMark/pointer')) - height(partOf(nameOf, 'labName'));
    match.front.reset();
    return above;
  };
  const heights = [
    await heightOverName('coop', ({ core }) => {
      // The friends are sent to the corner, where their names cannot mix with the own one.
      for (const role of core.roles) if (!role.isMine) Object.assign(role, { x: 0, y: 0 });
    }),
    await heightOverName('ghost', ({ core }) => {
      core.spawning.createMonster({ level: 1, skin: 1, monsterType: MONSTER_TYPE.common, posGhost: cellAt(5, 5) });
    }),
  ];
  for (const height of heights) {
    expect(height).toBeGreaterThan(40);
    expect(height).toBeLessThan(90);
  }
});

test('no name covers the player himself, and the others can be read', async () => {
  const { core, game, scene } = await inMatch('coop');
  const [own, before, aside] = core.roles as [Role, Role, Role];
  for (let frame = 0; frame < 60; frame++) {
    // One cell lower in y, so the name above this role would lie on the player. The other role is
    // four cells to the side and covers nobody.
    Object.assign(before, { x: own.x, y: own.y - CELL_LOGIC_WIDTH });
    Object.assign(aside, { x: own.x + 4 * CELL_LOGIC_WIDTH, y: own.y });
    game.step(FRAME);
  }
  const plates = scene.field.bars.children.filter(({ name }) => name.startsWith('skinName'));
  // The plates are looked up by the index of the role. Only the name that would cover the player
  // is invisible.
  expect([own, before, aside].map(({ index }) => plates[index]?.opacity)).toEqual([255, 0, 255]);
});

test('everybody looks where he goes: the player, his friends and the witch', async () => {
  const { core, game, drag, scene } = await inMatch('coop');
  core.witch.showWitch(true);
  // Keeps for each figure its last x, the number of its moves, and how many of them it made facing
  // ahead.
  const walks = new Map<Node, { x: number; forwards: number; steps: number }>();
  // First to the right and then to the left, so a figure that never turns is wrong about half of
  // the time.
  for (const way of [300, -300]) {
    const lift = drag(way, 0);
    for (let frame = 0; frame < 180; frame++) {
      game.step(FRAME);
      for (const figure of scene.field.actor.children) {
        if (!figure.name.startsWith(Res.PLAYER_SKIN)) continue;
        const walk = walks.get(figure) ?? { x: figure.x, forwards: 0, steps: 0 };
        walks.set(figure, walk);
        const step = figure.x - walk.x;
        walk.x = figure.x;
        // Tiny shifts say nothing about a direction and are not counted.
        if (Math.abs(step) < 1) continue;
        walk.steps++;
        // They are drawn looking to the left.
        if (Math.sign(step) === -Math.sign(figure.scaleX)) walk.forwards++;
      }
    }
    lift();
  }
  // Whoever hardly moved is left out, since a few moves during a turn would spoil his share.
  const walkers = [...walks.values()].filter(({ steps }) => steps > 10);
  expect(walkers.length).toBeGreaterThan(2);
  // A turn takes some frames.
  expect(Math.min(...walkers.map(({ forwards, steps }) => forwards / steps))).toBeGreaterThan(0.6);
});

test('a ghost that hid for too long goes out without its player, who watches it and hears why it does not obey', async () => {
  const { core, game, scene, FlashTextMgr } = await inMatch('ghost');
  const ghost = core.mineMonster as Monster;
  const toast = vi.spyOn(FlashTextMgr, 'toast');
  // Sends the movement of a finger straight to the field, without going through the touches of the
  // stage.
  const drag = (): void => scene.field.node.emit('touchmove', { x: 9, y: 9, startX: 0, startY: 0, dx: 9, dy: 9 });
  drag();
  // As long as the player steers the ghost himself, a drag needs no explanation.
  expect(toast).not.toHaveBeenCalled();

  // From here the ghost walks by itself, as it does after hiding for too long.
  ghost.switchAI(true);
  Object.assign(ghost, { x: 5 * 1024, y: 5 * 1024 });
  drag();
  drag();
  game.step(1);
  const { x, y } = scene.game.ownGhost as { x: number; y: number };
  // The camera sits exactly on the ghost, though the player no longer moves it.
  expect([scene.camera.x, scene.camera.y]).toEqual([x, y]);
  // Two drags were made after the switch, but the reason is given once.
  expect(toast.mock.calls).toEqual([[Lg.GAME.GHOST_GONE_OUT]]);

  const [prey] = core.roles;
  core.deaths.playerDead(prey as Role);
  game.step(FRAME);
  // The death is told with the name of the victim, also while the ghost is out by itself.
  expect(toast.mock.lastCall).toEqual([`${prey?.nickName}的好梦，真香！`]);
});
