import { existsSync, mkdirSync, mkdtempSync, renameSync, rmSync } from 'node:fs';
import { dirname, join } from 'node:path';

const ARGS = ['--headless=new', '--use-gl=angle', '--use-angle=swiftshader', '--enable-unsafe-swiftshader'];

/** The packaged browser trusts what it finds where it unpacks itself, so the folder is the project's own. */
const OWN_FOLDER = join(import.meta.dirname, '../.cache/browser');
const OWN_PROGRAM = join(OWN_FOLDER, 'chromium');

const INSTALLED = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  'C:/Program Files/Google/Chrome/Application/chrome.exe',
];

async function executable() {
  const installed = INSTALLED.find((path) => existsSync(path));
  if (installed) return installed;
  if (!existsSync(OWN_PROGRAM)) await unpack();
  return OWN_PROGRAM;
}

/** It moves in when it is whole: a first run may be stopped, or another one may start at the same time. */
async function unpack() {
  mkdirSync(dirname(OWN_FOLDER), { recursive: true });
  const folder = mkdtempSync(`${OWN_FOLDER}-`);
  const temp = process.env.TMPDIR;
  process.env.TMPDIR = folder;
  const { default: chromium } = await import('@sparticuz/chromium');
  await chromium.executablePath();
  if (temp === undefined) delete process.env.TMPDIR;
  else process.env.TMPDIR = temp;
  try {
    renameSync(folder, OWN_FOLDER);
  } catch (error) {
    if (!existsSync(OWN_PROGRAM)) throw error;
    rmSync(folder, { recursive: true });
  }
}

/** Opens the browser that comes with the packages, or an installed Chrome where that one doesn't run. */
export async function openBrowser() {
  const { chromium } = await import('playwright-core');
  return chromium.launch({ executablePath: await executable(), args: ARGS });
}

/** The same for several processes at once: each connects to the address that `wsEndpoint` gives. */
export async function serveBrowser() {
  const { chromium } = await import('playwright-core');
  return chromium.launchServer({ executablePath: await executable(), args: ARGS });
}
