import { stage } from '../../engine/Stage';

/** A screen's node has just come, or just gone. */
export type Moment = 'enable' | 'disable';

/** The names of the two nodes that other screens open above. */
export const MAIN_MENU = 'MainView';
export const HUD = 'ui';

export function isMenuActive(): boolean {
  return stage.root.find(`NodeRoot/bottom_layer/${MAIN_MENU}`)?.live ?? false;
}

export function isHudActive(): boolean {
  return stage.root.find(`Canvas/game/${HUD}`)?.live ?? false;
}

export function logAd(screen: string, ...ad: readonly unknown[]): void {
  console.log('[AdEventComponent]', screen, ...ad);
}
