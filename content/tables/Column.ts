import type { AssetRef } from '../../src/engine/assets/fetchAsset';

/** The cells of a row by column, as they are typed. */
export type Cells = Readonly<Record<string, string>>;

/** Where a cell stands, for what can't be told from the cell alone. */
export interface Place {
  readonly column: string;
  readonly index: number;
  readonly rows: readonly Cells[];
  /** The rows of any table, unless they can't be read for now. */
  table(name: string): readonly Cells[] | undefined;
  has(asset: AssetRef): boolean;
}

/** Says what is wrong with a text, or nothing when it is right. */
export type Fault = (text: string, place: Place) => string | undefined;

/** What a column holds. */
export interface Column {
  /** How the game gets the values. */
  readonly type: 'number' | 'text';
  readonly fault: Fault;
  /** Values that code asks for: each must stand in a row. */
  readonly fixed?: readonly number[];
  /** What its numbers stand for, if they are those of an enum. */
  readonly names?: Readonly<Record<string, number | string>>;
  /** What its file calls it, where the name that the game has for it would mislead. */
  readonly called?: string;
}

/** The columns of each table. */
export type Schema = Readonly<Record<string, Readonly<Record<string, Column>>>>;
