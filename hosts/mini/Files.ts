import { fetch, runScript, TextDecoder, URL, XMLHttpRequest } from './browser';
import { type Line, type Part, UPLOADED } from './sides';

type Module = (require: (path: string) => unknown, module: { exports: unknown }, exports: unknown) => void;

const TICK_MS = 50;
/** Where a download that is to fail breaks off. */
const BREAKS_AT = 0.6;

/** The game's packages, as they lie on the phone. A subpackage's files can't be read before it has been downloaded. */
export class Files {
  line: Line = { speed: Number.POSITIVE_INFINITY, failing: '', delay: 0 };
  private readonly there = new Set<string>();
  private readonly modules = new Map<string, { exports: unknown }>();
  private downloads = 0;

  constructor(
    private readonly address: string,
    private readonly subpackages: readonly Part[],
    /** The file that runs in a subpackage when it has come. */
    private readonly entry: string,
  ) {}

  async read(path: string): Promise<Response> {
    const answer = await fetch(this.find(path));
    if (!answer.ok) throw new Error(`the package has no file ${path}`);
    return answer;
  }

  readNow(path: string): ArrayBuffer {
    const request = new XMLHttpRequest();
    request.open('GET', this.find(path), false);
    request.responseType = 'arraybuffer';
    request.send();
    if (request.status !== 200) throw new Error(`the package has no file ${path}`);
    return request.response;
  }

  /** Runs a file as a CommonJS module, unless it has run already. */
  require(path: string, from = ''): unknown {
    const name = new URL(path.replace(/(\.js)?$/, '.js'), `file:///${from}`).pathname.slice(1);
    const known = this.modules.get(name);
    if (known) return known.exports;
    const module = { exports: {} };
    this.modules.set(name, module);
    const code = new TextDecoder().decode(this.readNow(name));
    // Nothing comes on a line before the code, so that faults tell the right place.
    const run = runScript(`(function (require, module, exports) {${code}\n})\n//# sourceURL=${this.address}${name}`);
    (run as Module)((other) => this.require(other, name), module, module.exports);
    return module.exports;
  }

  /** `heard` gets the share that has come, from 0 to 1. */
  async load(name: string, heard: (share: number) => void): Promise<void> {
    const part = this.subpackages.find((other) => other.name === name);
    if (!part) throw new Error(`the manifest has no subpackage "${name}"`);
    if (this.there.has(name)) return;
    this.downloads++;
    try {
      await this.download(part, heard);
    } finally {
      this.downloads--;
    }
    this.there.add(name);
    this.require(part.root + this.entry);
  }

  private async download({ name, bytes }: Part, heard: (share: number) => void): Promise<void> {
    for (let come = 0; come < bytes; ) {
      await new Promise((passed) => setTimeout(passed, TICK_MS));
      const { speed, failing } = this.line;
      // All that come at once share the line.
      come = Math.min(bytes, come + (speed * TICK_MS) / 1000 / this.downloads);
      if ((failing === 'all' || failing.split(' ').includes(name)) && come > bytes * BREAKS_AT) {
        throw new Error(`the line broke while "${name}" came`);
      }
      heard(come / bytes);
    }
  }

  private find(path: string): string {
    const name = path.replace(/^\.?\//, '');
    if (!UPLOADED.test(name)) throw new Error(`the host doesn't take files like ${path}`);
    const part = this.subpackages.find(({ root }) => name.startsWith(root));
    if (part && !this.there.has(part.name)) {
      throw new Error(`${path} lies in the subpackage "${part.name}", which hasn't been loaded`);
    }
    return this.address + name;
  }
}
