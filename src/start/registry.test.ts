import { expect, test } from 'vitest';
import { loadContent } from '../../tests/support/content';
import { getBundle } from '../engine/assets/bundles';
import { BundleName } from '../foundation/define/Const';
import { UI, UIKey } from '../foundation/define/UIDefine';
import { REGISTRY, WITHOUT_SCREEN } from './registry';

test('every key is registered or without a screen, and not both', () => {
  const keys = Object.values(UI).filter((key) => typeof key === 'number');
  const known = [...Object.keys(REGISTRY).map(Number), ...WITHOUT_SCREEN];
  expect(known.sort((a, b) => a - b).map((key) => UI[key])).toEqual(keys.map((key) => UI[key]));
});

test('every registered screen finds its prefab', async () => {
  await loadContent(...Object.values(BundleName));
  const lost = Object.values(REGISTRY)
    .map((entry) => entry[UIKey.CLASS])
    .filter(({ bundleName, viewName }) => !getBundle(bundleName)?.get(viewName, 'prefab'));
  expect(lost).toEqual([]);
});
