/*
 * Runs online matches inside the whole program and checks that the screen follows the core of the
 * match without changing it. The local inMatch starts a match by name and hands out its core, the
 * front that passes on the player's orders, and lieDown, which gets him into a bed. Orders take
 * effect some frames after they are given, so a test has to step the game between an action and
 * its result. The tests also cover waiting for the server, the ways out of a match, and what is
 * left after a reset.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import { BUILD } from '../../src/foundation/define/GameDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import type { Building } from '../../src/lockstep/actors/building/Building';
import type { GameCore } from '../../src/lockstep/GameCore';
import { onScreen } from '../support/onScreen';

// The spies sit on objects that the program shares, such as the console and the managers, and
// would otherwise go on into the next test.
afterEach(() => vi.restoreAllMocks());

/** The whole program with an online match on its screen, in which the computer plays all others. */
async function inMatch(name: string, roomid?: number) {
  const run = await onScreen();
  const { game, LogicMgr } = run;
  const { quickMatch } = await import('../../src/online_scene/quickMatch');
  const front = LogicMgr.inst;
  const play = async (match: string, id?: number): Promise<GameCore> => {
    await quickMatch(match, id);
    game.step(0.1);
    // Read anew after each start. The core handed out below remains that of the first match, even
    // when a test plays another.
    return front.realityCore as GameCore;
  };
  const core = await play(name, roomid);
  return {
    ...run,
    front,
    core,
    play,
    /** Puts the player beside a free bed and taps its button. He leaves the vote to the others. */
    lieDown(): Building {
      const mine = core.mine as NonNullable<typeof core.mine>;
      // Takes the first bed in which nobody sleeps. The cast promises that there is one; with
      // none, the next line throws.
      const bed = [...core.buildings].find(({ groupid, isSleep }) => groupid === BUILD.BED && !isSleep) as Building;
      mine.moveTo(bed.point);
      game.step(0.2);
      if (run.ViewMgr.inst.isShow(UI.HARD_SELECT)) run.ViewMgr.inst.close(UI.HARD_SELECT);
      game.tap('btnGoBed');
      // The order to lie down comes back after a delay, so a second passes before the bed is
      // returned.
      game.step(1);
      return bed;
    },
  };
}

/**
 * Counts the node itself and all below it: a leaf is 1, a node with two leaves is 3.
 */
const count = (node: Node): number => node.children.reduce((sum, child) => sum + count(child), 1);

describe('an online match on the screen', () => {
  test.each(['coop', 'ghost'])('no handler of an event changes the match "%s"', { timeout: 60_000 }, async (name) => {
    const { core, front, game, EventMgr } = await inMatch(name);
    const { digest } = await import('../../tools/matches/digest');
    // Bound before the spy takes the method's place. Read later, it would be the spy itself, which
    // would then call itself without end.
    const fire = EventMgr.inst.fire.bind(EventMgr.inst) as (...event: unknown[]) => void;
    const heard = new Map<unknown, number>();
    const guilty = new Set<string>();
    vi.spyOn(EventMgr.inst, 'fire').mockImplementation((...event: unknown[]) => {
      const [key] = event;
      const times = heard.get(key) ?? 0;
      heard.set(key, times + 1);
      // The state is compared before and after the first two firings of a key that belongs to
      // GameEvent. Later ones and other keys go straight through.
      if (!(Number(key) in GameEvent) || times > 1) return fire(...event);
      const before = digest(core);
      fire(...event);
      if (digest(core) !== before) guilty.add(GameEvent[Number(key)] as string);
    });
    front.addCoin(100_000);
    game.step(45);
    expect([...guilty]).toEqual([]);
    // An empty list of the guilty would also come from a match in which nothing happened, so more
    // than 15 different keys must have been heard.
    expect(heard.size).toBeGreaterThan(15);
  });

  test('what has happened in 32 steps is drawn in one frame, without a fault', async () => {
    const { core, game, lieDown } = await inMatch('coop');
    lieDown();
    const errors = vi.spyOn(console, 'error');
    for (let n = 0; n < 90; n++) {
      core.stream.offsetFrame = 64;
      game.step(1 / 60);
    }
    // 90 frames are drawn, and 32 steps for each make 2880, which the core must have passed.
    expect([core.frame > 90 * 32, errors.mock.calls]).toEqual([true, []]);
    const shown = game.node('gamenet/field/game')?.children.filter(({ name }) => name === 'building') ?? [];
    // Each building must have one node, so one that was missed or drawn twice during the rush
    // shows in the number.
    expect(shown.length).toBe(core.buildings.count);
  });

  test('a tap on an offer closes its dialog at once, and the building stands when the order is back', async () => {
    const { core, front, game, lieDown, ViewMgr } = await inMatch('coop');
    const bed = lieDown();
    expect([core.mine?.isSleep, front.DELAY_FRAME]).toEqual([true, 20]);
    front.addCoin(100);
    game.step(1);
    const cell = bed.room.cells.find(({ x, y }) => !core.getBuilding(x, y) && !core.board.isUnlock(x, y));
    if (!cell) throw new Error('no cell is free');
    front.selectCell = cell;
    ViewMgr.inst.show(UI.BUILDING_VIEW);
    game.step(0.5);
    game.tap('btnBuilding');
    // Checked without a step after the tap: the dialog is gone already, but the order is still on
    // its way. The half second that follows is longer than its delay.
    expect([ViewMgr.inst.isShow(UI.BUILDING_VIEW), core.getBuilding(cell.x, cell.y)]).toEqual([false, undefined]);
    game.step(0.5);
    expect(core.getBuilding(cell.x, cell.y)?.groupid).toBe(BUILD.CANNON);
  });

  test('his death ends the match for the player, who sees himself fall before the results clear it away', async () => {
    const { core, front, game, until, lieDown, ViewMgr } = await inMatch('coop');
    const { cell } = lieDown();
    const { house } = (await import('../../src/game_scene/PlayedGame')).playedGame;
    const field = game.node('gamenet/field');
    // He was looking at the other end of the house.
    field?.setPosition(9000, 9000);
    const show = vi.spyOn(ViewMgr.inst, 'show');
    core.mine?.subHP(99);
    // Taken after the blow and before the step, to show that the core doesn't go on once the
    // player is dead.
    const frame = core.frame;
    game.step(1 / 60);
    expect([core.isPlay, core.frame, show.mock.calls]).toEqual([false, frame, []]);
    const bed = house.placeOf(cell);
    // With the field at 9000, 9000 the bed would lie far outside these bounds, so they hold only
    // if his death has brought the field back to it.
    expect(Math.abs(bed.x + (field?.x ?? 0))).toBeLessThan(360);
    expect(Math.abs(bed.y + (field?.y ?? 0))).toBeLessThan(640);
    game.step(1.1);
    expect(show).not.toHaveBeenCalled();
    // After 1.1 seconds no view has been opened, and after 2.1 the results are there, which leaves
    // him time to see the fall.
    game.step(1);
    expect(show.mock.calls).toEqual([[UI.RESULTS_VIEW, false]]);
    await until(() => !front.isNet);
    expect([game.node('gamenet/field'), ViewMgr.inst.isShow(UI.GAME)]).toEqual([undefined, false]);
  });

  test('the match goes on behind the pause, which leads out of it', async () => {
    const { core, front, game, until, MapMgr, ViewMgr } = await inMatch('boss');
    game.tap('HudButtons/btnClose');
    game.step(1);
    // The pause view has been open for this second, and the frames have still gone on.
    expect(core.frame).toBeGreaterThan(60);
    game.tap('btnContinue');
    game.step(0.5);
    expect([MapMgr.inst.isPlay, game.node('PauseView')]).toEqual([false, undefined]);
    game.tap('HudButtons/btnClose');
    game.step(0.5);
    // A tap that follows another too quickly is dropped.
    await until(() => !front.isNet || void game.tap('btnMain'));
    expect([front.isNet, ViewMgr.inst.getShowRecords()]).toEqual([false, [UI.MAIN_VIEW]]);
  });

  test("the menu's music goes on into a match, and begins anew where the results have ended it", async () => {
    await onScreen();
    const { quickMatch } = await import('../../src/online_scene/quickMatch');
    const { AudioMgr } = await import('../../src/ui/audio/AudioMgr');
    const play = vi.spyOn(AudioMgr.inst, 'play');
    // The first argument of play tells music from other sounds, so only the starts of music are
    // kept.
    const begun = () => play.mock.calls.filter(([isMusic]) => isMusic);
    expect(AudioMgr.inst.isMusicPlaying()).toBe(true);
    await quickMatch('coop');
    expect(begun()).toEqual([]);
    AudioMgr.inst.fadeMusicOut();
    await quickMatch('boss');
    expect(begun()).toEqual([[true, 'background1', true]]);
  });

  test('a sign below the goal shows that the match waits for the server, and goes by itself', async () => {
    const { core, game } = await inMatch('duel');
    const { stream } = core;
    // The server has got no further than the core, so the match has to wait. The sign is absent
    // after 0.9 seconds and present after 1.2, so a short delay doesn't make it flicker.
    stream.serverFrame = core.frame;
    game.step(0.9);
    expect(game.node('WaitingSign/sign')).toBeUndefined();
    game.step(0.3);
    const sign = game.node('WaitingSign/sign') as Node;
    const goal = game.node('Goal/high') as Node;
    // The anchor divides the height: with a height of 40 and an anchor of 0.5, the upper edge is
    // at 20 and the lower one at -20. Both are turned into world places, since the two nodes have
    // different parents.
    const upperEdge = sign.toWorld({ x: 0, y: (1 - sign.anchorY) * sign.height }).y;
    expect(upperEdge).toBeLessThan(goal.toWorld({ x: 0, y: -goal.anchorY * goal.height }).y);
    stream.serverFrame = Number.MAX_SAFE_INTEGER;
    game.step(0.1);
    expect(game.node('WaitingSign/sign')).toBeUndefined();
  });

  test('a match that is reset leaves no node, listener or timer behind', { timeout: 60_000 }, async () => {
    const { front, game, play, EventMgr, ViewMgr } = await inMatch('coop');
    const { TimerMgr } = await import('../../src/foundation/time/TimerMgr');
    const errors = vi.spyOn(console, 'error');
    const left = async (name: string): Promise<number[]> => {
      await play(name);
      game.step(40);
      front.reset();
      // Who has died meanwhile sees his results.
      for (const key of [...ViewMgr.inst.getShowRecords()]) ViewMgr.inst.close(key);
      // Gives delayed work time to run out before the count, so that what is counted is really
      // left over.
      game.step(15);
      // Both maps are fetched by name through Reflect, so renaming either field breaks the test
      // without an error from the type checker.
      const listeners = [...Reflect.get(EventMgr.inst, 'eventMap').values()].flatMap(({ handlers }) => handlers);
      const timers = [...Reflect.get(TimerMgr.inst, 'timers').values()].filter(({ cb }) => cb.name !== 'startOperator');
      return [count(game.node('gamenet') as Node), listeners.length, timers.length];
    };
    // The first match sets the measure, since it may create things that are meant to stay. The
    // others run one after another and must leave exactly the same numbers of nodes, listeners and
    // timers.
    const first = await left('coop');
    expect([await left('ghost'), await left('sleeper'), await left('duel'), await left('boss')]).toEqual(
      Array(4).fill(first),
    );
    expect(errors).not.toHaveBeenCalled();
  });
});
