import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { cardArt, type IconName, icon, row, type TextOptions, type TextStyle, text } from '../../../kit';

/** What the dialogs have in common in which something is bought during a game. `shopCards.ts` of the scene fills it. */

export const PANEL_WIDTH = 660;
export const CARD_WIDTH = 620;
/** A building with a little room around it. */
const BUILDING_SIZE = 120;

/** A building on its tinted square. */
export function buildingArt(name: string, size: number): NodeData {
  const scale = size / BUILDING_SIZE;
  return cardArt('basic', [{ name: '_stand', scaleX: scale, scaleY: scale }], size, name);
}

/** Coins and energy side by side, after whatever `before` holds. What a price hasn't, the code hides. */
export function price(name: string, style: TextStyle, size: number, before: readonly NodeData[] = []): NodeData {
  const amount = (called: string, kind: IconName): NodeData =>
    row([icon(kind, Math.round(size * 1.4)), text('_amount', '200', style, { size })], { name: called, gap: 2 });
  return row([...before, amount('_coin', 'coin'), amount('_energy', 'energy')], { name, gap: 12 });
}

/** The two lines that tell what a thing does. */
export function description(name: string, width: number, { size = 22 }: TextOptions = {}): NodeData {
  const words = text(name, '伤害6，射程4格\n你睡你的，它打它的', 'body', { size, align: 'left', width });
  return { ...words, height: Math.ceil(size * 2.7) };
}
