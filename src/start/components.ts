import { registerAds } from '../ads/register';
import { registerTypes } from '../engine/assets/instantiate';
import { registerEngine } from '../engine/register';
import { addWord } from '../engine/text/evenRows';
import { Map as OfflineMap } from '../offline_scene/Map';
import { RenderGame } from '../online_scene/RenderGame';
import { registerUiEffects } from '../ui/register';
import { FlashTextView } from '../ui/toasts/FlashTextView';
import { Game } from './game/Game';
import { Load } from './Load';

/** Makes every component that a prefab may name known, and the ghosts' name to the texts. */
export function registerComponents(): void {
  registerEngine();
  addWord('噬眠者');
  registerUiEffects();
  registerAds();
  registerTypes({ Load, Game, FlashTextView, Map: OfflineMap, RenderGame });
}
