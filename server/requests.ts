import type { IncomingMessage } from 'node:http';
import { isIPv6, type Socket } from 'node:net';

const GROUPS = 8;
/** One household has all addresses that begin with these. */
const GROUPS_OF_NETWORK = 4;

/**
 * Where a request comes from. `proxies` says how many stand before the server: each has added to the header who has asked
 * it. What stands before that may be made up.
 */
export function networkOf({ headers, socket }: Pick<IncomingMessage, 'headers' | 'socket'>, proxies: number): string {
  const named = String(headers['x-forwarded-for'] ?? '').split(',');
  const way = [...named.map((address) => address.trim()).filter(Boolean), socket.remoteAddress ?? ''];
  const address = (way.at(-1 - proxies) ?? way[0] ?? '').replace(/^::ffff:(?=\d+\.)/, '');
  if (!isIPv6(address)) return address;
  const [start = [], end = []] = address.split('::').map((part) => part.split(':').filter(Boolean));
  const gap = Array(Math.max(0, GROUPS - start.length - end.length)).fill('0');
  return [...start, ...gap, ...end].slice(0, GROUPS_OF_NETWORK).join(':');
}

/** In bytes, before any of them is read. Games always tell it. */
export function lengthOf({ headers }: IncomingMessage): number {
  return headers['transfer-encoding'] ? Number.POSITIVE_INFINITY : Number(headers['content-length'] ?? 0);
}

/** Reads what requests bring along, and never keeps more than so many bytes of all that are still on their way. */
export class Bodies {
  private bytes = 0;
  /** Who has been on his way longest comes first. */
  private readonly underWay = new Set<IncomingMessage>();

  constructor(private readonly mostBytes: number) {}

  /** Undefined when it is too long. */
  async textOf(request: IncomingMessage, mostBytes: number): Promise<string | undefined> {
    const parts: Buffer[] = [];
    let size = 0;
    this.underWay.add(request);
    try {
      // The answer still has to get through.
      for await (const part of request.iterator({ destroyOnReturn: false })) {
        size += part.length;
        this.bytes += part.length;
        if (size > mostBytes) return undefined;
        parts.push(part);
        if (this.bytes > this.mostBytes) this.dropSlowest();
      }
      return Buffer.concat(parts).toString();
    } finally {
      this.bytes -= size;
      this.underWay.delete(request);
    }
  }

  /** Players' requests take a moment. Who fills the memory does so slowly, or has to send it all again and again. */
  private dropSlowest(): void {
    for (const request of this.underWay) return void request.destroy();
  }
}

const IN_EACH_REQUEST = ' HTTP/1.';
const MOST_AT_ONCE = 4;

/** A game asks again when it has its answer. Who sends hundreds of requests at once is cut before they are taken apart. */
export function cutPipelines(socket: Socket): void {
  socket.prependListener('data', (chunk: Buffer) => {
    let at = -1;
    for (let count = 0; count < MOST_AT_ONCE; count++) {
      at = chunk.indexOf(IN_EACH_REQUEST, at + 1);
      if (at < 0) return;
    }
    // The HTTP server would still read what it is given.
    chunk.fill(0);
    socket.destroy();
  });
}
