import { afterEach, expect, test, vi } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import { Res } from '../../src/foundation/define/Const';
import {
  DIR,
  GHOST_TYPE,
  GhostBuff,
  GhostSkill,
  GhostState,
  PetType,
  SkillGroup,
} from '../../src/foundation/define/GameDefine';
import { Lg } from '../../src/foundation/define/Language';
import { EGG_DIR } from '../../src/foundation/define/LogicDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import { Evt } from '../../src/foundation/events/Evt';
import { type Cell, cellAt, type Point } from '../../src/foundation/grid/Cell';
import { before } from '../../src/game_scene/roomView';
import type { Ghost } from '../../src/offline/actors/ghosts/Ghost';
import type { Role } from '../../src/offline/actors/roles/Role';
import type { OfflineScene } from '../../src/offline_scene/OfflineScene';
import { onScreen } from '../support/onScreen';

afterEach(() => vi.restoreAllMocks());

const FRAME = 1 / 60;
const CANNON = 301;
/** With its outline. */
const BAR_HEIGHT = 30;

const below = (node: Node | undefined): Node[] => node?.children.flatMap((child) => [child, ...below(child)]) ?? [];

/** A game whose ghosts are still at home. */
async function haunted(mode = 'double') {
  const program = await onScreen();
  await program.play(mode);
  const { game, map, EventMgr } = program;
  const { Skeleton } = await import('../../src/engine/skeleton/Skeleton');
  const front = await import('../../src/offline_scene/Map');
  const scene = game.node('Canvas/game')?.get(front.Map)?.scene as OfflineScene;
  const partOf = (ghost: Ghost, name: string) => below(scene.ghosts.nodeOf(ghost)).find((node) => node.name === name);
  return {
    ...program,
    scene,
    events: EventMgr.inst,
    ghost: map.ghostList[0] as Ghost,
    partOf,
    skeletonOf: (ghost: Ghost) => partOf(ghost, `boss${ghost.skin}`)?.get(Skeleton),
    count: (name: string) => below(game.node('Canvas/game')).filter((node) => node.name === name && node.live).length,
    summon(): Ghost {
      map.ghosts.newGhost({});
      return map.ghostList.at(-1) as Ghost;
    },
  };
}

test('two eyes in the dark stand for a ghost until its picture has come', async () => {
  const { game, until, partOf, skeletonOf, summon } = await haunted();
  const serve = fetch;
  let arrive = (): void => {};
  const line = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  vi.stubGlobal('fetch', async (url: string) => {
    if (url.includes('/spine/')) await line;
    return serve(url);
  });
  const ghosts = Array.from({ length: 8 }, summon);
  game.step(0.5);
  const awaited = ghosts.filter((ghost) => !skeletonOf(ghost)?.isWhole);
  const shadows = (): Ghost[] => ghosts.filter((ghost) => partOf(ghost, 'effect/ghostShadow')?.live);
  expect(awaited.length).toBeGreaterThan(0);
  expect(shadows()).toEqual(awaited);
  const [dying, ...others] = awaited;
  const drawing = dying && skeletonOf(dying)?.node;
  dying?.subHP(dying.hp);
  expect(drawing?.live).toBe(false);
  arrive();
  await until(() => others.every((ghost) => skeletonOf(ghost)?.isWhole));
  game.step(FRAME);
  expect(shadows()).toEqual([]);
});

test('a ghost walks to a door, strikes at it, and leaves nothing behind when it dies', async () => {
  const errors = vi.spyOn(console, 'error');
  const { game, scene, ghost, skeletonOf, lieDown, summon, count } = await haunted();
  lieDown();
  const seen = new Set<string | undefined>();
  for (let second = 0; second < 90 && !seen.has('skill1'); second += 0.25) {
    game.step(0.25);
    seen.add(skeletonOf(ghost)?.animation);
  }
  expect([...seen]).toEqual(['idle', 'move', 'skill1']);

  const newcomer = summon();
  const bars = count('ghostInfo');
  game.step(1.1);
  expect(count('ghostInfo')).toBe(bars + 1);
  const dying = scene.ghosts.nodeOf(newcomer);
  expect([dying?.x, dying?.y]).toEqual([newcomer.x, newcomer.y - 50]);
  newcomer.subHP(newcomer.hp);
  expect([scene.ghosts.nodeOf(newcomer), count('ghostInfo')]).toEqual([undefined, bars]);
  game.step(0.5);
  expect([dying?.isValid, count('ghostPop') > 0]).toEqual([false, true]);
  game.step(1);
  expect(count('ghostPop')).toBe(0);
  expect(errors).not.toHaveBeenCalled();
});

test('a giant is announced where the tutorial leaves room, and cannons follow him before he is in reach', async () => {
  const { game, map, scene, lieDown } = await haunted('guide');
  const { getLabel } = await import('../../src/ui/nodes/labels');
  const bed = lieDown();
  const [cell] = scene.game.ownCells;
  const cannon = cell && map.addBuilding(map.myIndex, CANNON, cell);
  for (const ghost of map.ghostList) map.ghosts.remove(ghost);
  map.addGhost({ type: GHOST_TYPE.superSingle });
  game.step(1);
  const { warning, Label } = scene.hud.signs.ui;
  expect([warning.active, warning.y > 0, getLabel(Label)]).toEqual([true, true, Lg.GAME.GIANT_COMES]);
  const [giant] = map.ghostList;
  const figure = cannon && scene.buildings.nodeOf(cannon);
  const barrel = below(figure).find((node) => node.name === '2');
  const angles = [-500, 500].map((x) => {
    Object.assign(giant ?? {}, { x: bed.position.x + x, y: bed.position.y - 900 });
    game.step(1);
    return barrel?.angle ?? 0;
  });
  expect(Math.abs((angles[0] ?? 0) - (angles[1] ?? 0))).toBeGreaterThan(20);
});

test('the sleeping boss is seen before the player at each strike, and comes on its own feet once it is awake', async () => {
  const { game, map, scene, events, lieDown } = await haunted('boss');
  lieDown();
  const boss = map.ghosts.bossGhost as Ghost;
  const shown = (): readonly number[] => [scene.ghosts.nodeOf(boss)?.x ?? 0, scene.ghosts.nodeOf(boss)?.y ?? 0];
  const home = shown();
  const { x, y } = boss;
  // Wherever he looks.
  for (const view of [
    { x: scene.camera.x, y: scene.camera.y },
    { x: 300, y: 300 },
  ]) {
    scene.camera.lookAt(view);
    map.waves.bossSkill(1);
    game.step(1);
    expect(scene.camera.isNodeInScreen(scene.ghosts.nodeOf(boss) as Node, 0)).toBe(true);
    expect([boss.x, boss.y]).toEqual([x, y]);
    game.step(4);
    expect(shown()).toEqual(home);
  }
  map.waves.bossSkill(1);
  boss.isRage = true;
  events.fire(Evt.BOSS_HOWL);
  game.step(FRAME);
  expect(Math.hypot((shown()[0] ?? 0) - boss.x, (shown()[1] ?? 0) - boss.y)).toBeLessThan(100);
});

test('a boss totters before he bursts, then his ghosts go with him, and only then do the results come', async () => {
  const { game, map, scene, lieDown, summon, count, ViewMgr } = await haunted('boss');
  lieDown();
  const boss = map.ghosts.bossGhost as Ghost;
  boss.isRage = true;
  const others = [summon(), summon()];
  game.step(1);
  const figure = scene.ghosts.nodeOf(boss);
  const left = (): number => others.filter((ghost) => scene.ghosts.nodeOf(ghost)).length;
  const results = (): boolean => ViewMgr.inst.getShowRecords().includes(UI.RESULTS_VIEW);
  boss.subHP(boss.hp);
  game.step(1);
  expect([figure?.isValid, count('ghostPop'), left()]).toEqual([true, 0, 2]);
  game.step(1.2);
  expect([figure?.isValid, count('ghostPop') > 0, left(), results()]).toEqual([false, true, 0, false]);
  game.step(1.5);
  expect(results()).toBe(true);
});

test('a ghost that strikes at a door from below, or passes it, leaves it to be seen', async () => {
  const { game, map, play, lieDown } = await onScreen();
  await play('guide');
  const [door] = lieDown().room.doors;
  const struck = door && map.getBuilding(door.x, door.y);
  for (let seconds = 0; seconds < 150 && struck?.hp === struck?.maxHP; seconds++) game.step(1);
  game.step(0.5);
  const bar = game.node('bars/ghostInfo') as Node;
  const ghost = map.ghostList[0] as Ghost;
  const { x, y } = struck?.position ?? { x: 0, y: 0 };
  expect(bar.x).toBe(x);
  // The bar stands above the hat.
  expect(bar.y).toBeLessThan(y);

  map.stopPlay();
  const heights: number[] = [];
  for (let from = -400; from <= 400; from += 4) {
    ghost.x = x + from;
    game.step(1 / 60);
    heights.push(bar.y);
    if (Math.abs(from) < 100) expect(bar.y).toBeLessThan(y);
  }
  // Far from the door it is where it is on the map, and on the way there it never jumps.
  expect(heights.at(-1)).toBe(ghost.y + ghost.infoPosY);
  expect(Math.max(...heights.slice(1).map((height, i) => Math.abs(height - (heights[i] ?? 0))))).toBeLessThan(8);
});

test('a giant that comes up to a wall stops where the floor still shows him whole, at a door and far from it', async () => {
  const { game, map, scene, lieDown } = await haunted('boss');
  const { x, y } = scene.house.placeOf(lieDown().room.doors[0] as Cell);
  const boss = map.ghosts.bossGhost as Ghost;
  map.stopPlay();
  for (const aside of [0, 300]) {
    const heights: number[] = [];
    for (let below = 500; below >= 100; below -= 2) {
      Object.assign(boss, { x: x + aside, y: y - below });
      game.step(FRAME);
      heights.push(Number(scene.ghosts.nodeOf(boss)?.y));
    }
    game.step(1);
    expect(Math.max(...heights), `${aside}`).toBeLessThan(y - 250);
    expect(scene.ghosts.nodeOf(boss)?.y, `${aside}`).toBeCloseTo(Math.max(...heights), 0);
  }
});

test('a ghost walks past a closed door in a side wall without a stop or a leap', async () => {
  const { game, map, scene, ghost, lieDown } = await haunted('hard');
  lieDown();
  // By then the others have shut theirs as well.
  game.step(12);
  map.stopPlay();
  const door = scene.buildings.doors.find(
    ({ building: { closed, dir } }) => closed && (dir === DIR.UP || dir === DIR.DOWN),
  );
  const { x, y } = door?.place ?? { x: 0, y: 0 };
  const drift = new Set<number>();
  Object.assign(ghost, { x: x + 100, y: y + 140 });
  game.step(1);
  while (ghost.y > y - 140) {
    ghost.y -= 3;
    game.step(FRAME);
    drift.add(Math.round(Number(scene.ghosts.nodeOf(ghost)?.y) - ghost.y));
  }
  expect([door !== undefined, drift.size]).toEqual([true, 1]);
});

test.each([3, 5])(
  '%i ghosts that climb a staircase behind each other come up in files, between its walls',
  async (count) => {
    const { game, map, scene, ghost, summon } = await haunted('single');
    const all = [ghost, ...Array.from({ length: count - 1 }, summon)];
    const { x, y } = ghost;
    map.stopPlay();
    for (let frame = 0; frame < 120; frame++) {
      for (const [i, each] of all.entries()) Object.assign(each, { x, y: y + 3 * frame - 60 * i });
      game.step(FRAME);
    }
    const places = all.map((each) => scene.ghosts.placeOf(each));
    for (const [i, { x, y }] of places.entries()) {
      expect(map.board.isWall(map.indexX(x), map.indexY(y))).toBe(false);
      if (i) expect(Math.abs(x - Number(places[i - 1]?.x))).toBeGreaterThan(45);
    }
  },
);

test('of ghosts at a door in a side wall each shows its face', async () => {
  const { game, map, scene, ghost, summon, lieDown } = await haunted();
  lieDown();
  map.stopPlay();
  const door = scene.buildings.doors.find(({ building }) => building.closed)?.place ?? { x: 0, y: 0 };
  const places = (...ghosts: Ghost[]) => {
    for (const each of ghosts) Object.assign(each, { x: door.x - 100, y: door.y });
    game.step(2);
    return ghosts.map((each) => scene.ghosts.nodeOf(each) as Node);
  };
  const [lower, upper] = places(ghost, summon()) as [Node, Node];
  expect([lower.x, upper.x]).toEqual([door.x - 100, door.x - 184]);
  const [first, middle, last] = places(ghost, ...map.ghostList.slice(1), summon()) as [Node, Node, Node];
  expect([first.x, middle.x, last.x]).toEqual([door.x - 184, door.x - 100, door.x - 184]);
  expect(last.y - first.y).toBeGreaterThan(100);
});

test('a crowd that has come up to a door spreads over the floor, and leaves it to be seen', async () => {
  const { game, map, scene, summon, lieDown } = await haunted('boss');
  lieDown();
  map.stopPlay();
  const ghosts = Array.from({ length: 9 }, summon);
  const door = scene.buildings.doors.find(({ building }) => building.closed)?.place ?? { x: 0, y: 0 };
  for (const far of [400, 100]) {
    for (const ghost of ghosts) Object.assign(ghost, { x: door.x, y: door.y - far });
    game.step(4);
  }
  const places = ghosts.map((ghost) => scene.ghosts.placeOf(ghost));
  const isInWall = ({ x, y }: Readonly<Point>) => map.board.isWall(map.indexX(x), map.indexY(y));
  const isBeforeDoor = ({ x, y }: Readonly<Point>) => Math.abs(x - door.x) < 80 && y > door.y - 170;
  expect(places.filter((place) => isInWall(place) || isBeforeDoor(place))).toEqual([]);
  const leastApart = Math.min(
    ...places.flatMap((one, i) => places.slice(i + 1).map((other) => Math.hypot(one.x - other.x, one.y - other.y))),
  );
  expect(leastApart).toBeGreaterThan(50);
});

test('hits in quick succession show once, bring the ghost to the front, and hide no bar beside it', async () => {
  const { game, scene, ghost, summon, count } = await haunted();
  const lower = Object.assign(summon(), { x: ghost.x, y: ghost.y - 10 });
  game.step(1.1);
  const record = vi.spyOn(scene.session, 'startRecord');
  const isInFront = () => Number(scene.ghosts.nodeOf(ghost)?.z) > Number(scene.ghosts.nodeOf(lower)?.z);
  const brightness = () =>
    scene.field.bars.children.filter(({ name }) => name === 'ghostInfo').map((bar) => bar.opacity);
  ghost.subHP(1);
  game.step(0.1);
  ghost.subHP(1);
  game.step(0.15);
  expect([count('effect/yanwu'), isInFront(), brightness(), record.mock.calls.length]).toEqual([
    1,
    true,
    [255, 255],
    0,
  ]);
  game.step(0.22);
  expect(count('effect/yanwu')).toBe(0);
  game.step(2.2);
  expect([isInFront(), brightness()]).toEqual([false, [255, 255]]);
  ghost.subHP(ghost.hp - 0.29 * ghost.maxHp);
  expect(record).toHaveBeenCalled();
});

test('what the HUD has over a ghost can be seen through, as long as more than its hem is there', async () => {
  const { game, map, scene, ghost, lieDown } = await haunted();
  lieDown();
  map.ghostStartTime = 0;
  game.step(1);
  map.stopPlay();
  const placeOf = (node: Node) => node.toWorld({ x: 0, y: 0 });
  const [skill] = scene.skills.buttons;
  for (const piece of [game.node('Heads/heads'), skill] as Node[]) {
    const [origin, place] = [placeOf(scene.field.node), placeOf(piece)];
    const seen = [-60, 60, -1000].map((above) => {
      Object.assign(ghost, { x: place.x - origin.x, y: place.y - origin.y + above });
      game.step(1);
      return piece.opacity;
    });
    expect(seen).toEqual([170, 255, 255]);
  }
});

test('ice stays for as long as anything holds the ghost, and who enters meanwhile only stands still', async () => {
  const { game, events, ghost, partOf, skeletonOf, summon, count } = await haunted();
  const state = (of: Ghost) => {
    game.step(0.05);
    return { isIced: partOf(of, 'effect/ice') !== undefined, isPaused: skeletonOf(of)?.paused };
  };
  ghost.setFrozen('waveSkill', true);
  events.fire(Evt.FREEZE_GHOST, true);
  events.fire(Evt.FREEZE_ONE_GHOST, ghost, true);
  ghost.setFrozen('snowball', true);
  const late = summon();
  late.setFrozen('waveSkill', true);
  expect([state(late), count('effect/ice'), count('Frost')]).toEqual([{ isIced: false, isPaused: true }, 1, 1]);

  for (const each of [ghost, late]) each.setFrozen('waveSkill', false);
  events.fire(Evt.FREEZE_GHOST, false);
  expect([state(ghost), state(late).isPaused, count('Frost')]).toEqual([{ isIced: true, isPaused: true }, false, 0]);
  ghost.setFrozen('snowball', false);
  expect(state(ghost)).toEqual({ isIced: false, isPaused: false });
});

test('marks last as long as their cause, also through a pause', async () => {
  const { game, map, ghost, partOf } = await haunted();
  const marks = () => ['Dizziness', 'effect/vine', 'effect2', 'rageAura'].filter((name) => partOf(ghost, name));
  ghost.hitDizzy(1);
  ghost.addBuff(GhostBuff.vine, 1);
  ghost.addBuff(GhostBuff.bearSpirit, 1, 0);
  ghost.skills.useSkillSSHua();
  map.isGamePause = true;
  game.step(3);
  expect(marks()).toHaveLength(4);
  map.isGamePause = false;
  game.step(2.1);
  expect(marks()).toEqual([]);
});

test('a ghost looks where it goes, and what it earns rises behind its back', async () => {
  const { game, map, scene, events, ghost, partOf, skeletonOf, lieDown } = await haunted();
  lieDown();
  map.stopPlay();
  scene.camera.follow(ghost);
  for (const way of [1, -1, 1]) {
    // One that has had enough runs home in tears.
    ghost._state = way < 0 ? GhostState.RUN_AWAY : GhostState.SEARCH_ENEMY;
    for (let step = 0; step < 60; step++) {
      ghost.x += 2 * way;
      game.step(FRAME);
    }
    expect(skeletonOf(ghost)?.animation).toBe(way < 0 ? 'cry' : 'move');
    const { x, y } = scene.ghosts.nodeOf(ghost) as Node;
    const shadows = scene.field.actor.children.filter(({ name }) => name === 'effect/floorShadow');
    expect(shadows.filter((shadow) => shadow.x === x && shadow.y === y)).toHaveLength(1);
    events.fire(Evt.ADDGHOSTCOIN, ghost, 10);
    const gain = scene.field.effect.children.findLast(({ name }) => name === Res.ADD_COIN);
    // Its picture looks to the left.
    const looksRight = Number(partOf(ghost, Res.SPINE)?.scaleX) < 0;
    expect([looksRight, Math.sign(Number(gain?.x) - ghost.x)]).toEqual([way > 0, -way]);
  }
});

test('a trap is around a ghost for as long as it holds it', async () => {
  const { game, events, ghost, partOf } = await haunted();
  events.fire(Evt.GHOST_TRAP, 2, {} as never, ghost);
  const isHeld = [0.3, 1.6, 0.5].map((seconds) => {
    game.step(seconds);
    return partOf(ghost, Res.TRAP) !== undefined;
  });
  expect(isHeld).toEqual([true, true, false]);
});

test('what a ghost says can be read on both sides of the screen', async () => {
  const { game, map, scene, stage, events, ghost, lieDown } = await haunted();
  lieDown();
  map.stopPlay();
  for (const side of [-1, 1]) {
    scene.camera.follow({ x: ghost.x - side * 0.4 * stage.width, y: ghost.y });
    events.fire(Evt.GHOST_CHAT, ghost, '有人在睡吗');
    game.step(1);
    for (const name of ['imgChatBg', 'labChat']) {
      const piece = game.node(`ChatBubble/${name}`) as Node;
      const ends = [0, 1].map((end) => piece.toWorld({ x: (end - piece.anchorX) * piece.width, y: 0 }).x);
      expect([Math.min(...ends) > 0, Math.max(...ends) < stage.width], `${name} ${side}`).toEqual([true, true]);
    }
  }
});

test('the camera visits the ghosts in turn, and stays when there is none', async () => {
  const { map, scene, ghost, summon } = await haunted();
  const [second, third] = [summon(), summon()];
  const lookAt = vi.spyOn(scene.camera, 'lookAt');
  const next = [1, 2, 3, 4].map(() => (scene.ghosts.moveToGhost() as Ghost | undefined)?.ghostIndex);
  expect(next).toEqual([second, third, ghost, second].map(({ ghostIndex }) => ghostIndex));
  expect(lookAt.mock.calls.map(([at]) => map.ghostList.indexOf(at as Ghost))).toEqual([0, 1, 2, 0]);
  map.ghosts.clear();
  expect([scene.ghosts.moveToGhost(), lookAt.mock.calls.length]).toEqual([undefined, 4]);
});

test('the head in the corner is that of the ghost that a tap will show, whoever comes meanwhile', async () => {
  const { game, map, LoadMgr } = await haunted();
  map.ghosts.newGhost({ skin: 2 });
  const draw = vi.spyOn(LoadMgr.inst, 'setSprite');
  game.tap('headGhost');
  map.ghosts.newGhost({ skin: 3 });
  game.step(0.1);
  const faces = draw.mock.calls.map(([, , path]) => `${path}`).filter((path) => path.startsWith('head/'));
  expect(faces).toEqual(['head/boss_2', 'head/boss_2']);
});

test('where the player has no head of his own, his face follows that of the last ghost and leads to his bed', async () => {
  const { game, map, LoadMgr, lieDown, play } = await haunted();
  await play('single');
  lieDown();
  while (map.ghostList.length < 2) map.ghosts.newGhost({});
  game.step(1);
  const draw = vi.spyOn(LoadMgr.inst, 'setSprite');
  const field = game.node('field');
  const view = (): string => `${field?.x} ${field?.y}`;
  const home = view();
  const lookOn = (): unknown[] => {
    vi.setSystemTime(Date.now() + 1000);
    game.tap('headGhost');
    return [view() === home, draw.mock.lastCall?.[2]];
  };
  const ghosts = map.ghostList.map(({ skin }) => `head/boss_${skin}`);
  const player = `head/${map.mine?.skinRes}`;
  const round = [...ghosts.slice(1), player].map((next) => [false, next]);
  for (let rounds = 0; rounds < 2; rounds++) {
    expect(ghosts.map(lookOn)).toEqual(round);
    expect(lookOn()).toEqual([true, ghosts[0]]);
  }
  // The one at whom he looks falls, and no other is about.
  lookOn();
  map.ghosts.clear();
  expect([lookOn()[0], game.node('headGhost/dead')?.live]).toEqual([true, true]);
});

test('each mode tells its own share of the news', async () => {
  const { play, map, events } = await haunted();
  const { FlashTextMgr } = await import('../../src/ui/toasts/FlashTextMgr');
  const toast = vi.spyOn(FlashTextMgr, 'toast');
  const { GHOST_NEW_IN_TIP: enters, RUN_AWAY_TIP: flees, SKILL_TIPS } = Lg.GHOST;
  const shakes = SKILL_TIPS[GhostSkill.SKILL2];
  const told = { double: [enters, shakes, flees], hunter: [enters, shakes], king: [flees], single: [] };
  for (const [mode, news] of Object.entries(told)) {
    await play(mode);
    toast.mockClear();
    map.ghosts.newGhost({});
    for (const begins of [true, false])
      events.fire(Evt.GHOST_USE_SKILL, map.ghostList[0]?.ghostIndex ?? 0, GhostSkill.SKILL2, begins);
    events.fire(Evt.GHOST_RUN_AWAY);
    expect(toast.mock.calls.flat(), mode).toEqual(news);
  }
});

test('a soul destroys the building that it flies to', async () => {
  const { game, map, events, count } = await haunted('hunter');
  // Until a roommate has built something.
  const built = () => map.getBuildingAll().filter(({ isFixture, role }) => role && !isFixture);
  for (let second = 0; second < 120 && !built().length; second++) game.step(1);
  const standing = built();
  map.isGamePause = true;
  Object.assign(map.mineGhost ?? {}, { room: standing[0]?.room });
  events.fire(Evt.MONSTER_SKILL);
  game.step(1.1);
  const { x, y } = game.node('soul') ?? {};
  game.step(1);
  expect(standing.filter(({ isKilled }) => isKilled).map(({ position }) => [position.x, position.y])).toEqual([[x, y]]);
  expect(count('soul')).toBe(0);
});

test('the shows of skills come and go, and one that ends on its way never shows', async () => {
  const errors = vi.spyOn(console, 'error');
  const { game, map, events, ghost, until, count, LoadMgr } = await haunted();
  map.buffs.addBuff(SkillGroup.BEAR_SPIRIT, 60, 'bearSpirit');
  map.buffs.addBuff(SkillGroup.VINE_VORTEX, 60, 'vineVortex');
  for (const x of [3, 4]) events.fire(Evt.RED_HAT, cellAt(x, 3));
  await until(() => count('bearSpirit') && count('vineVortex') && count('skillLangEffect'));
  events.fire(Evt.USE_PUBLIC_SKILL, SkillGroup.SNOW, 1, { x: 0, y: 0 }, { x: 300, y: 0 });
  for (const line of ['咚咚咚', '有人在睡吗']) events.fire(Evt.GHOST_CHAT, ghost, line);
  expect([game.node('snowWarning')?.x, game.node('snowball')?.x]).toEqual([300, 0]);
  const names = ['bearSpirit', 'vineVortex', 'skillLangEffect', 'snowball', 'snowWarning', 'ChatBubble', 'wolf'];
  expect(names.map(count)).toEqual([1, 1, 1, 1, 1, 1, 0]);
  game.step(6);
  expect(names.map(count)).toEqual([0, 0, 0, 0, 0, 0, 2]);
  game.step(8);
  expect(count('wolf')).toBe(0);

  const load = vi.spyOn(LoadMgr.inst, 'loadPrefab').mockImplementation(() => {});
  for (const isOn of [true, false])
    events.fire(Evt.SKIN_SKILL, isOn, SkillGroup.VINE_VORTEX, { time: 0, res: 'vineVortex' });
  const [asked] = load.mock.calls;
  load.mockRestore();
  if (asked) LoadMgr.inst.loadPrefab(...asked);
  expect([asked?.[1], count('vineVortex')]).toEqual(['vineVortex', 0]);
  expect(errors).not.toHaveBeenCalled();
});

test('a pet that comes to a sleeper stands beside him, and hides his face neither in bed nor on his feet', async () => {
  const { game, map, scene } = await haunted('single');
  const role = map.mine as Role;
  map.pets.addPet(role, PetType.dog, 1);
  map.stopPlay();
  const { pet } = role;
  const aside = [0, 200].map((far) => {
    Object.assign(pet ?? {}, { x: role.x + far, y: role.y });
    game.step(FRAME);
    return Number(pet && scene.pets.nodeOf(pet)?.x) - role.x;
  });
  expect(aside).toEqual([44, 200]);
  // It is drawn looking to the left.
  const sides = [3, -3].map((vx) => {
    Object.assign(pet ?? {}, { vx });
    game.step(FRAME);
    return pet && scene.pets.nodeOf(pet)?.scaleX;
  });
  expect(sides).toEqual([-1, 1]);
});

test('hearts fly to the one whom the other looks at, until they part', async () => {
  const { game, events } = await haunted();
  for (const dir of [EGG_DIR.LEFT, EGG_DIR.RIGHT]) {
    const couple = { ...cellAt(4, 4), dir, index: 0, ids: [0, 1] };
    events.fire(Evt.ADD_EGG_ROLE_CELL, couple as never);
    // They are drawn flying to the left.
    expect(game.node(Res.XI_SHUN)?.scaleX).toBe(dir === EGG_DIR.LEFT ? 1 : -1);
    events.fire(Evt.DESTROY_EGG_ROLE_CELL, couple as never);
    expect(game.node(Res.XI_SHUN)).toBeUndefined();
  }
});

test('two pets give way to their game, and the one whose sleeper lives comes back', async () => {
  const { game, map, scene, until, count } = await haunted();
  const beds = map.getRooms().find((room) => room.beds.length === 2 && !room.isLock)?.beds ?? [];
  const owners = map.players.filter((role) => !role.isUser).slice(0, 2);
  for (const role of map.players) {
    map.pets.petDead(role.pet);
    role.setPath([]);
  }
  for (const [i, role] of owners.entries()) {
    const bed = beds[i] && map.getBuilding(beds[i].x, beds[i].y);
    if (!bed) throw new Error('no double bed');
    role.standOn(bed);
    map.beds.setRoleInBed(bed, role);
    map.pets.addPet(role, i ? PetType.dog : PetType.cat, 1);
  }
  await until(() => count('dogAndCat') || map.getGameTime() > 20);
  const shown = () => owners.map(({ pet }) => pet && scene.pets.nodeOf(pet)?.active);
  expect([count('dogAndCat'), shown()]).toEqual([1, [false, false]]);
  if (owners[0]) map.playerDead(owners[0]);
  game.step(0.1);
  expect([count('dogAndCat'), count('cat'), shown()]).toEqual([0, 0, [undefined, true]]);
});

test('the player who joins the ghosts gets a figure, and ghosts dance with everybody', async () => {
  const { game, map, play, skeletonOf } = await haunted('join');
  if (map.mine) map.playerDead(map.mine);
  expect(map.mineGhost && skeletonOf(map.mineGhost)).toBeDefined();

  await play('dance');
  map.dance.isDancing = true;
  game.step(0.1);
  const { Skeleton } = await import('../../src/engine/skeleton/Skeleton');
  expect(game.node(`spine/boss${map.ghostList[0]?.skin}`)?.get(Skeleton)?.animation).toBe('dance');
});

test('at a door in any wall its bar and that of a ghost of any size can both be read', async () => {
  const { game, map, scene, ghost, events, lieDown } = await haunted('hard');
  lieDown();
  game.step(12);
  map.stopPlay();
  const walls = new Set<DIR>();
  const covered: string[] = [];
  for (const [door] of scene.house.rooms.map(({ doors }) => doors)) {
    const building = door && map.getBuilding(door.x, door.y);
    if (!door || !building?.closed) continue;
    walls.add(door.arrow);
    events.fire(Evt.SUB_BUILDING_HP, building, ghost);
    for (const type of [GHOST_TYPE.common, GHOST_TYPE.super, GHOST_TYPE.superSingle]) {
      Object.assign(ghost, before(door, scene.house), { ghostType: type });
      events.fire(Evt.GHOST_HP, ghost, true);
      game.step(2);
      const bar = scene.ghosts.barOf(ghost);
      const bars = scene.field.bars.children.filter(({ name, live }) => name === 'buildingHP' && live);
      const isOver = ({ x, y, width }: Node): boolean =>
        Math.abs(x - Number(bar?.x)) < (width + Number(bar?.width)) / 2 && Math.abs(y - Number(bar?.y)) < BAR_HEIGHT;
      expect([bar?.live, bars.length > 0]).toEqual([true, true]);
      if (bars.some(isOver)) covered.push(`${GHOST_TYPE[type]} at ${DIR[door.arrow]}`);
    }
  }
  expect([walls.size, covered]).toEqual([3, []]);
});
