import type { SettingName } from '../settings/table';

/** What a host is told of a game's package. */
export interface Package {
  /** The subpackages' names. */
  readonly parts: readonly string[];
  /** The one that is needed before play. */
  readonly first: string;
  /** By which the host knows the game, if it has one yet. */
  readonly id?: string;
  /** What players read below its icon. */
  readonly name: string;
  /** What its makers read in the host's tools. */
  readonly project: string;
  /** Such as "1.4.2". */
  readonly version: string;
}

/** A host that runs the game without a page, from a package of files. */
export interface Host {
  /** The object by which it offers itself to the game. */
  readonly global: 'wx' | 'tt' | 'ks' | 'qg';
  /** The setting with the game's id. */
  readonly idSetting: SettingName;
  /** The file that it runs first, in the main package and in every subpackage. */
  readonly entry: 'game.js' | 'main.js';
  /** In bytes. What is needed before play counts with the main package; `part` is for each subpackage. */
  readonly limits: { readonly [what in 'main' | 'beforePlay' | 'part' | 'all']: number };
  /** The files by which it knows the package, by name. */
  describe(game: Package): Readonly<Record<string, object>>;
  /** What this row takes for granted and only the host can confirm. Every build says it. */
  readonly unconfirmed: readonly string[];
}

const MEGABYTE = 1e6;

const FILES = 'that it takes files that end in .packed.bin, and more than twenty subpackages';

const WECHAT: Host = {
  global: 'wx',
  idSetting: 'VITE_WX_APP_ID',
  entry: 'game.js',
  limits: { main: 4 * MEGABYTE, beforePlay: 5 * MEGABYTE, part: 15 * MEGABYTE, all: 15 * MEGABYTE },
  describe: ({ parts, first, id = 'touristappid', project }) => ({
    'game.json': {
      deviceOrientation: 'portrait',
      subpackages: parts.map((part) => ({ name: part, root: `packages/${part}/` })),
      // It sets out together with the main package.
      parallelPreloadSubpackages: [{ name: first }],
    },
    'project.config.json': {
      compileType: 'game',
      appid: id,
      projectname: project,
      // The code is small already, and made for old phones.
      setting: { es6: false, minified: false, urlCheck: true },
    },
  }),
  unconfirmed: [FILES],
};

/** Stands in `manifest.json` until the game has an id of its own. */
const NO_PACKAGE_ID = 'com.example.dormitory';
/** The phone makers' hosts want a picture for the home screen in the package. */
export const ICON = 'icon.png';

/** A phone maker's host. They have most of the manifest in common. */
const quickGame = (entry: Host['entry'], minPlatformVersion: number, own: object = {}): Host => ({
  global: 'qg',
  idSetting: 'VITE_PACKAGE_NAME',
  entry,
  limits: { ...WECHAT.limits, part: 4 * MEGABYTE },
  describe: ({ parts, id = NO_PACKAGE_ID, name, version }) => ({
    'manifest.json': {
      package: id,
      name,
      icon: `/${ICON}`,
      versionName: version,
      versionCode: versionCode(version),
      minPlatformVersion,
      type: 'game',
      config: { logLevel: 'off' },
      // Of two names for the same, a host reads one.
      orientation: 'portrait',
      deviceOrientation: 'portrait',
      subpackages: parts.map((part) => ({ name: part, root: `packages/${part}/`, resource: `packages/${part}/` })),
      ...own,
    },
  }),
  unconfirmed: [
    `that ${entry} is the file it runs first, in each subpackage too`,
    `that minPlatformVersion ${minPlatformVersion} is the first with subpackages`,
    'that it allows 4 MB for the main package and for each subpackage, and 15 MB in all',
    'that manifest.json has all it wants there',
    FILES,
    'whether it has Web Audio; without it the game is silent',
  ],
});

/** By channel. All others are published as web pages. */
export const HOSTS: { readonly [channel: string]: Host | undefined } = {
  WX: WECHAT,
  // It takes the same files.
  BYTE: { ...WECHAT, global: 'tt', idSetting: 'VITE_BYTE_APP_ID' },
  KS_M: {
    ...WECHAT,
    global: 'ks',
    idSetting: 'VITE_KS_APP_ID',
    unconfirmed: [
      'that it takes the same game.json and project.config.json as WeChat',
      'that it allows 4 MB for the main package and 15 MB in all',
      FILES,
      'that a game in a package finds the object "kwaigame", by which players log in',
    ],
  },
  OPPO: quickGame('main.js', 1060),
  VIVO: quickGame('game.js', 1063),
  HW: quickGame('game.js', 1078, { appType: 'fastgame' }),
  XM: quickGame('main.js', 1050),
};

const VERSION = /^(\d{1,3})\.(\d{1,2})\.(\d{1,2})$/;

/** Hosts take an update only when this number has grown. */
function versionCode(version: string): number {
  const [, major, minor, patch] = VERSION.exec(version) ?? [];
  if (!major) throw new Error(`the version is "${version}", but must be like "1.4.2"`);
  return Number(major) * 10_000 + Number(minor) * 100 + Number(patch);
}
