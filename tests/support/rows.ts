import { onTestFinished, vi } from 'vitest';
import { ConfigMgr, type RowOf } from '../../src/foundation/tables/ConfigMgr';

const given = new Map<string, unknown[]>();

/**
 * Gives a table other rows until the test ends; call it before the managers read it. A column that a row leaves out is 0
 * or empty, and ids count from 1.
 */
export function giveRows<Name extends string>(table: Name, rows: readonly Partial<RowOf<Name>>[]): void {
  const config = ConfigMgr.inst;
  const real = ConfigMgr.prototype.getCfg.bind(config);
  const columns = Object.entries(real(table)?.[0] ?? {});
  const blank = Object.fromEntries(columns.map(([name, value]) => [name, typeof value === 'string' ? '' : 0]));
  given.set(
    table,
    rows.map((row, index) => ({ ...blank, id: index + 1, ...row })),
  );
  const spy = vi
    .spyOn(config, 'getCfg')
    .mockImplementation((name, copy) => (given.get(name) as RowOf<string>[] | undefined) ?? real(name, copy));
  onTestFinished(() => {
    given.clear();
    spy.mockRestore();
  });
}
