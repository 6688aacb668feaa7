import { expect, test } from 'vitest';
import { loadContent } from '../../tests/support/content';
import { getBundle } from '../engine/assets/bundles';
import { BundleName } from '../foundation/define/Const';
import { UIKey } from '../foundation/define/UIDefine';
import { REGISTRY } from './registry';

test('every registered screen finds its prefab', async () => {
  await loadContent(...Object.values(BundleName));
  const lost = Object.values(REGISTRY)
    .map((entry) => entry[UIKey.CLASS])
    .filter(({ bundleName, viewName }) => !getBundle(bundleName)?.get(viewName, 'prefab'));
  expect(lost).toEqual([]);
});
