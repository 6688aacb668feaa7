import './engine/host/fillIns';

import { boot } from './engine/boot';
import { loadGameFont } from './engine/host/fonts';
import { report } from './engine/host/report';
import { speaker } from './engine/host/speaker';
import { splash } from './engine/host/splash';
import { registerComponents } from './start/components';
import { fetchAhead, fetchLetters } from './start/Downloads';
import { loadScene, loadStartBundle } from './ui/scenes';

async function start(): Promise<void> {
  registerComponents();
  // Nothing waits for the font: until it has come, texts are in the system's.
  fetchLetters(loadGameFont).catch(report);
  const startBundle = loadStartBundle();
  // Its failure is dealt with below, once the scripts are there.
  startBundle.catch(() => {});
  fetchAhead();
  const clock = await boot();
  splash.awaitFiles();
  await startBundle;
  if (import.meta.env.DEV) (await import('./development')).develop(clock);
  loadScene('load', () => {
    clock.draw();
    splash.remove();
    setTimeout(speaker.prepare);
  });
}

start().catch((error) => {
  report(error);
  splash.offerRetry(error);
});
