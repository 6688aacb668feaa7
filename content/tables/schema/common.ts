import { BUILD, PRODCUT } from '../../../src/foundation/define/game/buildings';
import { buildingClips } from '../../../src/game_scene/field/buildingClips';
import type { Column } from '../Column';
import { also, list, oneOf, pair, ref, text, unless, whole } from '../columns';

/** Columns that tables of several topics have. */

/** The groups of buildings. */
export const { END: _, ...GROUPS } = BUILD;

export const group = oneOf(GROUPS);

/** A way in which a building moves. */
export const clip = also(
  text(),
  unless((name) => name in buildingClips, 'no clip of buildingClips.ts'),
);

/** Coins, energy or both, as "1_500;2_20". */
export const price = list(pair(oneOf({ GOLD: PRODCUT.GOLD, ENERGY: PRODCUT.ENERGY }), whole(1)));

/** A chance or a share. */
export const per10000 = whole(0, 10_000);

/** A column for which code asks for these values. */
export const demanding = (column: Column, ...fixed: number[]): Column => ({ ...column, fixed });

/** The numbers of an enum. */
export const numbersOf = (names: Readonly<Record<string, number | string>>): number[] =>
  Object.values(names).filter((value) => typeof value === 'number');

/** The id of a building that all of these tables have. */
export const buildingOf = (...tables: string[]): Column => ({
  type: 'number',
  fault: (text, place) => tables.map((table) => ref(table).fault(text, place)).find(Boolean),
});

/** One weight for each entry of another column. */
export const weightsOf = (entries: string): Column =>
  also(
    list(whole()),
    unless(
      (text, { rows, index }) =>
        /[1-9]/.test(text) && text.split(';').length === rows[index]?.[entries]?.split(';').length,
      `not one weight for each of "${entries}", at least one of them above 0`,
    ),
  );

/** A table that must have at least so many rows says so at its last one. */
export const atLeastRows = (count: number, column: Column): Column =>
  also(column, (_, { rows, index }) =>
    index === rows.length - 1 && rows.length < count ? `the table ends here, but needs ${count} rows` : undefined,
  );
