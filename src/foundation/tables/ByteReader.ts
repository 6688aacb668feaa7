import { decodeText } from './decodeText';

/** How the values of a column are written. */
export enum ValueType {
  INT8 = 1,
  INT16,
  INT32,
  FLOAT64,
  FLOAT32,
  TEXT,
}

const SIZES = {
  [ValueType.INT8]: 1,
  [ValueType.INT16]: 2,
  [ValueType.INT32]: 4,
  [ValueType.FLOAT64]: 8,
  [ValueType.FLOAT32]: 4,
} as const;

/** Reads the values of the table asset one after another. To go past its end is an error. */
export class ByteReader {
  private readonly view: DataView;
  private readonly bytes: Uint8Array;

  constructor(
    asset: ArrayBuffer,
    private at = 0,
  ) {
    this.view = new DataView(asset);
    this.bytes = new Uint8Array(asset);
  }

  get position(): number {
    return this.at;
  }

  /** How many of something follow. */
  count(): number {
    return this.view.getUint32(this.pass(4), true);
  }

  value(type: ValueType): number | string {
    switch (type) {
      case ValueType.INT8:
        return this.view.getInt8(this.pass(1));
      case ValueType.INT16:
        return this.view.getInt16(this.pass(2), true);
      case ValueType.INT32:
        return this.view.getInt32(this.pass(4), true);
      case ValueType.FLOAT64:
        return this.view.getFloat64(this.pass(8), true);
      case ValueType.FLOAT32:
        return this.view.getFloat32(this.pass(4), true);
      case ValueType.TEXT:
        return this.text();
    }
  }

  /** Leaves a value out. */
  skip(type: ValueType): void {
    if (type === ValueType.TEXT) this.passText();
    else this.pass(SIZES[type]);
  }

  text(): string {
    const from = this.passText();
    return decodeText(this.bytes, from, this.at);
  }

  private passText(): number {
    return this.pass(this.view.getInt32(this.pass(4), true));
  }

  /** Goes on by this many bytes and gives the place from before. */
  private pass(size: number): number {
    const from = this.at;
    this.at += size;
    if (size < 0 || this.at > this.bytes.length) throw new RangeError(`there are no ${size} bytes from ${from} on`);
    return from;
  }
}
