/*
 * Plays the phone around a game that runs in a worker. The page fills its settings from the
 * address, hands the worker its canvas together with the launch data, and from then on passes on
 * touches, typing, sizes and interruptions. The worker calls back over the same line for notes,
 * sheets, the keyboard and sound. Settings must be filled in before the launch, which reads them
 * from the form. Beginning anew ends the worker, wipes what is stored and loads the page again.
 */
import { HOSTS } from '../../tools/miniGame/hosts';
import { connect } from './connect';
import { Keyboard } from './Keyboard';
import type { Measured } from './measurePackage';
import { Speakers } from './Speakers';
import { askOnSheet } from './sheet';
import type { Finger, GameSide, Interruption, Line, NoteKind, PhoneSide, TouchKind } from './sides';

const ADDRESS = new URL('/package/', location.href).href;
const STATUS_BAR = 30;
const TOAST_MS = 1500;
/**
 * A decimal megabyte, for showing sizes only.
 */
const MB = 1_000_000;
const COVERED: Interruption = { hides: true, takesSound: false };
const INTERRUPTIONS: Readonly<Record<string, Interruption>> = {
  "The host's menu": COVERED,
  'A call': { hides: true, takesSound: true },
  'An alarm': { hides: false, takesSound: true },
  'The lock screen': COVERED,
};
const TOUCHES: Readonly<Record<string, TouchKind>> = {
  pointerdown: 'start',
  pointermove: 'move',
  pointerup: 'end',
  pointercancel: 'cancel',
};

/**
 * The cast hides a null: a selector that finds nothing fails only where its element is first used.
 */
const find = <Kind extends HTMLElement>(selector: string): Kind => document.querySelector(selector) as Kind;
const [glass, canvas, settings] = [
  find('#phone'),
  find<HTMLCanvasElement>('canvas'),
  find<HTMLFormElement>('#settings'),
];
const chosen = new URLSearchParams(location.search);
const channel = import.meta.env.CHANNEL;
const ACCOUNT = `account ${channel}`;

const worker = new Worker(new URL('./worker.ts', import.meta.url), { type: 'module' });
/**
 * These callbacks name `game`, which is made further down. That works because they run only on
 * later events, when it is there.
 */
const keyboard = new Keyboard({
  typed: (value) => game.typed(value),
  confirmed: (value) => game.confirmed(value),
  closed: (value) => game.keyboardClosed(value),
});
const speakers = new Speakers(
  (clock) => game.soundClock(clock),
  (id) => game.soundEnded(id),
);
const phone: PhoneSide = {
  note,
  ask: askOnSheet,
  toast(text) {
    const toast = Object.assign(find('#toast'), { textContent: text, hidden: false });
    setTimeout(() => Object.assign(toast, { hidden: true }), TOAST_MS);
  },
  restart: () => location.reload(),
};
/**
 * The worker can call whatever these three objects offer, so they must not share a method name:
 * the first would answer.
 */
const game = connect<GameSide>(worker, phone, keyboard, speakers);
/** For the console and for tests: `await run('wx.getStorageSync("…")')` reaches the game's own world. */
Object.assign(window, { run: (script: string) => game.run(script) });

worker.addEventListener('error', ({ message }) => note('error', message));
// Calls to the worker mostly go without a `catch`, so their failures, and those of the launch, end
// up here as notes.
addEventListener('unhandledrejection', ({ reason }) => note('error', String(reason?.message ?? reason)));
document.body.classList.toggle('bare', chosen.has('bare'));
followFingers();
followSettings();
launch();

async function launch(): Promise<void> {
  const answer = await fetch(ADDRESS);
  if (!answer.ok) return note('missing', 'There is no package. "npm run mini" builds one.');
  const { parts, refused } = (await answer.json()) as Measured;
  // 1234567 bytes are shown as "1.23 MB".
  for (const { name, bytes } of parts) note('package', `${name}: ${(bytes / MB).toFixed(2)} MB`);
  for (const file of refused) note('missing', `The host won't take ${file}.`);
  // The main package has an empty root, so it drops out here.
  const subpackages = parts.filter(({ root }) => root);
  // The size must be set before the canvas is handed over; after that the page can no longer
  // change it.
  Object.assign(canvas, { width: glass.clientWidth, height: glass.clientHeight });
  const screen = canvas.transferControlToOffscreen();
  const [line, room, system] = [lineNow(), value('room'), systemNow()];
  const knowsGame = chosen.has('knowsGame');
  await game.launch(screen, {
    address: ADDRESS,
    subpackages,
    line,
    room,
    system,
    account: accountOfBrowser(),
    knowsGame,
    channel,
  });
  // An observer reports once as soon as it starts, so the worker gets the size again right after
  // the launch. That also covers a change of size while it was launching.
  new ResizeObserver(() => game.resize(systemNow())).observe(glass);
}

function note(kind: NoteKind, text: string): void {
  const line = Object.assign(document.createElement('li'), { className: kind, textContent: text });
  // The newest note stands on top.
  find('#notes').prepend(line);
}

/** Each browser is a player of its own, until he begins anew. */
function accountOfBrowser(): string {
  // The account is made on the first start and then kept under a key of its own for each channel.
  const account = localStorage.getItem(ACCOUNT) ?? `${channel}-${Math.random().toString(36).slice(2)}`;
  localStorage.setItem(ACCOUNT, account);
  return account;
}

function systemNow() {
  const { clientWidth: width, clientHeight: height } = glass;
  // The safe area begins below the status bar: a glass 800 high leaves 770.
  return {
    SDKVersion: '3.0.0',
    platform: value('platform'),
    windowWidth: width,
    windowHeight: height,
    screenWidth: width,
    screenHeight: height,
    pixelRatio: devicePixelRatio,
    statusBarHeight: STATUS_BAR,
    safeArea: { left: 0, top: STATUS_BAR, right: width, bottom: height, width, height: height - STATUS_BAR },
  };
}

function lineNow(): Line {
  // A field that is empty or not there counts as 0 for the numbers.
  return { speed: Number(value('speed')), failing: value('failing'), delay: Number(value('delay')) };
}

function value(name: string): string {
  return String(new FormData(settings).get(name) ?? '');
}

/** They stand in the page's address, so the next start has them too. */
function followSettings(): void {
  for (const field of settings.querySelectorAll('select')) {
    const wanted = chosen.get(field.name);
    // A setting that the address doesn't name keeps the choice the page came with.
    if (wanted === null) continue;
    // A value that the list doesn't have is added to it and chosen, so the address can ask for
    // more than the list shows.
    const known = [...field.options].some((option) => option.value === wanted);
    if (known) field.value = wanted;
    else field.add(new Option(wanted, wanted, true, true));
  }
  const room = find<HTMLInputElement>('[name=room]');
  room.value = chosen.get('room') ?? '';
  // The phone makers' hosts have no links into a game.
  room.disabled = HOSTS[channel]?.global === 'qg';
  // Only the line is sent on at once. A changed room waits for the next launch.
  settings.addEventListener('change', () => game.setLine(lineNow()));
  for (const [name, interruption] of Object.entries(INTERRUPTIONS)) {
    const button = Object.assign(document.createElement('button'), { type: 'button', textContent: name });
    button.addEventListener('click', () => interrupt(name, interruption));
    find('#interruptions').append(button);
  }
  find('#capsule').addEventListener('click', () => interrupt("The host's menu", COVERED));
  find('#forget').addEventListener('click', () => startAnew(false));
  find('#skip').addEventListener('click', () => startAnew(true));
}

function startAnew(knowsGame: boolean): void {
  // It would hold the store open, and write to it.
  worker.terminate();
  localStorage.removeItem(ACCOUNT);
  // A disabled field is no part of the form data, so a room that can't be used doesn't get into
  // the address.
  const next = new URLSearchParams(new FormData(settings) as unknown as Record<string, string>);
  // Only the presence of the name is asked for, so it needs no value.
  if (knowsGame) next.set('knowsGame', '');
  // The page moves on only when the database is gone, or the new start could still find the old
  // texts.
  indexedDB.deleteDatabase(`mini-game ${channel}`).onsuccess = () => location.assign(`?${next}`);
}

async function interrupt(name: string, interruption: Interruption): Promise<void> {
  // The game is told at once, even if the sheet must wait for another to close. Interruptions that
  // overlap therefore send two leaves before the first return.
  game.leave(interruption);
  await askOnSheet(name, ['back to the game']);
  game.comeBack(interruption);
}

function followFingers(): void {
  const fingers = new Map<number, Finger>();
  const follow = (e: PointerEvent): void => {
    const kind = TOUCHES[e.type];
    // Moves and ends count only for a finger that began on the canvas. A mouse that hovers without
    // a pressed button is left out by this.
    if (!kind || (kind !== 'start' && !fingers.has(e.pointerId))) return;
    const { left, top } = canvas.getBoundingClientRect();
    const finger = { identifier: e.pointerId, clientX: e.clientX - left, clientY: e.clientY - top };
    // A finger that slides off the canvas still reports to it, so its end isn't lost and it
    // doesn't stay in the map.
    if (kind === 'start') canvas.setPointerCapture(e.pointerId);
    if (kind === 'start' || kind === 'move') fingers.set(e.pointerId, finger);
    else fingers.delete(e.pointerId);
    // The first list holds the fingers still down, the second the one that changed. If 1 and 2 are
    // down and 2 is lifted, they are [1] and [2].
    game.touch(kind, [...fingers.values()], [finger]);
  };
  for (const type of Object.keys(TOUCHES)) canvas.addEventListener(type, (e) => follow(e as PointerEvent));
}
