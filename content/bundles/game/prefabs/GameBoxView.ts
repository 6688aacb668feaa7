/*
 * Builds a window with two contents in one place, a grid of 16 game cards and a friendly note for
 * when there are none. Both start hidden, as do the cards, so nothing empty flashes up before the
 * code has decided.
 */
import { at, card, grid, group, hidden, panel, screen, text } from '../../../kit';
import { illustration } from '../menu/offers';

const COLUMNS = 4;
const ROWS = 4;
/**
 * The cells are named `#game0` to `#game15`, row by row.
 */
const cells = Array.from({ length: COLUMNS * ROWS }, (_, i) =>
  hidden(
    card(`#game${i}`, 138, 168, [
      at(0, 18, group('icon', [], 110, 110)),
      at(0, -62, text('name', '', 'body', { width: 122 })),
    ]),
  ),
);

/** Our other games, or in their place a box of games that the host draws. */
export default screen('GameBoxView', [
  panel('更多好玩', 660, 880, [
    at(0, 344, group('listTags1', [])),
    hidden(at(0, -36, { ...grid(COLUMNS, cells, { name: 'listTags', gap: 8 }) })),
    hidden(
      at(
        0,
        -20,
        group('noGames', [
          at(0, 60, illustration('building')),
          at(0, -160, text('_hint', '别的游戏还在搭，先睡一觉吧', 'message', { size: 30 })),
        ]),
      ),
    ),
  ]),
]);
