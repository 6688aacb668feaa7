import { registerAds } from '../ads/register';
import { registerTypes } from '../engine/assets/instantiate';
import { registerEngine } from '../engine/register';
import { addWord } from '../engine/text/evenRows';
import { Map as OfflineMap } from '../offline_scene/map/Map';
import { RenderGame } from '../online_scene/RenderGame';
import { Game } from './game/Game';
import { Load } from './start/Load';
import { FlashTextView } from './toasts/FlashTextView';
import { registerUiEffects } from './uiEffects/register';

/** Makes every component that a prefab may name known, and the ghosts' name to the texts. */
export function registerComponents(): void {
  registerEngine();
  addWord('噬眠者');
  registerUiEffects();
  registerAds();
  registerTypes({ Load, Game, FlashTextView, Map: OfflineMap, RenderGame });
}
