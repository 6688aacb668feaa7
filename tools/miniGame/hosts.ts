/** What a host is told of a game's package. */
export interface Package {
  /** The subpackages' names. */
  readonly parts: readonly string[];
  /** The one that is needed before play. */
  readonly first: string;
  /** The game's id at the host, if it has one yet. */
  readonly id?: string;
  readonly name: string;
}

/** A host that runs the game without a page, from a package of files. */
export interface Host {
  /** The object by which it offers itself to the game. */
  readonly global: string;
  /** In bytes. What is needed before play counts with the main package. */
  readonly limits: { readonly main: number; readonly beforePlay: number; readonly all: number };
  /** The files by which it knows the package, by name. */
  describe(game: Package): Readonly<Record<string, object>>;
}

const MEGABYTE = 1e6;

const WECHAT: Host = {
  global: 'wx',
  limits: { main: 4 * MEGABYTE, beforePlay: 5 * MEGABYTE, all: 15 * MEGABYTE },
  describe: ({ parts, first, id = 'touristappid', name }) => ({
    'game.json': {
      deviceOrientation: 'portrait',
      subpackages: parts.map((part) => ({ name: part, root: `packages/${part}/` })),
      // It sets out together with the main package.
      parallelPreloadSubpackages: [{ name: first }],
    },
    'project.config.json': {
      compileType: 'game',
      appid: id,
      projectname: name,
      // The code is small already, and made for old phones.
      setting: { es6: false, minified: false, urlCheck: true },
    },
  }),
};

/** By channel. All others are published as web pages. */
export const HOSTS: { readonly [channel: string]: Host | undefined } = {
  WX: WECHAT,
  // It takes the same files.
  BYTE: { ...WECHAT, global: 'tt' },
};
