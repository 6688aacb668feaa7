/*
 * Plays a short seeded run and expects no fault and a visit to the main screens.
 */
import { expect, test } from 'vitest';
import { runMonkey } from './run';

test('a random finger gets from the tutorial through games and restarts, and breaks nothing', async () => {
  const { faults, counts } = await runMonkey({ seed: '1', taps: 4000 });
  // Joined, so that a failure shows the fault and its last taps.
  expect(faults.join('\n')).toBe('');
  expect(Object.keys(counts.screens)).toEqual(
    expect.arrayContaining(['MAIN_VIEW', 'MATCH_VIEW', 'BUILDING_VIEW', 'UPGRADE_VIEW', 'RESULTS_VIEW']),
  );
}, 300_000);
