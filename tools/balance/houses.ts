import type { Seen } from './sight/Watcher';
import { mostApart, percent, quantile, rounded } from './statistics';

/** How the houses of a mode differ. */

/** One game in one house. */
export interface Stay {
  readonly outcome: 'won' | 'lost' | 'undecided';
  /** The name of its map. */
  readonly house: string;
  /** One for each player who was still there when the ghosts set out. */
  readonly sight: readonly Seen[];
}

export interface SightFigures {
  /** The median share of the time with a ghost in the player's own view. */
  readonly inSight: number | null;
  /** Seconds: nine of ten players have no longer time without one. */
  readonly longestGap: number | null;
}

export interface HouseFigures extends SightFigures {
  readonly games: number;
  /** The share won. */
  readonly value: number;
  /** The shares of the time without a ghost in sight, by what the ghosts did. See `DEEDS`. */
  readonly unseen: readonly number[];
}

/** Houses may differ by so much, and by what chance makes of them. */
export const MOST_APART = 0.15;

/** Where some play the ghost, the figures are those of the side that sees less. */
export function sightOf(stays: readonly Stay[]): SightFigures {
  const seen = stays.flatMap(({ sight }) => sight);
  const sides = [false, true].map((isGhost) => seen.filter((each) => each.isGhost === isGhost)).filter(hasSome);
  if (!sides.length) return { inSight: null, longestGap: null };
  return {
    inSight: Math.min(...sides.map((side) => quantile(side, ({ inSight }) => inSight, 0.5, 2) ?? 1)),
    longestGap: Math.max(...sides.map((side) => quantile(side, ({ longestGap }) => longestGap, 0.9) ?? 0)),
  };
}

export function housesOf(stays: readonly Stay[]): Record<string, HouseFigures> {
  const names = [...new Set(stays.map(({ house }) => house))].sort();
  return Object.fromEntries(
    names.map((name) => {
      const here = stays.filter(({ house }) => house === name);
      const seen = here.flatMap(({ sight }) => sight);
      const mean = (deed: number): number =>
        rounded(seen.reduce((sum, { unseen }) => sum + (unseen[deed] ?? 0), 0) / seen.length, 2);
      const figures = {
        games: here.length,
        value: rounded(here.filter(({ outcome }) => outcome === 'won').length / here.length, 3),
        ...sightOf(here),
        unseen: seen[0]?.unseen.map((_, deed) => mean(deed)) ?? [],
      };
      return [name, figures];
    }),
  );
}

/** The share won in each, where there are several. */
export function nameHouses(houses: Readonly<Record<string, HouseFigures>>): string | undefined {
  const all = Object.entries(houses);
  return all.length > 1 ? all.map(([name, { value }]) => `${name} ${percent(value)}`).join(' ') : undefined;
}

/** Those that are won more or less often than the others together, by more than chance. */
export function oddHouses(houses: Readonly<Record<string, HouseFigures>>): string[] {
  const all = Object.entries(houses);
  return all.flatMap(([name, { games, value }]) => {
    const others = all.filter(([other]) => other !== name).map(([, other]) => other);
    const otherGames = others.reduce((sum, other) => sum + other.games, 0);
    if (!otherGames) return [];
    const otherWins = others.reduce((sum, other) => sum + other.games * other.value, 0);
    const share = (games * value + otherWins) / (games + otherGames);
    const error = Math.sqrt(share * (1 - share) * (1 / games + 1 / otherGames));
    const apart = value - otherWins / otherGames;
    if (Math.abs(apart) <= mostApart(MOST_APART, error)) return [];
    return [`${name} ${apart > 0 ? 'easier' : 'harder'}`];
  });
}

const hasSome = (list: readonly unknown[]): boolean => list.length > 0;
