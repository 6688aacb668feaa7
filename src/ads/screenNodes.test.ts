/*
 * Checks that the node names in the ad settings exist in the prefabs of the screens they are meant
 * for. Five tables are flattened into pairs of a screen key and its names. The registry turns the
 * key into a bundle and view name, which select the prefab module to load. Missing names are
 * gathered first and compared once at the end, so one run reports them all.
 */
import { expect, test } from 'vitest';
import type { NodeData } from '../engine/assets/PrefabData';
import { UI } from '../foundation/define/UIDefine';
import { REGISTRY } from '../start/registry';
import { NATIVE_OPPO_AD, NATIVE_OPPO_LIST_AD } from './oppo/nativeScreens';
import { NEEDS_ROOM } from './vivo/vivoScreens';
import { spCustomUi } from './weChat/spCustomUi';
import { NATIVE_BANNER } from './xiaomi/xiaomiScreens';

const PREFABS = import.meta.glob<{ default: NodeData }>('../../content/bundles/*/prefabs/**/*.ts');
/** Kept in a field of the screen, not among its nodes. */
const LISTS = ['adBtns'];

/** As screens know them: the kit keeps its own nodes to itself. */
const namesIn = ({ name, children = [] }: NodeData): string[] =>
  name?.startsWith('_') ? [] : [name ?? '', ...children.flatMap(namesIn)];

test('the nodes by which ads find their places are in the prefabs of their screens', async () => {
  const placed: (readonly [key: string, names: readonly (string | undefined)[]])[] = [
    ...Object.entries(NATIVE_OPPO_AD).map(([key, place]) => [key, [place.bottom, place.button]] as const),
    ...Object.entries(NATIVE_OPPO_LIST_AD).map(([key, place]) => [key, [place.bottom, place.goods]] as const),
    ...Object.entries({ ...NEEDS_ROOM }).map(([key, name]) => [key, [name]] as const),
    ...Object.entries(NATIVE_BANNER).map(([key, name]) => [key, [name]] as const),
    ...Object.entries(spCustomUi()).map(([key, slots]) => [key, slots?.map((slot) => slot.consultName) ?? []] as const),
  ];
  const missing = new Set<string>();
  for (const [key, names] of placed) {
    const screen = REGISTRY[Number(key) as keyof typeof REGISTRY]?.[0];
    if (!screen) continue;
    // A registered screen without a prefab at this path gives an empty list below, so its names
    // count as missing instead of being passed over.
    const prefab = await PREFABS[`../../content/bundles/${screen.bundleName}/prefabs/${screen.viewName}.ts`]?.();
    const there = prefab ? namesIn(prefab.default) : [];
    for (const name of names) {
      // Undefined names are places that a table leaves out, and are no error.
      if (name && !there.includes(name) && !LISTS.includes(name)) missing.add(`${UI[Number(key)]}: ${name}`);
    }
  }
  expect([...missing]).toEqual([]);
});
