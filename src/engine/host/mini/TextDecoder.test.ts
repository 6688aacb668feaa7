import { expect, test } from 'vitest';
import { Utf8Decoder } from './TextDecoder';

test('texts and damaged ones read as in a browser', () => {
  const long = '噬眠宿舍 ok é 🛏️👻'.repeat(1000);
  const texts = ['', 'door', long, '\ufeffmarked'].map((text) => new TextEncoder().encode(text));
  // Cut off, too long for its number, half of a pair, beyond the last character, and bytes that begin nothing.
  const damaged = [
    [0xe5, 0x99],
    [0xc0, 0xaf, 0x41],
    [0xe0, 0x80, 0xaf],
    [0xed, 0xa0, 0x80],
    [0xf4, 0x90, 0x80, 0x80],
  ];
  const mixed = [...damaged, [0xff, 0x41, 0xbf], [0xf0, 0x9f, 0x41]].map((bytes) => Uint8Array.from(bytes));
  for (const bytes of [...texts, ...mixed]) {
    expect(new Utf8Decoder().decode(bytes)).toBe(new TextDecoder().decode(bytes));
    const options = { ignoreBOM: true };
    expect(new Utf8Decoder('utf-8', options).decode(bytes)).toBe(new TextDecoder('utf-8', options).decode(bytes));
  }
  expect(new Utf8Decoder().decode(Uint8Array.from([65, 66, 67]).subarray(1, 2))).toBe('B');
});
