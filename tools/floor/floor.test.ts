/*
 * Checks what the floor refuses, from the parts up to the whole. The first tests give short
 * snippets to `newerCalls` and `newerStyles` and compare the names they report. The last one
 * builds the real page in memory with `holdToFloor` among its plugins. The expected names depend
 * on the versions in `floor.ts`, so another floor may need other rows.
 */
import { build, type Plugin } from 'vite';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { operatorScript } from '../operatorScript';
import { TARGET } from './floor';
import { FILL_INS, newerCalls } from './newerCalls';
import { newerStyles } from './newerStyles';
import { holdToFloor } from './plugin';

// Vitest sets NODE_ENV to "test" if nothing else has, and Vite's build would take that over.
beforeAll(() => void vi.stubEnv('NODE_ENV', 'production'));
afterAll(() => void vi.unstubAllEnvs());

// A row with nothing after its code expects no report. `Bag` has its own `take`, which excuses the
// call, but the `at` of `Range` doesn't excuse `rows.at`, because arrays have a method of that
// name.
test.each([
  ['rows.toSorted()', 'rows.toSorted'],
  ['class Range { at() {} } rows.at(-1)', 'rows.at'],
  ['rows().findLast(Boolean)', '.findLast'],
  ['Object.hasOwn(row, name)', 'Object.hasOwn'],
  ['structuredClone(row)', 'structuredClone'],
  ['createImageBitmap(file)', 'createImageBitmap'],
  ['new BroadcastChannel(name)', 'BroadcastChannel'],
  ['AbortSignal.timeout(9)', 'AbortSignal.timeout'],
  ['crypto.randomUUID()', 'crypto.randomUUID'],
  ['/(?<=a)b/.test(text)', '(?<=)'],
  ['typeof createImageBitmap === "function" && createImageBitmap(file)'],
  ['class Bag { take() {} } new Bag().take(); rows.map(String).includes(name)'],
])('of the calls in %j, the oldest phones lack %s', (code, ...lacking) => {
  const found = newerCalls(new Map([['file.js', code]]));
  expect(found.map((line) => line.replace(/.* can't do /, ''))).toEqual(lacking);
});

test('a call counts as there when the game brings it along', () => {
  const files = [
    ['file.js', 'rows.at(-1); rows.findLast(Boolean)'] as const,
    [FILL_INS, 'fill(Array, { at() {} })'] as const,
  ];
  // `at` is excused only because the file at the path `FILL_INS` defines it. `findLast` isn't
  // defined there, so it is still reported.
  expect(newerCalls(new Map(files))).toEqual(["file.js: Chrome 80 and iOS 14 can't do rows.findLast"]);
});

test.each([
  ['p { height: 100dvh }', 'dvh'],
  ['p { inset: 0 }', 'inset'],
  ['p { aspect-ratio: 1 } b { top: 0 }', 'aspect-ratio'],
  ['@supports (height: 1dvh) { p { height: 100dvh } @media print { p { inset: 0 } } } p { gap: 1lh }', 'lh'],
  ['p { width: min(50%, 30vh); user-select: none; -webkit-user-select: none }'],
])('of the styles in "%s", the oldest phones lack %s', (css, ...lacking) => {
  expect(newerStyles(css).map((line) => line.replace(/.* can't do /, ''))).toEqual(lacking);
});

/** The players' page without its pictures, perhaps with another main script. */
const buildPage = (main?: string): Promise<unknown> => {
  // Returning undefined leaves a file to Vite's usual loading, so without `main` the real script
  // is built.
  const exchange: Plugin = { name: 'main', load: (id) => (main && id.endsWith('/src/main.ts') ? main : undefined) };
  return build({
    configFile: false,
    publicDir: false,
    logLevel: 'silent',
    define: { 'import.meta.env.CHANNEL': '"WEB"' },
    plugins: [exchange, operatorScript(), holdToFloor()],
    build: { write: false, target: TARGET },
  });
};

test('the page is built, as it makes no call that the oldest phones lack', async () => {
  await expect(buildPage()).resolves.toBeDefined();
  // The same build has to fail once the script makes a newer call. This shows that the check
  // really runs in the build above.
  await expect(buildPage('console.log(structuredClone({}))')).rejects.toThrow('structuredClone');
});
