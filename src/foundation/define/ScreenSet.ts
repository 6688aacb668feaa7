import type { UI } from './UIDefine';

/** The screens for which something holds, each with what there is to say about it. */
export type ScreenSet<Entry extends object = object> = { readonly [screen in UI]?: Entry };

/** A set of screens about which there is nothing more to say. */
export function screens(...keys: readonly UI[]): ScreenSet {
  return Object.fromEntries(keys.map((key) => [key, {}]));
}
