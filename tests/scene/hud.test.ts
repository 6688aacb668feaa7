/*
 * Plays the modes of the game on a real node tree and checks what the player can read, see and
 * tap. The program is loaded once into app, which all tests share, so each of them starts by
 * loading a mode, mostly through inBed or play. A test then changes the map or fires an event,
 * moves time on with game.step, and reads the result from nodes found by name. A step has to come
 * between a change and its check, since the pieces look at the game only as time passes.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import { Mp3Key } from '../../src/foundation/define/Const';
import { BUILD, GhostSkill, SpecialSkill } from '../../src/foundation/define/GameDefine';
import { Lg } from '../../src/foundation/define/Language';
import { Evt } from '../../src/foundation/events/Evt';
import { onScreen } from '../support/onScreen';

/** Long enough for the skill buttons to have looked at the game. */
const MOMENT = 0.25;
/** By then the goal has been read, and is gone. */
const GOAL_SECONDS = 7;
/** The variant of the single mode whose houses have one. */
const WITH_SMALL_ROOM = 3;

let app: Awaited<ReturnType<typeof load>>;

/**
 * The four modules are imported after onScreen has finished; static imports at the top would run
 * them before it.
 */
async function load() {
  const program = await onScreen();
  const { AtlasText } = await import('../../src/ui/display/AtlasText');
  const { Sprite } = await import('../../src/engine/picture/Sprite');
  const { SpecialSkillMgr } = await import('../../src/tables/SpecialSkillMgr');
  const { quickLoad } = await import('../../src/offline_scene/quickStart');
  return { ...program, AtlasText, Sprite, SpecialSkillMgr, quickLoad };
}

beforeAll(async () => {
  app = await load();
});
// The spies sit on objects that live as long as app, so without this their calls and replaced
// answers would reach the next test.
afterEach(() => vi.restoreAllMocks());

const shows = (path: string): boolean => app.game.node(path) !== undefined;

/**
 * Tries the picture text first and falls back to the plain label. A path without a node is
 * expected to give undefined, which the test of the goals relies on.
 */
function says(path: string): string | undefined {
  const node = app.game.node(path);
  return node?.get(app.AtlasText)?.value?.toString() ?? app.CompUtils.getLabel(node);
}

/** From the lowest up. */
const buttons = (side: 'Left' | 'Right'): string[] =>
  (app.game.node(`skillLayout${side}`)?.children ?? [])
    .filter((button) => button.active)
    .sort((a, b) => a.y - b.y)
    .map((button) => button.name);

/**
 * The bar's fillRange runs below zero, so -0.7 comes out as 0.7. A missing bar counts as -1 and so
 * as 1, a skill that has fully recovered.
 */
const recovered = (button: string): number =>
  -(app.game.node(`${button}/imgSkillBar`)?.get(app.Sprite)?.fillRange ?? -1);

function tap(button: string): void {
  app.game.tap(button);
  app.game.step(MOMENT);
}

/** The player lies in bed, and no ghost will disturb him. */
async function inBed(mode: string, variant?: number): Promise<void> {
  await app.play(mode, variant);
  app.SpecialSkillMgr.inst.specialSkill = SpecialSkill.MAKE_MONEY;
  // Puts the ghosts off beyond the length of the tests; a test that wants them sets this back to
  // 0.
  app.map.ghostStartTime = 9999;
  if (app.map.isGhostKingMode) app.map.beds.bedInAll();
  else app.lieDown();
  // The records are copied first, because closing a view may change the list that is being walked.
  for (const key of [...app.ViewMgr.inst.getShowRecords()]) app.ViewMgr.inst.close(key);
  app.game.step(MOMENT);
}

test('the countdown waits in a pause, and at its end the kings are put to bed once', async () => {
  const { play, game, map, AudioMgr } = app;
  await play('king');
  // Spied on only after play, so that sounds made while the mode was starting aren't counted.
  const sounds = vi.spyOn(AudioMgr.inst, 'play');
  const heard = (sound: string): number => sounds.mock.calls.filter(([, key]) => key === sound).length;
  game.step(3.5);
  // stopPlay hands back the function that ends the pause. The 20 seconds stepped before it is
  // called must change neither the label, still at 7, nor the three ticks heard.
  const resume = map.stopPlay();
  game.step(20);
  expect([says('labTime'), heard(Mp3Key.COUNT_DONW), map.mine?.isSleep]).toEqual(['7', 3, false]);
  resume();
  // With the 3.5 seconds before the pause this makes 12.5 seconds of play, enough to pass the end
  // of the countdown. The entry sound must then have come exactly once.
  game.step(9);
  expect([shows('countdown'), heard(Mp3Key.BOSS_ENTER), map.mine?.isSleep]).toEqual([false, 1, true]);
});

test.each([
  ['single', true],
  ['double', false],
])('a choice of endless coins shows its sign in the %s mode: %s', async (mode, isShown) => {
  const { game, map, quickLoad, until } = app;
  let isLoaded = false;
  void quickLoad(mode).then(() => {
    isLoaded = true;
  });
  // Loading and starting are separate steps here, because the choice of endless coins is made
  // between them, before startGame.
  await until(() => isLoaded);
  map.setSingleModeInfinite(true);
  map.startGame();
  game.step(MOMENT);
  expect(shows('infinite')).toBe(isShown);
});

test.each([
  ['double', ['imgStamina', 'heads', 'labGhostCount', 'btnClose']],
  ['hard', ['imgStamina', 'heads', 'labGhostCount', 'labHardTime', 'btnClose']],
  ['dance', ['imgStamina', 'heads', 'labTips', 'labelDanceCd', 'btnClose']],
  ['single', ['imgStamina', 'single', 'labGhostCount', 'labHardTime', 'btnClose']],
  ['dream2', ['imgStamina', 'heads', 'single', 'labGhostCount', 'labphotoNum', 'btnClose']],
  ['hunter', ['imgGhostHp', 'btnClose']],
])('when the ghosts have come, the mode %s shows its own pieces', async (mode, pieces) => {
  await app.play(mode);
  app.map.ghostStartTime = 0;
  app.game.step(MOMENT);
  const all = 'imgStamina imgGhostHp heads single labTips labGhostCount labHardTime labelDanceCd labphotoNum countdown';
  // The filter keeps the order of the names in all, with btnClose last, so the rows above must
  // list their pieces in that order. No row has the countdown, so it must be gone by now.
  expect([...all.split(' '), 'btnClose'].filter(shows)).toEqual(pieces);
});

test.each([
  ['hard', 'labHardTime'],
  ['dance', 'labelDanceCd'],
])('the clock of the mode %s tells the time that is left, second by second', async (mode, label) => {
  const { game, map } = app;
  await inBed(mode);
  map.ghostStartTime = 0;
  game.step(MOMENT);
  // Takes the first two numbers of the label as minutes and seconds, so 1 and 05 give 65. A
  // missing label gives 0, which is why the test also asks at the end for more than 0.
  const left = (): number => {
    const [minutes = 0, seconds = 0] = says(label)?.match(/\d+/g)?.map(Number) ?? [];
    return 60 * minutes + seconds;
  };
  const rules = () => Math.ceil(mode === 'hard' ? map.clock.getHardDownTime() : map.dance.getDanceDownTime());
  // The steps add up: the clock is compared at once, after 5 seconds and after 25.
  for (const seconds of [0, 5, 20]) {
    game.step(seconds);
    expect(left()).toBe(rules());
  }
  expect([left() > 0, shows('labelDanceCount')]).toEqual([true, false]);
});

test('while all dance the clock says so, and then counts to the next dance', async () => {
  const { game, map } = app;
  await inBed('dance');
  map.ghostStartTime = 0;
  game.step(MOMENT);
  map.dance.startDanceNow();
  game.step(2);
  const said = says('labelDanceCd');
  // Steps until the dance is over instead of assuming its length; the extra second afterwards lets
  // the label change to the next countdown.
  while (map.dance.isDancing) game.step(0.5);
  game.step(1);
  expect([said, says('labelDanceCd')]).toEqual(['蹦迪开启中', expect.stringMatching(/\d后开启$/)]);
});

test('a head leads to its sleeper, and tells when he has lost', async () => {
  const { game, map } = app;
  await inBed('double');
  const field = game.node('field') as Node;
  tap('heads/_head5');
  const atHome = [field.x, field.y];
  tap('heads/_head0');
  expect([field.x, field.y]).not.toEqual(atHome);
  // Players and heads are not numbered alike: the loss of players[2] has to mark _head1, and
  // neither of its neighbours.
  const third = map.players[2];
  if (third) map.playerDead(third);
  expect([0, 1, 2].map((slot) => shows(`_head${slot}/dead`))).toEqual([false, true, false]);
});

test('the alarm begins at half of the door, is silent in a pause, and ends when the door is mended in any way, but not when it falls', async () => {
  const { game, map, AudioMgr } = app;
  await inBed('single');
  const [play, stop] = [vi.spyOn(AudioMgr.inst, 'play'), vi.spyOn(AudioMgr.inst, 'stop')];
  const door = map.mine?.getBuilding(BUILD.DOOR);
  if (!door) throw new Error('no door');
  // Setting hp directly is followed by firing the event by hand, then by a single frame in which
  // the alarm may react.
  const alarmAt = (hp: number): boolean => {
    door.hp = hp;
    app.EventMgr.inst.fire(Evt.SUB_BUILDING_HP, door);
    game.step(1 / 60);
    return shows('blinking');
  };
  // Exactly half already counts as danger, while one point more does not.
  expect([alarmAt(door.maxHP / 2 + 1), alarmAt(door.maxHP / 2)]).toEqual([false, true]);
  expect(play).toHaveBeenCalledWith(false, Mp3Key.HEARTBEAT, true);
  const resume = map.stopPlay();
  game.step(MOMENT);
  expect(stop).toHaveBeenCalledWith(Mp3Key.HEARTBEAT);
  resume();
  // The door is mended here by an upgrade, without the test firing an event about its health, and
  // the alarm must end all the same.
  map.upgradeBuilding(door);
  game.step(MOMENT);
  expect(shows('blinking')).toBe(false);
  door.destroy();
  game.step(MOMENT);
  // The fallen door brings a ghost although the start time is still far off, and the alarm is on
  // again.
  expect([map.ghostList.length, shows('blinking')]).toEqual([1, true]);
});

test("whoever comes through the small room's broken door doesn't come to the player, so no alarm goes on about it", async () => {
  const { game, map } = app;
  await inBed('single', WITH_SMALL_ROOM);
  // Looks for a door in the player's own room whose state is set, then for the building on its
  // cell. A variant without one ends in the error below rather than in a test that proves nothing.
  const small = map.mine?.room?.doors.find(({ state }) => state);
  const door = small && map.getBuilding(small.x, small.y);
  if (!door) throw new Error('no small room');
  door.destroy();
  game.step(MOMENT);
  expect([map.ghostList.length, shows('blinking')]).toEqual([1, false]);
});

test('a door near half of its health has one alarm, which lowers the music until two seconds after the danger', async () => {
  const { game, map, AudioMgr } = app;
  await inBed('single');
  const play = vi.spyOn(AudioMgr.inst, 'play');
  const lower = vi.spyOn(AudioMgr.inst, 'lowerMusic');
  const door = map.mine?.getBuilding(BUILD.DOOR);
  if (!door) throw new Error('no door');
  // Four rounds of half a second at 0.5 and half a second at 0.6 cross the threshold again and
  // again. Each spell above half is shorter than the two seconds of grace, so one alarm must last
  // through all of them and the music be lowered once.
  for (let blow = 0; blow < 4; blow++) {
    for (const share of [0.5, 0.6]) {
      door.hp = door.maxHP * share;
      app.EventMgr.inst.fire(Evt.SUB_BUILDING_HP, door);
      game.step(0.5);
    }
  }
  const alarms = (): number => play.mock.calls.filter(([, key]) => key === Mp3Key.HEARTBEAT).length;
  expect([alarms(), lower.mock.calls]).toEqual([1, [[true]]]);
  game.step(2);
  expect([alarms(), lower.mock.lastCall]).toEqual([1, [false]]);
});

test.each([
  ['a warning', 'warning', 'single'],
  ["the tutorial's card", 'GuideGameTipsView/card', 'guide'],
])('%s stands above the ad at the bottom of the game, and at its old place without one', async (_, name, mode) => {
  const { game, until, EventMgr } = app;
  const { gameAd } = await import('../../src/ads/gameAd');
  await app.play(mode);
  EventMgr.inst.fire(Evt.NEXT_WAVE_WARNING, Lg.GAME.SINGLE_TIPS4);
  await until(() => shows(name));
  // The ad appears and goes again, so the third edge shows that the piece returns to its old
  // place. The edge is measured in world coordinates from the node's anchor.
  const lowerEdges = [0, 170, 0].map((height) => {
    gameAd.height = height;
    game.step(1);
    const piece = game.node(name) as Node;
    return piece.toWorld({ x: 0, y: -piece.anchorY * piece.height }).y;
  });
  const [usual = 0] = lowerEdges;
  // An edge below 100 proves that an ad 170 high would cover the piece if it didn't move.
  expect(usual).toBeLessThan(100);
  // A precision of -1 allows a difference of up to 5 units.
  expect(lowerEdges).toEqual([usual, usual + 170, usual].map((edge) => expect.closeTo(edge, -1)));
});

test('a second warning is not cut short by the end of the first', async () => {
  const { game, EventMgr } = app;
  await inBed('single');
  for (const text of [Lg.GAME.SINGLE_TIPS3, Lg.GAME.SINGLE_TIPS4]) {
    EventMgr.inst.fire(Evt.NEXT_WAVE_WARNING, text);
    // The second warning starts 4 seconds after the first. It is still there 4 seconds later and
    // gone after 5.1, so the end of the first falls within its time and must not remove it.
    game.step(4);
  }
  expect(says('warning/Label')).toBe(Lg.GAME.SINGLE_TIPS4);
  game.step(1.1);
  expect(shows('warning')).toBe(false);
});

test('the buttons come with the bed and go with it, and a special skill rests after every use', async () => {
  const { game } = app;
  await inBed('single');
  expect([buttons('Left'), buttons('Right')]).toEqual([
    ['btnPublicSkill1', 'btnPublicSkill2'],
    ['btnServicing', 'btnSpecialSkill'],
  ]);
  const { cd = 0, pram = 0 } = app.SpecialSkillMgr.inst.getCfgByGroupId(SpecialSkill.MAKE_MONEY) ?? {};
  for (let use = 0; use < 2; use++) {
    tap('btnSpecialSkill');
    expect(says('labSpecialTime')).toBe(`:${pram - 1}`);
    // The two steps make up one whole rest of cd seconds, so the skill is ready again for the
    // second round. The quarter second that tap adds is small enough for the tolerance of 0.05
    // below.
    game.step(0.7 * cd);
    expect(recovered('btnSpecialSkill')).toBeCloseTo(0.7, 1);
    expect(shows('specialClock')).toBe(false);
    game.step(0.3 * cd);
  }
  tap('btnGetUp');
  expect([...buttons('Left'), ...buttons('Right')]).toEqual([]);
});

test('a resting public skill offers a video, which ends its rest only when it is watched', async () => {
  const { map, videoShow, game } = app;
  await inBed('single');
  expect(shows('btnPublicSkill1/imgVideo')).toBe(false);
  map.actions.useSkillPublic(1);
  game.step(MOMENT);
  const video = vi.spyOn(videoShow, 'ask');
  const marks = [false, true].map((watched) => {
    video.mockImplementation((answer) => answer(watched));
    tap('btnPublicSkill1');
    return shows('btnPublicSkill1/imgVideo');
  });
  expect(marks).toEqual([true, false]);
});

test('a king counts his charges, and the last insider gets other skills', async () => {
  await inBed('king');
  tap('btnAttack');
  // With charges left there is no rest bar; it appears when the count reaches 0/3.
  expect([says('btnAttack/imgCount/labelCount'), shows('btnAttack/imgSkillBar')]).toEqual(['2/3', false]);
  for (let time = 0; time < 2; time++) tap('btnAttack');
  expect([says('btnAttack/imgCount/labelCount'), shows('btnAttack/imgSkillBar')]).toEqual(['0/3', true]);

  await inBed('insider');
  expect(buttons('Right')).toEqual(['btnServicing', ...[2, 3, 4, 5].map((id) => `btnRoleSkill${id}`), 'btnSkillInfo']);
  expect(['flame', 'duel'].map(shows)).toEqual([false, false]);
  // Everyone but the user loses, which leaves him as the last one and swaps his role skills for
  // the insider skills.
  for (const role of app.map.players) if (!role.isUser) app.map.playerDead(role);
  app.game.step(MOMENT);
  expect(['flame', 'duel'].map(shows)).toEqual([true, true]);
  expect(buttons('Right')).toEqual(['btnServicing', ...[1, 2, 3, 4, 5].map((id) => `btnInsiderSkill${id}`)]);
  tap('btnInsiderSkill2');
  // The bar is about half recovered after the quarter second inside tap, so a different MOMENT
  // would change the number expected here.
  expect(recovered('btnInsiderSkill2')).toBeCloseTo(0.5, 1);
});

test('whoever plays the ghost reads how many dreams are left', async () => {
  const { play, game, map } = app;
  await play('hunter');
  expect(shows('labPrey')).toBe(false);
  // The label is absent at the start and has to be there after 4 seconds. One lost player then
  // takes the count from 6 to 5.
  game.step(4);
  const dreams = [says('labPrey')];
  const [victim] = map.players;
  if (victim) map.playerDead(victim);
  game.step(MOMENT);
  expect([...dreams, says('labPrey')]).toEqual(['还剩6个好梦', '还剩5个好梦']);
});

test('who has joined the ghosts reads his new goal, and both of his goals go when they are read', async () => {
  const { game, map } = app;
  await inBed('join');
  const goal = (): unknown[] => [says('labWho'), says('labHow')];
  const seen = [goal()];
  game.step(GOAL_SECONDS);
  seen.push(goal());
  if (map.mine) map.playerDead(map.mine);
  game.step(MOMENT);
  seen.push(goal());
  game.step(GOAL_SECONDS);
  seen.push(goal());
  const gone = [undefined, undefined];
  // The four readings are the first goal, nothing, the goal after joining, and nothing again.
  // traits.goal is read only now, after the change of sides, and must still hold the first goal.
  expect(seen).toEqual([map.traits.goal, gone, Lg.GOAL.JOINED, gone]);
});

test('the boss pays more pieces after as many waves as he has promised, and promises nothing after the last rise', async () => {
  const { game, map, EventMgr } = app;
  await inBed('single', 5);
  const pieces = (): string | undefined => says('labPieceNum');
  // Picks the number out of the label's markup, between > and <. Without the label it gives 0,
  // which ends the outer loop below.
  const wavesToRise = (): number => Number(says('labRewardNeedLevel')?.match(/>(\d+)</)?.[1] ?? 0);
  const paid = [pieces()];
  for (let left = wavesToRise(); left; left = wavesToRise()) {
    // With a promise of 3 the label must read 3, 2 and 1 before the successive waves while the
    // pieces stay as last paid. After the third wave the new amount is noted and the next promise
    // is read.
    for (; left; left--) {
      expect([pieces(), wavesToRise()]).toEqual([paid.at(-1), left]);
      map.waves.singleLevel++;
      EventMgr.inst.fire(Evt.NEXT_WAVE, true);
      game.step(1 / 60);
    }
    paid.push(pieces());
  }
  expect(paid.slice(0, 3)).toEqual(['x0', 'x1', 'x2']);
  expect(shows('labRewardNeedLevel')).toBe(false);
});

test("a ghost's skills keep their order however they are bought, and its shop tells when a level can be paid", async () => {
  const { play, game, map, GhostMgr } = app;
  await play('hunter');
  const ghost = map.mineGhost;
  if (!ghost) throw new Error('no ghost');
  // Bought in the order 3, 1, yet the buttons must stand in the order 1, 3.
  for (const skill of [GhostSkill.SKILL3, GhostSkill.SKILL1]) {
    map.actions.unlockGhostSkill(ghost.ghostIndex, skill);
    game.step(MOMENT);
  }
  expect(buttons('Right')).toEqual(['btnGhostUpgrade', 'btnGhostSkill1', 'btnGhostSkill3']);
  // The pause is not lifted again, so the coin label and the dot have to follow ghost.exp even
  // while play is stopped.
  map.stopPlay();
  const price = GhostMgr.inst.getLevelExpById(ghost.lv);
  // One coin short shows no dot; the exact price is enough for it.
  const seen = [price - 1, price].map((coins) => {
    ghost.exp = coins;
    game.step(MOMENT);
    return [says('labCoin'), shows('btnGhostUpgrade/imgDot')];
  });
  expect(seen).toEqual([
    [`${price - 1}`, false],
    [`${price}`, true],
  ]);
});

test.each([
  ['phone', 720, 1280, 0],
  ['short phone', 720, 1153, 0],
  ['long phone with a notch', 720, 1560, 88],
  ['tablet', 768, 1024, 0],
  ['desktop window', 1440, 900, 0],
])("on a %s no piece lies on another, or in the host's corner", async (_, width, height, notch) => {
  const { stage, game } = app;
  stage.resize(width, height, { top: notch, bottom: notch / 2, left: 0, right: 0 });
  const names =
    'imgCoin imgStamina single countdown heads btnClose headGhost labGhostCount singleBossPiece singleBossRewardLevel ' +
    'skillLayoutLeft skillLayoutRight btnGetUp warning low/bg high/bg foe';
  for (const [mode, variant, isBossAwake] of [['insider'], ['dream2'], ['single', 5], ['single', 5, true]] as const) {
    await inBed(mode, variant);
    if (isBossAwake) {
      Object.assign(app.map.ghosts.bossGhost ?? {}, { isRage: true });
      app.map.ghostStartTime = 0;
      // The boss is put in a rage and the ghosts' start is moved to now, so that the foe piece
      // joins the layout under test.
      game.step(1);
      expect(shows('foe')).toBe(true);
    }
    const top = stage.height - stage.insets.top;
    const boxes = names
      .split(' ')
      .flatMap((name) => game.node(name) ?? [])
      .map(boxOf)
      .concat({ name: 'host', left: stage.width - 190, right: stage.width, bottom: top - 90, top });
    // Each pair is compared once, since a box is held only against those before it. The
    // comparisons are strict, so boxes that merely touch don't overlap.
    const overlaps = boxes.flatMap((a, i) =>
      boxes
        .slice(0, i)
        .filter((b) => a.left < b.right && b.left < a.right && a.bottom < b.top && b.bottom < a.top)
        .map((b) => `${a.name} on ${b.name}`),
    );
    // Guards against an empty success: with the host's corner counted, at least nine of the named
    // pieces must have been found.
    expect(boxes.length).toBeGreaterThan(9);
    expect(overlaps).toEqual([]);
  }
});

/** Without the clear rim that all pictures have. */
function boxOf(node: Node) {
  const rim = 5;
  const { name, width, height, anchorX, anchorY } = node;
  // Both opposite corners go through toWorld, so the scale of the parents is included. An unscaled
  // piece 100 wide, centred on x 300, spans 250 to 350 and is reported as 255 to 345.
  const { x, y } = node.toWorld({ x: -anchorX * width, y: -anchorY * height });
  const far = node.toWorld({ x: (1 - anchorX) * width, y: (1 - anchorY) * height });
  return { name, left: x + rim, right: far.x - rim, bottom: y + rim, top: far.y - rim };
}
