/*
 * Builds the matching screen for the king mode: the shared house with a boss bobbing on its ridge.
 */
import { at, button, looping, picture, screen, swing, text } from '../../../../../kit';
import { BUTTONS_Y, corner, house, RIDGE } from '../../../pieces/house';

/**
 * Anchored at the feet, so the swing's heights say where it stands.
 */
const king = picture('_king', 'dialog', 'role/boss_17', { anchorY: 0 });

export default screen('MatchingKingView', [
  ...house(
    [-140, 140],
    [looping(king, swing('y', RIDGE - 10, RIDGE + 2, 1.2)), at(0, RIDGE - 44, text('_title', '今晚谁是诡王', 'title'))],
  ),
  at(0, BUTTONS_Y + 14, button('btnReady', 'orange', '准备', { size: 'large' })),
  ...corner(),
]);
