import type { AssetRef } from '../../src/engine/assets/fetchAsset';
import type { Cells, Column, Fault, Place } from './Column';

/** What the columns of tables can be made of. */

/** A fault that says '"<text>" is <what>' unless the text is right. */
export const unless =
  (isRight: (text: string, place: Place) => boolean, what: string): Fault =>
  (text, place) =>
    isRight(text, place) ? undefined : `"${text}" is ${what}`;

const isWhole = (text: string): boolean => /^(0|-?[1-9]\d*)$/.test(text);
const isWithin = (text: string, from: number, to: number): boolean => +text >= from && +text <= to;
const range = (from: number, to: number): string => (to === Infinity ? `from ${from} up` : `from ${from} to ${to}`);

export const whole = (from = 0, to = Infinity): Column => ({
  type: 'number',
  fault: unless((text) => isWhole(text) && isWithin(text, from, to), `no whole number ${range(from, to)}`),
});

/** With or without a fraction. */
export const number = (from = 0, to = Infinity): Column => ({
  type: 'number',
  fault: unless((text) => /\d/.test(text) && isWithin(text, from, to), `no number ${range(from, to)}`),
});

/** 1 for yes, 0 for no. */
export const flag = whole(0, 1);

/** One of an enum's numbers. */
export function oneOf(names: Readonly<Record<string, number | string>>): Column {
  const members = Object.entries(names).filter(([, value]) => typeof value === 'number');
  const list = members.map(([name, value]) => `${value} ${name}`).join(', ');
  return {
    type: 'number',
    fault: unless((text) => members.some(([, value]) => `${value}` === text), `none of ${list}`),
    names,
  };
}

/** A line break in it is typed as \n. */
export const text = (longest = 1000): Column => ({
  type: 'text',
  fault: unless((text) => /^.+$/.test(text) && text.length <= longest, `no line of 1 to ${longest} characters`),
});

/** What names a row. Code asks for the `fixed` ones. */
export const id = (...fixed: number[]): Column => ({
  type: 'number',
  fault: unless(
    (text, { column, rows, index }) =>
      isWhole(text) && +text > 0 && rows.findIndex((row) => row[column] === text) === index,
    'no whole number from 1 up, or another row has it',
  ),
  fixed,
});

/** 1, 2, 3 … from row to row. If there is a column `within`, it begins anew for each of that column's values. */
export const counted = (within = ''): Column => ({
  type: 'number',
  fault: (text, { rows, index }) => {
    const next = rows.slice(0, index + 1).filter((row) => row[within] === rows[index]?.[within]).length;
    return text === `${next}` ? undefined : `"${text}" is not ${next}, the next number`;
  },
});

/** What names a row of another table. */
export const ref = (table: string, column = 'id'): Column => ({
  type: 'number',
  fault: unless(
    (text, place) => place.table(table)?.some((row) => row[column] === text) ?? true,
    `no ${column} of table "${table}"`,
  ),
});

/** Typed as "a_b". */
export const pair = (first: Column, second = first): Column => ({
  type: 'text',
  fault: (text, place) => {
    const [a = '', b, ...more] = text.split('_');
    if (b === undefined || more.length) return `"${text}" is no pair "a_b"`;
    return first.fault(a, place) ?? second.fault(b, place);
  },
});

/** Typed as "a;b;c". */
export const list = (items: Column, separator = ';'): Column => ({
  type: 'text',
  fault: (text, place) => {
    const faults = text.split(separator).map((item) => items.fault(item, place));
    return faults.find(Boolean);
  },
});

/** A cell may be empty: the game gets 0 or an empty text. */
export const optional = (column: Column): Column => ({
  ...column,
  fault: (text, place) => (text ? column.fault(text, place) : undefined),
});

/** A column under a name that tells what it holds. The game keeps its own name for it. */
export const called = (name: string, column: Column): Column => ({ ...column, called: name });

/** A column with one more thing that can be wrong. */
export const also = (column: Column, more: Fault): Column => ({
  ...column,
  fault: (text, place) => column.fault(text, place) ?? more(text, place),
});

/** The least and the most, typed as "a_b". */
export const span = (ends: Column): Column =>
  also(
    pair(ends),
    unless((text) => {
      const [least = '', most = ''] = text.split('_');
      return +least <= +most;
    }, 'no span: it ends before it begins'),
  );

/** Each value needs an asset of its own. In the path {0} stands for the value. */
export const withAsset = (column: Column, { path, ...where }: AssetRef): Column =>
  also(column, (text, place) => {
    const asset = { ...where, path: path.replace('{0}', text) };
    return place.has(asset) ? undefined : `there is no ${asset.asset} "${asset.path}" in bundle "${asset.bundle}"`;
  });

/** Never less than in the row before. */
export const rising = (column: Column): Column =>
  also(
    column,
    unless(
      (text, { rows, index, column }) => +text >= +(rows[index - 1]?.[column] ?? text),
      'less than the one before',
    ),
  );

/** A rule that only this column has. It may look at the row and the one before. */
export const rule = (column: Column, isKept: (row: Cells, before?: Cells) => boolean, otherwise: string): Column =>
  also(
    column,
    unless((_, { rows, index }) => isKept(rows[index] as Cells, rows[index - 1]), otherwise),
  );
