import { renewBundle } from '../../src/engine/assets/bundles';
import { boot } from '../../src/engine/boot';
import { GameConsole } from '../../src/engine/GameConsole';
import { loadGameFont } from '../../src/engine/host/fonts';
import { registerEngine } from '../../src/engine/register';
import { registerUiEffects } from '../../src/ui/register';
import { wireControls } from './controls';
import { loadExhibits } from './exhibits';
import { Gallery } from './Gallery';

registerEngine();
registerUiEffects();

// First, as it says where pictures lie. It measures the stage again when the form gives it its shape.
const clock = await boot();
const [prefabs] = await Promise.all([loadExhibits(), loadGameFont()]);
const gallery = new Gallery(prefabs);
const showAnew = wireControls(document.forms[0] as HTMLFormElement, gallery);
Object.assign(globalThis, { game: new GameConsole(clock, () => []), gallery });

import.meta.hot?.on('content', async ({ bundles }: { bundles: string[] }) => {
  await Promise.all(bundles.map(renewBundle));
  showAnew();
});
