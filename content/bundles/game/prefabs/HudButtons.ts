import { button, group, hidden, holding, picture, pin, sized, squashing, stretched } from '../../../kit';

const pause = squashing(
  holding(sized('btnClose', 'common', 'round/purple', 76), picture('_bars', 'game', 'hud/pause')),
);

/** Offline games and online matches both show them. */
export default stretched(
  group('HudButtons', [
    pin({ left: 10, top: 150 }, pause),
    // It leads to the ad that OPPO puts into the game.
    pin({ right: 10, top: 290 }, hidden(button('btnAd', 'blue', '查看广告', { size: 'small', labelName: 'labAd' }))),
  ]),
);
