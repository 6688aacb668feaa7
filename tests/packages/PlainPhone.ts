/*
 * Builds a separate JavaScript world for a package, with its own `require`, timers, storage,
 * canvas and images, and starts the entry file in it. What the package has put on a timer comes
 * back through `run`, which collects errors instead of letting them end the process. Files go
 * through `read`, which refuses those of a subpackage until `loadSubpackage` has named it. Whoever
 * creates a phone reads `errors` and `words` afterwards and has to call `switchOff`, since the
 * timers would go on.
 */
import { readFileSync } from 'node:fs';
import { join, posix } from 'node:path';
import { createContext, runInContext } from 'node:vm';
import { type Data, phoneApp } from '../../hosts/mini/phoneApp';
import type { Part } from '../../hosts/mini/sides';
import { oldestPhone } from '../support/oldestPhone';

const FRAME_MS = 5;
const SYSTEM = { windowWidth: 360, windowHeight: 780, pixelRatio: 2 };
/** Where a PNG tells its size. */
const [PNG_WIDTH, PNG_HEIGHT] = [16, 20];

interface Asked<Result> {
  success(result: Result): void;
  fail(error: { errMsg: string }): void;
}

type Module = (require: (path: string) => unknown, module: { exports: unknown }, exports: unknown) => void;

/**
 * A phone as old as the game allows, which runs a package in Node with the host of its channel and nothing of a page. It has
 * no WebGL and shows nothing, but knows which words it would show.
 */
export class PlainPhone {
  readonly errors: string[] = [];
  readonly words = new Set<string>();
  /**
   * Names of the subpackages asked for so far; `read` consults it for each file.
   */
  private readonly loaded = new Set<string>();
  private readonly modules = new Map<string, { exports: unknown }>();
  /**
   * Holds each timer handed out, also those that have run, so that `switchOff` needs no list of
   * the live ones.
   */
  private readonly timers = new Set<NodeJS.Timeout>();
  private readonly world: object;
  private isOn = true;

  constructor(
    private readonly folder: string,
    private readonly parts: readonly Part[],
    channel: string,
    /** What the game keeps from start to start. */
    private readonly store: Map<string, unknown>,
    /** What its engine lacks besides. */
    missing: readonly string[] = [],
  ) {
    const { app, globals, entry, inItsWords } = phoneApp(channel);
    // One and the same object stands behind each global name of the channel, so what is added here
    // is what the game finds under any of them.
    Object.assign(app, this.screen(), inItsWords(this.data(entry)));
    const quiet = (): void => {};
    // The new world has the language's own objects and besides them only the names given here.
    // Node's `require` and `process` stay out of reach.
    this.world = createContext({
      console: { log: quiet, info: quiet, warn: quiet, error: (error: unknown) => this.errors.push(told(error)) },
      setTimeout: (run: () => void, ms: number) => this.later(run, ms),
      clearTimeout,
      setInterval: (run: () => void, ms: number) => this.keep(setInterval(() => this.run(run), ms)),
      clearInterval,
      requestAnimationFrame: (frame: () => void) => this.later(frame, FRAME_MS),
      cancelAnimationFrame: clearTimeout,
      ...Object.fromEntries(globals.map((name) => [name, app])),
    });
    // The phone makers' hosts don't promise it.
    if (!globals.includes('qg' as never)) runInContext('globalThis.GameGlobal = globalThis', this.world);
    // Runs before the first module, so the package can't get hold of something an old phone lacks.
    // A missing name such as `Foo` becomes `delete globalThis.Foo;`.
    runInContext(oldestPhone() + missing.map((name) => `delete globalThis.${name};`).join(''), this.world);
    // Put off, so that the constructor returns first and an error in the entry lands in `errors`
    // instead of being thrown at the caller.
    this.later(() => this.require(entry), 0);
  }

  /** A game goes on for ever. */
  switchOff(): void {
    this.isOn = false;
    // In Node this stops intervals as well. Tasks that come up all the same are dropped by `run`,
    // as `isOn` is false.
    for (const timer of this.timers) clearTimeout(timer);
  }

  private run(task: () => void): void {
    try {
      if (this.isOn) task();
    } catch (error) {
      this.errors.push(told(error));
    }
  }

  private later(task: () => void, ms: number): NodeJS.Timeout {
    return this.keep(setTimeout(() => this.run(task), ms));
  }

  private keep(timer: NodeJS.Timeout): NodeJS.Timeout {
    this.timers.add(timer);
    return timer;
  }

  private require(path: string, from = ''): unknown {
    // Paths are taken from the folder of the asking module: `./b.js` asked for by `js/a.js`
    // becomes `js/b.js`. The entry has no asker and keeps its own path. No ending is added.
    const name = posix.join(posix.dirname(from), path);
    const known = this.modules.get(name);
    if (known) return known.exports;
    const module = { exports: {} };
    // Entered before the code runs. Two modules that require each other would otherwise load each
    // other without end; this way the second gets the exports as far as they are filled.
    this.modules.set(name, module);
    // The line break before the closing bracket keeps a comment on the module's last line from
    // swallowing it.
    const code = `(function (require, module, exports) {${this.read(name)}\n})`;
    const run: Module = runInContext(code, this.world, { filename: name });
    run((other) => this.require(other, name), module, module.exports);
    // Read again after the run, because a module may have replaced `module.exports` by something
    // else.
    return module.exports;
  }

  private read(path: string): Buffer {
    // A part with an empty root is skipped: each path would begin with it, and its files can be
    // read from the start.
    const part = this.parts.find(({ root }) => root && path.startsWith(root));
    if (part && !this.loaded.has(part.name))
      throw new Error(`${path} lies in "${part.name}", which hasn't been loaded`);
    return readFileSync(join(this.folder, path));
  }

  /**
   * Does the work later and reports it by callback, as the host's functions do. `success` is
   * called outside the `try`, so an error in the game's own callback goes to `errors` and isn't
   * reported as a failure of the work.
   */
  private answer<Result>({ success, fail }: Asked<Result>, work: () => Result): void {
    this.later(() => {
      let result: Result;
      try {
        result = work();
      } catch (error) {
        return fail({ errMsg: String(error) });
      }
      success(result);
    }, 0);
  }

  private data(entry: string): Data {
    const { store } = this;
    const files = {
      // Copies the bytes into an array of their own, because the `buffer` behind a Node `Buffer`
      // can be larger than the file.
      readFile: ({ filePath, ...asked }: { filePath: string } & Asked<{ data: ArrayBuffer }>) =>
        this.answer(asked, () => ({ data: Uint8Array.from(this.read(filePath)).buffer })),
    };
    const offered = {
      getFileSystemManager: () => files,
      loadSubpackage: ({ name, ...asked }: { name: string } & Asked<unknown>) =>
        this.answer(asked, () => {
          const part = this.parts.find((other) => other.name === name);
          if (!part) throw new Error(`the manifest has no subpackage "${name}"`);
          // Has to come before the entry of the part is required, or `read` would refuse that very
          // file.
          this.loaded.add(name);
          return this.require(part.root + entry);
        }),
      getStorageSync: (key: string) => store.get(key) ?? '',
      setStorageSync: (key: string, text: unknown) => void store.set(key, text),
      removeStorageSync: (key: string) => void store.delete(key),
    };
    return offered as Data;
  }

  private screen(): object {
    const nothing = (): void => {};
    return {
      // Any other kind of context, WebGL among them, is answered with null.
      createCanvas: () => ({ getContext: (kind: string) => (kind === '2d' ? this.paper() : null) }),
      createImage: () => this.image(),
      showModal: ({ content }: { content: string }) => void this.words.add(content),
      // Reading serves as the check: a font that is missing or lies in a part not yet loaded
      // throws. A `Buffer` counts as true even when empty, so the path is returned.
      loadFont: (path: string) => this.read(path) && path,
      getSystemInfoSync: () => SYSTEM,
      onTouchStart: nothing,
      onTouchMove: nothing,
      onTouchEnd: nothing,
      onTouchCancel: nothing,
    };
  }

  private image(): object {
    const image = { width: 0, height: 0, onload() {} };
    const load = (path: string): void => {
      const png = this.read(path);
      Object.assign(image, { width: png.readUInt32BE(PNG_WIDTH), height: png.readUInt32BE(PNG_HEIGHT) });
      image.onload();
    };
    // Setting `src` only plans the load, so a handler set right after it is still called. The size
    // is filled in before `onload`, and a file that can't be read ends up in `errors`.
    return Object.defineProperty(image, 'src', { set: (path: string) => void this.later(() => load(path), 0) });
  }

  private paper(): object {
    // Only these three calls need a real answer. Five letters measure 500, and a picture has four
    // bytes for each pixel, all zero. Properties the game sets, such as a font, are stored here
    // too and can be read back.
    const known: Record<string, unknown> = {
      fillText: (words: string) => this.words.add(words),
      measureText: (words: string) => ({ width: words.length * 100 }),
      getImageData: (_x: number, _y: number, width: number, height: number) => ({
        data: new Uint8ClampedArray(width * height * 4),
      }),
    };
    // All else is drawing, which nobody sees.
    return new Proxy(known, { get: (_, name: string) => known[name] ?? (() => {}) });
  }
}

/** Errors of the package's world are of another class than ours. */
const told = (error: unknown): string => String((error as Error)?.stack ?? error);
