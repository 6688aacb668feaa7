import { onShowAndHide } from './page';

/** What browsers take as the player's consent to sound. A finger counts only when it lifts. */
const GESTURES = ['pointerup', 'touchend', 'keydown'];
/** How long a device may take to wake after a touch. */
const WAKING_MS = 300;

declare global {
  /** The name that iPhones before iOS 14.5 have for `AudioContext`. */
  var webkitAudioContext: typeof AudioContext | undefined;
}

let context: AudioContext | null | undefined;
let isListening = false;

/**
 * The device's way out for sound. It sleeps until the first touch and while the page is hidden, and the time of all
 * that plays stands still with it.
 */
export const speaker = {
  /** Null on a device without sound. */
  get context(): AudioContext | null {
    if (context === undefined) context = open();
    return context;
  },

  /** iPhones before iOS 14.5 answer by a call only, all others also by a promise. */
  async decode(bytes: ArrayBuffer): Promise<AudioBuffer | null> {
    const { context } = speaker;
    return context && new Promise((done, failed) => context.decodeAudioData(bytes, done, failed)?.then(done, failed));
  },

  /** From now on it wakes and sleeps with the player. A phone call puts it to sleep too, so every touch counts. */
  listen(): void {
    if (isListening || !deviceClass()) return;
    isListening = true;
    for (const gesture of GESTURES) document.addEventListener(gesture, wake, true);
    onShowAndHide(wake, sleep);
  },

  /** Opening takes a while. On the loading page that holds up nobody; the first sound would hold up a frame of the game. */
  prepare(): void {
    void speaker.context;
  },

  /** Whether it is awake, or will be in a moment. */
  async wakesSoon(): Promise<boolean> {
    const device = speaker.context;
    if (device && device.state !== 'running') {
      await Promise.race([wake(), new Promise((resolve) => setTimeout(resolve, WAKING_MS))]);
    }
    return device?.state === 'running';
  },
};

const deviceClass = (): typeof AudioContext | undefined => globalThis.AudioContext ?? globalThis.webkitAudioContext;

function open(): AudioContext | null {
  const Device = deviceClass();
  if (!Device) return null;
  try {
    const made = new Device();
    if (document.hidden) made.suspend().catch(() => {});
    return made;
  } catch {
    return null;
  }
}

/** A browser that isn't ready for sound refuses, or leaves the promise open until it is. */
async function wake(): Promise<void> {
  if (!document.hidden) await speaker.context?.resume().catch(() => {});
}

function sleep(): void {
  context?.suspend().catch(() => {});
}
