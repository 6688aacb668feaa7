import { Sdk } from './Sdk';

// A script of its own, which the page runs before the game. This global is all that the two know of each other.
Object.assign(globalThis, { kavo: { Sdk } });
