/** How a host treats the game. A late one answers twice, when the test lets it. */
export type Mood = 'answers' | 'is silent' | 'answers late and twice' | 'throws';

/** How the complaints of a host that throws begin. */
export const HOST_FAILS = 'the host fails at';

type Call = (...args: unknown[]) => unknown;

/** The names under which hosts are told whom to answer. */
const ANSWERS = ['success', 'fail', 'complete', 'response', 'callback'];

/** A host in a mood, whatever it is asked for. Its `app` belongs on the host's global. */
export class MoodyHost {
  readonly app: object;
  private readonly owed: (() => void)[] = [];

  constructor(
    host: object,
    public mood: Mood,
  ) {
    this.app = this.moody(host);
  }

  /** What a late host owes comes now. */
  answer(): void {
    for (const answer of this.owed.splice(0)) {
      answer();
      answer();
    }
  }

  /** What the host hands out, such as a recorder, has its moods too. */
  private moody(target: object): object {
    return new Proxy(target, {
      get: (_, name) => {
        const value: unknown = Reflect.get(target, name);
        if (typeof value !== 'function') return value;
        return (...args: unknown[]) => {
          if (this.mood === 'throws') throw new Error(`${HOST_FAILS} ${String(name)}`);
          const heard = args.map((arg) => this.delayed(arg));
          const result = (value as Call).apply(target, heard);
          const isThing = Object.values(result ?? {}).some((part) => typeof part === 'function');
          return isThing ? this.moody(result as object) : result;
        };
      },
    });
  }

  private delayed(options: unknown): unknown {
    if (this.mood === 'answers' || typeof options !== 'object' || options === null) return options;
    const heard = { ...options } as Record<string, unknown>;
    for (const name of ANSWERS) {
      const answer = heard[name];
      if (typeof answer !== 'function') continue;
      heard[name] = (...args: unknown[]) => {
        if (this.mood !== 'is silent') this.owed.push(() => (answer as Call)(...args));
      };
    }
    return heard;
  }
}
