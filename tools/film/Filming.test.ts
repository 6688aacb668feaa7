import { afterEach, expect, test, vi } from 'vitest';
import { onScreen } from '../../tests/support/onScreen';

const UNTIL = 45;
const { now } = Date;

afterEach(() => {
  Date.now = now;
  vi.restoreAllMocks();
});

/** The whole state of the match at the end of its film, of which nothing before that second is drawn. */
async function filmedFrom(from: number): Promise<string> {
  const { game } = await onScreen();
  const { Visual } = await import('../../src/engine/picture/Visual');
  // Nothing is drawn here, so it would wait in vain.
  vi.spyOn(Visual.prototype, 'awaitedPage').mockReturnValue(undefined);
  const { Filming } = await import('./Filming');
  const { LogicMgr } = await import('../../src/lockstep/LogicMgr');
  const { digest } = await import('../matches/digest');
  const take = { mode: 'online-coop', player: 'steady', seed: '1', every: 5, from, until: UNTIL } as const;
  for await (const _caption of new Filming(game, take).moments());
  Date.now = now;
  const core = LogicMgr.inst.realityCore;
  if (!core) throw new Error('no match');
  return `${core.frame} ${digest(core)}`;
}

test('a film that begins late shows the same match', { timeout: 120_000 }, async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  expect(await filmedFrom(UNTIL - 1)).toBe(await filmedFrom(0));
});
