/*
 * Runs a game in a worker and joins it to the phone's page. `side` starts with just `launch` and
 * `run`. `launch` builds the host's app for the channel with its files, screen, keyboard and
 * store, then adds the other handlers to the same `side` object that `connect` was given. From
 * there the page's events reach the game through these handlers, and the app's questions go out
 * through `phone`. The globals are set and the entry script is required last, when all of this is
 * in place.
 */
import { StorageKey } from '../../src/foundation/define/const/Def';
import type { SystemInfo } from '../../src/platform/MiniGameHost';
import { WeChatStandIn } from '../WeChatStandIn';
import { page, runScript } from './browser';
import { connect } from './connect';
import { dataOf } from './data';
import { Files } from './Files';
import { Frames } from './Frames';
import { Hearing } from './Hearing';
import { leaveOnlyPromised, missingIn } from './onlyPromised';
import { ProfileTaps } from './ProfileTaps';
import { phoneApp } from './phoneApp';
import { drawPictures } from './pictures';
import { SoundContext } from './SoundContext';
import { openStore } from './Store';
import { screenOf } from './screen';
import type { GameSide, KeyboardSide, Launch, PhoneSide, SpeakerSide } from './sides';
import { kuaishouTalkOf, talkOf, weChatTalkOf } from './talk';
import { keyboardOf } from './typing';

const PAST_THE_TUTORIAL = '{"guide":{"state":3}}';

// The game runs here, where there is no page from the start. What a worker has beyond a host's promises goes at the launch.

const side: Partial<GameSide> = { launch, run: (script) => runScript(script) };
const phone = connect<PhoneSide & KeyboardSide & SpeakerSide>(page, side);

addEventListener('error', ({ message, error }) => complain(message, error));
addEventListener('unhandledrejection', ({ reason }) => complain(String(reason), reason));

for (const kind of ['error', 'warn'] as const) {
  // The method is kept before it is replaced and called first, so words still reach the worker's
  // own console. The page gets a copy as text, with the stack where a word has one.
  const write = console[kind];
  console[kind] = (...words) => {
    write.apply(console, words);
    phone.note(kind, words.map((word) => word?.stack ?? String(word)).join(' '));
  };
}

/**
 * Serves uncaught errors and unhandled rejections alike. If `missingIn` finds a name in the
 * message, a second note tells which one the host lacks.
 */
function complain(message: string, error?: unknown): void {
  phone.note('error', error instanceof Error ? (error.stack ?? message) : message);
  const name = missingIn(message);
  if (name) phone.note('missing', `The host has no "${name}".`);
}

async function launch(
  shown: OffscreenCanvas,
  { address, subpackages, line, room, system, account, knowsGame, channel }: Launch,
): Promise<void> {
  const { app, globals, entry, inItsWords } = phoneApp(channel);
  const files = new Files(address, subpackages, entry);
  files.line = line;
  // What only this host tells of itself stays, such as its version.
  app.system = { ...app.system, ...system };
  Object.assign(app, { account });
  if (room) app.comeByLink(room);
  app.player = async (question) => (await phone.ask(question, ['yes', 'no'])) === 0;
  const screen = screenOf(shown, files);
  const keyboard = keyboardOf(phone);
  const store = await openStore(channel);
  // Written only when nothing is stored under this key, so what an earlier run has saved is kept.
  if (knowsGame && !store.read(StorageKey.Data)) store.write(StorageKey.Data, PAST_THE_TUTORIAL);
  const profile = app instanceof WeChatStandIn ? new ProfileTaps(app, phone) : undefined;
  // Later entries win over earlier ones, so on `KS_M` Kuaishou's `createRewardedVideoAd` replaces
  // the one from `talkOf`. For other channels the condition is `false`, and spreading that adds
  // nothing.
  const offered = {
    ...screen.offered,
    ...keyboard.offered,
    ...inItsWords(dataOf(files, store, phone)),
    ...talkOf(phone),
    ...(channel === 'WX' && weChatTalkOf(app, phone)),
    ...(channel === 'KS_M' && kuaishouTalkOf(app, phone)),
  };
  const interrupted = new Hearing();
  const free = new Hearing();
  // Holds the latest context the game has made, for `soundClock` and `soundEnded` below. Until
  // there is one, both do nothing.
  let sound: SoundContext | undefined;
  Object.assign(app, offered, {
    createWebAudioContext: () => (sound = new SoundContext(phone)),
    onAudioInterruptionBegin: interrupted.on,
    offAudioInterruptionBegin: interrupted.off,
    onAudioInterruptionEnd: free.on,
    offAudioInterruptionEnd: free.off,
  });

  Object.assign(side, {
    setLine: (line) => (files.line = line),
    resize(system: SystemInfo) {
      app.system = { ...app.system, ...system };
      screen.resized.tell();
    },
    touch(kind, touches, changedTouches) {
      // A touch that the profile takes ends here, and the game doesn't hear of it.
      if (profile?.takes(kind, changedTouches)) return;
      screen.touches[kind].tell({ touches, changedTouches, timeStamp: Date.now() });
    },
    // The interruption is told before the app hides, and `comeBack` ends it before the app shows
    // again. Frames are held only if the game is hidden, so losing the sound alone doesn't stop
    // them.
    leave({ hides, takesSound }) {
      if (takesSound) interrupted.tell();
      if (hides) app.hide();
      frames.isHeld = hides;
    },
    comeBack({ hides, takesSound }) {
      frames.isHeld = false;
      if (takesSound) free.tell();
      if (hides) app.show();
    },
    typed: (value) => keyboard.heard.input.tell({ value }),
    confirmed: (value) => keyboard.heard.confirm.tell({ value }),
    keyboardClosed: (value) => keyboard.heard.complete.tell({ value }),
    soundClock: (clock) => sound?.set(clock),
    soundEnded: (node) => sound?.ended(node),
  } satisfies Partial<GameSide>);

  drawPictures();
  leaveOnlyPromised();
  // `leave` and `comeBack` above already refer to this. No await stands in between, so a message
  // from the page can't run them before it is set.
  const frames = new Frames();
  const { request: requestAnimationFrame, cancel: cancelAnimationFrame } = frames;
  Object.assign(globalThis, { GameGlobal: globalThis, requestAnimationFrame, cancelAnimationFrame });
  // Every name gets the same app object, so state set through one is seen through the others.
  for (const name of globals) Object.assign(globalThis, { [name]: app });
  // By itself, so that its faults are the game's and not the launch's.
  setTimeout(() => files.require(entry));
}
