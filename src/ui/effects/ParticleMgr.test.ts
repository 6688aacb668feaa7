/*
 * Checks how effects are loaded by name, played under a parent and kept in pools for further use.
 * Each test starts with a new manager, an open parent and a fake load, which answers at once while
 * `atHand` is true and otherwise puts the answer into `loads` for the test to give later. The last
 * test drops the fake and uses a real bundle.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { loadContent } from '../../../tests/support/content';
import { pass } from '../../../tests/support/frames';
import type { Answer } from '../../engine/assets/Bundle';
import type { ParticleData } from '../../engine/particles/ParticleData';
import { Particles } from '../../engine/particles/Particles';
import { stage } from '../../engine/Stage';
import { Node } from '../../engine/tree/Node';
import { Handler } from '../../foundation/Handler';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { ParticleMgr } from './ParticleMgr';

const SPARK: ParticleData = {
  pictures: [],
  max: 50,
  rate: 50,
  duration: 1,
  life: [0.5, 0.25],
  emitter: { kind: 'gravity' },
  startSize: 10,
  startColor: [255, 255, 255, 255],
};

let loads: Answer<unknown>[];
let atHand: boolean;
let parent: Node;
let mgr: ParticleMgr;

beforeEach(() => {
  loads = [];
  atHand = true;
  vi.spyOn(LoadMgr.inst, 'loadAssetFromBundle').mockImplementation((_bundle, _path, answer) => {
    if (atHand) answer(null, SPARK);
    else loads.push(answer);
  });
  mgr = new ParticleMgr();
  parent = new Node();
  stage.open(parent);
});

/**
 * Takes nodes until the pool has none left, so a second call finds just what came back in between.
 */
const drainPool = (): Node[] => {
  const node = mgr.getEffect('spark');
  return node ? [node, ...drainPool()] : [];
};

test('one load serves all who ask meanwhile, in their order, each with a new node', () => {
  atHand = false;
  const got: [number, Node, boolean?][] = [];
  // `who` is bound when the handler is created and comes before the arguments that the manager
  // passes.
  const take = (who: number, node: Node, isNew?: boolean): void => void got.push([who, node, isNew]);
  for (const who of [1, 2, 3]) mgr.getParticle('spark', Handler.create(take, null, who));
  expect(loads).toHaveLength(1);
  loads[0]?.(null, SPARK);
  expect(got.map(([who, node, isNew]) => [who, node.get(Particles)?.data, isNew])).toEqual(
    [1, 2, 3].map((who) => [who, SPARK, true]),
  );
  expect(new Set(got.map(([, node]) => node)).size).toBe(3);
});

test.each([
  ['a failed load', () => loads[0]?.(new Error('offline'))],
  ['the end of the manager', () => mgr.destroy()],
])('after %s the next request loads again, and only that one is answered', (_, mishap) => {
  atHand = false;
  const [first, second] = [vi.fn(), vi.fn()];
  mgr.getParticle('spark', Handler.create(first));
  mishap();
  mgr.getParticle('spark', Handler.create(second));
  expect(loads).toHaveLength(2);
  // The old load answers here too, and must neither run the first handler nor run the second one
  // twice.
  for (const answer of loads) answer(null, SPARK);
  expect([first.mock.calls.length, second.mock.calls.length]).toEqual([0, 1]);
});

test('a passing effect goes back to its pool after its time, and starts afresh when it is used again', () => {
  const done = vi.fn();
  mgr.playEffect('spark', parent, false, { x: 5, y: 6 }, Handler.create(done));
  const node = parent.child('PAR_NODE_NAME') as Node;
  // The emission lasts 1 second, but the last particles live on. At 1.3 the node must still be in
  // place, and by 1.4 it must be gone.
  pass(1.3);
  expect([node.parent, node.x, node.y, done.mock.calls]).toEqual([parent, 5, 6, []]);
  expect(node.get(Particles)?.count).toBeGreaterThan(0);
  pass(0.1);
  expect([node.parent, done.mock.calls]).toEqual([null, [[]]]);

  mgr.playEffect('spark', parent, true, undefined, Handler.create(done));
  // An effect that stays hands its node to the handler at once; a passing one calls it at its end,
  // with no arguments.
  expect(done.mock.lastCall?.[0]).toBe(node);
  // No place was given, so the node must not keep the 5 and 6 of its former use, nor any old
  // particles.
  expect([node.x, node.y, node.get(Particles)?.count]).toEqual([0, 0, 0]);
  pass(5);
  expect(node.parent).toBe(parent);
});

test('an effect that was taken back early is not taken from its next user', () => {
  mgr.playEffect('spark', parent, false);
  const [node] = parent.children;
  pass(0.5);
  mgr.removeParNode('spark', parent);
  const next = parent.add(new Node());
  mgr.playEffect('spark', next, true);
  // Runs past the moment when the first play would have ended, about 0.9 seconds after the
  // removal. A timer left over from it would take the node away from `next`.
  pass(2);
  expect(node?.parent).toBe(next);
  expect(drainPool()).toEqual([]);
});

test('no destroyed node is handed out, and no handler runs for a destroyed parent', () => {
  const done = vi.fn();
  mgr.playEffect('spark', parent, false, undefined, Handler.create(done));
  pass(0.5);
  parent.destroy();
  pass(2);
  expect(drainPool()).toEqual([]);

  // With its parent destroyed, the effect isn't shown: its node is in the pool, where the next
  // line finds it.
  mgr.playEffect('spark', parent, true, undefined, Handler.create(done));
  const [unused] = drainPool() as [Node];
  mgr.recycleNode('spark', unused);
  // Destroyed while it lies in the pool, so the pool has to pass it over.
  unused.destroy();
  expect([drainPool(), parent.children, done.mock.calls]).toEqual([[], [], []]);
});

test.each([true, false])('three nodes are made in advance, the effect being at hand: %s', (ready) => {
  atHand = ready;
  const done = vi.fn();
  mgr.initEffect('spark', 3, Handler.create(done));
  atHand = true;
  // Does nothing when the effect was at hand, as no answer was held back then.
  loads[0]?.(null, SPARK);
  expect(done).toHaveBeenCalledOnce();
  expect(new Set(drainPool()).size).toBe(3);
});

test("a designer's dictionary sets a system up, unless its emitter is unknown", () => {
  const system = parent.addComponent(Particles);
  // `maxParticles` is a string on purpose: numbers in such a dictionary may be written as text.
  const common = { maxParticles: '20', particleLifespan: 2, startColorRed: 1, finishColorRed: 1, finishColorBlue: 0.4 };
  const sizes = { startParticleSize: 8, finishParticleSize: -1, duration: -1, angle: 90 };
  const afterASecond = (emitter: object): number[] => {
    expect(mgr.initWithDictionary({ ...common, ...sizes, ...emitter }, system)).toBe(true);
    system.lateUpdate(1);
    const { x, y, size, color } = system.at(0);
    // Adding 0 turns a -0 from the rounding into 0, which `toEqual` tells apart.
    return [system.count, Math.round(x), Math.round(y) + 0, size, color];
  };
  // 20 particles over a life of 2 seconds make 10 in one second. The first has then risen 30 and
  // drifted 20 / 2 = 10 sideways. At half its life, blue is halfway to 0.4 × 255 = 102, which is
  // 51 or 0x33. A final size of -1 keeps the 8.
  expect(afterASecond({ emitterType: 0, speed: 30, gravityx: 20 })).toEqual([10, 10, 30, 8, 0xff0033]);
  // Halfway through its life the radius has shrunk from 40 to 20, and a quarter turn has brought
  // the particle from above to the side.
  expect(afterASecond({ emitterType: 1, maxRadius: 40, rotatePerSecond: 90 })).toEqual([10, -20, 0, 8, 0xff0033]);
  const { data } = system;
  expect(mgr.initWithDictionary({ ...common, emitterType: 2 }, system)).toBe(false);
  // A refused dictionary leaves the system with the very data it had.
  expect(system.data).toBe(data);
});

test("the soul's trail comes from its bundle with all its pictures", async () => {
  // Takes the fake load away, so that the bundle's own data and pictures are used.
  vi.restoreAllMocks();
  await loadContent('particle');
  mgr.playEffect('tuowei', parent, true);
  pass(0.3);
  const trail = parent.child('PAR_NODE_NAME')?.get(Particles) as Particles;
  const pictures = Array.from({ length: trail.count }, (_, i) => trail.frameOf(trail.at(i))?.name);
  expect(new Set(pictures)).toEqual(new Set(['mist', 'twinkle', 'mote']));
});
