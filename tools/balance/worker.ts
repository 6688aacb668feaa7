import { LogUtils } from '../../src/foundation/utils/LogUtils';
import { loadTables } from '../headless/headless';
import { type OnlineGame, playOnlineGame } from './online/playOnlineGame';
import { type Game, playGame } from './playGame';

/** A process that plays one game after the other. Its first message only says that it is ready. */

// What the game logs as an error or survives quietly would spoil the figures unseen.
console.error = (...what) => {
  console.warn(...what);
  process.exit(1);
};
console.log = () => {};
LogUtils.init(true);

await loadTables();
process.on('message', async (game: Game | OnlineGame) =>
  process.send?.(await ('room' in game ? playOnlineGame(game) : playGame(game))),
);
process.send?.({});
