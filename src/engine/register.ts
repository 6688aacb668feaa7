import { registerComponent } from './assets/instantiate';
import { registerLayouts } from './layout/register';
import { Particles } from './particles/Particles';
import { Graphics } from './picture/Graphics';
import { Sprite } from './picture/Sprite';
import { Skeleton } from './skeleton/Skeleton';
import { registerTexts } from './text/register';
import { InputBlocker } from './touch/InputBlocker';

/** Makes the engine's own components known to prefabs. */
export function registerEngine(): void {
  registerComponent('Sprite', Sprite);
  registerComponent('Graphics', Graphics);
  registerComponent('Particles', Particles);
  registerComponent('Skeleton', Skeleton);
  registerComponent('InputBlocker', InputBlocker);
  registerLayouts();
  registerTexts();
}
