// Not from the generator that can be seeded: all players of a room seed it alike and would get the same ids.

/** Four random hexadecimal digits. */
export function s4(): string {
  return Math.floor(Math.random() * 0x10000)
    .toString(16)
    .padStart(4, '0');
}

/** An id that nobody else has. */
export function uuid(): string {
  return `${s4()}${s4()}-${s4()}-${s4()}-${s4()}-${s4()}${s4()}${s4()}`;
}
