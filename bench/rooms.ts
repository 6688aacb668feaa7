import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { bundled } from '../tools/balance/bundled';
import { type Result, result } from './Result';

const MATCHES = 300;
const PLAYERS = 4 * MATCHES;
const PLAYER_PROCESSES = 4;
const SECONDS = 10;
const ANNOUNCEMENTS_PER_SECOND = 32;
/** Each player hears the turns of all four. */
const ACTIONS_PER_SECOND = 4 * 5 * PLAYERS;
/** Of one core. */
const MOST_WORK = 0.8;

interface Heard {
  readonly messages: number;
  readonly actions: number;
}

/**
 * How much of a core a room server needs for 300 full matches at once, while each of their 1200 players turns five times
 * a second.
 */
export async function rooms(): Promise<Result[]> {
  const script = (name: string): string => join(import.meta.dirname, `rooms.${name}.ts`);
  const work = await bundled(script('server'), (server) =>
    bundled(script('players'), (players) => measure(server, players)),
  );
  return [result('rooms', work, 'cores', MOST_WORK, 1)];
}

async function measure(serverFile: string, playersFile: string): Promise<number> {
  const children: ChildProcess[] = [];
  const start = (file: string, ...args: string[]): ChildProcess => {
    const child = fork(file, args);
    children.push(child);
    return child;
  };
  try {
    const server = start(serverFile);
    const address = `http://127.0.0.1:${await hear<number>(server)}/`;
    const share = String(MATCHES / PLAYER_PROCESSES);
    const players = Array.from({ length: PLAYER_PROCESSES }, () => start(playersFile, address, share));
    await Promise.all(players.map(hear));

    const [heardBefore, workedBefore, begun] = [await heardBy(players), await ask<number>(server), performance.now()];
    await wait(SECONDS * 1000);
    const [heard, worked] = [await heardBy(players), await ask<number>(server)];
    const seconds = (performance.now() - begun) / 1000;
    const actions = (heard.actions - heardBefore.actions) / seconds;
    if (actions < 0.9 * ACTIONS_PER_SECOND)
      throw new Error(`only ${Math.round(actions)} actions a second came through`);
    // On a busy machine the server's timer is late, and fewer announcements say more: so each is counted.
    const workPerMessage = (worked - workedBefore) / (heard.messages - heardBefore.messages);
    return workPerMessage * ANNOUNCEMENTS_PER_SECOND * PLAYERS;
  } finally {
    for (const child of children) child.kill();
  }
}

async function heardBy(players: readonly ChildProcess[]): Promise<Heard> {
  const answers = await Promise.all(players.map((child) => ask<Heard>(child)));
  const sum = (key: keyof Heard): number => answers.reduce((all, answer) => all + answer[key], 0);
  return { messages: sum('messages'), actions: sum('actions') };
}

function ask<Answer>(child: ChildProcess): Promise<Answer> {
  child.send('how many?');
  return hear(child);
}

/** What the process says next. It never hangs on one that has failed. */
async function hear<Answer>(child: ChildProcess): Promise<Answer> {
  const [answer] = await Promise.race([once(child, 'message'), once(child, 'exit')]);
  if (child.exitCode !== null) throw new Error(`a process has ended with ${child.exitCode}`);
  return answer;
}
