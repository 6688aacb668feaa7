import type { PbfWriter } from 'pbf';
import { writeResponse } from '../../generated/msg';
import { encode, joinCmd, splitCmd } from '../../src/net/protocol/CmdPacket';
import type { MSG } from '../../src/net/protocol/MsgDefine';

type Reply = Parameters<typeof writeResponse>[0];

/** In the place of the browser's sockets: the test says what the room server does on each line. */
export class RoomLine {
  /** In the order in which they were opened. */
  static lines: RoomLine[] = [];
  /** What the server does with what it hears, on every line. */
  static hear: (line: RoomLine, type: MSG, body: Uint8Array) => void = () => {};

  readyState = 0;
  binaryType = '';
  onopen?: () => void;
  onclose?: () => void;
  onmessage?: (event: { data: ArrayBuffer }) => void;
  readonly heard: MSG[] = [];

  constructor(readonly url: string) {
    RoomLine.lines.push(this);
  }

  static get last(): RoomLine {
    return RoomLine.lines.at(-1) as RoomLine;
  }

  open(): this {
    this.readyState = 1;
    this.onopen?.();
    return this;
  }

  send(bytes: Uint8Array): void {
    const { type, body } = splitCmd(bytes);
    this.heard.push(type);
    RoomLine.hear(this, type, body);
  }

  /** As the game asks for it: the news of it come later. */
  close(): void {
    if (this.readyState < 2) this.readyState = 2;
  }

  /** The line is gone, and everybody hears of it. */
  break(): void {
    this.readyState = 3;
    this.onclose?.();
  }

  reply(type: MSG, reply: Reply = {}): void {
    this.say(type, writeResponse, reply);
  }

  say<Message>(type: MSG, write: (message: Message, writer: PbfWriter) => void, message: Message): void {
    this.onmessage?.({ data: joinCmd({ type, body: encode(write, message) }).buffer as ArrayBuffer });
  }

  count(type: MSG): number {
    return this.heard.filter((each) => each === type).length;
  }
}
