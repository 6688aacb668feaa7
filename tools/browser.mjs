import { existsSync, mkdirSync } from 'node:fs';
import { join } from 'node:path';

const ARGS = ['--headless=new', '--use-gl=angle', '--use-angle=swiftshader', '--enable-unsafe-swiftshader'];

/** The packaged browser unpacks itself here: it trusts what it finds, so the folder is the project's own. */
const OWN_TEMP = join(import.meta.dirname, '../.cache/browser');

const INSTALLED = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  'C:/Program Files/Google/Chrome/Application/chrome.exe',
];

async function executable() {
  const own = INSTALLED.find((path) => existsSync(path));
  if (own) return own;
  mkdirSync(OWN_TEMP, { recursive: true });
  const temp = process.env.TMPDIR;
  process.env.TMPDIR = OWN_TEMP;
  const { default: chromium } = await import('@sparticuz/chromium');
  const path = await chromium.executablePath();
  if (temp === undefined) delete process.env.TMPDIR;
  else process.env.TMPDIR = temp;
  return path;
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
