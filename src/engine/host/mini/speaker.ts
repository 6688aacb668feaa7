import { watchPresence } from './presence';
import { runtime } from './runtime';

let context: AudioContext | null | undefined;
let isListening = false;

/** A mini-game needs no touch for its sound. It sleeps while the game is hidden or something else has the sound. */
export const speaker = {
  get context(): AudioContext | null {
    if (context === undefined) context = runtime.createWebAudioContext?.() ?? null;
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
    watchPresence(wake, sleep);
    runtime.onAudioInterruptionBegin?.(sleep);
    runtime.onAudioInterruptionEnd?.(wake);
  },

  /** Here it is there at once. */
  prepare(): void {},

  async wakesSoon(): Promise<boolean> {
    return speaker.context !== null && speaker.context.state !== 'suspended';
  },
};

/** Older hosts give no promise here. */
function wake(): void {
  Promise.resolve(context?.resume()).catch(() => {});
}

function sleep(): void {
  Promise.resolve(context?.suspend()).catch(() => {});
}
