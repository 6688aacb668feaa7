import { onShowAndHide } from './page';

/** What browsers take as the player's consent to sound. A finger counts only when it lifts. */
const GESTURES = ['pointerup', 'touchend', 'keydown'];
/** How long a device may take to wake after a touch. */
const WAKING_MS = 300;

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

  async decode(bytes: ArrayBuffer): Promise<AudioBuffer | null> {
    return (await speaker.context?.decodeAudioData(bytes)) ?? null;
  },

  /** From now on it wakes and sleeps with the player. A phone call puts it to sleep too, so every touch counts. */
  listen(): void {
    if (isListening || typeof AudioContext === 'undefined') return;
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

function open(): AudioContext | null {
  try {
    const made = new AudioContext();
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
