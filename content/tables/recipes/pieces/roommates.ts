import { BUILD } from '../../../../src/foundation/define/game/buildings';
import { per10000, type RowFor, upTo } from './numbers';

/** What makes the computer roommates of one mode. They take one step every ten seconds. */
export interface Roommates {
  /** What they begin with. */
  readonly coins: number;
  readonly energy: number;
  /** The share of their steps in which they build something new. The others upgrade. */
  readonly buildShare: number;
  /** The most that they build of each group. */
  readonly builds: { readonly [group in BUILD]?: number };
  /** What they fight with, if not with cannons. They only ever upgrade their first one. */
  readonly weapon?: BUILD;
}

const SLEEPER_SKINS = 18;

const { BED, DOOR, GAME_MACHINE, MINERAL } = BUILD;

/** So that no two rooms grow alike: how much each likes building, its first upgrades, and what it cares for most. */
const temperaments = (weapon: BUILD) => [
  { builds: 1, opening: [202, 102], cares: [BED, DOOR, weapon] },
  { builds: 0.8, opening: [102, 202], cares: [DOOR, BED, weapon] },
  { builds: 1.2, opening: [202], cares: [weapon, BED, DOOR] },
  { builds: 0.7, opening: [202, 203], cares: [BED, weapon, DOOR] },
  { builds: 1.3, opening: [202], cares: [DOOR, weapon, BED] },
];

/** A row for each sleeper's skin. */
export function roommates({ coins, energy, buildShare, builds, weapon = BUILD.CANNON }: Roommates): RowFor<'npc_ai'>[] {
  const rows = temperaments(weapon).map((temperament) => {
    const chance = per10000(buildShare * temperament.builds);
    return {
      bulit_or_levelup: `${chance}_${per10000(1) - chance}`,
      initial_gold: coins,
      initial_lightning: energy,
      bulit_limit: Object.entries(builds)
        .map(([group, most]) => `${group}_${most}`)
        .join(';'),
      order: temperament.opening.map((id, i) => `${i + 1}_${id}`).join(';'),
      levelup_priority: [...temperament.cares, GAME_MACHINE, MINERAL].join('_'),
    };
  });
  return upTo(SLEEPER_SKINS).map((skin) => ({ ...rows[(skin - 1) % rows.length] }));
}
