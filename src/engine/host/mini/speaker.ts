import { isPageHidden, watchPresence } from './presence';
import { runtime } from './runtime';

let context: AudioContext | null | undefined;
let isListening = false;
/** A call, an alarm or an ad has the sound. */
let isInterrupted = false;

/** A mini-game needs no touch for its sound. It sleeps while the game is hidden or something else has the sound. */
export const speaker = {
  get context(): AudioContext | null {
    if (context === undefined) {
      context = runtime.createWebAudioContext?.() ?? null;
      if (mustSleep()) refresh();
    }
    return context;
  },

  /** Hosts answer by a call, not by a promise. */
  decode(bytes: ArrayBuffer): Promise<AudioBuffer | null> {
    const { context } = speaker;
    return new Promise((done, failed) => (context ? context.decodeAudioData(bytes, done, failed) : done(null)));
  },

  listen(): void {
    if (isListening) return;
    isListening = true;
    watchPresence(refresh, refresh);
    runtime.onAudioInterruptionBegin?.(() => interrupt(true));
    runtime.onAudioInterruptionEnd?.(() => interrupt(false));
  },

  /** Here it is there at once. */
  prepare(): void {},

  async wakesSoon(): Promise<boolean> {
    return speaker.context !== null && !mustSleep() && speaker.context.state !== 'suspended';
  },
};

const mustSleep = (): boolean => isInterrupted || isPageHidden();

function interrupt(begins: boolean): void {
  isInterrupted = begins;
  refresh();
}

/** Older hosts give no promise here. */
function refresh(): void {
  Promise.resolve(mustSleep() ? context?.suspend() : context?.resume()).catch(() => {});
}
