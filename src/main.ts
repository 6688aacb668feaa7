import { boot } from './engine/boot';
import { loadGameFont } from './engine/host/fonts';
import { report } from './engine/host/report';
import { showTrouble } from './engine/host/trouble';
import { Lg } from './foundation/define/Language';
import { registerComponents } from './shell/register';
import { loadScene, loadStartBundle } from './shell/scenes';

registerComponents();

try {
  const [clock] = await Promise.all([boot(), loadGameFont(), loadStartBundle()]);
  if (import.meta.env.DEV) (await import('./development')).develop(clock);
  loadScene('load');
} catch (error) {
  report(error);
  showTrouble(Lg.LOADING.FAILED, Lg.LOADING.RETRY);
}
