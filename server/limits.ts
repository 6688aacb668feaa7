/** So much a second, and so much at once after a pause. */
export interface Rate {
  readonly perSecond: number;
  readonly atOnce: number;
}

const rate = (perSecond: number, atOnce: number): Rate => ({ perSecond, atOnce });

/**
 * What nobody may exceed, so that one client can't slow the others down. They are far above what players need, so that
 * none of them ever notices. `LIMIT_ROOMS=300` in the environment sets one, `LIMIT_MESSAGES=100,1000` a rate: README.md
 * tells an operator about each.
 *
 * A phone network puts thousands of players behind one address. So an address is never refused for how many they are, but
 * for what comes from there in a second.
 */
export const LIMITS = {
  ROOMS: 5000,
  /** Percent of its core that a server may be busy with before it takes no new rooms. */
  LOAD: 85,
  /** The longest matches take 20 minutes. */
  MATCH_MINUTES: 60,
  /** There are about a thousand in a match, and 50,000 where the ghost's player never lets the joystick rest. */
  MATCH_ACTIONS: 150_000,
  /** They take 400 MB. With as many matches as a core can relay, it is 13,000 for each. */
  ALL_ACTIONS: 4_000_000,

  LINES: 10_000,
  /** Of two pages, each may have lost a line that the server doesn't miss yet. */
  LINES_OF_PLAYER: 5,
  SILENT_SECONDS: 120,
  SECONDS_TO_LOGIN: 10,
  /** For who was cut because he sent too much. */
  SECONDS_OUTSIDE: 30,
  /**
   * Of a line. A drag sends 20 actions a second, on the quickest screens 48, and a finger that taps like mad 20 more. A
   * game gives a stuck line up after 8 seconds: until then it has said 600 messages with 26 bytes each.
   */
  MESSAGES: rate(100, 1200),
  BYTES: rate(5000, 30_000),
  /** Before the login a game says no more than its token, in up to 1000 bytes, and a few heartbeats. */
  BYTES_OF_STRANGER: rate(500, 4000),
  /** What waits on a line: 50,000 actions for who comes back take up less than half of it. */
  WAITING_BYTES: 2_000_000,
  SECONDS_TO_READ: 20,
  /** A client of ours asks a room for something every few seconds. */
  QUESTIONS: rate(5, 50),
  /** Five seconds lie between two lines of a chat, but the first may come late. */
  CHATS: rate(0.2, 3),
  ACTIONS: rate(60, 300),
  /** In actions. An answer costs something even when it is empty. */
  ANSWERS: rate(1000, 5000),

  /** Of an address. A game asks ten times when it starts, and then once or twice a minute. */
  REQUESTS: rate(300, 5000),
  /** What they bring along: 5000 players who save every minute send 1.3 million. */
  REQUEST_BYTES: rate(2_000_000, 5_000_000),
  /** A game loads some hundred files, and those that it has still got it only asks about. */
  FILES: rate(2000, 20_000),
  /** Those whose readers are slow. Each takes two file handles. */
  DOWNLOADS: 5000,
  /**
   * Bytes a second. On the worst networks a phone gets 3000, and loads six files at once: some of them come with 150. Seen
   * from here, they come in pieces of 64,000.
   */
  DOWNLOAD_SPEED: 100,
  NEWCOMERS: rate(0.5, 1000),
  SECONDS_TO_ASK: 60,
  /** A record has some ten thousand letters. */
  RECORD_LETTERS: 100_000,
  /** Of all requests that are still on their way. */
  BODY_BYTES: 50_000_000,
  /** Of a player. A friend reads the code out, or types it wrong. */
  WRONG_CODES: rate(0.05, 10),
  /** Of an address: 5000 players who each get a code wrong every other hour come to 0.7 a second. */
  CODES_OF_ADDRESS: rate(1, 500),
  /** What players' games have counted, for whoever looks at it. */
  UPLOAD_LETTERS: 10_000_000,
};

export type Limits = Readonly<typeof LIMITS>;

/** As the environment has them, and the usual ones. Throws what is wrong with a setting. */
export function limitsFrom(environment: NodeJS.ProcessEnv): Limits {
  const unknown = Object.keys(environment).find((name) => name.startsWith('LIMIT_') && !(name.slice(6) in LIMITS));
  if (unknown) throw new Error(`${unknown} is no limit: server/README.md lists them.`);
  const entries = Object.entries(LIMITS).map(([name, usual]) => {
    const text = environment[`LIMIT_${name}`];
    if (!text) return [name, usual];
    const numbers = text.split(',').map(Number);
    const isRate = typeof usual === 'object';
    if (numbers.length !== (isRate ? 2 : 1) || !numbers.every((number) => number > 0)) {
      throw new Error(`LIMIT_${name} takes ${isRate ? 'two numbers above 0, such as 5,50' : 'a number above 0'}.`);
    }
    const [first = 0, second = 0] = numbers;
    return [name, isRate ? rate(first, second) : first];
  });
  return Object.fromEntries(entries);
}
