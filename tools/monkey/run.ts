import { fork } from 'node:child_process';
import { join } from 'node:path';
import { bundled } from '../balance/bundled';
import { type Counts, noCounts } from './Diary';
import { CHANNELS, type HostName } from './Phone';
import type { Sitting, SittingEnd } from './sitting';

export interface Run {
  readonly seed: string;
  readonly taps: number;
  /** It goes on after a fault, with a restart, until it has found so many. */
  readonly faults?: number;
  /** Begins past the tutorial, in a browser, and asks for an online room whenever it is in the menu. */
  readonly isOnline?: boolean;
  /** At the end of every sitting: a long run tells how far it is. */
  report?(found: Findings, news: string | undefined): void;
}

export interface Findings {
  taps: number;
  /** Of play. */
  seconds: number;
  counts: Counts;
  /** Each with the last taps before it, which follow on lines of their own. */
  readonly faults: string[];
}

/** Taps from one start of the game to the next, in turn. */
const SITTINGS = [80, 2000, 4000, 6000, 300, 5000];
// biome-ignore format: the order of a player's phones.
const HOSTS: readonly HostName[] = [
  'weChat', 'browser', 'byteDance', 'ios', 'weChat', 'oppo', 'weChat', 'vivo', 'kuaishou', 'xiaomi', 'huawei',
];
const FIRST_MORNING = Date.UTC(2026, 0, 5, 2);
const PAST_TUTORIAL = [['tekrpulo', '{"guide":{"state":3}}']] as const;
const DAY_MS = 24 * 3600 * 1000;
const SITTINGS_A_DAY = 2;
/** Then somebody else gets the phone, and begins with the tutorial. */
const SITTINGS_OF_A_PLAYER = 14;
/** A sitting that takes longer hangs in a loop, also on a machine that has much else to do. */
const LONGEST_SITTING_MS = 60 * 60 * 1000;

/** Lets the monkey play. Every start of the game is a process of its own, so only the store outlasts it. */
export function runMonkey({ seed, taps, faults = 1, isOnline = false, report }: Run): Promise<Findings> {
  const play = async (file: string): Promise<Findings> => {
    const found: Findings = { taps: 0, seconds: 0, counts: noCounts(), faults: [] };
    let last: Pick<Sitting, 'device' | 'owned'> = {
      device: { store: new Map(isOnline ? PAST_TUTORIAL : []), now: FIRST_MORNING },
    };
    for (let n = 0; found.taps < taps && found.faults.length < faults; n++) {
      if (n > 0) last = restart(last, n, found.counts);
      const share = Math.min(SITTINGS[n % SITTINGS.length] ?? taps, taps - found.taps);
      const host = isOnline ? 'browser' : (HOSTS[n % HOSTS.length] ?? 'browser');
      const end = await sitInProcess(file, {
        ...last,
        host,
        isOnline,
        seed: `${seed}/${n}`,
        taps: share,
        counts: found.counts,
      });
      found.taps += end.taps;
      found.seconds += end.seconds;
      found.counts = end.counts;
      const news = end.fault && [`Seed ${seed}, tap ${found.taps}: ${end.fault}`, ...end.lastLines].join('\n');
      if (news) found.faults.push(news);
      report?.(found, news);
      last = end;
    }
    return found;
  };
  return bundled(join(import.meta.dirname, 'sitting.ts'), play, 'process.env.CHANNEL');
}

function restart({ device, owned }: Pick<Sitting, 'device' | 'owned'>, n: number, { events }: Counts) {
  const isNewPlayer = n % SITTINGS_OF_A_PLAYER === 0;
  const isNextDay = n % SITTINGS_A_DAY === 0;
  const event = `restart${isNewPlayer ? ' by a new player' : isNextDay ? ' on the next day' : ''}`;
  events[event] = (events[event] ?? 0) + 1;
  if (isNewPlayer) return { device: { store: new Map(), now: device.now } };
  return { device: { store: device.store, now: device.now + (isNextDay ? DAY_MS : 0) }, owned };
}

function sitInProcess(file: string, sitting: Sitting): Promise<SittingEnd> {
  return new Promise((resolve, reject) => {
    const child = fork(file, {
      env: { CHANNEL: CHANNELS[sitting.host] },
      serialization: 'advanced',
      execArgv: ['--enable-source-maps'],
      timeout: LONGEST_SITTING_MS,
    });
    child.on('message', (message: 'ready' | SittingEnd) =>
      message === 'ready' ? child.send(sitting) : resolve(message),
    );
    child.on('error', reject);
    child.on('close', () => reject(new Error(`The game hung or died in the sitting ${sitting.seed}.`)));
  });
}
