import { Building } from '../../src/lockstep/actors/building/Building';
import { Paths } from '../../src/lockstep/core/Paths';
import { GameCore } from '../../src/lockstep/GameCore';
import { RandEx } from '../../src/lockstep/tools/RandEx';

/**
 * Tells whether two cores are equal, and where they aren't. It walks everything that can be reached from a core, so a
 * new field counts by itself.
 */

type Value = number | string | boolean | null | undefined;
export type Field = readonly [path: string, value: Value];

const NOTHING: readonly string[] = [];

/** What may differ from client to client, and the path finder's scratch paper. */
const SKIPPED = new Map<unknown, readonly string[]>([
  [
    GameCore,
    ['stream', 'isPlay', 'isRecord', 'record', 'roleIndex', 'myindex', 'mymonsterindex', 'isMonsterState', 'audience'],
  ],
  [Building, ['isCanUpgrade']],
  [RandEx, ['onDraw']],
  [Paths, ['map2d']],
]);

/** An object that the walk has met: where it was first seen, and as the how manieth. */
interface Place {
  readonly object: object;
  readonly number: number;
  readonly owner?: Place;
  readonly key?: string | number;
}

type Visit = (owner: Place, key: string | number, value: Value | Place) => void;

const constants = new WeakMap<GameCore, ReadonlyMap<object, Place>>();
const float = new Float64Array(1);
const halves = new Int32Array(float.buffer);

/** Eight hex digits. Throws when a number of the core is NaN. */
export function digest(core: GameCore): string {
  let hash = 0;
  const mix = (word: number): void => {
    hash = Math.imul(hash ^ word, 0x9e3779b1);
    hash = ((hash << 13) | (hash >>> 19)) + 1;
  };
  walk(core, (_owner, _key, value) => {
    if (typeof value === 'object' && value) mix(value.number ^ 0x5555_5555);
    else if (typeof value === 'string') for (let i = 0; i < value.length; i++) mix(value.charCodeAt(i));
    else if (typeof value !== 'number') mix(0x7000_0000 + (value ? 3 : value === false ? 2 : 1));
    else if ((value | 0) === value) mix(value);
    else {
      float[0] = value;
      for (const half of halves) mix(half);
    }
  });
  return (hash >>> 0).toString(16).padStart(8, '0');
}

/** All that the digest is made of, the core's own fields first and the deepest last. */
export function fieldsOf(core: GameCore): Field[] {
  const fields: Field[] = [];
  walk(core, (owner, key, value) => {
    fields.push([pathOf(owner, key), typeof value === 'object' && value ? `→ ${nameOf(value)}` : value]);
  });
  return fields;
}

/** Such as "monsters[3].hp 120, 118"; nothing when they are equal. */
export function firstDifference(ours: readonly Field[], theirs: readonly Field[]): string | undefined {
  const [one, other] = [new Map(ours), new Map(theirs)];
  const [path] = [...ours, ...theirs].find(([key]) => one.get(key) !== other.get(key)) ?? [];
  return path && `${path} ${one.get(path)}, ${other.get(path)}`;
}

function walk(core: GameCore, visit: Visit): void {
  const known = constants.get(core) ?? constantsOf(core);
  constants.set(core, known);
  walkFrom(core, known, visit);
}

/** The map and the tables never change, so pointing at a piece of them is all that counts. */
function constantsOf({ config, tables, buildingTable }: GameCore): ReadonlyMap<object, Place> {
  return walkFrom({ config, tables, buildingTable }, new Map(), () => {});
}

/** Breadth first, so that everything is named by the shortest way to it. */
function walkFrom(root: object, known: ReadonlyMap<object, Place>, visit: Visit): Map<object, Place> {
  const seen = new Map<object, Place>([[root, { object: root, number: known.size }]]);
  const meet = (owner: Place, key: string | number, value: unknown): void => {
    if (typeof value === 'function') return;
    if (Number.isNaN(value)) throw new Error(`${pathOf(owner, key)} is NaN`);
    if (typeof value !== 'object' || value === null) return visit(owner, key, value as Value);
    let place = seen.get(value) ?? known.get(value);
    if (!place) {
      place = { object: value, number: known.size + seen.size, owner, key };
      seen.set(value, place);
    }
    visit(owner, key, place);
  };
  for (const place of seen.values()) {
    const { object } = place;
    if (object instanceof Map || object instanceof Set || Array.isArray(object)) {
      const list: readonly unknown[] = Array.isArray(object) ? object : [...object];
      visit(place, 'length', list.length);
      for (let i = 0; i < list.length; i++) meet(place, i, list[i]);
    } else {
      const skipped = SKIPPED.get(object.constructor) ?? NOTHING;
      for (const key in object) if (!skipped.includes(key)) meet(place, key, (object as Record<string, unknown>)[key]);
    }
  }
  return seen;
}

function nameOf({ owner, key }: Place): string {
  return owner && key !== undefined ? pathOf(owner, key) : '';
}

function pathOf(owner: Place, key: string | number): string {
  const name = nameOf(owner);
  // A slot list is read like a plain one.
  if (typeof key === 'number') return `${name.replace(/\.slots$/, '')}[${key}]`;
  return name ? `${name}.${key}` : key;
}
