import type { Socket, SocketEvents } from '../socket';
import { runtime } from './runtime';

const [CONNECTING, OPEN, CLOSING, CLOSED] = [0, 1, 2, 3];

export function openSocket(url: string, events: SocketEvents): Socket {
  let readyState = CONNECTING;
  // A host tells of a failure, of the end, or of both.
  const end = (): void => {
    if (readyState === CLOSED) return;
    readyState = CLOSED;
    events.closed();
  };
  const line = runtime.connectSocket({ url, fail: () => void Promise.resolve().then(end) });
  line.onOpen(() => {
    if (readyState !== CONNECTING) return;
    readyState = OPEN;
    events.opened();
  });
  line.onMessage(({ data }) => {
    if (data instanceof ArrayBuffer && readyState !== CLOSED) events.received(new Uint8Array(data));
  });
  line.onError(end);
  line.onClose(end);
  return {
    get readyState() {
      return readyState;
    },
    send: (bytes) => line.send({ data: bytes.slice().buffer as ArrayBuffer }),
    close() {
      if (readyState >= CLOSING) return;
      readyState = CLOSING;
      line.close({});
    },
  };
}
