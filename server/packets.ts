import type { PbfWriter } from 'pbf';
import { writeActionPack, writeFrameInfo, writeResponse } from '../generated/msg';
import { encode, joinCmd } from '../src/net/protocol/CmdPacket';
import { MSG } from '../src/net/protocol/MsgDefine';
import type { Response } from '../src/net/protocol/messages';
import type { RelayMessage } from './Relay';

/** What the room server says, ready for any number of lines. */

export function packet<Message>(type: MSG, write: (message: Message, writer: PbfWriter) => void, message: Message) {
  return joinCmd({ type, body: encode(write, message) });
}

export function response(type: MSG, fields: Partial<Response>): Uint8Array {
  return packet(type, writeResponse, fields as object);
}

export function relayed({ type, body }: RelayMessage): Uint8Array {
  switch (type) {
    case 'FRAME_INFO':
      return packet(MSG.FRAME_INFO, writeFrameInfo, body);
    case 'USER_ACTION':
      return packet(MSG.USER_ACTION, writeActionPack, body as object);
    case 'FRAME_CHECK':
      return response(MSG.FRAME_CHECK, body);
  }
}
