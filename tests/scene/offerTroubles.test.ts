/*
 * Tries what can go wrong between the request for a video and its end: a second tap, a closed
 * dialog, a lost door or a finished game. Requests wait as callbacks in the list videos, and a
 * test ends one by calling it with true or false. What happens before that call decides whether
 * the reward is given, dropped, or owed, in which case the watched video pays the next request.
 * Most tests therefore go in the order tap, disturbance, end of the video, check.
 */
import { expect, test, vi } from 'vitest';
import { BUILD, RULES, SkillGroup } from '../../src/foundation/define/GameDefine';
import { Lg } from '../../src/foundation/define/Language';
import { UI } from '../../src/foundation/define/UIDefine';
import { isAtTop } from '../../src/offline/orders/building';
import { owesVideo, type Run, setUpWholeGames, start } from '../support/inBed';

setUpWholeGames();

/** As with a real host: a request that comes while another waits takes its place, and the older one is refused. */
function oneVideoAtATime({ videoShow, videos }: Run): void {
  vi.mocked(videoShow.ask).mockImplementation((cb) => {
    // The older request has to leave the list before the new one enters, so the list holds one at
    // most. With nothing waiting, shift gives undefined and no one is refused.
    videos.shift()?.(false);
    videos.push(cb);
  });
}

test('the game waits for the super egg also after a second tap, and one video lays once', async () => {
  const run = await start('egg');
  const { game, map, videos, tap } = run;
  oneVideoAtATime(run);
  const { eggs } = map;
  // The egg is neither free nor resting, so a video is the one thing left that stands between the
  // tap and the egg.
  eggs.isSuperEggFree = false;
  vi.spyOn(eggs, 'getSuperEggCd').mockReturnValue(0);
  const laid = vi.spyOn(eggs, 'addPosition');
  tap('btnSurperEgg');
  tap('btnSurperEgg');
  game.step(1);
  expect(map.isRunning).toBe(false);
  videos[0]?.(true);
  // The same callback is called a second time on purpose, since it wasn't taken out of the list.
  // The egg must still be laid once.
  videos[0]?.(true);
  expect([map.isRunning, laid.mock.calls.length]).toEqual([true, 1]);
});

test("the dance's curtain waits for the video also after a tap on the other offer", async () => {
  const run = await start('dance');
  const { game, map, videos, tap } = run;
  oneVideoAtATime(run);
  map.dance.startDanceNow();
  game.step(1);
  tap('btnDanceVip');
  game.step(0.5);
  const { EventMgr } = run;
  const { Evt } = await import('../../src/foundation/events/Evt');
  let isHeld = false;
  EventMgr.inst.on(Evt.DANCE_PAUSE, () => (isHeld = true), run);
  EventMgr.inst.on(Evt.DANCE_RESUME, () => (isHeld = false), run);
  tap('btnSkill1');
  // The second tap makes the host refuse the first request. That refusal must not lift the
  // curtain, because the newer video is still on.
  tap('btnSkill2');
  expect(isHeld).toBe(true);
  videos.shift()?.(true);
  expect([isHeld, map.dance.getDanceFreezingTime(), map.mine?.canUseDanceSkill]).toEqual([false, 0, true]);
});

test('a dance closes the offer of a cell, and the late video unlocks nothing', async () => {
  const { game, map, views, videos, tap } = await start('dance');
  const answered = vi.fn();
  views.show(UI.UNLOCK_CELL, answered);
  game.step(0.5);
  tap('UnlockCellView/btnVideo');
  map.dance.startDanceNow();
  game.step(1);
  expect(views.isShow(UI.UNLOCK_CELL)).toBe(false);
  videos.shift()?.(true);
  // The closing of the dialog has already answered false. A second entry here would mean that the
  // late video was counted too.
  expect(answered.mock.calls).toEqual([[false]]);
});

test('a sleeper who joins the ghosts is rid of the offers that he had open', async () => {
  const { game, map, views, videos, own, tap } = await start('join');
  const answered = vi.fn();
  views.show(UI.DREAM_START, answered);
  views.show(UI.UNLOCK_CELL, answered);
  game.step(0.5);
  tap('UnlockCellView/btnVideo');
  // The loss of his bed makes the player a ghost while the video of one offer is still on and the
  // other offer hasn't been answered.
  own(BUILD.BED).destroy();
  game.step(0.5);
  videos.shift()?.(true);
  expect([Boolean(map.mineGhost), views.getShowRecords()]).toEqual([true, []]);
  // An offer may be answered with false or not at all, but the late video must not grant it.
  expect(answered).not.toHaveBeenCalledWith(true);
});

test("a snowball's offer goes with the player's door, unless he is already at its video", async () => {
  const { game, views, videoShow, own, lastToast } = await start();
  const answered = vi.fn();
  const isOn = vi.spyOn(videoShow, 'isOn', 'get').mockReturnValue(true);
  // The door falls in the first round, so the snowball's offer in the second one opens without a
  // door. It stays as long as isOn says that a video runs, and goes at the first step after that.
  for (const skill of [SkillGroup.ONE_CLICK_UPGRADE, SkillGroup.SNOW]) {
    views.show(UI.USE_SKILL, skill, answered);
    game.step(0.5);
    if (own(BUILD.DOOR)) own(BUILD.DOOR).fall();
    game.step(0.1);
    expect(views.isShow(UI.USE_SKILL)).toBe(true);
    if (skill !== SkillGroup.SNOW) views.close(UI.USE_SKILL);
  }
  isOn.mockReturnValue(false);
  game.step(0.1);
  expect([views.isShow(UI.USE_SKILL), lastToast()]).toEqual([false, Lg.BUILD.NO_DOOR_LEFT]);
  expect(answered).not.toHaveBeenCalledWith(true);
});

function raiseAll({ map }: Run): void {
  // Every building is raised until it is at its top, which leaves nothing for the upgrade that the
  // video was to pay for.
  for (const building of map.mine?.getAllBuildings() ?? []) while (!isAtTop(building)) building.levelUp();
}

// A row gives the skill on offer, what happens between the request and the end of the video, and
// whether the video is owed afterwards. Without a skill the dream's start is offered instead.
test.each<[string, SkillGroup | undefined, (run: Run) => void, isOwed: boolean]>([
  ['could be given', SkillGroup.SNOW, () => {}, false],
  ['fell with the door', SkillGroup.SNOW, ({ own }) => own(BUILD.DOOR).fall(), true],
  ['could still raise something', SkillGroup.ONE_CLICK_UPGRADE, () => {}, false],
  ['had nothing left to raise', SkillGroup.ONE_CLICK_UPGRADE, raiseAll, true],
  ['was declined', undefined, ({ views }) => views.getView(UI.DREAM_START)?.onClose(), true],
])(
  'only a video that was watched for nothing pays the next request: its reward %s',
  async (_, skill, meanwhile, isOwed) => {
    const run = await start();
    const { game, map, views, videos, tap } = run;
    const { useLeftSkill } = await import('../../src/offline/orders/leftSkills');
    Object.assign(map.mine ?? {}, { skinIndex: RULES.snowSkin });
    if (skill) useLeftSkill(map, skill);
    else views.show(UI.DREAM_START, () => {});
    game.step(0.5);
    tap(`${skill ? 'UseSkillView' : 'DreamStartView'}/btnVideo`);
    meanwhile(run);
    videos.shift()?.(true);
    expect(owesVideo(run)).toBe(isOwed);
  },
);

// A rest that still runs is ended by the video, so nothing is owed. After 60 more seconds it has
// ended by itself, and after the end of the game it goes on, so in both cases the video was of no
// use.
test.each<[string, (run: Run) => void, isReady: boolean, isOwed: boolean]>([
  ['it still rests', () => {}, true, false],
  ['the game is over', ({ map }) => map.rules.end('lost'), false, true],
  ['it has rested', ({ game }) => game.step(60), true, true],
])("a video that ends a skill's rest comes when %s, and pays the next request if it was of no use", async (...row) => {
  const [, meanwhile, isReady, isOwed] = row;
  const run = await start();
  const { game, map, videos, tap } = run;
  map.ghostStartTime = 9999;
  const rest = map.mine?.skills.publicCooldowns;
  rest?.start(SkillGroup.ONE_CLICK_UPGRADE, 60);
  // A short step comes between the start of the rest and the tap, so that the button can show the
  // rest before it is pressed.
  game.step(0.3);
  tap(`btnPublicSkill${SkillGroup.ONE_CLICK_UPGRADE}`);
  meanwhile(run);
  videos.shift()?.(true);
  expect([rest?.isReady(SkillGroup.ONE_CLICK_UPGRADE), owesVideo(run)]).toEqual([isReady, isOwed]);
});
