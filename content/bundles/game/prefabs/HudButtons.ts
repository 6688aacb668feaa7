import { group, hidden, holding, picture, pin, sized, squashing, stretched } from '../../../kit';

const pause = squashing(
  holding(sized('btnClose', 'common', 'round/purple', 76), picture('_bars', 'game', 'hud/pause')),
);

export default stretched(
  group('HudButtons', [
    pin({ left: 10, top: 150 }, pause),
    // A place for the hosts that put an ad of their own into the game.
    pin({ right: 10, top: 290 }, hidden(group('btnAd', [], 104, 104))),
  ]),
);
