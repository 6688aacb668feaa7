import { registerAds } from '../ads/register';
import { registerComponent } from '../engine/assets/instantiate';
import { registerEngine } from '../engine/register';
import { Game } from './game/Game';
import { registerLooks } from './looks/register';
import { Night } from './Night';
import { Load } from './start/Load';
import { FlashTextView } from './toasts/FlashTextView';

/** Makes every component that a prefab may name known. */
export function registerComponents(): void {
  registerEngine();
  registerLooks();
  registerAds();
  registerComponent('Load', Load);
  registerComponent('Game', Game);
  registerComponent('FlashTextView', FlashTextView);
  registerComponent('Night', Night);
}
