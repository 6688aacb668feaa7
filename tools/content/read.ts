import { join } from 'node:path';
import type { Picture } from '../../content/art/Picture';
import { BundleName } from '../../src/foundation/define/const/BundleName';
import { type Assets, isModule, type Load, readAssets } from './assets';
import { isThere, listFiles } from './files';
import { loadModules, type RunModules } from './modules';
import { listRecipes } from './tables/recipes';

/** The game reads the manifests of all of these while it starts, so each is there, even if it lists nothing. */
const EXPECTED = [...Object.values(BundleName), 'resources'];

/** What the columns of the tables hold. */
export const SCHEMA = 'content/tables/schema.ts';
const SHARE_CARD = 'content/art/shareCard.ts';
/** Which pictures the first game needs. */
const FIRST_GAME = 'content/firstGame.ts';

export interface Content {
  readonly bundles: ReadonlyMap<string, Assets>;
  /** The bundles that can't be read, each with the reason. */
  readonly broken: ReadonlyMap<string, string>;
  /** The modules that make tables, from the project's root. */
  readonly recipes: readonly string[];
  readonly load: Load;
  /** The picture that goes along when players share the game, as SVG. */
  readonly shareCard?: string;
}

/** Reads all bundles below `content/bundles`. */
export async function readContent(root: string, run: RunModules): Promise<Content> {
  const folder = join(root, 'content/bundles');
  const files = new Map<string, string[]>(EXPECTED.map((name) => [name, []]));
  for (const file of await listFiles(folder)) {
    const [bundle = '', ...path] = file.split('/');
    if (path.length) files.set(bundle, [...(files.get(bundle) ?? []), path.join('/')]);
  }

  const wrapper = join(root, 'content/art/svg.ts');
  const modules = [...files].flatMap(([bundle, paths]) =>
    paths.filter(isModule).map((path) => join(folder, bundle, path)),
  );
  const recipes = await listRecipes(root);
  const tableModules = [SCHEMA, ...recipes].map((file) => join(root, file));
  const [card, firstGame] = [join(root, SHARE_CARD), join(root, FIRST_GAME)];
  const [hasCard, hasFirstGame] = await Promise.all([card, firstGame].map(isThere));
  const extras = [...(hasCard ? [card] : []), ...(hasFirstGame ? [firstGame] : [])];
  const load = await loadModules([wrapper, ...extras, ...tableModules, ...modules], run);
  const wrap = (picture: Picture): string => (load(wrapper).wrapSvg as (picture: Picture) => string)(picture);

  const needed = (hasFirstGame ? load(firstGame).FIRST_GAME : {}) as Readonly<Record<string, RegExp>>;

  const bundles = new Map<string, Assets>();
  const broken = new Map<string, string>();
  for (const [bundle, paths] of files) {
    await readAssets(join(folder, bundle), paths, load, wrap).then(
      (assets) => bundles.set(bundle, markOthers(assets, needed[bundle])),
      (error) => broken.set(bundle, error.message),
    );
  }
  const shareCard = hasCard ? wrap(load(card).shareCard as Picture) : undefined;
  return { bundles, broken, recipes, load, shareCard };
}

/** Marks the pictures that the first game can do without. */
function markOthers(assets: Assets, needed?: RegExp): Assets {
  for (const [path, entry] of needed ? assets.frame : []) {
    if (entry.asset.later || needed?.test(path)) continue;
    assets.frame.set(path, { ...entry, asset: { ...entry.asset, soon: true } });
  }
  return assets;
}
