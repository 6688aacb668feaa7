/** Things that are known by their place in a list. The place that was freed last is the first to be used again. */
export class SlotList<T> implements Iterable<T> {
  private readonly slots: (T | null)[] = [];
  private readonly free: number[] = [];

  /** Places, free ones included. */
  get length(): number {
    return this.slots.length;
  }

  /** What stands in each place, and null where none does: for walking the list by index, which makes no litter. */
  get places(): readonly (T | null)[] {
    return this.slots;
  }

  get count(): number {
    return this.slots.length - this.free.length;
  }

  /** `make` is told the place that the new thing gets. */
  add(make: (index: number) => T): T {
    const index = this.free.pop() ?? this.slots.push(null) - 1;
    const item = make(index);
    this.slots[index] = item;
    return item;
  }

  get(index: number | undefined): T | undefined {
    return (index === undefined ? undefined : this.slots[index]) ?? undefined;
  }

  /** Gives what stood there; nothing for a place that is free already. */
  remove(index: number | undefined): T | undefined {
    const item = this.get(index);
    if (index === undefined || item === undefined) return undefined;
    this.slots[index] = null;
    this.free.push(index);
    return item;
  }

  clear(): void {
    this.slots.length = 0;
    this.free.length = 0;
  }

  /** Things may be removed on the way. */
  *[Symbol.iterator](): Iterator<T> {
    for (const item of this.slots) if (item !== null) yield item;
  }
}
