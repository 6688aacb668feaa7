/*
 * Plays one sitting in a child process: it tells the parent that it is ready, waits for a single
 * message, plays, sends the result back and exits. `sit` first lets the game load, checks what the
 * last sitting left behind, then lets the monkey move until the taps are used up or `fault` is
 * set. That one variable is shared by the console, the handler for uncaught errors and the checks
 * in `sit`, and it ends both loops. Listeners on the game's events meanwhile fill the diary.
 */
import { inspect } from 'node:util';
import { StorageKey } from '../../src/foundation/define/const/Def';
import { GameModeType } from '../../src/foundation/define/GameDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import { EventMgr } from '../../src/foundation/events/EventMgr';
import { Evt } from '../../src/foundation/events/Evt';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { Value } from '../../src/foundation/save/DataDefine';
import { DataMgr } from '../../src/foundation/save/DataMgr';
import { LogUtils } from '../../src/foundation/utils/LogUtils';
import { type Verdict, verdictOnGhostDead, verdictOnPlayerDead } from '../../src/lockstep/endRules';
import type { GameCore } from '../../src/lockstep/GameCore';
import { LogicMgr } from '../../src/lockstep/LogicMgr';
import { MapMgr } from '../../src/offline/map/MapMgr';
import { ViewMgr } from '../../src/ui/views/ViewMgr';
import { type Counts, Diary } from './Diary';
import { chance, seedDice } from './dice';
import { Monkey } from './Monkey';
import { MoodyHost } from './MoodyHost';
import { isInMatch, keepTime, matchName } from './OnlineMatch';
import { OnlineWorld } from './OnlineWorld';
import { type Device, type HostName, LINE_DOWN, Phone } from './Phone';
import { belongings, Watch } from './Watch';

/** A process in which the game runs once, from its loading page until the monkey has tapped enough or found a fault. */

export interface Sitting {
  readonly seed: string;
  readonly taps: number;
  readonly host: HostName;
  readonly isOnline: boolean;
  readonly device: Device;
  readonly counts: Counts;
  /** What the player had when he left in an orderly way, and must find again. */
  readonly owned?: string;
}

/** `taps` are those that were made. */
export interface SittingEnd extends Sitting {
  readonly seconds: number;
  readonly fault?: string;
  readonly lastLines: readonly string[];
}

const SECONDS_TO_LOAD = 300;
const LOADING_FRAME = 0.25;

/**
 * The first fault stays: nearly all writers use `??=`, so what follows from it can't hide the
 * cause.
 */
let fault: string | undefined;

// The game survives what it throws, and reports it here.
console.error = (...what) => {
  const text = what.map((each) => inspect(each)).join(' ');
  if (!text.includes(LINE_DOWN)) fault ??= text;
};
console.log = console.warn = () => {};
// With this handler the process outlives an uncaught error, so `sit` can still end its loop and
// report.
process.on('uncaughtException', (error) => (fault ??= inspect(error)));
// Exits only in the callback of `send`, so that the result has gone out first.
process.once('message', async (sitting: Sitting) => process.send?.(await sit(sitting), () => process.exit()));
process.send?.('ready');

async function sit(sitting: Sitting): Promise<SittingEnd> {
  seedDice(sitting.seed);
  // The clock reads `phone`, which is declared after the diary because it needs it. Asking for the
  // time before then would throw.
  const diary: Diary = new Diary(sitting.counts, () => phone.seconds);
  const phone = new Phone(sitting.device, sitting.host, new OnlineWorld(diary));
  const host = new MoodyHost(phone, diary);
  const frame = async (dt: number): Promise<void> => {
    keepTime(dt);
    await phone.frame(dt);
    host.update();
  };
  let taps = 0;
  let owned: string | undefined;
  try {
    await phone.launch();
    keepCount(diary);
    while (!fault && !ViewMgr.inst.getShowRecords().length) {
      if (phone.seconds > SECONDS_TO_LOAD) fault = 'the loading page stays';
      await frame(LOADING_FRAME);
    }
    if (sitting.device.store.has(`${StorageKey.Data}.damaged`)) fault ??= 'the game takes its own record for damaged';
    // Skipped when the last sitting gave no `owned`, as after a flat battery.
    if (sitting.owned && sitting.owned !== ownedNow()) fault ??= `he left with ${sitting.owned}, and has ${ownedNow()}`;
    const monkey = new Monkey(phone, diary, frame, sitting.isOnline);
    const watch = new Watch(phone, host);
    // Counts finished moves: a fault noted during the third gives 3, but a throw out of the third
    // gives 2.
    for (; taps < sitting.taps && !fault; taps++) {
      await monkey.move();
      // Once the move itself has set a fault, `??=` doesn't even call the check.
      fault ??= watch.check();
    }
    // Otherwise the battery has run out.
    if (chance(0.5)) {
      phone.hide();
      // The debug panel's wipe takes effect at the next start.
      if (DataMgr.inst.getValue(Value.RESET)) diary.happens('record wiped in the debug panel');
      else owned = ownedNow();
    }
  } catch (error) {
    // Goes to the replacement above, so a throw becomes the fault unless its text has `LINE_DOWN`
    // or there is one already.
    console.error(error);
  }
  diary.write(
    `  in ${gameName()} on ${sitting.host}, with the screens: ${ViewMgr.inst.getShowRecords().map((key) => UI[key])}`,
  );
  // `taps` and `owned` come after the spread to replace what was ordered. An undefined `owned`
  // also wipes the old one, so the next sitting doesn't compare with it.
  return { ...sitting, taps, owned, fault, seconds: phone.seconds, lastLines: diary.lastLines };
}

function keepCount(diary: Diary): void {
  const map = MapMgr.inst;
  const onScreen = (key: UI): void => {
    diary.count('screens', UI[key]);
    diary.write(`  ${UI[key]} opens`);
  };
  const onReset = (): void => {
    if (!map.hasStarted) return;
    const ending = `${gameName()} ${map.rules.ending ?? 'left'}`;
    diary.count('endings', ending);
    diary.write(`  ${ending}`);
  };
  EventMgr.inst.on(Evt.VIEW_SHOW, onScreen, diary);
  EventMgr.inst.on(Evt.RESET_MAP, onReset, diary);
  keepCountOfMatches(diary);
  // Such lines tell of something that the game has expected, such as a screen that isn't built yet.
  LogUtils.error = (text, detail) => {
    // A screen's name is added to its line, so that each screen is counted apart.
    const isScreen = String(text).includes('[ViewMgr]');
    diary.count('logged', isScreen ? `${text} ${UI[detail as UI]}` : String(text));
  };
}

function keepCountOfMatches(diary: Diary): void {
  let verdict: Verdict;
  const judge = (answer: Verdict): void => {
    // Holds the first decision until the next start. `false` counts as one: after a loss, a later
    // `true` changes nothing.
    verdict ??= answer;
  };
  const core = (): GameCore => LogicMgr.inst.realityCore as GameCore;
  EventMgr.inst.on(GameEvent.START_GAME, () => (verdict = undefined), diary);
  EventMgr.inst.on(GameEvent.GHOST_DEAD, (ghost) => judge(verdictOnGhostDead(core(), ghost)), diary);
  EventMgr.inst.on(GameEvent.PLAYER_DEAD, (role) => judge(verdictOnPlayerDead(core(), role)), diary);
  const onReset = (): void => {
    if (!isInMatch()) return;
    // Undefined means that nothing was decided before the reset, hence the explicit test ahead of
    // won or lost.
    const ending = `${matchName()} ${verdict === undefined ? 'left' : verdict ? 'won' : 'lost'}`;
    diary.count('endings', ending);
    diary.write(`  ${ending}`);
  };
  EventMgr.inst.on(GameEvent.RESET_GAME, onReset, diary);
}

function gameName(): string {
  if (isInMatch()) return matchName();
  const map = MapMgr.inst;
  const mode = GameModeType[map.gameMode]?.toLowerCase() ?? 'no game';
  return mode + (map.isSingleMode && map.isSingleBossMode() ? ' (boss)' : '') + (map.isGhostState ? ' (ghost)' : '');
}

/**
 * As text, so that two sittings compare with `!==`: pairs a, 1 and b, 2 give 'a: 1, b: 2'. The
 * order counts too.
 */
function ownedNow(): string {
  return belongings()
    .map((each) => each.join(': '))
    .join(', ');
}
