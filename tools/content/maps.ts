import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { OnlineMapFile } from '../../src/lockstep/OnlineMapFile';
import type { OfflineMapFile } from '../../src/offline/map/OfflineMapFile';
import type { Shelf } from './assets';
import { about, listFiles } from './files';
import { mapProblems } from './maps/checks';
import { offlineMapFile } from './maps/convertMap';
import { onlineMapFile } from './maps/onlineMapFile';
import { Plan } from './maps/Plan';
import { describe } from './maps/Problem';
import { mapUses, type Tables } from './maps/uses';

const FOLDER = 'content/maps';

const fileOf = (name: string): string => `${FOLDER}/${name}.json`;

/** Reads all maps, by name. Fails with everything that is wrong with any of them. */
export async function readPlans(root: string): Promise<Map<string, Plan>> {
  const plans = new Map<string, Plan>();
  const problems: string[] = [];
  for (const file of await listFiles(join(root, FOLDER))) {
    if (!file.endsWith('.json')) continue;
    const name = file.slice(0, -'.json'.length);
    await about(join(root, FOLDER, file), async () => {
      const map = JSON.parse(await readFile(join(root, FOLDER, file), 'utf8'));
      const found = mapProblems(map);
      if (found.length) problems.push(...found.map((problem) => `${fileOf(name)}: ${problem}`));
      else plans.set(name, new Plan(map));
    });
  }
  if (problems.length) throw new Error(problems.join('\n'));
  return plans;
}

/** The maps as the game wants them. The start doesn't wait for those of online matches. */
export function mapFiles(plans: ReadonlyMap<string, Plan>): Shelf<OfflineMapFile | OnlineMapFile> {
  const convert = (plan: Plan) =>
    plan.roomType ? { asset: onlineMapFile(plan), later: true } : { asset: offlineMapFile(plan) };
  return new Map([...plans].map(([name, plan]) => [name, { file: fileOf(name), ...convert(plan) }]));
}

/** Where a map isn't fit for what the tables do with it. What several modes miss is told once. */
export function wrongMapUses(plans: ReadonlyMap<string, Plan>, tables: Tables): string[] {
  const told = new Map<string, string>();
  for (const { map, purpose, rules } of mapUses(plans, tables)) {
    const plan = plans.get(map);
    for (const problem of plan ? rules.flatMap((rule) => [...rule(plan)]).map(describe) : []) {
      const key = `${map} ${problem}`;
      if (!told.has(key)) told.set(key, `${fileOf(map)}, ${purpose}: ${problem}`);
    }
  }
  return [...told.values()];
}
