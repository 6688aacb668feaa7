import { renewBundle } from '../../src/engine/assets/bundles';
import { boot } from '../../src/engine/boot';
import { GameConsole } from '../../src/engine/GameConsole';
import { loadGameFont } from '../../src/engine/host/fonts';
import { registerEngine } from '../../src/engine/register';
import { registerUiEffects } from '../../src/shell/uiEffects/register';
import { wireControls } from './controls';
import { loadExhibits } from './exhibits';
import { Gallery } from './Gallery';

registerEngine();
registerUiEffects();

const [prefabs] = await Promise.all([loadExhibits(), loadGameFont()]);
const gallery = new Gallery(prefabs);
// The form gives the stage its shape before the engine measures it.
const showAnew = wireControls(document.forms[0] as HTMLFormElement, gallery);
Object.assign(globalThis, { game: new GameConsole(await boot(), () => []), gallery });

import.meta.hot?.on('content', async ({ bundles }: { bundles: string[] }) => {
  await Promise.all(bundles.map(renewBundle));
  showAnew();
});
