const LINES_KEPT = 40;

/** How often each thing was seen, by chapter and name. */
export type Counts = Record<'screens' | 'endings' | 'events' | 'logged', Record<string, number>>;

export const noCounts = (): Counts => ({ screens: {}, endings: {}, events: {}, logged: {} });

/** What the monkey has seen since the seed, and what happened last. */
export class Diary {
  readonly lastLines: string[] = [];

  constructor(
    readonly counts: Counts,
    private readonly seconds: () => number,
  ) {}

  write(line: string): void {
    if (this.lastLines.push(`${this.seconds().toFixed(2).padStart(9)} s  ${line}`) > LINES_KEPT) this.lastLines.shift();
  }

  count(chapter: keyof Counts, name: string): void {
    this.counts[chapter][name] = (this.counts[chapter][name] ?? 0) + 1;
  }

  /** Something that no finger does. */
  happens(event: string): void {
    this.count('events', event);
    this.write(`  ${event}`);
  }
}
