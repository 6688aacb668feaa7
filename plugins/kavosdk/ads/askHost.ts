import type { AdEvent, HostAd } from '../HostApp';

/** Seconds that a host may take. An ad that has been told to show can't be called back, so it is waited for longer. */
const LOAD_PATIENCE = 15;
const SHOW_PATIENCE = 60;
const MS = 1000;
const SILENT = new Error('no answer');

/** Fails when the host refuses, throws or says nothing for too long. */
async function askHost(ask: () => unknown, patience: number): Promise<void> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const silence = new Promise<never>((_, fail) => {
    timer = setTimeout(() => fail(SILENT), patience * MS);
  });
  try {
    await Promise.race([ask(), silence]);
  } finally {
    clearTimeout(timer);
  }
}

export const loadAd = (ad: HostAd): Promise<void> => askHost(() => ad.load?.(), LOAD_PATIENCE);

export const hideAd = (ad: HostAd): Promise<void> => askHost(() => ad.hide?.(), LOAD_PATIENCE);

export const showAd = (ad: HostAd): Promise<void> => askHost(() => ad.show(), SHOW_PATIENCE);

/** Hosts refuse an ad that isn't loaded, so a refusal is worth one more try. */
export async function showPatiently(ad: HostAd, refused: (error: unknown) => void): Promise<void> {
  try {
    await showAd(ad);
  } catch (error) {
    if (error === SILENT) throw error;
    refused(error);
    await loadAd(ad);
    await showAd(ad);
  }
}

/** Passes on the first answer to whether an ad has loaded. When none comes in time, that is a no. */
export function answerOnce(onLoaded?: (loaded: boolean) => void): (loaded: boolean) => void {
  let asker = onLoaded;
  const answer = (loaded: boolean): void => {
    clearTimeout(timer);
    const told = asker;
    asker = undefined;
    told?.(loaded);
  };
  const timer = setTimeout(() => answer(false), LOAD_PATIENCE * MS);
  return answer;
}

export type AdListeners = { readonly [event in AdEvent]?: (told?: unknown) => void };

/** Gives a function that ends it. */
export function listen(ad: HostAd, listeners: AdListeners): () => void {
  const events = Object.keys(listeners) as AdEvent[];
  const tell = (call: 'on' | 'off'): void => {
    for (const event of events) ad[`${call}${event}`]?.(listeners[event] as () => void);
  };
  tell('on');
  return () => tell('off');
}
