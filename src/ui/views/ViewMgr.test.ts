import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { pass } from '../../../tests/support/frames';
import { registerAds } from '../../ads/register';
import { AdEventComponent } from '../../ads/reward/AdEventComponent';
import { ScreenAds } from '../../ads/screens/ScreenAds';
import { type VideoAnswer, videoShow } from '../../ads/VideoShow';
import type { Answer, Bundle } from '../../engine/assets/Bundle';
import { keepBundle } from '../../engine/assets/bundles';
import type { NodeData } from '../../engine/assets/PrefabData';
import { GameConsole } from '../../engine/GameConsole';
import { registerEngine } from '../../engine/register';
import { stage } from '../../engine/Stage';
import type { Node } from '../../engine/tree/Node';
import { setLimitConfig } from '../../foundation/channels/remoteSwitches';
import { Mp3Key } from '../../foundation/define/Const';
import { UI } from '../../foundation/define/UIDefine';
import type { ParamsOf } from '../../foundation/define/ViewParams';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { Block, BlockMgr } from '../../foundation/time/BlockMgr';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { AudioMgr } from '../audio/AudioMgr';
import { BaseView } from './BaseView';
import { LayerMgr, ViewLayerType } from './LayerMgr';
import { ViewType } from './UIConfig';
import { ViewMgr } from './ViewMgr';

/**
 * At 100 high and placed 200 apart in `Probe`, the two buttons don't overlap, so a tap meets just
 * one.
 */
const button = (name: string, y: number): NodeData => ({ name, y, width: 100, height: 100 });
const PREFABS: Record<string, NodeData> = {
  WaitingView: { name: 'WaitingView' },
  // Some names are those of a component's own members.
  Probe: { name: 'Probe', children: [button('btnClose', 0), button('btnOk', 200), { name: 'node' }, { name: 'name' }] },
  Advertised: { name: 'Advertised', parts: [{ type: 'AdEventComponent' }] },
};

let log: string[];
/** Answers for the prefabs that the test holds back; true lets one fail. */
let held: Map<string, ((fails?: boolean) => void)[]>;

class Probe extends BaseView {
  static viewName = 'Probe';

  protected override onCreate(): void {
    log.push(`create ${this.node.width}x${this.node.height}`);
  }
  protected override initButton(): void {
    log.push('buttons');
    this.addClick(this.entries.btnOk as Node, () => log.push('ok'));
    this.addClick(this.entries.btnClose as Node, this.close);
  }
  protected override initEvent(): void {
    log.push('events');
    EventMgr.inst.on('ping', () => log.push('ping'), this);
    TimerMgr.inst.once(5, () => log.push('timer'), this);
  }
  protected override onInit(...[word]: ParamsOf<UI>): void {
    log.push(`init ${word}`);
    // Closes in the middle of its own opening, for the test of what such a screen leaves behind.
    if (word === 'nothing to show') this.close();
  }
  protected override onShown(): void {
    // The first child lies behind its siblings, so this also proves that the mask is there, and at
    // the back, before `onShown` runs.
    log.push(`shown over ${this.node.children[0]?.name}`);
  }
  protected override onClosed(): void {
    log.push('closed');
  }
}

class Gallery extends Probe {
  /**
   * An empty list is not the same as no list: `ViewMgr` still waits for the prefab's own pictures,
   * so its count starts at 0 + 1.
   */
  static readonly picturesToAwait = () => [];
}

const views = ViewMgr.inst;
const game = new GameConsole({ stop() {}, resume() {}, draw() {} }, () => []);
/**
 * The registry enters all three with `Probe` and thus with one prefab, so holding back 'Probe'
 * delays whichever of them still has to be loaded.
 */
const { MAIN_VIEW: MENU, BOX_VIEW: DIALOG, SETTING: LATE } = UI;

/** The probe takes a word, which the real screen of its key doesn't. */
const showDialog = (word: string): void => views.show<UI>(DIALOG, word);

/**
 * Time passes before the tap, because a click soon after another is dropped: 30 ms are too few,
 * the 60 by default are enough.
 */
function tap(path: string, after = 60): void {
  vi.advanceTimersByTime(after);
  game.tap(path);
}

/**
 * The name leaves `held` before the answers go out, so a request made by an answer, or after it,
 * is served at once.
 */
function deliver(name: string, fails = false): void {
  const answers = held.get(name) ?? [];
  held.delete(name);
  for (const answer of answers) answer(fails);
}

beforeEach(() => {
  vi.useFakeTimers();
  BlockMgr.inst.setBlockTime(Block.CLICK.key, 0);
  log = [];
  held = new Map();
  const load = (path: string, _kind: string, answer: Answer<NodeData>): void => {
    const reply = (fails = false): void => (fails ? answer(new Error('lost')) : answer(null, PREFABS[path]));
    // `push` returns the new length, at least 1, so a held name keeps the reply for later. A name
    // that isn't held gives undefined, and the reply goes out immediately.
    if (!held.get(path)?.push(reply)) reply();
  };
  for (const name of ['common', 'game']) keepBundle({ name, load } as unknown as Bundle);
  registerEngine();
  for (const manager of [EventMgr, TimerMgr, LayerMgr, ViewMgr]) manager.inst.init();
  // `init` keeps the registry, and some tests replace entries in it, so it has to be written
  // afresh each time.
  views.UIConfig = {
    [MENU]: [Probe, ViewType.VIEW, ViewLayerType.BOTTOM_LAYER],
    [DIALOG]: [Probe, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER],
    [LATE]: [Probe, ViewType.WINDOW, ViewLayerType.MIDDLE_LAYER],
  };
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  setLimitConfig();
});

// In the second round both screens exist already, with DIALOG made first. LATE opens, then DIALOG,
// which must move from place 0 to 1; without that step the layer would keep the order in which
// they were made.
test('a window lies above those that are open, whichever of them was made first', () => {
  for (const keys of [
    [DIALOG, LATE],
    [LATE, DIALOG],
  ]) {
    for (const key of keys) views.show<UI>(key, '');
    const windows = LayerMgr.inst.getLayer(ViewLayerType.MIDDLE_LAYER)?.children ?? [];
    expect(windows).toEqual(keys.map((key) => views.getUI(key)));
    for (const key of keys) views.close(key);
  }
});

// The key is recorded before anything is made, hence 'UI_SHOW true' ahead of 'create'; it is
// removed before UI_HIDE fires, hence 'false'. Showing an open screen and closing a closed one add
// no line, and 'create' is missing from the second opening because the screen was kept.
test('a screen is made once, and goes through its hooks and events in order at every opening', () => {
  EventMgr.inst.on(Evt.UI_SHOW, () => log.push(`UI_SHOW ${views.isShow(DIALOG)}`));
  EventMgr.inst.on(Evt.VIEW_SHOW, (key) => log.push(`VIEW_SHOW ${UI[key]}`));
  EventMgr.inst.on(Evt.UI_HIDE, () => log.push(`UI_HIDE ${views.isShow(DIALOG)}`));
  const opening = (word: string) => [
    'buttons',
    'events',
    `init ${word}`,
    'shown over nodeGrayBg',
    'VIEW_SHOW BOX_VIEW',
  ];
  showDialog('first');
  showDialog('dropped');
  views.close(DIALOG);
  views.close(DIALOG);
  showDialog('second');
  expect(log).toEqual([
    ...['UI_SHOW true', 'create 720x1280', ...opening('first'), 'closed', 'UI_HIDE false'],
    ...['UI_SHOW true', ...opening('second')],
  ]);
  // The screen has opened twice by now: a second mask, or a second copy of the screen in its
  // layer, would show here.
  expect(views.getUI(DIALOG)?.children.filter(({ name }) => name === 'nodeGrayBg')).toHaveLength(1);
  expect(stage.root.find('NodeRoot/middle_layer')?.children).toHaveLength(1);
});

test("closing takes the screen's timers and handlers away, and nobody else's", () => {
  EventMgr.inst.on('ping', () => log.push('other'));
  views.show(DIALOG);
  views.close(DIALOG);
  log = [];
  EventMgr.inst.fire('ping');
  // One second more than the probe's timer needs, so a timer that had survived the closing would
  // have logged.
  pass(6);
  expect(log).toEqual(['other']);
});

test('only an X_WINDOW keeps touches from what lies behind it', () => {
  const corner = { x: 5, y: 5 };
  views.show(LATE);
  expect(stage.touches.at(corner)).toBeUndefined();
  views.show(DIALOG);
  expect(stage.touches.at(corner)?.name).toBe('nodeGrayBg');
  tap('btnClose');
  expect([stage.touches.at(corner), views.getShowRecords()]).toEqual([undefined, [LATE]]);
});

test('a button answers once however often it was wired, with a click, and not right after another', () => {
  const play = vi.spyOn(AudioMgr.inst, 'play').mockImplementation(() => {});
  // Two openings run `initButton` twice on the same nodes; if handlers piled up, one tap would log
  // 'ok' twice.
  views.show(MENU);
  views.close(MENU);
  views.show(MENU);
  log = [];
  tap('btnOk');
  // Comes 30 ms after the first tap and is dropped: the screen stays open, and no sound is played.
  // The next tap is 60 ms after the one that counted, so it works.
  tap('btnClose', 30);
  tap('btnOk', 30);
  expect(log).toEqual(['ok', 'ok']);
  expect(play.mock.calls).toEqual([0, 1].map(() => [false, Mp3Key.COMMON_CLICK]));
});

test.each([
  [undefined, 0],
  [{ wzyc: '3' }, 3],
  // Somebody took them for milliseconds.
  [{ wzyc: '3000' }, 10],
])('with the switches %j the close button of some screens comes after %i s', (switches, seconds) => {
  setLimitConfig(switches);
  views.show(LATE);
  // Checked on both sides of the moment: still hidden after exactly that many seconds, there a
  // tenth later. With 0 it is hidden at first as well.
  pass(seconds);
  expect(game.node('btnClose')).toBeUndefined();
  pass(0.1);
  expect(game.node('btnClose')).toBeDefined();
});

test('a screen counts as open while it loads behind the overlay, and opens though it was closed meanwhile', () => {
  held.set('Probe', []);
  showDialog('first');
  showDialog('dropped');
  // There is no view to close yet, so `close` only logs an error and leaves the record; the
  // loading goes on and the screen opens with 'first'.
  views.close(DIALOG);
  expect([views.isShow(DIALOG), views.getView(DIALOG), game.node('WaitingView')?.live]).toEqual([
    true,
    undefined,
    true,
  ]);
  deliver('Probe');
  expect(log.filter((line) => line.startsWith('init'))).toEqual(['init first']);
  expect(game.node('WaitingView')).toBeUndefined();
});

test('a prepared screen stays out of sight, and then opens without loading anything', () => {
  views.prepare(DIALOG);
  expect([log, views.isShow(DIALOG), game.node('btnOk')]).toEqual([[], false, undefined]);
  // From here on a load would get no answer, so the opening can only succeed with the screen that
  // was prepared.
  held.set('Probe', []);
  showDialog('first');
  expect(log).toContain('init first');
  expect(game.node('btnOk')).toBeDefined();
});

test('the ads of a screen come and go with its openings, not when it is only prepared', () => {
  registerAds();
  const seen: string[] = [];
  vi.spyOn(AdEventComponent.prototype, 'onEnable').mockImplementation(() => void seen.push('come'));
  vi.spyOn(AdEventComponent.prototype, 'onDisable').mockImplementation(() => void seen.push('go'));
  class Advertised extends Probe {
    static override viewName = 'Advertised';
    /**
     * The prefab of this screen has no buttons, so the inherited wiring would find nothing to
     * wire.
     */
    protected override initButton(): void {}
  }
  views.UIConfig[DIALOG] = [Advertised, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER];
  views.prepare(DIALOG);
  expect([views.existsUI(DIALOG), seen]).toEqual([true, []]);
  for (const word of ['first', 'second']) {
    showDialog(word);
    seen.push(word);
    views.close(DIALOG);
  }
  expect(seen).toEqual(['come', 'first', 'go', 'come', 'second', 'go']);
});

test('a screen that opens while it is being prepared is made once', () => {
  held.set('Probe', []);
  views.prepare(DIALOG);
  showDialog('first');
  // The answer for `prepare` finds the key open and does nothing; making the screen is left to
  // `show`.
  deliver('Probe');
  expect(log.filter((line) => line.startsWith('init'))).toEqual(['init first']);
  expect(stage.root.find('NodeRoot/middle_layer')?.children).toHaveLength(1);
});

test('the overlay stays over a dialog that is held back by the drawing, and leaves when it shows or closes', () => {
  const isCovered = (): boolean => game.node('WaitingView') !== undefined;
  views.show(DIALOG);
  const dialog = views.getUI(DIALOG);
  const seen = [isCovered()];
  // The drawing's events are sent by hand. A second 'heldback' changes nothing, as the overlay is
  // up already; 'whole' takes it away, and closing does the same for a screen that was still held
  // back.
  for (const event of ['heldback', 'heldback', 'whole', 'heldback']) {
    dialog?.emit(event);
    seen.push(isCovered());
  }
  views.close(DIALOG);
  expect([...seen, isCovered()]).toEqual([false, true, true, false, true, false]);
});

test('a screen waits for its pictures, but a download that stands still keeps nobody from the menu', () => {
  const awaited = vi.spyOn(LoadMgr.inst, 'preloadPictures').mockImplementation(() => {});
  views.UIConfig = { [DIALOG]: [Gallery, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER] };
  views.show(DIALOG);
  vi.advanceTimersByTime(2000);
  expect([game.node('Probe'), game.node('WaitingView')?.live]).toEqual([undefined, true]);
  // Now 12 s have passed, more than the 8 s that `ViewMgr` grants to pictures, so it opens the
  // screen without them.
  vi.advanceTimersByTime(10_000);
  expect([game.node('Probe')?.live, game.node('WaitingView')]).toEqual([true, undefined]);
  // The pictures arrive after all. Giving up has set the count to 0, so an arrival makes it -1 and
  // not 0, and the screen isn't opened a second time.
  for (const [, , , arrive] of awaited.mock.calls) arrive();
  vi.advanceTimersByTime(1000);
  expect(log.filter((line) => line.startsWith('init'))).toHaveLength(1);
});

test("a screen that can't be loaded isn't open, and the next request tries again", () => {
  held.set('Probe', []);
  views.show(DIALOG);
  deliver('Probe', true);
  expect([views.isShow(DIALOG), game.node('WaitingView')]).toEqual([false, undefined]);
  // `deliver` has emptied the hold, so this request is answered at once; it gets that far only
  // because the failure removed the key from the records.
  views.show(DIALOG);
  expect(game.node('Probe')).toBeDefined();
});

test("a screen opens though the overlay can't be loaded", () => {
  held.set('WaitingView', []);
  views.show(DIALOG);
  deliver('WaitingView', true);
  expect(game.node('Probe')).toBeDefined();
});

test('a screen that closes as it opens leaves no mask and no ad behind', () => {
  views.show(DIALOG);
  // The screen must exist before its `ads` can be spied on, so it is opened and closed once
  // beforehand.
  views.close(DIALOG);
  const ads = vi.spyOn((views.getView(DIALOG) as Probe).ads, 'open');
  showDialog('nothing to show');
  expect([views.isShow(DIALOG), views.getUI(DIALOG)?.child('nodeGrayBg')]).toEqual([false, undefined]);
  expect(ads).not.toHaveBeenCalled();
});

test('a key without an entry changes nothing; a new scene forgets screens, loading ones too, but not the registry', () => {
  views.show(MENU);
  views.show(UI.MORE_MODE);
  expect(views.getShowRecords()).toEqual([MENU]);
  views.close(MENU);
  held.set('Probe', []);
  views.show(DIALOG);
  // Replaces the array of records; the pending load still holds the old one, sees the difference
  // when it is answered, and drops its screen.
  views.init();
  deliver('Probe');
  expect([views.getShowRecords(), game.node('Probe'), game.node('WaitingView')]).toEqual([[], undefined, undefined]);
  views.show(MENU);
  expect(views.getTopUI()).toBe(MENU);
});

test.each(['onCreate', 'initButton', 'initEvent', 'onInit', 'onShown'])(
  'a screen whose %s throws is reported and closed, and opens the next time',
  (hook) => {
    const reported = vi.spyOn(console, 'error').mockImplementation(() => {});
    // Throws once and then falls back to the real hook, so the second opening runs undisturbed.
    vi.spyOn(Probe.prototype as unknown as Record<string, () => void>, hook).mockImplementationOnce(() => {
      throw new Error(hook);
    });
    views.show(DIALOG);
    expect([views.getShowRecords(), game.node('Probe'), reported.mock.calls]).toEqual([
      [],
      undefined,
      [[new Error(hook)]],
    ]);
    views.show(DIALOG);
    EventMgr.inst.fire('ping');
    tap('btnClose');
    // One 'ping' shows that handlers from the failed opening are gone. 'create' comes once in each
    // case: if `onCreate` was the one to throw, its first run logged nothing, otherwise it isn't
    // run again.
    expect(log.filter((line) => /create|ping/.test(line))).toEqual(['create 720x1280', 'ping']);
    expect(views.getShowRecords()).toEqual([]);
  },
);

test("WeChat's ads belong to the top screen, and the menu's to the menu alone", () => {
  const menuAds: boolean[] = [];
  EventMgr.inst.on(Evt.CHECK_MAIN_CUSTOM_AD, (show) => menuAds.push(show));
  views.show(MENU);
  const { ads } = views.getView(MENU) as Probe;
  let isCovered = false;
  vi.spyOn(ads, 'cover').mockImplementation(() => {
    isCovered = true;
  });
  vi.spyOn(ads, 'uncover').mockImplementation(() => {
    isCovered = false;
  });
  // The menu's ads stay covered when DIALOG closes, since LATE is still above; only the last step
  // leaves the menu on top and alone.
  const steps = [() => views.show(DIALOG), () => views.show(LATE), () => views.close(DIALOG), () => views.close(LATE)];
  const covered = steps.map((step) => {
    step();
    return isCovered;
  });
  expect(menuAds).toEqual([true, false, false, false, true]);
  expect(covered).toEqual([true, true, true, false]);
});

test('a screen that arrives below a newer one keeps its ads away', () => {
  // LATE is made now, so that it can open from memory later while DIALOG still waits for its
  // prefab.
  views.show(LATE);
  views.close(LATE);
  held.set('Probe', []);
  views.show(DIALOG);
  views.show(LATE);
  // Set just before the delivery, so only calls caused by the arrival count: DIALOG gets covered,
  // and LATE, the top screen, doesn't.
  const cover = vi.spyOn(ScreenAds.prototype, 'cover');
  deliver('Probe');
  expect(cover.mock.contexts).toEqual([views.getView(DIALOG)?.ads]);
});

describe('a dialog that offers something for a video', () => {
  let videos: VideoAnswer[];
  let afterAnswer: () => void;

  class Offer extends Probe {
    protected override initButton(): void {
      const { btnOk, btnClose } = this.entries as Record<'btnOk' | 'btnClose', Node>;
      this.addClick(btnOk, () => this.opening.video(btnOk, () => this.reply('yes')));
      this.addClick(btnClose, () => this.reply('no'));
    }
    private reply(word: string): void {
      this.opening.answer(() => {
        log.push(`answer ${word}`);
        afterAnswer();
      });
    }
  }

  // Videos are answered oldest first, whichever opening asked for them; with none waiting,
  // 'watched' and 'skipped' do nothing.
  const STEPS = {
    ask: () => tap('btnOk'),
    decline: () => tap('btnClose'),
    watched: () => videos.shift()?.(true),
    skipped: () => videos.shift()?.(false),
    close: () => views.close(DIALOG),
    destroy: () => views.getUI(DIALOG)?.destroy(),
    open: () => showDialog('again'),
    reopenOnAnswer: () => (afterAnswer = STEPS.open),
  };

  // An opening is answered once at most, and a video counts only for the opening that asked. In
  // the case with two asks around 'open', 'skipped' goes to the first opening's video and is
  // ignored, while 'watched' goes to the second's and gives 'yes'. In the last case the callback
  // opens the dialog again, which works only if the closing is done before it runs; otherwise
  // `show` would refuse an open screen.
  test.each<[(keyof typeof STEPS)[], answers: string[], isOpen: boolean]>([
    [['ask', 'watched'], ['yes'], false],
    [['ask', 'skipped'], [], true],
    [['ask', 'ask', 'watched', 'watched'], ['yes'], false],
    [['ask', 'decline', 'watched'], ['no'], false],
    [['ask', 'close', 'watched'], [], false],
    [['ask', 'destroy', 'watched'], [], false],
    [['ask', 'decline', 'open', 'watched'], ['no'], true],
    [['ask', 'decline', 'open', 'ask', 'skipped', 'watched'], ['no', 'yes'], false],
    [['reopenOnAnswer', 'decline', 'decline'], ['no', 'no'], true],
  ])('%j answers %j', (steps, answers, isOpen) => {
    videos = [];
    vi.spyOn(videoShow, 'ask').mockImplementation((answered) => void videos.push(answered));
    afterAnswer = () => {};
    views.UIConfig[DIALOG] = [Offer, ViewType.X_WINDOW, ViewLayerType.MIDDLE_LAYER];
    showDialog('offer');
    for (const step of steps) STEPS[step]();
    expect(log.filter((line) => line.startsWith('answer'))).toEqual(answers.map((word) => `answer ${word}`));
    expect(game.node('btnOk') !== undefined).toBe(isOpen);
  });
});
