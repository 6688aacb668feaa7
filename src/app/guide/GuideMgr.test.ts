/*
 * Checks how the guide moves through the tutorial's steps, shows their tips and keeps the state of
 * the introduction. `begin` supplies the step table, `room` the player's buildings and `playAs`
 * the player, while map, views and saved data are the real managers. A test changes one of these,
 * reports a step through `gotoSkip`, and reads `startId` or the tip in the window.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { loadContent } from '../../../tests/support/content';
import { BUILD, GameModeType } from '../../foundation/define/GameDefine';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { DataMgr } from '../../foundation/save/DataMgr';
import { defaults } from '../../foundation/save/defaults';
import { ConfigMgr } from '../../foundation/tables/ConfigMgr';
import { LogicMgr } from '../../lockstep/LogicMgr';
import type { BuildingBase } from '../../offline/actors/buildings/BuildingBase';
import type { Role } from '../../offline/actors/roles/Role';
import { MapMgr } from '../../offline/map/MapMgr';
import { RoomUtils } from '../../offline/map/RoomUtils';
import { registerComponents } from '../../start/components';
import { connectSimulations } from '../../start/connect';
import { getLabel } from '../../ui/nodes/labels';
import { LayerMgr, ViewLayerType } from '../../ui/views/LayerMgr';
import { ViewType } from '../../ui/views/UIConfig';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { GuideGameTipsView } from './GuideGameTipsView';
import { GuideMgr } from './GuideMgr';

const { BED, DOOR, CANNON } = BUILD;
/** The levels of the player's buildings. */
type Room = { [group in BUILD]?: number[] };

let guide: GuideMgr;
let room: Room;

beforeAll(async () => {
  registerComponents();
  await loadContent('common', 'guide');
  ViewMgr.inst.UIConfig[UI.GUIDE_GAME_TIPS] = [GuideGameTipsView, ViewType.WINDOW, ViewLayerType.BOTTOM_LAYER];
});

beforeEach(() => {
  for (const manager of [EventMgr, LayerMgr, ViewMgr]) manager.inst.init();
  DataMgr.inst.setGameData(defaults());
  connectSimulations();
  MapMgr.inst.setGameMode(GameModeType.GUIDE);
  playAs({ isSleep: true });
  // One case below sets this by plain assignment, which `restoreAllMocks` doesn't undo.
  LogicMgr.inst.isNet = false;
  room = {};
  // Reads `room` at each call, so a test can replace the whole object after the setup.
  vi.spyOn(RoomUtils, 'getRoleBuildings').mockImplementation((_, group) =>
    (room[group as BUILD] ?? []).map((level) => ({ level }) as BuildingBase),
  );
  begin([2, 3, 4, 5, 6]);
});

afterEach(() => vi.restoreAllMocks());

/**
 * Replaces the getter, so that a role with only the fields a goal looks at will do, or none at
 * all.
 */
function playAs(role: Partial<Role> | undefined): void {
  vi.spyOn(MapMgr.inst, 'mine', 'get').mockReturnValue(role as Role);
}

/** Begins with a table in which the steps from 1 on lead to these. */
function begin(skips: number[]): void {
  // [2, 3] gives row 1 leading to 2 and row 2 leading to 3. Step 3 then has no row, which is how
  // the steps run out. The table must be mocked before `init`, which copies it into the guide.
  const rows = skips.map((skip, i) => ({ id: i + 1, skip, content: `第${i + 1}步` }));
  vi.spyOn(ConfigMgr.inst, 'getCfg').mockReturnValue(rows);
  guide = new GuideMgr();
  guide.init();
}

/**
 * Undefined both when there is no window and when its node is inactive.
 */
function tip(): string | undefined {
  const view = ViewMgr.inst.getView(UI.GUIDE_GAME_TIPS);
  return view?.node.active ? getLabel(view.entries.labContent) : undefined;
}

// Progress stops at the first goal that doesn't hold, whatever is built beyond it: the third room
// has the same two cannons that take the fifth past step 4, but stays at 3 with its door at level
// 1.
test.each<[Room, number]>([
  [{}, 2],
  [{ [BED]: [1, 2], [DOOR]: [2] }, 2],
  [{ [BED]: [2], [DOOR]: [1], [CANNON]: [1, 1] }, 3],
  [{ [BED]: [3], [DOOR]: [2], [CANNON]: [5] }, 4],
  [{ [BED]: [2], [DOOR]: [2], [CANNON]: [1, 1] }, 5],
])('lying down in the room %j leads to step %i', (built, step) => {
  room = built;
  guide.gotoSkip(1);
  // Reporting the step just reached must change nothing, as its goal is still open.
  guide.gotoSkip(step);
  expect(guide.startId).toBe(step);
  guide.startGameGuide();
  expect(guide.startId).toBe(1);
});

// Each case spoils one condition. Step 2 is ignored because the guide is still at 1, even though
// the bed is good enough; without a row, step 1 is done but leads nowhere, so it stays.
test.each([
  ['the player is awake', 1, () => playAs({ isSleep: false })],
  ['there is no player', 1, () => playAs(undefined)],
  ['the game is online', 1, () => Object.assign(LogicMgr.inst, { isNet: true })],
  ['the game is no tutorial', 1, () => MapMgr.inst.setGameMode(GameModeType.SINGLE)],
  ['another step is done', 2, () => Object.assign(room, { [BED]: [2] })],
  ['the step has no row', 1, () => begin([])],
])('the guide stays where it is when %s', (_, step, arrange) => {
  arrange();
  guide.gotoSkip(step);
  expect(guide.startId).toBe(1);
});

// Both goals hold here, so the guide goes from 1 to 2 and back to 1, where the set of passed steps
// ends the loop. Without that set this test would hang.
test('steps that lead in a circle end where one comes up again', () => {
  begin([2, 1]);
  room = { [BED]: [2] };
  guide.gotoSkip(1);
  expect(guide.startId).toBe(1);
});

test('the window shows the tip of each step, and closes when the steps run out', () => {
  begin([2, 3]);
  guide.showGameTips();
  expect(tip()).toBe('第1步');
  guide.gotoSkip(1);
  guide.showGameTips();
  expect(tip()).toBe('第2步');
  // The better bed completes step 2, which leads to 3. There is no row 3, so the old window closes
  // and no other opens.
  room = { [BED]: [2] };
  guide.gotoSkip(2);
  guide.showGameTips();
  expect(tip()).toBeUndefined();
});

test('other games have no tips', () => {
  MapMgr.inst.setGameMode(GameModeType.SINGLE);
  guide.showGameTips();
  expect(ViewMgr.inst.getShowRecords()).toEqual([]);
});

test.each([
  [[2, 3], '第2步'],
  [[2], undefined],
])('a window that still loads keeps up with the steps %j', (skips, latest) => {
  begin(skips);
  const loader = LoadMgr.inst;
  // Bound before the spy is in place. Taken afterwards, it would be the mock, and each held load
  // would only queue itself again.
  const loadView = loader.loadView.bind(loader);
  const held: (() => void)[] = [];
  vi.spyOn(loader, 'loadView').mockImplementation((...request) => void held.push(() => loadView(...request)));
  guide.showGameTips();
  guide.gotoSkip(1);
  guide.showGameTips();
  // A repeated call while the window loads must not leave a second listener waiting for it.
  guide.showGameTips();
  // A loop rather than one pass, since the window that arrives with the old tip is closed and
  // shown again, which may ask for another load.
  while (held.length) held.shift()?.();
  expect(tip()).toBe(latest);
  expect(ViewMgr.inst.getShowRecords()).toEqual(latest ? [UI.GUIDE_GAME_TIPS] : []);
});

test('the introduction goes through its states in order, and is finished with the third', () => {
  // A saved 0 reads as state 1, so the introduction can start from it.
  guide.setState(0);
  // 2 is refused in state 1; the first 1 leads to 2 and the second is refused; 2 then leads to 3,
  // where the last 1 changes nothing.
  const seen = [2, 1, 1, 2, 1].map((state) => {
    guide.gotoSkipState(state);
    return [guide.getState(), guide.hasState(2), guide.isGuideFinish()].join();
  });
  expect(seen).toEqual(['1,false,false', '2,false,false', '2,false,false', '3,true,true', '3,true,true']);
});
