/*
 * Wraps a browser WebSocket in the callback style of a host's socket. Its events are told to four
 * Hearings, and the game registers on them through the `on` functions it gets back. Messages in
 * both directions wait for `late` first, while opening, closing and failing are passed on at once.
 */
import { WebSocket } from './browser';
import { Hearing } from './Hearing';

interface Closed {
  readonly code: number;
  readonly reason: string;
}

export interface SocketOptions {
  readonly url: string;
  readonly protocols?: string[];
  success?(): void;
  fail?(error: { errMsg: string }): void;
}

/** A line to a server, as hosts hand it out. What it carries waits for `late` first. */
export function connectSocket({ url, protocols, success, fail }: SocketOptions, late: () => Promise<void>) {
  let socket: WebSocket | undefined;
  try {
    socket = new WebSocket(url, protocols);
    // Success means that the socket was made, not that it is open. The timer lets the caller have
    // its return value before either callback runs.
    setTimeout(() => success?.());
  } catch (error) {
    // An address that makes no sense.
    setTimeout(() => fail?.({ errMsg: `connectSocket:fail ${error}` }));
  }
  const opened = new Hearing<object>();
  const came = new Hearing<{ data: string | ArrayBuffer }>();
  const closed = new Hearing<Closed>();
  const failed = new Hearing<{ errMsg: string }>();
  if (socket) {
    // Binary messages then come as ArrayBuffer, which `came` is typed for, and not as the
    // browser's default Blob.
    socket.binaryType = 'arraybuffer';
    socket.onopen = () => opened.tell({});
    socket.onmessage = ({ data }) => void late().then(() => came.tell({ data }));
    socket.onclose = ({ code, reason }) => closed.tell({ code, reason });
    socket.onerror = () => failed.tell({ errMsg: 'connectSocket:fail' });
  }
  return {
    send({ data, fail }: { data: string | ArrayBuffer; fail?(error: { errMsg: string }): void }): void {
      // Data sent before the line is open is refused through `fail` and not kept for later.
      if (socket?.readyState === WebSocket.OPEN) late().then(() => socket.send(data));
      else fail?.({ errMsg: 'sendSocketMessage:fail' });
    },
    close: ({ code, reason }: Partial<Closed> = {}) => socket?.close(code, reason),
    onOpen: opened.on,
    onMessage: came.on,
    onClose: closed.on,
    onError: failed.on,
  };
}
