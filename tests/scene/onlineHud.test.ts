import { afterEach, beforeAll, describe, expect, test, vi } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import { SKIN_TYPE } from '../../src/foundation/define/Const';
import { BUILD, type SkinId } from '../../src/foundation/define/GameDefine';
import { Lg } from '../../src/foundation/define/Language';
import { FRAMES_A_SECOND, GAME_HARD_INFO, GroupType } from '../../src/foundation/define/LogicDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import { Evt } from '../../src/foundation/events/Evt';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { Cfg } from '../../src/foundation/tables/Cfg';
import type { Monster } from '../../src/lockstep/actors/monster/Monster';
import { applyAction } from '../../src/lockstep/core/actions';
import { ACTION } from '../../src/net/protocol/MsgDefine';
import { NO_PAYLOAD } from '../../src/net/protocol/messages';
import { MATCH_LINES } from '../../src/net/rooms/voices';
import { onScreen } from '../support/onScreen';
import { passVote } from '../support/passVote';
import { filledOf, partOf, picturesIn, textOn, textsIn } from '../support/reading';

/** Matches begin to step half a second after their start. */
const SECONDS_TO_BEGIN = 1;
const SECONDS_TO_GHOSTS = 32;
/** A room whose house has one. */
const WITH_SMALL_ROOM = 100_006;

let app: Awaited<ReturnType<typeof load>>;

async function load() {
  const program = await onScreen();
  const { quickMatch } = await import('../../src/online_scene/quickMatch');
  const { GhostMgr } = await import('../../src/tables/GhostMgr');
  const { LogicRoomUtils } = await import('../../src/lockstep/core/LogicRoom');
  const { LogicMgr } = await import('../../src/lockstep/LogicMgr');
  const { game, until } = program;
  const views = program.ViewMgr.inst;
  return {
    ...program,
    GhostMgr,
    LogicRoomUtils,
    front: LogicMgr.inst,
    views,
    /** A match in which the player lies in bed, if he is a sleeper, and no door falls. */
    async match(name: string, roomid?: number) {
      // What the match before has asked for would open over this one.
      await until(() => views.getShowRecords().every((key) => views.existsUI(key)));
      const front = await quickMatch(name, roomid);
      await until(() => views.getView(UI.GAME) && game.node('HudButtons'));
      game.step(SECONDS_TO_BEGIN);
      const core = front.realityCore;
      if (!core) throw new Error('no match');
      const sleep = (): void => {
        const bed = core.board.rooms
          .flatMap((room) => LogicRoomUtils.getRoomAliveBeds(room))
          .find((each) => !each.isSleep);
        if (core.mine && bed) core.beds.setRoleInBed(bed, core.mine);
      };
      const harden = (): void => {
        for (const building of core.buildings) building.maxHP = building.hp = 1e9;
      };
      return { front, core, sleep, harden };
    },
  };
}

beforeAll(async () => {
  app = await load();
});
afterEach(() => vi.restoreAllMocks());

const shows = (path: string): boolean => app.game.node(path) !== undefined;
const says = (path: string): string | undefined => textOn(app.game.node(path));

test.each([
  ['coop', 'imgStamina single labHardTime friends headGhost labGhostCount nightBar'],
  ['boss', 'imgStamina single heads headGhost labGhostCount nightBar foe singleBossPiece'],
  ['duel', 'imgStamina single labHardTime heads ghostGroupCount nightBar infinite'],
  ['sleeper', 'imgStamina heads headGhost labGhostCount foe'],
  ['ghost', 'imgGhostHp prey'],
])('when the ghosts have come, the match "%s" shows its own pieces', async (name, pieces) => {
  const { sleep, harden } = await app.match(name);
  sleep();
  harden();
  const later = 'countdown ghostGroupCount nightBar foe prey imgTimeLabBg';
  expect(later.split(' ').filter(shows)).toEqual(['countdown']);
  app.game.step(SECONDS_TO_GHOSTS);
  const all =
    'imgStamina imgGhostHp single labHardTime countdown heads friends headGhost labGhostCount ghostGroupCount nightBar foe ' +
    'prey singleBossPiece infinite';
  expect(all.split(' ').filter(shows).toSorted()).toEqual(pieces.split(' ').toSorted());
});

test.each([
  ['ghost', Lg.GOAL.GHOST],
  ['sleeper', Lg.GOAL.HAUNTED],
  ['duel', Lg.GOAL.DUEL],
])('the match "%s" begins by telling the player who he is and how he wins', async (name, words) => {
  await app.match(name);
  app.game.step(3);
  expect(['labWho', 'labHow'].map(says)).toEqual(words);
});

test.each([
  ['coop', true],
  ['duel', false],
])('in the match "%s" whether signs to free beds show is %s', async (name, hasSigns) => {
  await app.match(name);
  expect(app.game.node('bedSigns')?.children.length).toBe(hasSigns ? 1 : 0);
});

test('the vote sends one choice, tells the result, and is over for whoever has said nothing', async () => {
  const { game, until, views, match } = app;
  const isOpen = (): boolean => views.isShow(UI.HARD_SELECT);
  const opened = (): Promise<unknown> => until(() => views.getView(UI.HARD_SELECT) && shows('_choice3'));

  const { front } = await match('coop');
  await opened();
  const sent = vi.spyOn(front, 'selHard');
  const names = [0, 1, 2, 3, 4].flatMap((place) => picturesIn(game.node(`_choice${place}/all/_icon`)));
  expect(names).toEqual(['hardName/1', 'hardName/2', 'hardName/3', 'hardName/4', 'hardName/5']);
  game.tap('_choice3');
  expect([sent.mock.calls, isOpen()]).toEqual([[[GAME_HARD_INFO[4].param]], false]);
  game.step(12);
  // The computer's three sleepers count 100 %.
  expect([says('labHardValue'), shows('warningHell')]).toEqual(['125%', false]);
  game.step(11);
  expect(shows('warningHard')).toBe(false);

  await match('coop');
  await opened();
  expect(shows('btnClose')).toBe(true);
  expect(() => game.tap('btnClose')).toThrow('covered');
  game.step(12);
  expect([isOpen(), says('labHardValue')]).toEqual([false, '100%']);
  // As if it had been loading all the while.
  views.show(UI.HARD_SELECT);
  expect(isOpen()).toBe(false);

  const { front: left } = await match('coop');
  await opened();
  left.reset();
  expect(isOpen()).toBe(false);
});

test.each([
  ['the vote', 'coop', UI.HARD_SELECT],
  ['the cards of a big wave', 'boss', UI.SINGLE_SKILL],
] as const)(
  '%s says that the match waits for its server, instead of a countdown that stands still',
  async (_, name, question) => {
    const { game, until, views, match } = app;
    const { core, sleep } = await match(name);
    if (question === UI.SINGLE_SKILL) {
      sleep();
      (core.waves as unknown as { dealCards(): void }).dealCards();
      game.step(0.1);
    }
    await until(() => views.getView(question)?.isClosed() === false);
    const time = () => textOn(partOf(views.getUI(question), 'labTips'));
    const afterSeconds = (seconds: number) => {
      game.step(seconds);
      return time();
    };
    const countdown = expect.stringMatching(/^（\d+）秒后自动选择$/);
    core.stream.serverFrame = core.frame;
    expect([afterSeconds(0.9), afterSeconds(0.3)]).toEqual([countdown, '等待网络…']);
    core.stream.serverFrame = Number.MAX_SAFE_INTEGER;
    expect(afterSeconds(0.1)).toEqual(countdown);
    views.close(question);
  },
);

test('whose phone was locked when the match began is not asked for a vote that the others have ended', async () => {
  const { game, until, views, match } = app;
  const { core } = await match('coop');
  await until(() => views.getView(UI.HARD_SELECT)?.isClosed() === false);
  core.stream.announce(6.5 * FRAMES_A_SECOND, core.frame);
  game.step(1 / 60);
  expect(says('labTips')).toBe('（4）秒后自动选择');
  core.stream.announce(14 * FRAMES_A_SECOND, core.frame);
  game.step(1 / 60);
  expect([views.isShow(UI.HARD_SELECT), core.playTime < 6]).toEqual([false, true]);
});

test('hell has its own sign, and its flames stay', async () => {
  const { core } = await app.match('coop');
  for (const { index } of core.roles) core.vote.actionSelHard(index, GAME_HARD_INFO[5].param);
  app.game.step(11);
  expect(['warningHard', 'warningHell', 'flame'].map(shows)).toEqual([false, true, true]);
  app.game.step(11);
  expect(['warningHell', 'flame'].map(shows)).toEqual([false, true]);
});

test('a friend rings the alarm when his door is half broken, is led to by a tap, and is crossed out when he has lost', async () => {
  const { game } = app;
  const { core, sleep, harden } = await app.match('coop');
  sleep();
  game.step(SECONDS_TO_GHOSTS);
  harden();
  const friends = game.node('friends')?.children.filter((each) => each.child('icon')) ?? [];
  const marks = game.node('friends/aboveFaces')?.children ?? [];
  const hasSign = (sign: string): boolean[] =>
    friends.map((friend, place) => (friend.child(sign) ?? marks[place]?.child(sign))?.live === true);
  expect(friends).toHaveLength(3);

  const victim = core.roles[2];
  const [door] = victim?.room ? app.LogicRoomUtils.getRoomDoor(victim.room) : [];
  if (!victim || !door) throw new Error('nobody sleeps behind a door');
  game.step(3);
  const alarmAt = (share: number): boolean | undefined => {
    door.hp = door.maxHP * share;
    core.fire(GameEvent.SUB_BUILDING_HP, door, undefined);
    game.step(0.1);
    return hasSign('alarm')[1];
  };
  expect([alarmAt(0.9), friends[1]?.opacity !== 255, alarmAt(0.4)]).toEqual([false, true, true]);

  const field = game.node('field') as Node;
  field.setPosition(-9000, -9000);
  game.step(0.1);
  expect(hasSign('way')).toEqual([true, true, true]);
  expect(marks.map((each) => each.toWorld({ x: 0, y: 0 }))).toEqual(
    friends.map((each) => each.toWorld({ x: 0, y: 0 })),
  );
  const [, friend] = friends;
  // He is far off to the left, to the right, below and above.
  const pointed = [
    [-1, 0],
    [1, 0],
    [0, -1],
    [0, 1],
  ].map(([x = 0, y = 0]) => {
    field.setPosition(99_000 * x, 99_000 * y);
    game.step(0.1);
    const angle = (Number(partOf(marks[1], 'way')?.angle) * Math.PI) / 180;
    return [Math.round(Math.cos(angle)) + 0, Math.round(Math.sin(angle)) + 0];
  });
  expect(pointed).toEqual([
    [-1, 0],
    [1, 0],
    [0, -1],
    [0, 1],
  ]);
  field.setPosition(-9000, -9000);
  game.step(0.1);
  const { x, y } = (friend as Node).toWorld({ x: 0, y: 0 });
  app.stage.touches.start(0, x, y);
  app.stage.touches.end(0, x, y);
  game.step(0.1);
  expect([field.x > -9000, hasSign('way')[1]]).toEqual([true, false]);

  core.deaths.playerDead(victim);
  game.step(0.1);
  expect([hasSign('dead'), hasSign('alarm')[1], says('warning/Label')]).toEqual([
    [false, true, false],
    false,
    '梦友3的好梦被吃掉了',
  ]);
  game.step(1);
  // His neighbours' troubles are not his any more.
  expect([alarmAt(0.3), friends[1]?.opacity]).toEqual([false, 255]);
});

describe('a room with a small one behind it', () => {
  /** Somebody sleeps in it. `breakDoor` takes away the small room's door, or his own. */
  async function sleepThere(index: number) {
    const { core, harden } = await app.match('coop', WITH_SMALL_ROOM);
    const room = core.board.rooms.find(({ doors }) => doors.some(({ state }) => state));
    const [bed] = app.LogicRoomUtils.getRoomBeds(room);
    const role = core.roles[index];
    if (!role || !bed) throw new Error('this house has no small room');
    core.beds.setRoleInBed(bed, role);
    const breakDoor = (isSmall: boolean): void => {
      const door = bed.room.buildings[BUILD.DOOR]?.find(({ state }) => state === isSmall);
      if (door) core.construction.destroyBuilding(door);
      app.game.step(0.3);
    };
    return { core, harden, breakDoor };
  }

  test('rings the alarm when its own doorway is open, and not for that between the two', async () => {
    const { core, harden, breakDoor } = await sleepThere(0);
    app.game.step(SECONDS_TO_GHOSTS);
    harden();
    breakDoor(true);
    expect([core.monsters.count > 0, shows('blinking')]).toEqual([true, false]);
    breakDoor(false);
    expect(shows('blinking')).toBe(true);
  });

  test('has an empty bar on its sleeper when his own door has fallen', async () => {
    const { breakDoor } = await sleepThere(1);
    breakDoor(false);
    expect(picturesIn(app.game.node('FriendMarks/door/_fill'))).toEqual(['bar/red']);
  });
});

test("the bars in the HUD are as long as the life of a friend's door, and of the ghost that has to fall", async () => {
  const { game, LogicRoomUtils } = app;
  const friends = (await app.match('coop')).core;
  const friend = friends.roles[1];
  const bed = friends.board.rooms.flatMap((room) => LogicRoomUtils.getRoomAliveBeds(room))[0];
  if (!friend || !bed) throw new Error('no bed is free');
  friends.beds.setRoleInBed(bed, friend);
  const [door] = LogicRoomUtils.getRoomDoor(bed.room);
  if (!door) throw new Error('no door');
  const lifeAt = (share: number): [number | undefined, string[]] => {
    door.hp = door.maxHP * share;
    game.step(0.3);
    const filling = game.node('FriendMarks/door/_fill');
    return [filledOf(filling), picturesIn(filling)];
  };
  expect(lifeAt(0.5)).toEqual([expect.closeTo(0.5, 1), ['bar/amber']]);
  // So short a bar has only its round ends left.
  expect(lifeAt(0.1)).toEqual([expect.any(Number), ['bar/red']]);

  const { core } = await app.match('sleeper');
  game.step(SECONDS_TO_GHOSTS);
  const [ghost] = core.monsters;
  if (!ghost) throw new Error('no ghost');
  ghost.subHP(ghost.hp / 2);
  game.step(0.1);
  expect(ghost.hp / ghost.maxHP).toBeLessThan(0.8);
  expect(filledOf(game.node('foeBar/_fill'))).toBeCloseTo(ghost.hp / ghost.maxHP, 1);
});

test("a duel counts each camp's own ghosts", async () => {
  const { core } = await app.match('duel');
  const [mine] = core.roles;
  if (!mine) throw new Error('nobody plays');
  core.camps.callGhost(mine, 1, false);
  app.game.step(SECONDS_TO_GHOSTS);
  const ghosts = [...core.monsters];
  const counted = ['labGroupCount1', 'labGroupCount2'].map((label) => Number(says(label)?.match(/\d+/)?.[0]));
  const blue = ghosts.filter(({ ghostKingGroup }) => ghostKingGroup === GroupType.BLUE).length;
  expect(counted).toEqual([blue, ghosts.length - blue]);
  expect(Math.max(...counted)).toBeLessThan(ghosts.length);
  const bars = app.game.node('field/bars')?.children.filter(({ name, live }) => name === 'ghostInfo' && live) ?? [];
  const colours = bars.map((bar) => partOf(bar, 'imgBloodBar')?.color);
  expect(counted.toSorted()).toEqual(
    [...new Set(colours)].map((colour) => colours.filter((each) => each === colour).length).toSorted(),
  );
});

test("a duel's counters follow the ghosts that fall, each beside the face of its own camp", async () => {
  const { core } = await app.match('duel');
  const [mine] = core.roles;
  if (!mine) throw new Error('nobody plays');
  core.camps.callGhost(mine, 1, false);
  app.game.step(SECONDS_TO_GHOSTS);
  const [blue, red] = [GroupType.BLUE, GroupType.RED].map((camp) =>
    [...core.monsters].filter(({ ghostKingGroup }) => ghostKingGroup === camp),
  ) as [Monster[], Monster[]];
  expect(blue.at(-1)?.skin).not.toBe(red.at(-1)?.skin);
  for (let left = blue.length; left >= 0; left--) {
    expect([1, 2].map((n) => [says(`labGroupCount${n}`), ...picturesIn(app.game.node(`imgGroupIcon${n}`))])).toEqual([
      [`数量:${left}`, `head/boss_${blue.at(-1)?.skin}`],
      [`数量:${red.length}`, `head/boss_${red.at(-1)?.skin}`],
    ]);
    blue[blue.length - left]?.subHP(1e9);
    app.game.step(0.1);
  }
});

test('the pause tells that a match goes on behind it, and that an own game stands still, as often as it is opened', async () => {
  const { game, views, until } = app;
  const { core } = await app.match('boss');
  const pause = async (frameOf: () => number): Promise<unknown[]> => {
    vi.setSystemTime(Date.now() + 1000);
    game.tap('HudButtons/btnClose');
    await until(() => views.getView(UI.PAUSE_VIEW)?.isClosed() === false);
    const before = frameOf();
    game.step(1);
    const seen = [textOn(partOf(views.getUI(UI.PAUSE_VIEW), 'labTitle')), frameOf() > before];
    vi.setSystemTime(Date.now() + 1000);
    game.tap('btnContinue');
    game.step(1.1);
    return [...seen, frameOf() > before, views.isShow(UI.PAUSE_VIEW)];
  };
  for (let time = 0; time < 2; time++) expect(await pause(() => core.frame)).toEqual(['对局进行中', true, true, false]);
  app.front.reset();
  await app.play('single');
  const waited = () => -Number(says('labTime'));
  for (let time = 0; time < 2; time++) expect(await pause(waited)).toEqual(['暂停', false, true, false]);
  vi.useRealTimers();
});

test('at a big wave a match lays out its two cards, and not the strong one of a game alone', async () => {
  const { game, views, until, EventMgr } = app;
  const cards = async (): Promise<string[]> => {
    await until(() => views.getView(UI.SINGLE_SKILL)?.isClosed() === false);
    game.step(0.5);
    return ['btnNormal', 'btnVideo', 'btnNormal1'].filter((button) => partOf(views.getUI(UI.SINGLE_SKILL), button));
  };
  await app.play('single');
  EventMgr.inst.fire(Evt.NEXT_SKILL);
  const alone = await cards();
  views.close(UI.SINGLE_SKILL);
  const { core, sleep } = await app.match('boss');
  sleep();
  (core.waves as unknown as { dealCards(): void }).dealCards();
  game.step(0.1);
  expect([alone, await cards()]).toEqual([
    ['btnNormal', 'btnVideo'],
    ['btnNormal', 'btnNormal1'],
  ]);
  views.close(UI.SINGLE_SKILL);
});

test('from wave to wave the moon wanders towards the sun, at the end of the bar that grows behind it', async () => {
  const { game } = app;
  const { core, sleep, harden } = await app.match('coop');
  sleep();
  harden();
  game.step(SECONDS_TO_GHOSTS);
  const waves = core.monsterConfigs.length;
  const seen = [0.25, 0.5, 0.75].map((share) => {
    vi.spyOn(core, 'getWave', 'get').mockReturnValue(Math.round(waves * share));
    game.step(1.5);
    const [moon, bar] = [game.node('night/moon'), game.node('nightBar')] as [Node, Node];
    return [moon.x / bar.width + 0.5, filledOf(game.node('nightBar/_fill'))];
  });
  expect(seen).toEqual([0.25, 0.5, 0.75].map((share) => [expect.closeTo(share, 1), expect.closeTo(share, 1)]));
  const announcesNext = [waves - 1, waves].map((wave) => {
    vi.spyOn(core, 'getWave', 'get').mockReturnValue(wave);
    game.step(0.1);
    return shows('labHardTime');
  });
  expect(announcesNext).toEqual([true, false]);
});

test('who has missed a minute of his match sees how far it has come back', async () => {
  const { game } = app;
  const { core, sleep, harden } = await app.match('coop');
  sleep();
  harden();
  core.stream.announce(core.frame + 60 * 64, core.frame);
  // However fast this machine is.
  let now = Date.now();
  vi.spyOn(Date, 'now').mockImplementation(() => (now += 50));
  const shares: number[] = [];
  for (let frame = 0; frame < 600; frame++) {
    game.step(1 / 60);
    if (!shows('CatchingUp')) break;
    shares.push(filledOf(game.node('progress/_fill')) ?? 0);
  }
  expect(shows('CatchingUp')).toBe(false);
  expect(shares).toEqual(shares.toSorted((a, b) => a - b));
  expect(shares.length).toBeGreaterThan(10);
  expect([shares[0], shares.at(-1)]).toEqual([expect.closeTo(0, 1), expect.closeTo(1, 1)]);
});

test('who makes up what he has missed is not told of it as if it happened now', async () => {
  const { game, FlashTextMgr } = app;
  const { core, sleep, harden } = await app.match('coop');
  sleep();
  harden();
  game.step(12);
  const toast = vi.spyOn(FlashTextMgr, 'toast');
  core.stream.announce(core.frame + 60 * FRAMES_A_SECOND, core.frame);
  for (const isNow of [false, true]) {
    core.fire(GameEvent.NEXT_WAVE_WARNING);
    core.fire(GameEvent.SHOW_TOAST_NET, 1);
    game.step(0.5);
    await app.until(() => shows('imgBgHint') === isNow);
    expect(shows('warning')).toBe(isNow);
    await app.until(() => core.stream.offsetFrame < 2 || void game.step(0.1));
  }
  expect(core.countDownTime).toBe(0);
  expect(toast.mock.calls).toEqual([]);
});

test('a call to go and a call to run have signs of their own, which go when they have been read', async () => {
  const { core } = await app.match('coop');
  for (const [kind, picture] of [
    [1, 'images/imgGo'],
    [2, 'images/imgRun'],
  ] as const) {
    core.fire(GameEvent.SHOW_TOAST_NET, kind);
    await app.until(() => shows('imgBgHint'));
    expect(picturesIn(app.game.node('imgSprHint'))).toEqual([picture]);
    app.game.step(3.1);
    expect(shows('imgBgHint')).toBe(false);
  }
});

test('in the row of heads, the player finds his own and all who share an attacked room', async () => {
  const { game } = app;
  const { core } = await app.match('boss');
  const [room] = core.board.rooms;
  const [door] = room ? app.LogicRoomUtils.getRoomDoor(room) : [];
  if (!room || !door) throw new Error('no door');
  expect(shows('_head0/labYou')).toBe(true);
  for (const [place, bed] of app.LogicRoomUtils.getRoomAliveBeds(room).entries()) {
    const role = core.roles[2 * place];
    if (role) core.beds.setRoleInBed(bed, role);
  }
  door.hp = 1;
  core.fire(GameEvent.SUB_BUILDING_HP, door, undefined);
  game.step(0.1);
  expect([0, 1, 2, 3].map((head) => shows(`_head${head}/alarm`))).toEqual([true, false, true, false]);
});

test("the piece that flies at a boss's wave is of the kind that this wave gives", async () => {
  const { GhostMgr, game, until } = app;
  const rows = GhostMgr.inst.getSingleOnlineBossWaveConfigs().map((row, i) => ({
    ...row,
    skin_num: i === 0 ? '1001_1' : '1002_2',
  }));
  vi.spyOn(GhostMgr.inst, 'getSingleOnlineBossWaveConfigs').mockReturnValue(rows);
  const { core, sleep, harden } = await app.match('boss');
  sleep();
  harden();
  expect(says('labRewardNeedLevel')?.replace(/<.*?>/g, '')).toBe('奖励提升:还需通过1关');
  expect(picturesIn(game.node('imgPiece'))).toEqual(['1001']);
  const flying = (): string[] => ['1001', '1002'].filter((piece) => shows(`piece_${piece}`));
  for (const [wave, piece] of [
    [1, '1001'],
    [2, '1002'],
  ] as const) {
    while (core.getWave < wave) game.step(0.1);
    await until(() => flying().length);
    expect(flying()).toEqual([piece]);
    expect(picturesIn(game.node('imgPiece'))).toEqual(['1002']);
    game.step(3);
  }
  expect(says('labPieceNum')).toBe('x2');
  expect(shows('labRewardNeedLevel')).toBe(false);
  expect(picturesIn(game.node('foeIcon'))).toHaveLength(1);
});

test('who has used a skill is named once, and as he has named himself, whatever stands in his name', async () => {
  const { core } = await app.match('coop');
  const toast = vi.spyOn(app.FlashTextMgr, 'toast');
  core.fire(GameEvent.USE_NPC_SKILL_EFFECT, "<img src='1'/>喝了安神绿茶");
  app.game.step(0.5);
  expect(toast.mock.calls.map(([text]) => text)).toEqual(["&lt;img src='1'/&gt;喝了安神绿茶"]);
});

test('the others hear who has left the running match, but not of one who had lost before', async () => {
  const { core } = await app.match('coop');
  const toast = vi.spyOn(app.FlashTextMgr, 'toast');
  const [, lost] = core.roles;
  if (lost) lost.isKilled = true;
  for (const roleIndex of [1, 2]) {
    applyAction(core, { ...NO_PAYLOAD, msgIndex: 0, frame: core.frame, action: ACTION.USER_EXIT, roleIndex });
  }
  expect(toast.mock.calls).toEqual([['梦友3离开了这局游戏']]);
});

/** Gives what the player can shout. */
function openChat(): string[] {
  app.game.tap('btnChat');
  app.game.step(0.2);
  return textsIn(app.game.node('chatcontent'));
}

test.each([
  ['ghost', 'ghost'],
  ['sleeper', 'people'],
] as const)('in the match "%s" the player can shout nothing that only the other side would', async (name, side) => {
  await app.match(name);
  const lines = openChat();
  const { rowsOf } = await import('../../src/tables/rows');
  const isOwn = (line: string) => rowsOf(Cfg.VOICE).some(({ text, [side]: isOffered }) => text === line && isOffered);
  expect(lines.length).toBeGreaterThan(0);
  expect(lines.filter((line) => !isOwn(line))).toEqual([]);
});

test('whoever plays in a lent skin shouts with its voice', async () => {
  const skins = app.SkinMgr.inst;
  const voiceOf = (id?: SkinId) => skins.getCfgById(id ?? 0)?.gender;
  const ownVoice = voiceOf(skins.getUseSkinId(SKIN_TYPE.ROLE));
  const lent = skins.getSkinIdAll(SKIN_TYPE.ROLE).find((id) => voiceOf(id) !== ownVoice) ?? 0;
  skins.addNextDomeSkin(lent);
  await app.match('boss');
  const lines = skins.getSkinVoice((skins.getCfgById(lent)?.order ?? 0) - 1, MATCH_LINES, false);
  expect(openChat()).toEqual(lines.map(({ text }) => text));
});

test('the player shouts the line that he taps, also where a skill button is below it', async () => {
  const { sleep } = await app.match('coop');
  await passVote(app);
  sleep();
  app.game.step(1);
  const shouted = vi.spyOn(app.NetMgr.inst, 'sendChat');
  const lines = openChat();
  const said = lines.map((_, place) => {
    if (place) openChat();
    vi.setSystemTime(Date.now() + 10_000);
    app.drag(0, 0, app.game.node('chatcontent')?.children[place])();
    app.game.step(0.2);
    return app.SkinMgr.inst.getVoiceConfig(shouted.mock.lastCall?.[0] ?? 0)?.text;
  });
  vi.useRealTimers();
  expect(said).toEqual(lines);
});

test('everybody reads what a member shouts, and a stranger is only heard', async () => {
  const { core } = await app.match('coop');
  const bullet = (): string | undefined => says('BulletChat/labText');
  const sounds = vi.spyOn(app.AudioMgr.inst, 'playRemote').mockReturnValue(undefined);
  app.EventMgr.inst.fire(GameEvent.SHORT_CHAT, { roleIndex: 9, msgid: 1 });
  expect([bullet(), sounds.mock.calls.length]).toEqual([undefined, 1]);
  app.EventMgr.inst.fire(GameEvent.SHORT_CHAT, { roleIndex: 1, msgid: 1 });
  await app.until(bullet);
  expect(bullet()).toContain(`${core.roles[1]?.nickName}:`);
});

test('against the boss, nothing that friends shout passes over the beds', async () => {
  const { boxOf } = await import('../../src/game_scene/hud/screenOf');
  const { sleep } = await app.match('boss');
  sleep();
  app.game.step(1);
  for (const roleIndex of [0, 1, 2, 3])
    app.EventMgr.inst.fire(GameEvent.SHORT_CHAT, { roleIndex, msgid: 25 + roleIndex });
  await app.until(() => app.game.node('BulletChat'));
  const bed = boxOf(app.game.node('BedTag') as Node);
  const lines = app.game.node('BulletChat')?.parent?.children.filter(({ name }) => name === 'BulletChat') ?? [];
  expect(Math.min(...lines.map((line) => boxOf(line).y)) - bed.y).toBeGreaterThan(150);
});

test('what friends shout at the same time never lies over each other, and tells by its colour who speaks', async () => {
  const { core } = await app.match('coop');
  for (const roleIndex of [0, 1, 2, 3])
    app.EventMgr.inst.fire(GameEvent.SHORT_CHAT, { roleIndex, msgid: 25 + roleIndex });
  const layer = (): Node[] => {
    const [first] = [app.game.node('BulletChat')];
    return first?.parent?.children.filter(({ name }) => name === 'BulletChat') ?? [];
  };
  await app.until(() => layer().length);
  const colours = new Map<string, Set<number>>();
  let covered = 0;
  for (let frame = 0; frame < 600; frame++) {
    app.game.step(1 / 60);
    const lines = layer();
    for (const [i, line] of lines.entries()) {
      const label = line.child('labText');
      const name = textOn(label)?.split(':')[0] ?? '';
      colours.set(name, (colours.get(name) ?? new Set()).add(label?.color ?? 0));
      for (const other of lines.slice(i + 1)) {
        const isBeside = Math.abs(line.x - other.x) >= (line.width + other.width) / 2;
        if (!isBeside && Math.abs(line.y - other.y) < line.height) covered++;
      }
    }
  }
  expect(covered).toBe(0);
  expect([...colours.keys()].toSorted()).toEqual(core.roles.map(({ nickName }) => nickName).toSorted());
  expect(new Set([...colours.values()].flatMap((each) => [...each])).size).toBe(core.roles.length);
});
