type Words = readonly unknown[];

interface Caller {
  readonly method: string;
  readonly path: string;
  readonly line: number;
  readonly pos: number;
  /** Without its folders and its ending. */
  readonly file: string;
}

/** A line of a call stack, as phones of either kind write it: "at name (path:1:2)" or "name@path:1:2". */
const FRAME = /^\s*(?:at )?(?:(.*?)(?: \(|@))?(.*?):(\d+):(\d+)\)?$/;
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
  },

  /** The code that reads these. */
  get __stack(): Caller | undefined {
    return caller();
  },
  get __line(): number | undefined {
    return caller()?.line;
  },
  get __file(): string | undefined {
    return caller()?.file;
  },
  get __func(): string | undefined {
    return caller()?.method;
  },
};

/** Where the code stands that reads one of the getters: behind this function and the getter. */
function caller(): Caller | undefined {
  const frames = new Error().stack?.split('\n').filter((line) => FRAME.test(line)) ?? [];
  const [, method = '', path, line, pos] = FRAME.exec(frames[2] ?? '') ?? [];
  if (!path) return undefined;
  const file = path.replace(/^.*\//, '').replace(/\.[^.]*$/, '');
  return { method, path, line: Number(line), pos: Number(pos), file };
}
