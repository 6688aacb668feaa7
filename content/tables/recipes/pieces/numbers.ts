import type { TableRows } from '../../../../generated/TableRows';
import { PRODCUT } from '../../../../src/foundation/define/game/buildings';

/** A row as a recipe writes it: what it leaves out is an empty cell. */
export type RowFor<Table extends keyof TableRows> = Partial<TableRows[Table]>;

/** What a recipe exports. */
export type Tables = { readonly [table in keyof TableRows]?: readonly RowFor<table>[] };

/**
 * A value at some levels or waves, such as `{ 1: 100, 10: 900, 20: 3000 }`. From one point to the next it grows by the
 * same factor with each step, and outside them it stays. So a point can be moved without moving what lies beyond its
 * neighbours.
 */
export type Curve = Readonly<Record<number, number>>;

export function at(curve: Curve, step: number): number {
  const points = Object.entries(curve).map(([where, value]) => ({ where: Number(where), value }));
  const from = points.findLast(({ where }) => where <= step);
  const to = points.find(({ where }) => where > step);
  if (!from || !to) return (from ?? to)?.value ?? Number.NaN;
  return from.value * (to.value / from.value) ** ((step - from.where) / (to.where - from.where));
}

/** A number that a player reads at a glance: whole, at least 1, with two digits that aren't zeros. */
export const tidy = (value: number): number => Math.max(1, Math.round(Number(value.toPrecision(2))));

/** Prices go in fives. */
export const roundPrice = (value: number): number => 5 * Math.max(1, Math.round(tidy(value) / 5));

/** 1, 2 … count. */
export const upTo = (count: number): number[] => Array.from({ length: count }, (_, i) => i + 1);

/** A chance or share from 0 to 1 as the tables hold it. */
export const per10000 = (share: number): number => Math.round(share * 10_000);

export const percent = (share: number): string => `${Math.round(share * 100)}%`;

export interface Price {
  readonly coins?: number;
  readonly energy?: number;
}

/** A price as the tables hold it. */
export function priceCell({ coins, energy }: Price): string {
  return [coins && `${PRODCUT.GOLD}_${coins}`, energy && `${PRODCUT.ENERGY}_${energy}`].filter(Boolean).join(';');
}
