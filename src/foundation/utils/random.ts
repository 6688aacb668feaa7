const STEPS_TO_MIX = 12;
const RANGE = 2 ** 32;

// The state of the generator sfc32: 32-bit integers only, so every device counts alike.
let a = 0;
let b = 0;
let c = 0;
let d = 1;

function next(): number {
  const drawn = (a + b + d) | 0;
  d = (d + 1) | 0;
  a = b ^ (b >>> 9);
  b = (c + (c << 3)) | 0;
  c = (((c << 21) | (c >>> 11)) + drawn) | 0;
  return drawn >>> 0;
}

/** Begins the sequence that belongs to a number or a text. 7 and "7" have the same one. */
export function seedRandom(seed: number | string): void {
  a = b = c = 0;
  d = 1;
  for (const letter of String(Number(seed) || seed)) {
    a ^= letter.charCodeAt(0);
    next();
  }
  for (let i = 0; i < STEPS_TO_MIX; i++) next();
}

/** From 0 up to, but not including, 1. */
export function random(): number {
  return next() / RANGE;
}

seedRandom(0);
