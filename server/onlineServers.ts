import type { EventEmitter } from 'node:events';
import { mkdirSync, writeFileSync } from 'node:fs';
import { type IncomingMessage, Server, type ServerResponse } from 'node:http';
import type { Socket } from 'node:net';
import { join } from 'node:path';
import type { Duplex } from 'node:stream';
import { WebSocketServer } from 'ws';
import { Allowances } from './Allowances';
import { Directory } from './Directory';
import { type ApiAnswer, type ApiRequest, GameServer, type GameServerOptions, LINE } from './GameServer';
import { LIMITS } from './limits';
import { countRefusal } from './log';
import { OperatorServer } from './OperatorServer';
import { RoomServer } from './RoomServer';
import { Bodies, cutPipelines, lengthOf, networkOf } from './requests';
import { SlowReaders } from './SlowReaders';
import { spoilLine } from './spoilLine';
import { WrongCodes } from './WrongCodes';

export interface OnlineServersOptions extends Omit<GameServerOptions, 'keepRecording'> {
  /**
   * For development: the debug panel's actions work in all rooms, its uploads are kept, and lines can be made bad. All of
   * it is open to everybody who can reach the server.
   */
  readonly isDebug?: boolean;
  /** Of the room server, in milliseconds. */
  readonly clock?: () => number;
  /** How many stand before this server and tell in `X-Forwarded-For` who has asked them. */
  readonly proxies?: number;
}

interface Backend {
  answer(request: ApiRequest): Promise<ApiAnswer>;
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
/** The name that the channels' packages have for the game server, each with a version of its own. */
const ROOM_SERVER = /^roomserver(v\d+)?\/$/;
const PATH = /^\/(\w+\/)(\w+)$/;
const LINES = '/lines';
/** For whatever spreads players over several servers: it answers 503 while this one takes no new rooms. */
const HEALTH = '/health';
const RECORDINGS = 'out/recordings';

/** In a request, a letter of a record may take so many. */
const BYTES_OF_LETTER = 4;
/** A piece of a recording has 8 million letters. */
const MOST_DEBUG_BYTES = 32_000_000;
/** So long a browser remembers that its pages may ask. */
const LEAVE_SECONDS = 86_400;
/** Of a message from a client. */
const MOST_MESSAGE_BYTES = 4096;
/** Where somebody has flooded the server, others may live, too: they hardly notice. */
const MISTRUST_MS = 1000;

/** The game server, its room server and the operator's in one process, for an HTTP server that has other things to serve as well. */
export function onlineServers({ isDebug, clock, proxies = 0, ...options }: OnlineServersOptions = {}): OnlineServers {
  const { directory = new Directory(), limits = LIMITS } = options;
  const shared = { directory, limits, wrongCodes: new WrongCodes(limits) };
  const games = new GameServer({ ...options, ...shared, keepRecording: isDebug ? keepRecording : undefined });
  const operator = new OperatorServer(undefined, { ...options, limits });
  const backends = new Map<string, Backend>([
    [GAME_SERVER, games],
    [OPERATOR_SERVER, operator],
  ]);
  const rooms = new RoomServer({ ...shared, games, isDebug, clock });
  const slowReaders = new SlowReaders(limits);
  const sockets = new WebSocketServer({ noServer: true, maxPayload: MOST_MESSAGE_BYTES });
  const bodies = new Bodies(isDebug ? Number.POSITIVE_INFINITY : limits.BODY_BYTES);
  const mostBytes = isDebug ? MOST_DEBUG_BYTES : limits.RECORD_LETTERS * BYTES_OF_LETTER;
  /** All by network. */
  const requests = new Allowances<string>(limits.REQUESTS);
  const requestBytes = new Allowances<string>(limits.REQUEST_BYTES);
  const files = new Allowances<string>(limits.FILES);

  async function answer(
    backend: Backend,
    path: string,
    request: IncomingMessage,
    response: ServerResponse,
  ): Promise<void> {
    const network = networkOf(request, proxies);
    const isTooMuch = !isDebug && !requestBytes.take(network, Math.min(lengthOf(request), mostBytes));
    if (isTooMuch || !requests.take(network)) return refuse(response, 429);
    const body = await bodies.textOf(request, mostBytes);
    if (body === undefined) return refuse(response, 413);
    const { authorization } = request.headers;
    const { status, json } = await backend.answer({ path, body, authorization, origin: originOf(request), network });
    send(response, status, json);
  }

  /** Opens a line to the rooms. */
  function open(request: IncomingMessage, stream: Duplex, head: Buffer, rules?: string): void {
    const network = networkOf(request, proxies);
    if (!requests.take(network)) return hangUp(stream, '429 Too Many Requests');
    if (!rooms.makeRoom()) return hangUp(stream, '503 Service Unavailable');
    const letIn = (): void =>
      sockets.handleUpgrade(request, stream, head, (socket) => rooms.connect(socket, stream, network, rules));
    if (rooms.hasFlooded(network)) setTimeout(letIn, MISTRUST_MS);
    else letIn();
  }

  return {
    games,
    operator,
    rooms,
    handle(request, response, next) {
      const [address = '', query] = request.url?.split('?') ?? [];
      const [, prefix = '', path = ''] = PATH.exec(address) ?? [];
      const isAskingLeave = request.method === 'OPTIONS';
      const backend = ROOM_SERVER.test(prefix) ? games : backends.get(prefix);
      // The pages in apps come from elsewhere. Players are known by their tokens alone, which no other page has.
      response.setHeader('Access-Control-Allow-Origin', '*');
      if (backend && !isAskingLeave) answer(backend, path, request, response).catch((error) => fail(response, error));
      else if (!files.take(networkOf(request, proxies))) refuse(response, 429);
      else if (isAskingLeave) giveLeave(response);
      else if (address === HEALTH) send(response, directory.isLeaving ? 503 : 200, directory.health);
      else if (isDebug && address === LINES) send(response, 200, spoilLine(rooms, new URLSearchParams(query)));
      else next();
    },
    listenAt(http) {
      // In development the first page may take minutes.
      if (http instanceof Server && !isDebug) {
        http.headersTimeout = limits.SECONDS_TO_LOGIN * 1000;
        http.requestTimeout = limits.SECONDS_TO_ASK * 1000;
      }
      http.on('connection', (socket: Socket) => {
        // Who opens thousands and asks for nothing would take all file handles. A proxy opens them for everybody.
        if (!isDebug && !proxies && !requests.take(networkOf({ headers: {}, socket }, 0))) return socket.destroy();
        cutPipelines(socket);
        if (!isDebug) slowReaders.watch(socket);
      });
      http.on('upgrade', (request: IncomingMessage, stream: Duplex, head: Buffer) => {
        // Its close does the rest.
        stream.on('error', () => {});
        stream.removeAllListeners('data');
        // It has limits of its own.
        slowReaders.forget(stream);
        const line = LINE.exec(request.url ?? '');
        if (line) open(request, stream, head, line[1]);
        // While the game is developed, its pages have a line of their own.
        else if (http.listenerCount('upgrade') === 1) hangUp(stream, '404 Not Found');
      });
    },
    stop() {
      rooms.stop();
      slowReaders.stop();
    },
  };
}

function hangUp(stream: Duplex, status: string): void {
  countRefusal(`lines: ${status}`);
  stream.end(`HTTP/1.1 ${status}\r\nConnection: close\r\n\r\n`, () => stream.destroy());
}

/** As while the store is away. The game asks again. */
function fail(response: ServerResponse, error: Error): void {
  countRefusal(`requests: ${error.message}`);
  if (response.headersSent) response.destroy();
  else send(response, 503, {});
}

/** To a page from elsewhere, which first asks whether it may ask. */
function giveLeave(response: ServerResponse): void {
  response.writeHead(204, {
    'Access-Control-Allow-Headers': 'Authorization, Content-Type',
    'Access-Control-Max-Age': LEAVE_SECONDS,
  });
  response.end();
}

/** The rest of the request is of no interest. */
function refuse(response: ServerResponse, status: number): void {
  countRefusal(`requests: ${status}`);
  response.setHeader('Connection', 'close');
  send(response, status, {});
}

function send(response: ServerResponse, status: number, json: object): void {
  response.writeHead(status, { 'Content-Type': 'application/json; charset=utf-8', 'Cache-Control': 'no-store' });
  response.end(JSON.stringify(json));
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
