/** A host that runs the game without a page, from a package of files. */
export interface Host {
  /** The object by which it offers itself to the game. */
  readonly global: string;
  /** In bytes. What is needed before play counts with the main package. */
  readonly limits: { readonly main: number; readonly beforePlay: number; readonly all: number };
  /** Stands in its project file for a game that has no id yet. */
  readonly guestId?: string;
}

const MEGABYTE = 1e6;

const WECHAT: Host = {
  global: 'wx',
  limits: { main: 4 * MEGABYTE, beforePlay: 5 * MEGABYTE, all: 15 * MEGABYTE },
  guestId: 'touristappid',
};

/** By channel. All others are published as web pages. */
export const HOSTS: { readonly [channel: string]: Host | undefined } = {
  WX: WECHAT,
  // It takes the same files.
  BYTE: { ...WECHAT, global: 'tt', guestId: undefined },
};
