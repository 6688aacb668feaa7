/*
 * Plays matches by tapping their buttons and stepping time by hand, then compares what is drawn
 * with what the core holds. A test gets its match from inMatch, often puts the player to bed with
 * lieDown, and brings about the state it needs by writing to the role or the core. game.step moves
 * the match on, while until waits for views that load asynchronously, so an opening takes both:
 * ask, step, until, then a short step before the tap. An action sent by a tap shows in the role
 * only later, hence the pause of ANSWERED. CHOICES describes three kinds of question in one shape,
 * so that the same tests can run over each of them.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import { PropType } from '../../src/foundation/define/Const';
import {
  BUILD,
  GhostSkill,
  KUILUOXIAOZI_SKIN_INDEX,
  NPCSkill,
  RULES,
  SkillGroup,
} from '../../src/foundation/define/GameDefine';
import { Lg } from '../../src/foundation/define/Language';
import { FRAMES_A_SECOND, type GroupType, SECOUND } from '../../src/foundation/define/LogicDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import type { Monster } from '../../src/lockstep/actors/monster/Monster';
import type { Role } from '../../src/lockstep/actors/role/Role';
import type { GameCore } from '../../src/lockstep/GameCore';
import type { SkillPublicConfig } from '../../src/tables/SkillMgr';
import { useMenuTests } from '../menus/menu';
import { owesVideo } from '../support/inBed';
import { inMatch } from '../support/inMatch';
import { isGrey, partOf, picturesIn, textOn, textsIn } from '../support/reading';

useMenuTests();

/** Longer than an action of a sleeper needs to come back. */
const ANSWERED = 1.5;
/**
 * Stepped before core.monsters is read, since the test needs a first ghost to be there.
 */
const SECONDS_TO_GHOSTS = 32;

type Run = Awaited<ReturnType<typeof inMatch>>;

/**
 * Names of the visible buttons in child order, so expectations depend on the order too. A layout
 * that is missing gives an empty list.
 */
const buttonsOf = ({ game }: Run, side: 'Left' | 'Right'): string[] =>
  (game.node(`skillLayout${side}`)?.children ?? []).filter(({ active }) => active).map(({ name }) => name);

const mineOf = ({ core }: Run): Role => core.mine as Role;

/**
 * Call this before the taps whose messages matter. Toasts are recorded instead of shown, and the
 * returned array keeps filling afterwards.
 */
function toastsOf({ FlashTextMgr }: Run): unknown[] {
  const toasts: unknown[] = [];
  vi.spyOn(FlashTextMgr, 'toast').mockImplementation((text) => void toasts.push(text));
  return toasts;
}

describe('the skill buttons of a match', () => {
  test('a duellist calls a ghost as soon as its button throbs, for the price on it, until the strongest has come', async () => {
    const run = await inMatch('duel');
    const { game, core, lieDown } = run;
    const toasts = toastsOf(run);
    lieDown();
    const mine = mineOf(run);
    const seen: unknown[] = [];
    // The first round is one light short of the price and must be refused; the next two have
    // exactly the price. The price is read anew each round, because a successful call raises the
    // level.
    for (const lacking of [1, 0, 0]) {
      mine.light = (core.camps.priceOfCall(mine.callGhostLevel) ?? 0) - lacking;
      game.step(0.4);
      const { scale } = game.node('btnCallGhost') as Node;
      const price = core.camps.priceOfCall(mine.callGhostLevel);
      expect(textOn(game.node('btnCallGhost/imgGathered/labelGathered'))).toBe(`${mine.light}/${price}`);
      const level = mine.callGhostLevel;
      expect(textOn(game.node('btnCallGhost/labelTitle'))).toBe(`召唤 Lv.${level + 1}`);
      game.tap('btnCallGhost');
      game.step(ANSWERED);
      // A throbbing button can pass through its normal size at the moment it is looked at. Three
      // looks, at 0, 0.1 and 0.3 seconds after the answer, make it unlikely to mistake that for
      // rest.
      const sizes = [0, 0.1, 0.2].map((seconds) => {
        game.step(seconds);
        return game.node('btnCallGhost')?.scale;
      });
      // In order: throbbed before the tap, throbs after it, levels gained, light all spent. A
      // refused call reads false, false, 0, false, because the light is still there.
      seen.push([scale !== 1, sizes.some((size) => size !== 1), mine.callGhostLevel - level, mine.light === 0]);
    }
    expect(seen).toEqual([
      [false, false, 0, false],
      [true, false, 1, true],
      [true, false, 1, true],
    ]);
    expect(toasts).toEqual([Lg.GAME.LIGHT_NOT_ENOUGH]);
    // At a level equal to the length of the table no further ghost is left to call, so even plenty
    // of light must not keep the call button on screen.
    mine.callGhostLevel = core.ghost3v3BatSpecialCfgLength();
    mine.light = 99_999;
    game.step(0.4);
    expect(buttonsOf(run, 'Right')).toEqual(['btnServicing']);
  });

  test("the light of a ghost that falls flies from there to the duellist's button", async () => {
    const run = await inMatch('duel');
    const { game, core, scene, stage, until, lieDown } = run;
    lieDown();
    game.step(SECONDS_TO_GHOSTS);
    const [monster] = core.monsters;
    // With the camera on the ghost, the ghost stands in the middle of the stage, which is why the
    // first distance is measured from there.
    scene.camera.follow(scene.ghosts.placeOf(scene.game.cast.ghostOf(monster as Monster)));
    core.fire(GameEvent.PVP_3V3_UPDATE_LIGHT, monster as Monster);
    const light = (): Node | undefined => stage.root.children.find(({ name }) => name === PropType.LIGHT);
    await until(light);
    // Looks the light up afresh on each call, so measuring also fails if the light has already
    // gone from the stage.
    const distanceTo = ({ x, y }: { readonly x: number; readonly y: number }): number => {
      const at = (light() as Node).toWorld({ x: 0, y: 0 });
      return Math.hypot(at.x - x, at.y - y);
    };
    expect(distanceTo({ x: stage.width / 2, y: stage.height / 2 })).toBeLessThan(100);
    game.step(0.7);
    expect(distanceTo(game.place('btnCallGhost'))).toBeLessThan(100);
  });

  test('a tap is answered at once, and a second one sends nothing more', async () => {
    const run = await inMatch('coop');
    const { game, front, lieDown } = run;
    const toasts = toastsOf(run);
    lieDown();
    mineOf(run).npcSkillId = NPCSkill.GREEN_POTION;
    game.step(0.3);
    expect([buttonsOf(run, 'Right'), buttonsOf(run, 'Left')]).toEqual([
      ['btnPotion1', 'btnServicing'],
      ['btnPublicSkill2', 'btnPublicSkill1'],
    ]);
    // A bare spy still lets the call through, so the skill is really used while the calls are
    // counted.
    const sent = vi.spyOn(front, 'useSkill');
    // The taps are 0.3 seconds apart, less than ANSWERED. Only the first may reach useSkill; the
    // second ends in the toast.
    for (let tap = 0; tap < 2; tap++) {
      game.tap('btnServicing');
      game.step(0.3);
    }
    expect([sent.mock.calls.length, toasts]).toEqual([1, ['技能CD中']]);
    expect(partOf(game.node('btnServicing'), 'imgSkillBar')).toBeDefined();
    game.tap('btnPotion1');
    game.step(ANSWERED);
    expect([mineOf(run).npcSkillId, buttonsOf(run, 'Right')]).toEqual([0, ['btnServicing']]);
  });

  test('a skill costs a video, and so does the end of its rest; without a ticket both are refused', async () => {
    const run = await inMatch('coop');
    const { game, lieDown, until } = run;
    const toasts = toastsOf(run);
    // By default a video counts as watched the moment it is asked for. Single calls are overridden
    // further down.
    const video = vi.spyOn(run.videoShow, 'ask').mockImplementation((answer) => answer(true));
    const { FreeADMgr } = await import('../../src/progression/tickets/FreeADMgr');
    lieDown();
    // Remaining rest of the skill; 0 means that it can be used.
    const rest = () => mineOf(run).skills.getPublicSkillCD(SkillGroup.ONE_CLICK_UPGRADE)[0];
    const ask = async (): Promise<void> => {
      game.tap('btnPublicSkill1');
      await until(() => game.node('UseSkillView')?.live);
      game.step(0.5);
      game.tap('btnVideo');
      game.step(ANSWERED);
    };
    // Without a ticket the tap gives the toast and starts no rest. The view stays open, so the
    // next try taps btnVideo directly.
    FreeADMgr.inst.setFreeAdCount(0);
    game.step(0.3);
    await ask();
    expect([rest(), toasts]).toEqual([0, [Lg.FREE_AD.TIP_USE]]);
    FreeADMgr.inst.setFreeAdCount(1);
    // Screens drop taps that follow each other too quickly.
    vi.setSystemTime(Date.now() + 1000);
    game.tap('btnVideo');
    game.step(ANSWERED);
    // Holds for one call only. The rest must still be running after this unwatched video, and the
    // following tap, answered with true again, ends it. The ticket count is still 1 after all of
    // them, so a ticket is needed but not used up.
    video.mockImplementationOnce((answer) => answer(false));
    game.tap('btnPublicSkill1');
    game.step(ANSWERED);
    expect(rest()).toBeGreaterThan(0);
    game.tap('btnPublicSkill1');
    game.step(ANSWERED);
    expect([rest(), FreeADMgr.inst.getFreeAdCount()]).toEqual([0, 1]);

    // While the next video loads, the rest ends by itself.
    mineOf(run).skills.useSkillPublic({ id: SkillGroup.ONE_CLICK_UPGRADE, cd: 5 } as SkillPublicConfig);
    game.step(0.3);
    // Keeps the answer back, so that the test decides when the video ends. The 6 seconds stepped
    // meanwhile outlast the cooldown of 5, and the late answer finds no rest to end: it stays 0,
    // and owesVideo is true.
    let end = (_: boolean): void => {};
    video.mockImplementationOnce((answer) => (end = answer));
    vi.setSystemTime(Date.now() + 1000);
    game.tap('btnPublicSkill1');
    game.step(6);
    end(true);
    expect([rest(), owesVideo(run)]).toEqual([0, true]);
  });

  test('whose last door falls during the video for a snowball hears why none flies', async () => {
    const run = await inMatch('coop');
    const { game, core, lieDown, until } = run;
    const toasts = toastsOf(run);
    const { FreeADMgr } = await import('../../src/progression/tickets/FreeADMgr');
    FreeADMgr.inst.setFreeAdCount(1);
    // Answers wait here until the door has fallen, which puts the fall between the request and the
    // end of the video.
    const videos: ((watched: boolean) => void)[] = [];
    vi.spyOn(run.videoShow, 'ask').mockImplementation((answer) => void videos.push(answer));
    // The getter is faked along with ask, as no real video runs. It has to turn false before the
    // answer is given, as it would when a video closes.
    const isOn = vi.spyOn(run.videoShow, 'isOn', 'get').mockReturnValue(true);
    lieDown();
    Object.assign(mineOf(run), { skin: RULES.snowSkin });
    game.step(0.3);
    game.tap(`btnPublicSkill${SkillGroup.SNOW}`);
    await until(() => game.node('UseSkillView')?.live);
    game.step(0.5);
    vi.setSystemTime(Date.now() + 1000);
    game.tap('UseSkillView/btnVideo');
    for (const door of mineOf(run).room?.buildings[BUILD.DOOR] ?? []) core.construction.destroyBuilding(door);
    game.step(0.3);
    isOn.mockReturnValue(false);
    videos.shift()?.(true);
    game.step(ANSWERED);
    expect(toasts).toEqual([Lg.BUILD.NO_DOOR_LEFT]);
  });

  test('a ghost player sees what can be bought, and uses what is', async () => {
    const run = await inMatch('ghost');
    const { game, core, front } = run;
    const shopDot = () => partOf(game.node('btnGhostUpgrade'), 'imgDot') !== undefined;
    game.step(0.3);
    expect([buttonsOf(run, 'Right'), shopDot()]).toEqual([['btnGhostUpgrade'], false]);
    // Enough experience to afford something, which lights the dot. Unlocking the skill spends it,
    // so the dot is gone again at the end.
    core.mineMonster?.addExp(300);
    game.step(0.3);
    expect(shopDot()).toBe(true);
    front.unlockMonsterSkill(GhostSkill.SKILL1);
    game.step(ANSWERED);
    game.tap('btnGhostSkill1');
    game.step(ANSWERED);
    expect([core.mineMonster?.skills.hasSkillCD(GhostSkill.SKILL1), shopDot()]).toEqual([true, false]);
  });

  test('the code word halts only the own match, and its puzzle goes when the match is left', async () => {
    const run = await inMatch('boss');
    const { game, core, front, lieDown, until, ViewMgr } = run;
    lieDown();
    Object.assign(mineOf(run), { skin: KUILUOXIAOZI_SKIN_INDEX });
    game.step(0.3);
    const puzzle = () => ViewMgr.inst.getView(UI.WRITEL_YRICS_VIEW);
    const open = async (): Promise<void> => {
      game.tap('btnBoySkill');
      // Comparing with false keeps the wait going while the view does not exist yet, when isClosed
      // gives undefined.
      await until(() => puzzle()?.isClosed() === false);
      game.step(0.1);
    };
    await open();
    expect(core.isPlay).toBe(false);
    puzzle()?.onClose();
    game.step(0.1);
    expect(core.isPlay).toBe(true);
    await open();
    // The first parameter of the view is its callback. It is taken before the reset, so that an
    // answer can arrive after the match has been left; that answer must neither resume play nor
    // send a message.
    const answer = puzzle()?.params[0] as (isSolved: boolean) => void;
    front.reset();
    game.step(0.1);
    answer(true);
    game.step(0.1);
    expect([puzzle()?.isClosed(), core.isPlay, front.msgIndex]).toEqual([true, false, 0]);
  });
});

/** What the match asks, by whose hand, and what the player has when nobody answers. */
const CHOICES = {
  'the witch': {
    match: 'coop',
    view: 'WitchView',
    ask: (core: GameCore) => core.witch.showWitch(true),
    button: 'btnSel',
    seconds: 10,
    // In every choice this number is 1 once the first offer has been taken. Here it is the id of
    // the potion itself, and 0 means none.
    answer: (mine: Role) => mine.npcSkillId,
    second: { card: (view: Node) => partOf(view, 'layout')?.children[1], button: 'btnSel' },
    sender: 'selNPCSkill',
    // Gives the texts and picture paths that must stand on the card for this id, read from the
    // table rather than from the view.
    async lookOf(id: number) {
      const row = (await import('../../src/tables/WitchMgr')).WitchMgr.inst.getCfgById(id);
      return [row?.name, `npcSkillIcon/${row?.res}`];
    },
  },
  'a rogue skill': {
    match: 'duel',
    view: 'RogueSkillView',
    ask: (core: GameCore) => core.rogue.openPick(),
    button: 'btnChoose0',
    seconds: 20,
    // Counts the skills recorded for the player's side, so one pick gives 1.
    answer: ({ core, ghostKingGroup }: Role) => ghostKingGroup && core.rogue.recordsOf(ghostKingGroup).length,
    second: { card: (view: Node) => partOf(view, 'offer1'), button: 'btnChoose1' },
    sender: 'usePvpSkill',
    async lookOf(id: number) {
      const row = (await import('../../src/lockstep/RogueSkillMgr')).RogueSkillMgr.inst.getRogueSkillCfg(id);
      // The card breaks the description at full-width commas and colons, so a text with one of
      // each is compared as three lines.
      return [row?.name, `rogueSkillIcon/${row?.skill_icon}`, row?.des.replaceAll(/[，：]/g, '\n')];
    },
  },
  'the cards of a big wave': {
    match: 'boss',
    view: 'SingleSkillView',
    // The cast reaches dealCards past the declared type of waves. It is still called on the object
    // itself, which keeps its this.
    ask: ({ waves }: GameCore) => (waves as unknown as { dealCards(): void }).dealCards(),
    button: 'btnNormal1',
    seconds: 10,
    // One hand is dealt: while it is held this gives 1 - 1 = 0, and once it is played 1 - 0 = 1.
    answer: ({ hands }: Role) => 1 - hands.length,
    second: { card: (view: Node) => partOf(view, 'skillbg3'), button: 'btnNormal1' },
    sender: 'useSingleSkill',
    async lookOf(id: number) {
      const row = (await import('../../src/tables/SingleSkillMgr')).SingleSkillMgr.inst.getCfgById(id);
      // Only commas become line breaks here; colons stay in the text, unlike on the rogue cards.
      return [row?.name, `singleSkill/icon_${row?.groupid}`, row?.des.replaceAll('，', '\n')];
    },
  },
} as const;

describe.each(Object.entries(CHOICES))('%s', (_, choice) => {
  const { match, view, ask, button, seconds, answer } = choice;
  let run: Run;
  // A view that has no node yet gives undefined, which counts as closed.
  const isOpen = (): boolean => run.game.node(view)?.live === true;

  beforeEach(async () => {
    run = await inMatch(match);
    run.lieDown();
  });
  // Runs after a failed test as well, so no match is left going for the next one.
  afterEach(() => run.front.reset());

  test('takes an answer, and ends without one', async () => {
    const { game, core, until } = run;
    const open = async (): Promise<void> => {
      ask(core);
      game.step(1 / 60);
      await until(isOpen);
      game.step(0.5);
    };
    await open();
    // Takes the first number in the tip, for example 10, which must read 8 two seconds later.
    // Without a label it is NaN, and the comparison fails.
    const secondsTold = () => Number(textOn(partOf(game.node(view), 'labTips'))?.match(/\d+/)?.[0]);
    const told = secondsTold();
    game.step(2);
    expect(told - secondsTold()).toBe(2);
    // The view has to close with the tap itself, before any step; the choice reaches the role only
    // after ANSWERED.
    game.tap(button);
    expect(isOpen()).toBe(false);
    game.step(ANSWERED);
    expect([answer(mineOf(run)), isOpen()]).toEqual([1, false]);

    // The second round starts with the witch sent away and no potion held, so a potion found at
    // the end can only come from the time running out.
    if (view === 'WitchView') core.witch.showWitch(false);
    mineOf(run).npcSkillId = 0;
    await open();
    game.step(seconds + ANSWERED);
    expect([isOpen(), answer(mineOf(run))]).toEqual([false, expect.any(Number)]);
    // Which offer is given to a player who stays silent is left open; it just has to be one.
    expect(answer(mineOf(run))).toBeGreaterThan(0);
  });

  test('gives what stands on the card that is tapped', async () => {
    const { game, core, front, until, drag } = run;
    ask(core);
    game.step(1 / 60);
    await until(isOpen);
    game.step(0.5);
    const sent = vi.spyOn(front, choice.sender);
    const { card, button: taken } = choice.second;
    const second = card(game.node(view) as Node);
    // Read before the tap, because the tap closes the view.
    const shown = [...textsIn(second), ...picturesIn(second)];
    // The witch's cards and the wave cards repeat one button name on every card, so a tap by name
    // would not tell them apart. A drag over no distance presses the very node of the second card.
    drag(0, 0, partOf(second, taken))();
    // The id that was sent decides what the card should have shown. The card may carry further
    // texts and pictures.
    expect(shown).toEqual(expect.arrayContaining(await choice.lookOf(Number(sent.mock.lastCall?.[0]))));
  });

  test('is asked no more when its time is up or the match over before it has loaded', async () => {
    const { game, core, front, ViewMgr } = run;
    // Nothing is expected to open, so there is nothing for until to wait on. Each frame is
    // followed by a timeout of its own, which gives pending loads the chance to finish and open
    // the view wrongly.
    const settle = async (): Promise<void> => {
      for (let frame = 0; frame < 60; frame++) {
        game.step(1 / 60);
        await new Promise((resolve) => setTimeout(resolve));
      }
    };
    ask(core);
    game.step(1 / 60);
    // One frame after the question, while its view is still loading.
    front.reset();
    await settle();
    expect([isOpen(), ViewMgr.inst.getShowRecords().length]).toEqual([false, 0]);
  });
});

test("the witch's cards tell what her potions do", async () => {
  const run = await inMatch('coop');
  const { game, core, until, lieDown, LogicRoomUtils } = run;
  const { WitchMgr } = await import('../../src/tables/WitchMgr');
  const [door] = LogicRoomUtils.getRoomDoor(lieDown().room);
  core.witch.showWitch(true);
  game.step(1 / 60);
  await until(() => game.node('WitchView')?.live);
  game.step(0.5);
  const cards = partOf(game.node('WitchView'), 'layout')?.children ?? [];
  // The first card is the green potion, the second the red one; each yields the numbers in its
  // text.
  const [green, red] = cards.map((card) => textOn(partOf(card, 'labContent'))?.match(/\d+/g)?.map(Number));
  const { param1, param2 } = WitchMgr.inst.getCfgById(NPCSkill.RED_POTION) ?? {};
  expect(red).toEqual([param1, param2]);

  game.tap('btnSel');
  game.step(ANSWERED);
  game.tap('btnPotion1');
  let tenthsWhole = 0;
  // Strikes the door for 1 point every tenth of a second over 15 seconds and counts the blows that
  // cost nothing. If the card promises 5 seconds, about 50 blows must do no harm, give or take
  // less than a second.
  for (let tenths = 0; tenths < 150; tenths++) {
    const before = door?.hp;
    door?.subHP(1);
    if (door?.hp === before) tenthsWhole++;
    game.step(0.1);
  }
  // A door that is destroyed could keep its hit points too and spoil the count, and a door that
  // was never found would count every blow.
  expect(door?.isKilled).toBe(false);
  expect(Math.abs(tenthsWhole / 10 - (green?.[0] ?? 0))).toBeLessThan(1);
  run.front.reset();
});

test.each([
  ['the witch', CHOICES['the witch']],
  ['a rogue skill', CHOICES['a rogue skill']],
  ['the cards of a big wave', CHOICES['the cards of a big wave']],
])('%s: a player sees his last stand, and is asked once his door stands again', async (_, choice) => {
  const run = await inMatch(choice.match);
  const { game, core, until, lieDown, LogicRoomUtils } = run;
  const isOpen = (): boolean => game.node(choice.view)?.live === true;
  const { room } = lieDown();
  // A copy of its own, so the doors can be put back after the room has lost them.
  const doors = [...LogicRoomUtils.getRoomDoor(room)];
  const breakDoors = (): void => {
    for (const door of doors) LogicRoomUtils.removeRoomBuilding(room, door);
  };
  breakDoors();
  choice.ask(core);
  // Without a door the question is held back, however long the view has had to load.
  game.step(2);
  expect(isOpen()).toBe(false);
  for (const door of doors) LogicRoomUtils.addRoomBuilding(room, door);
  game.step(1 / 60);
  await until(isOpen);
  breakDoors();
  game.step(1 / 60);
  expect(isOpen()).toBe(false);
  // The time runs on while the view is hidden, and the choice is settled although nobody could
  // answer: the potion with id 1, one recorded skill, or no hand left.
  game.step(choice.seconds);
  expect([isOpen(), choice.answer(mineOf(run))]).toEqual([false, 1]);
  run.front.reset();
});

test('a duellist reads how often his side has taken a skill, and what it does for as long as he wants', async () => {
  const run = await inMatch('duel');
  const { game, core } = run;
  // A limit above 2 leaves room for taking the skill twice, and only a displayed skill gets an
  // icon.
  const row = core.tables.rogueSkills.find(({ limit, display }) => display && limit > 2);
  for (const times of [1, 2]) {
    core.rogue.useRogueSkill(mineOf(run), row?.id ?? 0);
    game.step(0.6);
    // Taking the same skill again raises the number on its icon; a second icon would add another
    // text.
    expect(textsIn(game.node('rogueSkillLayer'))).toEqual([`${times}`]);
  }
  const note = () => textOn(game.node('labRogueSkillDes'));
  // Two rounds, to show that the note can be opened again after a tap has closed it.
  for (let time = 0; time < 2; time++) {
    game.tap('sprSkillIcon');
    expect(note()).toMatch(/ \*2$/);
    game.tap('sprSkillIcon');
    expect(note()).toBeUndefined();
  }
  game.tap('sprSkillIcon');
  // Left alone, the note is still there after 3 seconds and gone after 4.1.
  game.step(3);
  expect(note()).toBeDefined();
  game.step(1.1);
  expect(note()).toBeUndefined();
  const [record] = core.rogue.recordsOf(mineOf(run).ghostKingGroup as GroupType);
  const isUsedUp = [5 * SECOUND, 0].map((leftTime) => {
    // Writes into the record the icon is drawn from: time left keeps it coloured, 0 turns it grey.
    Object.assign(record as object, { leftTime });
    game.step(0.6);
    return isGrey(game.node('sprSkillIcon/icon'));
  });
  expect(isUsedUp).toEqual([false, true]);
  run.front.reset();
});

test('a choice that was lost with the line is asked for again, once the match goes on', async () => {
  const run = await inMatch('duel');
  const { game, core, until, front } = run;
  const isOpen = (): boolean => game.node('RogueSkillView')?.live === true;
  run.lieDown();
  core.rogue.openPick();
  game.step(0.5);
  await until(isOpen);
  game.step(0.5);
  const buttons = [0, 1, 2].map((place) => partOf(game.node('RogueSkillView'), `btnChoose${place}`));
  // Only the third offer costs a video, and it is also the one without the orange button.
  const isForVideo = buttons.map((button) => partOf(button, 'imgVideo') !== undefined);
  expect(isForVideo).toEqual([false, false, true]);
  expect(buttons.map((button) => !picturesIn(button).includes('button/orange'))).toEqual(isForVideo);
  const { stream } = core;
  // Swallows the action of the next tap, as if the connection had dropped it; later calls go
  // through.
  vi.spyOn(stream, 'setFrame').mockImplementationOnce(() => {});
  game.tap('btnChoose1');
  // Holds the server's frame at the current one, so the match cannot go on. During these 5 seconds
  // the question must not return.
  stream.serverFrame = core.frame;
  game.step(5);
  expect(isOpen()).toBe(false);
  // Lifts that bound. Once the match runs again, the unanswered choice is noticed and asked anew.
  stream.serverFrame = Number.MAX_SAFE_INTEGER;
  game.step(2.5);
  expect(isOpen()).toBe(true);
  // A tap that follows another too quickly is dropped.
  await until(() => !isOpen() || void game.tap('btnChoose1'));
  game.step(ANSWERED + 2);
  expect([isOpen(), mineOf(run).tempPvpSkills]).toEqual([false, []]);
  front.reset();
});

test('a card that was lost with the line is played all the same', async () => {
  const run = await inMatch('boss');
  const { game, core, until, front } = run;
  run.lieDown();
  (core.waves as unknown as { dealCards(): void }).dealCards();
  game.step(0.5);
  await until(() => game.node('SingleSkillView')?.live === true);
  game.step(0.5);
  // The first attempt to play the card is lost here, so after ANSWERED the hand is still held.
  // Within the next 6 seconds useSingleSkill is called a second time by itself, and the hand goes.
  vi.spyOn(core.stream, 'setFrame').mockImplementationOnce(() => {});
  const sent = vi.spyOn(front, 'useSingleSkill');
  game.tap('btnNormal1');
  game.step(ANSWERED);
  expect(mineOf(run).hands).toHaveLength(1);
  game.step(6);
  expect([mineOf(run).hands, sent.mock.calls.length]).toEqual([[], 2]);
  front.reset();
});

test('who comes back to a match still has his choice, and plays the card whose time ran out meanwhile once', async () => {
  const run = await inMatch('boss');
  const { game, core, until, front } = run;
  const { NetMgr } = await import('../../src/net/NetMgr');
  run.lieDown();
  // All cards are alike.
  vi.spyOn(core.rand, 'randArray').mockImplementation(([first]) => first);
  const deal = (): void => (core.waves as unknown as { dealCards(): void }).dealCards();
  const isAsked = (): boolean => game.node('SingleSkillView')?.live === true;
  deal();
  game.step(0.5);
  await until(isAsked);
  const secondsAway = 40;
  // Deals at 40 - 14 = 26 and 40 - 3 = 37 seconds from now. On return the earlier one is past its
  // 10 seconds, while the later one still has about 7 to run.
  for (const secondsAgo of [14, 3]) core.timer.delay((secondsAway - secondsAgo) * SECOUND, deal);
  // The frame the server has reached, 40 seconds ahead of the core, which must catch up.
  let now = core.frame + secondsAway * FRAMES_A_SECOND;
  NetMgr.inst.isSingle = false;
  // Plays the server: each action comes back stamped with the server's present frame plus the
  // delay. now is read at the time of sending, so the stamp moves on with the loop below.
  const sent = vi.spyOn(NetMgr.inst, 'sendAction').mockImplementation((action) => {
    core.stream.file([{ ...action, frame: now + front.DELAY_FRAME }]);
  });
  // Four seconds of pictures, with the server one frame further in each, during which the core
  // works through the missed 40 seconds.
  for (let picture = 0; picture < 240; picture++) {
    core.stream.announce(++now, core.frame);
    game.step(1 / 60);
  }
  // Catching up may send just one action. The latest hand is still held and its question is on
  // screen; both cards are 101 because the draw is fixed to the first entry.
  expect([sent.mock.calls.length, mineOf(run).hands, isAsked()]).toEqual([1, [[101, 101]], true]);
  game.tap('btnNormal1');
  game.step(1 / 60);
  expect([sent.mock.calls.length, isAsked()]).toEqual([2, false]);
  front.reset();
});
