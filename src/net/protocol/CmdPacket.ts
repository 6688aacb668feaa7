import { PbfReader, PbfWriter } from 'pbf';
import type { MSG } from './MsgDefine';

/**
 * What goes over the line to the room server, in either direction: two bytes with the message's type, the higher one
 * first, and its body.
 */
export interface CmdPacket {
  readonly type: MSG;
  readonly body: Uint8Array;
}

const TYPE_BYTES = 2;

export function joinCmd({ type, body }: CmdPacket): Uint8Array {
  const bytes = new Uint8Array(TYPE_BYTES + body.length);
  bytes.set([type >> 8, type & 0xff]);
  bytes.set(body, TYPE_BYTES);
  return bytes;
}

export function splitCmd(bytes: Uint8Array): CmdPacket {
  return { type: ((bytes[0] ?? 0) << 8) | (bytes[1] ?? 0), body: bytes.subarray(TYPE_BYTES) };
}

/** The body of a message: `encode(writeChat, { msgid: 3 })`. */
export function encode<Message>(write: (message: Message, writer: PbfWriter) => void, message: Message): Uint8Array {
  const writer = new PbfWriter();
  write(message, writer);
  return writer.finish();
}

/** Nothing for a body that isn't such a message. */
export function decode<Message>(
  read: (reader: PbfReader, end?: number) => Message,
  body: Uint8Array,
): Message | undefined {
  const reader = new PbfReader(body);
  try {
    const message = read(reader);
    // Of a message that was cut off, the reader makes up the rest.
    return reader.pos === body.length ? message : undefined;
  } catch {
    return undefined;
  }
}
