import { ConfigMgr, type RowOf } from '../foundation/tables/ConfigMgr';

/** The rows of a table, which nobody may change; none where the game has no such table. */
export function rowsOf<Name extends string>(table: Name): readonly RowOf<Name>[] {
  return ConfigMgr.inst.getCfg(table, false) ?? [];
}

/** Of two rows with one id, the later one counts. */
export function byId<Row extends { readonly id: number }>(rows: readonly Row[]): Map<number, Row> {
  return new Map(rows.map((row) => [row.id, row]));
}

/** The numbers of "1_2_3", or of a list with another separator. */
export function numbersOf(text: string, separator = '_'): number[] {
  return text ? text.split(separator).map(Number) : [];
}

/** The pairs of "1_2;3_4". */
export function pairsOf(text: string): [number, number][] {
  if (!text) return [];
  return text.split(';').map((pair) => {
    const [first = 0, second = 0] = numbersOf(pair);
    return [first, second];
  });
}
