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
  const card = join(root, SHARE_CARD);
  const hasCard = await isThere(card);
  const load = await loadModules([wrapper, ...(hasCard ? [card] : []), ...tableModules, ...modules], run);
  const wrap = (picture: Picture): string => (load(wrapper).wrapSvg as (picture: Picture) => string)(picture);

  const bundles = new Map<string, Assets>();
  const broken = new Map<string, string>();
  for (const [bundle, paths] of files) {
    await readAssets(join(folder, bundle), paths, load, wrap).then(
      (assets) => bundles.set(bundle, assets),
      (error) => broken.set(bundle, error.message),
    );
  }
  const shareCard = hasCard ? wrap(load(card).shareCard as Picture) : undefined;
  return { bundles, broken, recipes, load, shareCard };
}
