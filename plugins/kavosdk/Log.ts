type Words = readonly unknown[];

interface Caller {
  readonly method: string;
  readonly path: string;
  readonly line: number;
  readonly pos: number;
  /** Without its folders and its ending. */
  readonly file: string;
}

const CALLER = /^\s*at (?:(.*?) \()?(.*?):(\d+):(\d+)\)?$/;
const silent = (..._words: Words): void => {};

/** Says nothing until it is switched on. */
export const Log = {
  log: silent,
  assert: silent,
  warn: silent,
  error: silent,

  /** Once on, it stays so. */
  init(on: boolean): void {
    if (!on) return;
    const { log, assert, warn, error } = console;
    Object.assign(Log, { log, assert, warn, error });
    const getters = {
      __stack: () => caller(),
      __line: () => caller()?.line,
      __file: () => caller()?.file,
      __func: () => caller()?.method,
    };
    for (const [name, get] of Object.entries(getters)) Object.defineProperty(Log, name, { get, configurable: true });
  },
};

/** Where the code stands that reads one of the getters: behind this function and the getter. */
function caller(): Caller | undefined {
  const [, method = '', path = '', line, pos] = CALLER.exec(new Error().stack?.split('\n')[3] ?? '') ?? [];
  if (!path) return undefined;
  const file = (path.split('/').at(-1) ?? '').replace(/\.[^.]*$/, '');
  return { method, path, line: Number(line), pos: Number(pos), file };
}
