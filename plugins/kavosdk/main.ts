import { Sdk } from './Sdk';

// A script of its own, which the page runs as soon as it comes. This global is all that the two know of each other.
Object.assign(globalThis, { kavo: { Sdk } });
