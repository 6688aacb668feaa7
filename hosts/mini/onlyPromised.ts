/** What every engine has, wherever it runs. */
const LANGUAGE =
  'Object Function Array Number parseFloat parseInt Infinity NaN undefined Boolean String Symbol Date Promise RegExp ' +
  'Error AggregateError EvalError RangeError ReferenceError SyntaxError TypeError URIError JSON Math ArrayBuffer ' +
  'Uint8Array Int8Array Uint16Array Int16Array Uint32Array Int32Array Float32Array Float64Array Uint8ClampedArray ' +
  'BigUint64Array BigInt64Array DataView Map BigInt Set WeakMap WeakSet WeakRef Proxy Reflect FinalizationRegistry ' +
  'decodeURI decodeURIComponent encodeURI encodeURIComponent escape unescape eval isFinite isNaN globalThis';

const HOST =
  'console setTimeout clearTimeout setInterval clearInterval requestAnimationFrame cancelAnimationFrame GameGlobal';

const KEPT = new Set(`${LANGUAGE} ${HOST} constructor`.split(' '));

/**
 * Takes away every global that a mini-game host doesn't promise, and all ways to run a text as code. A game that uses
 * `document` then fails as it would on the phone.
 */
export function leaveOnlyPromised(): void {
  const global = globalThis as unknown as Record<string, unknown>;
  for (let owner: object = global; owner !== Object.prototype; owner = Object.getPrototypeOf(owner)) {
    for (const name of Object.getOwnPropertyNames(owner)) {
      if (!KEPT.has(name) && !Reflect.deleteProperty(owner, name)) Reflect.set(global, name, undefined);
    }
  }
  function refuse(): never {
    throw new Error('the host runs no text as code');
  }
  const { prototype } = Function;
  Object.defineProperty(prototype, 'constructor', { value: refuse });
  global.Function = Object.assign(refuse, { prototype });
  global.eval = refuse;
}

/** Names a global that the game has asked for in vain. */
export function missingIn(message: string): string | undefined {
  return /(\w+) is not defined/.exec(message)?.[1];
}
