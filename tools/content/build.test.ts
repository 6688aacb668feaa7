/*
 * Builds a small content tree in a temporary folder with `buildContent` and checks what lands on
 * disk. The setup writes the sources once and runs a first working build; the tests then read
 * manifests, data files and single pixels back, or change a source and build again. All tests
 * share the one folder, so their order matters: a test that breaks something puts it right before
 * the next build that expects no problems, and some files that a test adds stay for those after
 * it.
 */
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import sharp from 'sharp';
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { FrameData, Manifest } from '../../src/engine/assets/Manifest';
import { Cfg } from '../../src/foundation/tables/Cfg';
import { findTables } from '../../src/foundation/tables/StoredTable';
import { buildContent, SHIPPED, WORKING } from './build';
import { gameCharacters } from './characters';

/**
 * The cache and the generated files lie below this folder too, so a run begins with nothing drawn
 * and leaves the project's own content alone.
 */
const root = mkdtempSync(join(tmpdir(), 'content-'));
afterAll(() => rmSync(root, { recursive: true }));

/**
 * Takes a path below `content/` and makes the folders on the way, so a test can start a bundle or
 * a table folder by writing its first file.
 */
function write(file: string, text: string): void {
  mkdirSync(dirname(join(root, 'content', file)), { recursive: true });
  writeFileSync(join(root, 'content', file), text);
}

/** A picture of 40 × 30 with a rectangle of 20 × 15 in it. */
const coin = (colour: string): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="40" height="30"><rect x="5" y="10" width="20" height="15" fill="${colour}"/></svg>`;

/** A skeleton of one picture. */
const doll = (path: string, bone = 'root'): string =>
  JSON.stringify({
    bones: [{ name: 'root' }],
    slots: [{ name: 'coin', bone, picture: 'coin' }],
    skins: { plain: { pictures: { coin: { frame: { asset: 'frame', bundle: 'common', path } } } } },
    animations: { idle: { seconds: 1 } },
  });

/**
 * Reads the file anew at each call, so it shows the latest build of that edition. Call it before a
 * build to keep the old state for comparison.
 */
const manifest = (bundle: string, { folder } = WORKING): Manifest =>
  JSON.parse(readFileSync(join(root, folder, 'bundles', bundle, 'manifest.json'), 'utf8'));

/**
 * The data file is named after its content, so its name has to come from the manifest.
 */
const data = (bundle: string): unknown =>
  JSON.parse(readFileSync(join(root, WORKING.folder, 'bundles', bundle, String(manifest(bundle).data)), 'utf8'));

/** The colour of a point of a page, in pixels of the page. */
async function colour(bundle: string, x: number, y: number): Promise<string> {
  // Looks at the bundle's first page alone. The raw pixel has four bytes, red, green, blue and
  // opacity, so full red reads "ff0000ff" and an empty point "00000000".
  const file = join(root, WORKING.folder, 'bundles', bundle, String(manifest(bundle).pages[0]?.file));
  const point = await sharp(file).extract({ left: x, top: y, width: 1, height: 1 }).raw().toBuffer();
  return point.toString('hex');
}

/**
 * Searches the first page alone; a picture on a later page comes out undefined despite the cast.
 */
const frame = (bundle: string, name: string): FrameData => manifest(bundle).pages[0]?.frames[name] as FrameData;

beforeAll(async () => {
  // Pictures from modules are mere pieces of SVG, and this puts a document with a size around
  // them. Drawings that are `.svg` files are whole already.
  write(
    'art/svg.ts',
    `export const wrapSvg = ({ svg, width, height }) =>
      '<svg xmlns="http://www.w3.org/2000/svg" width="' + width + '" height="' + height + '">' + svg + '</svg>';`,
  );
  // Folders below `art/` are part of the name, so this one is "images/coin".
  write('bundles/common/art/images/coin.svg', coin('#ff0000'));
  // The odd width and the empty edge around the rectangle are there for the test of borders: 31
  // units don't end on a whole pixel, and the edge would be cut off if the picture had no border.
  write(
    'bundles/common/art/panels.ts',
    `const panel = '<rect x="3" y="3" width="25" height="9" fill="#00ff00"/>';
    export default { 'ui/panel': { svg: panel, width: 31, height: 15, border: [4, 5, 6, 7] } };`,
  );
  // An empty text means that a cell is fine. Since `Number(text)` is tested for truth, a 0 would
  // be a fault here as well as a word, so the tables of these tests hold other numbers.
  write(
    'tables/schema.ts',
    `const x = { type: 'number', fault: (text) => Number(text) ? '' : 'x is no number' };
    export default { one: { x }, two: { x } };`,
  );
  write('tables/one.csv', 'x\n1\n');
  write('tables/two.csv', 'x\n2\n');
  write('bundles/home/art/coin.svg', coin('#0000ff'));
  write('bundles/skin/art/coin.svg', coin('#0000ff'));
  // Opaque to its edges, so nothing can be trimmed. At the usual 1.2 pixels per unit it would be
  // 2160 high, more than the 2044 that a page holds.
  write(
    'bundles/skin/art/night.svg',
    '<svg xmlns="http://www.w3.org/2000/svg" width="720" height="1800"><path d="M0,0H720V1800H0Z"/></svg>',
  );
  // The names try out the rules for node types: neither a node that begins with "_" nor what lies
  // below it is to be listed.
  write(
    'kit/knob.ts',
    `export const knob = { name: 'knob', children: [{ name: '_inside', children: [{ name: 'x' }] }] };`,
  );
  // The part at the root reaches the knob as "a/knob", while the clip sits on "a" and calls it
  // "knob": paths start at the node that has the part. The undefined colour must not count as a
  // fault, and is gone once the prefab is JSON.
  write(
    'bundles/home/prefabs/Door.ts',
    `import { knob } from '../../../kit/knob';
    const frame = { asset: 'frame', bundle: 'common', path: 'images/coin' };
    const parts = [{ type: 'Sprite', frame, color: undefined }, { type: 'Handle', knob: { node: 'a/knob' } }];
    const clips = { open: { tracks: [{ node: 'knob', property: 'x', keys: [[0, 1]] }] } };
    const a = { name: 'a', parts: [{ type: 'FrameAnimation', clips }], children: [knob] };
    export default { name: 'Door', parts, children: [{ name: '#row', children: [{ name: 'b' }] }, a] };`,
  );
  // The rare character in the title is one that the test of the font looks for.
  write('bundles/home/data/maps/first.json', '{ "rooms": 4, "title": "龘" }');
  write('bundles/spine/skeletons/pets/cat.json', doll('images/coin'));
  // Lies one folder too deep to count as a module of assets, so it adds no skeleton by itself. It
  // reaches the bundle as "boss1" through `all.ts`.
  write('bundles/spine/skeletons/pieces/doll.ts', `export default ${doll('images/coin')};`);
  write('bundles/spine/skeletons/all.ts', `import doll from './pieces/doll'; export default { boss1: doll };`);
  write('bundles/sound/sounds/step.wav', 'tap');
  write('bundles/dream/sounds/waltz.later.wav', 'one two three');
  write('bundles/dream/art/poster.later.svg', coin('#ffff00'));
  // The helper is imported by its absolute path because the temporary folder lies outside the
  // project. The two owls are marked by separate calls but draw the same dot, so their pages come
  // out as one file; the foxes, marked together, share a page by themselves.
  write(
    'bundles/dream/art/skins.ts',
    `import { later } from ${JSON.stringify(join(import.meta.dirname, '../../content/art/Picture'))};
    const dot = (r) => ({ svg: '<circle r="' + r + '"/>', width: 9, height: 9 });
    export default {
      icon: dot(1),
      ...later({ 'fox/head': dot(2), 'fox/body': dot(3) }),
      ...later({ 'owl/head': dot(4) }),
      ...later({ 'owl/twin': dot(4) }),
    };`,
  );
  // The tests below count on this: a problem left in the sources would turn up again in their own
  // lists of problems.
  expect((await buildContent(root, WORKING)).problems).toEqual([]);
}, 60_000);

test('a manifest says where the pictures lie, without their empty edges and on whole pixels', async () => {
  const [x, y, ...rest] = frame('common', 'images/coin');
  // At 1.2 pixels per unit the rectangle of 20 × 15 becomes 24 × 18, the whole picture of 40 × 30
  // becomes 48 × 36, and the empty edge of 5 and 10 becomes an offset of 6 and 12.
  expect(rest).toEqual([24, 18, 48, 36, 6, 12]);
  // Two pixels more on every side show the same colour.
  for (const [right, down] of [
    [0, 0],
    [-2, -2],
    [25, -2],
    [-2, 19],
    [25, 19],
  ] as const) {
    // The picture covers columns 0 to 23 and rows 0 to 17, so -2, 25 and 19 are the outermost
    // points of the rim.
    expect(await colour('common', x + right, y + down)).toBe('ff0000ff');
  }
});

test('a picture with a border keeps its edges, and one of odd size ends on a whole pixel', async () => {
  const [x, y, ...rest] = frame('common', 'ui/panel');
  // 31 × 1.2 is 37.2, rounded up to 38, and 15 × 1.2 is 18. The offsets are 0 because the empty
  // edge stays, and the border follows in the picture's own units, not in pixels.
  expect(rest).toEqual([38, 18, 38, 18, 0, 0, [4, 5, 6, 7]]);
  expect(await colour('common', x, y)).toBe('00000000');
  expect(await colour('common', x + 10, y + 10)).toBe('00ff00ff');
});

test('a background too large for a page lies on one of its own, a pixel for a pixel', () => {
  const { pages } = manifest('skin');
  expect(pages.map(({ density, frames }) => [density, Object.keys(frames)])).toEqual([
    [1.2, ['coin']],
    [1, ['night']],
  ]);
  // The first two numbers are the rim of 2 pixels, which keeps even a lone picture off the page's
  // corner.
  expect(pages[1]?.frames.night).toEqual([2, 2, 720, 1800, 720, 1800, 0, 0]);
});

test('what is marked later lies apart, under its usual path, and players get its files', async () => {
  // A folder of its own leaves the shipped one unbuilt for the test that counts how many bundles a
  // first build changes.
  await buildContent(root, { ...SHIPPED, folder: 'later' });
  const { pages, sounds, laterSounds = {} } = manifest('dream', { ...SHIPPED, folder: 'later' });
  // The manifest says just `true`, whatever mark kept the groups apart.
  expect(pages.map(({ later, frames }) => [later, Object.keys(frames).sort()])).toEqual([
    [true, ['poster']],
    [undefined, ['icon']],
    [true, ['fox/body', 'fox/head']],
    // They look alike, so they are one page.
    [true, ['owl/head', 'owl/twin']],
  ]);
  expect([sounds, Object.keys(laterSounds)]).toEqual([{}, ['waltz']]);
  const files = [...pages.map(({ file }) => file), String(laterSounds.waltz)];
  expect(readdirSync(join(root, 'later/bundles/dream'))).toEqual(expect.arrayContaining(files));
});

test('prefabs and other data share a file, and the nodes that a screen reaches are a type', () => {
  expect(manifest('home').listed).toEqual({ prefab: ['Door'], json: ['maps/first'] });
  expect(data('home')).toMatchObject({
    prefab: { Door: { name: 'Door', parts: [{ type: 'Sprite' }, { knob: { node: 'a/knob' } }] } },
    json: { 'maps/first': { rooms: 4 } },
  });
  // "#row" is left out but its child "b" is listed, whereas "_inside" hides its child "x" too. The
  // root's own name is no entry either.
  const types = readFileSync(join(root, 'generated/PrefabNodes.ts'), 'utf8');
  expect(types).toContain('{\n  "Door": "a" | "b" | "knob";\n}');
});

test('skeletons come from modules and from files written by hand', () => {
  const skeleton = JSON.parse(doll('images/coin'));
  // The doll in `pieces/` is missing here, since `all.ts` merely imports it.
  expect(manifest('spine').listed.skeleton?.toSorted()).toEqual(['boss1', 'pets/cat']);
  expect(data('spine')).toEqual({ skeleton: { boss1: skeleton, 'pets/cat': skeleton } });
});

test('a table that is wrong stays as it was, while the others change', async () => {
  const types = readFileSync(join(root, 'generated/TableRows.ts'), 'utf8');
  expect(types).toContain('  "one": {\n    "x": number;\n  };');
  write('tables/one.csv', 'x\n10\n');
  write('tables/two.csv', 'x\ntwenty\n');
  write('maps/bad.json', 'no map');
  const { changed, problems } = await buildContent(root, WORKING);
  // Goes before the checks, so that a failed one doesn't leave the bad map to the builds of later
  // tests.
  rmSync(join(root, 'content/maps'), { recursive: true });
  // The bundle is written despite the faults, because table "one" has a new row.
  expect(changed).toEqual(['resources']);
  expect(problems).toEqual([
    expect.stringContaining('bad.json'),
    'content/tables/two.csv:2, column "x": x is no number',
  ]);
  const file = String(manifest('resources').bytes?.['config/config']);
  // A Buffer may be a view into a larger ArrayBuffer. Copying its bytes gives a buffer that starts
  // with the table file and holds nothing else.
  const tables = findTables(
    Uint8Array.from(readFileSync(join(root, WORKING.folder, 'bundles/resources', file))).buffer,
  );
  // "one" has the new 10, and "two" still has the 2 from the build before. The third table comes
  // without a file in this tree.
  expect([...tables].map(([name, table]) => [name, table.copy()])).toEqual([
    ['one', [{ x: 10 }]],
    ['two', [{ x: 2 }]],
    [Cfg.MatchRules, [{ name: expect.any(String) }]],
  ]);
  write('tables/two.csv', 'x\n2\n');
});

test('a recipe makes tables, keeps them while it is broken, and all can be read as spreadsheets', async () => {
  const sheet = (table: string): string => readFileSync(join(root, `out/tables/${table}.csv`), 'utf8');
  // The recipe has to be the one source of both tables.
  for (const table of ['one', 'two']) rmSync(join(root, `content/tables/${table}.csv`));
  write('tables/recipes/pieces/step.ts', 'export const step = 7;');
  write(
    'tables/recipes/both.ts',
    `import { step } from './pieces/step';
    export default { one: [1, 2].map((n) => ({ x: n * step })), two: [{ x: 0.5 }] };`,
  );
  expect(await buildContent(root, WORKING)).toEqual({ changed: ['resources'], problems: [] });
  // The sheets begin with a byte order mark, by which spreadsheet programs know UTF-8.
  expect([sheet('one'), sheet('two')]).toEqual(['\ufeffx\n7\n14\n', '\ufeffx\n0.5\n']);

  // The recipe now gives no tables at all, yet nothing changes: the rows of the last good build
  // stay.
  write('tables/recipes/both.ts', 'throw new Error("half written");');
  expect(await buildContent(root, WORKING)).toEqual({
    changed: [],
    problems: [expect.stringContaining('content/tables/recipes/both.ts: half written')],
  });

  rmSync(join(root, 'content/tables/recipes'), { recursive: true });
  write('tables/one.csv', 'x\n10\n');
  write('tables/two.csv', 'x\n2\n');
});

test('sounds are listed, and a bundle that holds nothing is there', () => {
  const file = String(manifest('sound').sounds.step);
  expect(readFileSync(join(root, WORKING.folder, 'bundles/sound', file), 'utf8')).toBe('tap');
  // Nothing was written for this bundle. Its manifest exists all the same, so that the game can
  // load it like the others.
  expect(manifest('upgradeJump')).toEqual({ pages: [], listed: {}, sounds: {}, weight: 0 });
});

test('a change makes only its bundle anew, and players get no file that nothing uses', async () => {
  // The shipped folder is still empty, so each bundle counts as changed, those without content
  // included.
  expect((await buildContent(root, SHIPPED)).changed).toHaveLength(24);
  expect((await buildContent(root, SHIPPED)).changed).toEqual([]);
  write('bundles/home/art/coin.svg', coin('#00ffff'));
  expect((await buildContent(root, SHIPPED)).changed).toEqual(['home']);
  const { pages, data } = manifest('home', SHIPPED);
  const files = readdirSync(join(root, SHIPPED.folder, 'bundles/home'));
  // The page and data of the old coin must be gone at once, since this edition lets no stale file
  // linger.
  expect(files.sort()).toEqual([pages[0]?.file, data, 'manifest.json'].sort());
  write('bundles/home/art/coin.svg', coin('#0000ff'));
});

test('sounds of the resource server keep their names, and players get those that are left', async () => {
  for (const name of ['hello', 'bye']) write(`sounds/remote/${name}.mp3`, name);
  await buildContent(root, SHIPPED);
  rmSync(join(root, 'content/sounds/remote/bye.mp3'));
  write('sounds/remote/hello.mp3', 'good morning');
  await buildContent(root, SHIPPED);
  const folder = join(root, SHIPPED.folder, 'nelv/sounds_v1.0');
  // These files aren't named after their content, so the new greeting has to replace the old one
  // under the same name.
  expect(readdirSync(folder)).toEqual(['hello.mp3']);
  expect(readFileSync(join(folder, 'hello.mp3'), 'utf8')).toBe('good morning');
});

test('the sheets of the gallery are for developers alone', async () => {
  write('bundles/gallery/prefabs/Sheet.ts', 'export default { name: "Sheet" }');
  await buildContent(root, WORKING);
  await buildContent(root, SHIPPED);
  expect(manifest('gallery').listed).toEqual({ prefab: ['Sheet'] });
  expect(readdirSync(join(root, SHIPPED.folder, 'bundles'))).not.toContain('gallery');
});

test('the font has the characters of our texts, and those of most names', async () => {
  const characters = await gameCharacters(root);
  for (const character of 'aZ~，“啊座龘') expect(characters).toContain(character);
});

/**
 * Files are written into the bundle "home", and the last column lists what the one message must
 * contain. For the picture that no page can hold, the rectangle is widened to 2090 along with the
 * canvas: empty edges are trimmed, so a wide canvas alone would still fit into 2044.
 */
const faults: [name: string, file: string, text: string, told: string[]][] = [
  ['a broken drawing', 'art/bad.svg', '<svg width="9" height="9"><g></svg>', ['"bad"', 'art/bad.svg']],
  ['a drawing without a size', 'art/bad.svg', '<svg viewBox="0 0 9 9"/>', ['art/bad.svg', 'width']],
  [
    'a picture that no page can hold',
    'art/bad.svg',
    coin('red').replace('"40"', '"2100"').replace('"20"', '"2090"'),
    ['"bad"', '2044'],
  ],
  [
    'two pictures of one name',
    'art/bad.ts',
    'export default { coin: { svg: "", width: 9, height: 9 } }',
    ['art/bad.ts', 'art/coin.svg'],
  ],
  ['a skeleton that lacks a bone', 'skeletons/bad.json', doll('images/coin', 'tail'), ['bad.json', 'bone "tail"']],
  ['a skeleton with a missing picture', 'skeletons/bad.json', doll('x'), ['bad.json', 'frame "x"']],
  ['a module that fails', 'prefabs/Bad.ts', 'throw new Error("no plan")', ['prefabs/Bad.ts', 'no plan']],
  [
    'a prefab that is no data',
    'prefabs/Bad.ts',
    'export default { name: "Bad", x: () => 1 }',
    ['prefabs/Bad.ts', 'Bad.x'],
  ],
  [
    'a prefab that shows a missing picture',
    'prefabs/Bad.ts',
    'export default { name: "Bad", children: [{ name: "a", parts: [{ f: { asset: "frame", bundle: "ad", path: "x" } }] }] }',
    ['"Bad"', '"Bad/a"', 'frame "x"', '"ad"'],
  ],
  [
    'an animation of a missing picture',
    'prefabs/Bad.ts',
    'export default { name: "Bad", parts: [{ clips: { run: { rate: 9, bundle: "common", frames: ["images/coin", "y"] } } }] }',
    ['"Bad"', 'frame "y"', '"common"'],
  ],
  [
    'a piece that lacks a node of its own',
    'prefabs/Bad.ts',
    'export default { name: "Bad", children: [{ name: "a", parts: [{ n: { node: "./b" } }] }, { name: "b" }] }',
    ['"Bad/a"', 'node "b"'],
  ],
  [
    'a prefab that lacks a node',
    'prefabs/Bad.ts',
    'export default { name: "Bad", parts: [{ n: { node: "a/b" } }] }',
    ['"Bad"', '"a/b"'],
  ],
];

test.each(faults)('%s is told, and the pictures from before stay', async (_name, file, text, told) => {
  const before = manifest('home').pages;
  write(`bundles/home/${file}`, text);
  const { problems } = await buildContent(root, WORKING);
  // Removed before the checks, so that a case that fails doesn't spoil those after it.
  rmSync(join(root, 'content/bundles/home', file));
  // A fault is to be told once, not again by each step that runs into it.
  expect(problems).toHaveLength(1);
  for (const word of told) expect(problems[0]).toContain(word);
  expect(manifest('home').pages).toEqual(before);
});
