export interface SocketEvents {
  opened(): void;
  /** One whole message. */
  received(bytes: Uint8Array): void;
  /** Comes once at the end, also when the line never opened. Nothing follows it. */
  closed(): void;
}

/** A line that carries binary messages. Its states are numbered as in `WebSocketState`. */
export interface Socket {
  readonly readyState: number;
  send(bytes: Uint8Array): void;
  /** Returns at once; `closed` comes later. */
  close(): void;
}

/** `closed` also tells of an address that makes no sense. */
export function openSocket(url: string, events: SocketEvents): Socket {
  const line = new WebSocket(url);
  line.binaryType = 'arraybuffer';
  line.onopen = () => events.opened();
  line.onmessage = ({ data }) => {
    if (data instanceof ArrayBuffer) events.received(new Uint8Array(data));
  };
  line.onclose = () => events.closed();
  return {
    get readyState() {
      return line.readyState;
    },
    send: (bytes) => line.send(bytes as Uint8Array<ArrayBuffer>),
    close: () => line.close(),
  };
}
