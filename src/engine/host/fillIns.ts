/**
 * Calls of the language that the game makes and the oldest phones lack (`tools/floor`). They come before all other code,
 * and the build refuses a call that is missing there and isn't here.
 */

function at(this: ArrayLike<unknown>, index: number): unknown {
  const place = Math.trunc(index) || 0;
  return this[place < 0 ? this.length + place : place];
}

fill(Array.prototype, {
  at,
  findLastIndex<T>(this: readonly T[], isIt: (each: T, index: number, all: readonly T[]) => unknown): number {
    let index = this.length - 1;
    while (index >= 0 && !isIt(this[index] as T, index, this)) index--;
    return index;
  },
  findLast<T>(this: readonly T[], isIt: (each: T, index: number, all: readonly T[]) => unknown): T | undefined {
    return this[this.findLastIndex(isIt)];
  },
  toSorted<T>(this: readonly T[], compare?: (a: T, b: T) => number): T[] {
    return [...this].sort(compare);
  },
});
fill(String.prototype, {
  at,
  replaceAll(this: string, found: string | RegExp, by: string): string {
    return this.replace(typeof found === 'string' ? new RegExp(found.replace(/\W/g, '\\$&'), 'g') : found, by);
  },
});
fill(Object, {
  hasOwn: (thing: object, key: PropertyKey): boolean => Object.getOwnPropertyDescriptor(thing, key) !== undefined,
});

function fill(owner: object, calls: Readonly<Record<string, unknown>>): void {
  for (const [name, value] of Object.entries(calls)) {
    // Not enumerable, like all that an engine has of its own.
    if (!(name in owner)) Object.defineProperty(owner, name, { value, writable: true, configurable: true });
  }
}
