import '../../src/main';
import { Eyes } from './firstGame.fixture';

// In the place of the game's code in a package: nothing can be imported there later.
Object.assign(globalThis, { Eyes });
