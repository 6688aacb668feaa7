/*
 * Encodes numbers and texts into one growing buffer, little-endian and without padding. Each
 * method writes at the shared offset and moves it on by the bytes written, so the order of calls
 * is the layout. Nothing in the bytes says what type comes next; a reader has to know it.
 */
import { ValueType } from '../../../src/foundation/tables/ByteReader';

/** Writes values one after another, as the game's `ByteReader` takes them. */
export class ByteWriter {
  private bytes = Buffer.alloc(1024);
  private at = 0;

  /** All that has been written. */
  get written(): Buffer {
    return this.bytes.subarray(0, this.at);
  }

  count(count: number): void {
    this.at = this.room(4).writeUInt32LE(count, this.at);
  }

  text(text: string): void {
    // The size counts bytes, not characters: "床" is announced as 3.
    const size = Buffer.byteLength(text);
    this.count(size);
    this.at += this.room(size).write(text, this.at);
  }

  value(type: ValueType, value: number | string): void {
    const bytes = this.room(8);
    switch (type) {
      case ValueType.INT8:
        this.at = bytes.writeInt8(+value, this.at);
        break;
      case ValueType.INT16:
        this.at = bytes.writeInt16LE(+value, this.at);
        break;
      case ValueType.INT32:
        this.at = bytes.writeInt32LE(+value, this.at);
        break;
      case ValueType.FLOAT64:
        this.at = bytes.writeDoubleLE(+value, this.at);
        break;
      case ValueType.FLOAT32:
        this.at = bytes.writeFloatLE(+value, this.at);
        break;
      case ValueType.TEXT:
        this.text(String(value));
    }
  }

  /** The bytes, with space for this many more. */
  private room(size: number): Buffer {
    // At offset 1020, 8 more bytes need 1028, so the buffer becomes 2056 long. The old bytes are
    // copied and the rest is zero.
    if (this.at + size > this.bytes.length) this.bytes = Buffer.concat([this.bytes], 2 * (this.at + size));
    return this.bytes;
  }
}
