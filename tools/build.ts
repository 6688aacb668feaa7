import { cp, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { build, loadEnv, runnerImport } from 'vite';
import { REMOTE } from '../src/foundation/define/const/Def';
import { compress } from './compress';
import { buildContent, WORKING } from './content/build';
import { packageConfig } from './miniGame/config';
import { HOSTS } from './miniGame/hosts';
import { release } from './release';
import { missingSettings } from './settings/missing';

/**
 * `npm run build` makes what the players of a channel get: the package of a host that has no pages, or a page. Tests,
 * films and benchmarks ask Vite itself, which makes a page for every channel.
 */

const ROOT = join(import.meta.dirname, '..');
const DIST = join(ROOT, 'dist');
/** What is served to players beside a package. */
const UPLOAD = 'out/upload';
/** Players go on loading the old page until the next one is whole. */
const NEXT = join(ROOT, 'out/next');
/** `npm run server` still sends what is in it. */
const LAST = join(ROOT, 'out/last');

// The runner of the tools has set it to development, and the build would follow.
process.env.NODE_ENV = 'production';
const { CHANNEL: channel = 'WX' } = process.env;
// Here alone: tests, and the game while it is made, would play on the players' servers.
const settings = loadEnv('production', ROOT);
Object.assign(process.env, settings);
try {
  const host = HOSTS[channel];
  if (host) await buildPackage();
  else await build({ build: { outDir: NEXT } });
  await writeUpload(host ? join(ROOT, WORKING.folder) : NEXT);
  if (!host) {
    await compress(NEXT);
    await release(NEXT, DIST, LAST);
  }
  tellWhatRemains(host?.unconfirmed ?? []);
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
}

async function buildPackage(): Promise<void> {
  const { problems } = await buildContent(ROOT, WORKING);
  if (problems.length) throw new Error(problems.join('\n'));
  await build(packageConfig(channel));
}

/** The privacy policy, whose address stores ask for, and what the game and its hosts fetch file by file. */
async function writeUpload(content: string): Promise<void> {
  const folder = join(ROOT, UPLOAD);
  await rm(folder, { recursive: true, force: true });
  await cp(join(content, REMOTE), join(folder, REMOTE), { recursive: true });
  // This module has begun without the settings, and the texts name who makes the game.
  const { module } = await runnerImport<typeof import('./privacyPage')>(join(import.meta.dirname, 'privacyPage.ts'));
  await module.writePrivacyPage(folder);
  if (!HOSTS[channel]) await module.writePrivacyPage(NEXT);
}

function tellWhatRemains(unconfirmed: readonly string[]): void {
  const address = settings.VITE_RESOURCE_HOST || (HOSTS[channel] ? 'the address in VITE_RESOURCE_HOST' : '');
  if (address) console.log(`\nUpload what is in ${UPLOAD}/, so that it lies at ${address}`);
  const missing = missingSettings(channel, settings);
  if (missing)
    console.warn(
      `\n${missing}\n\nThe settings stand in .env.production.local, or in this terminal: docs/publishing.md tells more.`,
    );
  const list = unconfirmed.map((fact) => `\n- ${fact}`).join('');
  if (list) console.warn(`\nThis host has never run the game. Before you publish, make sure:${list}`);
}
