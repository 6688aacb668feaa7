import { expect, test, vi } from 'vitest';
import { Def } from '../define/Const';
import { Utils } from '../utils/Utils';
import { PathMgr } from './PathMgr';

test('a prop without an icon has an empty path', () => {
  expect(PathMgr.inst.getPropPath('coin')).toEqual({ bundleName: 'common', url: 'images/金币' });
  for (const path of [PathMgr.inst.getPropPath('moon'), PathMgr.inst.getProp('light')]) {
    expect(path).toEqual({ bundleName: '', url: '' });
  }
});

test('only pictures for sharing that exist are drawn', () => {
  const fmt = vi.spyOn(Utils, 'fmt');
  for (let i = 0; i < 200; i++) PathMgr.inst.getShareUrl();
  const drawn = new Set(fmt.mock.calls.map(([, number]) => Number(number)));
  expect([Math.min(...drawn), Math.max(...drawn), drawn.size]).toEqual([1, Def.SharePicCount, Def.SharePicCount]);
  fmt.mockRestore();
});
