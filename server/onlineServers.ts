import type { EventEmitter } from 'node:events';
import { mkdirSync, writeFileSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { join } from 'node:path';
import { WebSocketServer } from 'ws';
import { Directory } from './Directory';
import { type ApiAnswer, type ApiRequest, GameServer, type GameServerOptions, ROOMS } from './GameServer';
import { OperatorServer } from './OperatorServer';
import { RoomServer } from './RoomServer';
import { spoilLine } from './spoilLine';

export interface OnlineServersOptions extends Omit<GameServerOptions, 'keepRecording'> {
  /**
   * For development: the debug panel's actions work in all rooms, its uploads are kept, and lines can be made bad. All of
   * it is open to everybody who can reach the server.
   */
  readonly isDebug?: boolean;
  /** Of the room server, in milliseconds. */
  readonly clock?: () => number;
}

interface Backend {
  answer(request: ApiRequest): ApiAnswer | Promise<ApiAnswer>;
}

export interface OnlineServers {
  readonly games: GameServer;
  readonly operator: OperatorServer;
  readonly rooms: RoomServer;
  /** Answers what is meant for the game server or the operator's, and leaves all else to `next`. */
  handle(request: IncomingMessage, response: ServerResponse, next: () => void): void;
  /** Takes the lines to the room server that are opened at this HTTP server. */
  listenAt(http: EventEmitter): void;
  stop(): void;
}

/** Where a page finds its servers, seen from the page itself. */
export const GAME_SERVER = 'gameserver/';
export const OPERATOR_SERVER = 'operator/';
const PATH = /^\/(\w+\/)(\w+)$/;
const LINES = '/lines';
/** For whatever spreads players over several servers: it answers 503 while this one takes no new rooms. */
const HEALTH = '/health';
const RECORDINGS = 'out/recordings';

/** Of a request. A save record has some ten thousand bytes, a piece of a recording 8 million letters. */
const MOST_BYTES = 1_000_000;
const MOST_DEBUG_BYTES = 32_000_000;
/** Of a message from a client. */
const MOST_MESSAGE_BYTES = 4096;

/** The game server, its room server and the operator's in one process, for an HTTP server that has other things to serve as well. */
export function onlineServers({ isDebug, clock, ...options }: OnlineServersOptions = {}): OnlineServers {
  const { directory = new Directory() } = options;
  const games = new GameServer({ ...options, directory, keepRecording: isDebug ? keepRecording : undefined });
  const operator = new OperatorServer();
  const backends = new Map<string, Backend>([
    [GAME_SERVER, games],
    [OPERATOR_SERVER, operator],
  ]);
  const rooms = new RoomServer({ directory, games, isDebug, clock });
  const sockets = new WebSocketServer({ noServer: true, maxPayload: MOST_MESSAGE_BYTES });

  async function answer(
    backend: Backend,
    path: string,
    request: IncomingMessage,
    response: ServerResponse,
  ): Promise<void> {
    const body = await textOf(request, isDebug ? MOST_DEBUG_BYTES : MOST_BYTES);
    const { authorization } = request.headers;
    const { status, json }: ApiAnswer =
      body === undefined
        ? { status: 413, json: {} }
        : await backend.answer({ path, body, authorization, origin: originOf(request) });
    send(response, status, json);
  }

  return {
    games,
    operator,
    rooms,
    handle(request, response, next) {
      const [address = '', query] = request.url?.split('?') ?? [];
      const [, prefix = '', path = ''] = PATH.exec(address) ?? [];
      const backend = backends.get(prefix);
      if (backend) answer(backend, path, request, response).catch(() => response.destroy());
      else if (address === HEALTH) send(response, directory.isLeaving ? 503 : 200, directory.health);
      else if (isDebug && address === LINES) send(response, 200, spoilLine(rooms, new URLSearchParams(query)));
      else next();
    },
    listenAt(http) {
      http.on('upgrade', (request: IncomingMessage, socket, head) => {
        if (request.url === ROOMS) sockets.handleUpgrade(request, socket, head, (line) => rooms.connect(line));
      });
    },
    stop: () => rooms.stop(),
  };
}

function send(response: ServerResponse, status: number, json: object): void {
  response.writeHead(status, { 'Content-Type': 'application/json; charset=utf-8', 'Cache-Control': 'no-store' });
  response.end(JSON.stringify(json));
}

/** Undefined when it is too long. */
async function textOf(request: IncomingMessage, mostBytes: number): Promise<string | undefined> {
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request) {
    size += part.length;
    if (size <= mostBytes) parts.push(part);
  }
  return size <= mostBytes ? Buffer.concat(parts).toString() : undefined;
}

/** As the player's phone sees this server: "localhost" would be the phone itself. */
function originOf({ headers, socket }: IncomingMessage): string {
  const isSecure = 'encrypted' in socket || headers['x-forwarded-proto'] === 'https';
  return `${isSecure ? 'wss' : 'ws'}://${headers.host}`;
}

function keepRecording(name: string, text: string): void {
  mkdirSync(RECORDINGS, { recursive: true });
  writeFileSync(join(RECORDINGS, `${name}.json`), text);
}
