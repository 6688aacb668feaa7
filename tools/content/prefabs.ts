import type { NodeData } from '../../src/engine/assets/PrefabData';
import type { Assets } from './assets';

/** A prefab is written as JSON: what wouldn't come back from there the same must not be in it. */
export function checkPrefab(prefab: unknown): NodeData {
  if (!isObject(prefab) || typeof prefab.name !== 'string') throw new Error('the default export is no node');
  checkPlain(prefab, prefab.name);
  return prefab as unknown as NodeData;
}

function checkPlain(value: unknown, place: string): void {
  if (Array.isArray(value)) {
    for (const [i, item] of value.entries()) checkPlain(item, `${place}[${i}]`);
  } else if (isObject(value) && [Object.prototype, null].includes(Object.getPrototypeOf(value))) {
    // A property that is undefined is left out, as in any object.
    for (const [key, item] of Object.entries(value)) if (item !== undefined) checkPlain(item, `${place}.${key}`);
  } else if (value !== null && !['string', 'boolean'].includes(typeof value) && !Number.isFinite(value)) {
    throw new Error(`${place} is no plain data: ${String(value)}`);
  }
}

/** Writes the names of the nodes that a screen reaches as a type. Those below a node "_…" are that node's own affair. */
export function nodeTypes(bundles: Iterable<Assets>): string {
  const rows = new Map<string, string>();
  for (const { prefab: prefabs } of bundles) {
    for (const [path, { file, asset }] of prefabs) {
      if (rows.has(path)) throw new Error(`two bundles have a prefab ${file}`);
      const names = [...reachable(asset)].sort().map((name) => JSON.stringify(name));
      rows.set(path, `  ${JSON.stringify(path)}: ${names.join(' | ') || 'never'};\n`);
    }
  }
  const sorted = [...rows.keys()].sort().map((path) => rows.get(path));
  return `// Made by the content build from the prefabs.\nexport interface PrefabNodes {\n${sorted.join('')}}\n`;
}

function reachable({ children = [] }: NodeData, names = new Set<string>()): Set<string> {
  for (const child of children) {
    if (child.name.startsWith('_')) continue;
    // What only holds other nodes, as the kit's rows do, is no business of the code.
    if (!child.name.startsWith('#')) names.add(child.name);
    reachable(child, names);
  }
  return names;
}

const isObject = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;
