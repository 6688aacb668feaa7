import { join } from 'node:path';
import { build } from 'vite';
import { compress } from './compress';
import { buildContent, WORKING } from './content/build';
import { packageConfig } from './miniGame/config';
import { HOSTS, type Host } from './miniGame/hosts';
import { writePrivacyPage } from './privacyPage';

/**
 * `npm run build` makes what the players of a channel get: the package of a host that has no pages, or a page. Tests,
 * films and benchmarks ask Vite itself, which makes a page for every channel.
 */

const ROOT = join(import.meta.dirname, '..');

// The runner of the tools has set it to development, and the build would follow.
process.env.NODE_ENV = 'production';
const { CHANNEL: channel = 'WX' } = process.env;
try {
  const host = HOSTS[channel];
  if (host) await buildPackage(host);
  else await build();
  // A host would upload it with the package.
  await writePrivacyPage(ROOT, host ? 'out' : 'dist');
  if (!host) await compress(join(ROOT, 'dist'));
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
}

async function buildPackage({ unconfirmed }: Host): Promise<void> {
  const { problems } = await buildContent(ROOT, WORKING);
  if (problems.length) throw new Error(problems.join('\n'));
  await build(packageConfig(channel));
  if (!unconfirmed.length) return;
  const list = unconfirmed.map((fact) => `\n- ${fact}`).join('');
  console.warn(`\nThis host has never run the game. Before you publish, make sure:${list}\n`);
}
