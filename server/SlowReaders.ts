import type { Socket } from 'node:net';
import type { Duplex } from 'node:stream';
import type { Limits } from './limits';
import { countRefusal } from './log';

interface Reader {
  readonly socket: Socket;
  /** Bytes that have left for the client. */
  taken: number;
  /** In seconds: it runs out while he waits, and what he reads buys him more. */
  patience: number;
}

const LOOK_AROUND_SECONDS = 5;
/** The system sends the next piece of a file long after the last one: a slow phone may take minutes for what lies between. */
export const PATIENCE_SECONDS = 600;

/**
 * Cuts who hardly reads what he has asked for. Each holds a file open, and thousands who read a few bytes now and then would
 * keep everybody else out. Nobody is cut for what others at his address do.
 */
export class SlowReaders {
  private readonly readers = new Map<Duplex, Reader>();
  private readonly timer = setInterval(() => this.lookAround(), LOOK_AROUND_SECONDS * 1000).unref();

  constructor(private readonly limits: Limits) {}

  watch(socket: Socket): void {
    this.readers.set(socket, { socket, taken: 0, patience: PATIENCE_SECONDS });
    socket.on('close', () => this.forget(socket));
  }

  forget(socket: Duplex): void {
    this.readers.delete(socket);
  }

  stop(): void {
    clearInterval(this.timer);
  }

  private lookAround(): void {
    const { DOWNLOAD_SPEED, DOWNLOADS } = this.limits;
    const waiting: Reader[] = [];
    for (const reader of this.readers.values()) {
      const { bytesWritten, writableLength } = reader.socket;
      const bought = (bytesWritten - writableLength - reader.taken) / DOWNLOAD_SPEED;
      reader.taken = bytesWritten - writableLength;
      reader.patience = Math.min(PATIENCE_SECONDS, reader.patience + bought - LOOK_AROUND_SECONDS);
      if (writableLength) waiting.push(reader);
      else reader.patience = PATIENCE_SECONDS;
    }
    const tooMany = waiting.length - DOWNLOADS;
    if (tooMany > 0) waiting.sort((one, other) => one.patience - other.patience);
    for (const [place, { socket, patience }] of waiting.entries()) {
      if (patience > 0 && place >= tooMany) continue;
      countRefusal('downloads: too slow');
      socket.destroy();
    }
  }
}
