import type { EventEmitter } from 'node:events';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { WebSocketServer } from 'ws';
import { Directory } from './Directory';
import { type ApiAnswer, type ApiRequest, GameServer } from './GameServer';
import { OperatorServer } from './OperatorServer';
import { RoomServer } from './RoomServer';

export interface OnlineServersOptions {
  /** How many room servers. */
  readonly rooms?: number;
  /** For development: the debug panel's actions work in all rooms. */
  readonly isDebug?: boolean;
}

interface Backend {
  answer(request: ApiRequest): ApiAnswer;
}

export interface OnlineServers {
  readonly games: GameServer;
  readonly operator: OperatorServer;
  readonly rooms: readonly RoomServer[];
  /** Answers what is meant for the game server or the operator's, and leaves all else to `next`. */
  handle(request: IncomingMessage, response: ServerResponse, next: () => void): void;
  /** Takes the lines to the room servers that are opened at this HTTP server. */
  listenAt(http: EventEmitter): void;
  stop(): void;
}

/** Where a page finds its servers, seen from the page itself. */
export const GAME_SERVER = 'gameserver/';
export const OPERATOR_SERVER = 'operator/';
const API = /^\/(\w+\/)(\w+)$/;
const ROOMS = '/rooms/';
/** Of a request. A save record has some ten thousand bytes. */
const MOST_BYTES = 1_000_000;
/** Of a message. */
const MOST_MESSAGE_BYTES = 4096;

/** The game server, its room servers and the operator's in one process, for an HTTP server that has other things to serve as well. */
export function onlineServers({ rooms: count = 1, isDebug }: OnlineServersOptions = {}): OnlineServers {
  const paths = Array.from({ length: count }, (_, n) => `${ROOMS}${n + 1}`);
  const directory = new Directory();
  const games = new GameServer(directory, paths);
  const operator = new OperatorServer();
  const backends = new Map<string, Backend>([
    [GAME_SERVER, games],
    [OPERATOR_SERVER, operator],
  ]);
  const rooms = paths.map((server) => new RoomServer({ server, directory, games, isDebug }));
  const sockets = new WebSocketServer({ noServer: true, maxPayload: MOST_MESSAGE_BYTES });
  return {
    games,
    operator,
    rooms,
    handle(request, response, next) {
      const [, prefix = '', path = ''] = API.exec(request.url ?? '') ?? [];
      const backend = backends.get(prefix);
      if (backend) answer(backend, path, request, response).catch(() => response.destroy());
      else next();
    },
    listenAt(http) {
      http.on('upgrade', (request: IncomingMessage, socket, head) => {
        const server = rooms[paths.indexOf(request.url ?? '')];
        if (server) sockets.handleUpgrade(request, socket, head, (line) => server.connect(line));
      });
    },
    stop() {
      for (const server of rooms) server.stop();
    },
  };
}

async function answer(
  backend: Backend,
  path: string,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  const body = await textOf(request);
  const { authorization } = request.headers;
  const { status, json }: ApiAnswer =
    body === undefined
      ? { status: 413, json: {} }
      : backend.answer({ path, body, authorization, origin: originOf(request) });
  response.writeHead(status, { 'Content-Type': 'application/json', 'Cache-Control': 'no-store' });
  response.end(JSON.stringify(json));
}

/** Undefined when it is too long. */
async function textOf(request: IncomingMessage): Promise<string | undefined> {
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request) {
    size += part.length;
    if (size <= MOST_BYTES) parts.push(part);
  }
  return size <= MOST_BYTES ? Buffer.concat(parts).toString() : undefined;
}

/** As the player's phone sees this server: "localhost" would be the phone itself. */
function originOf({ headers, socket }: IncomingMessage): string {
  const isSecure = 'encrypted' in socket || headers['x-forwarded-proto'] === 'https';
  return `${isSecure ? 'wss' : 'ws'}://${headers.host}`;
}
