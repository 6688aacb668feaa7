/*
 * Builds the screen shown while a match is being found: the shared house, with a floating figure,
 * a red name tag and a name plate on its ridge, and the ready and side-switch buttons underneath.
 */
import { at, button, group, looping, namePlate, screen, swing, tag, videoButton } from '../../../../kit';
import { BUTTONS_Y, corner, figure, house, piece, RIDGE } from '../../pieces/house';

/**
 * The spread copies the piece to rename it; sharing one group lets a single swing move both
 * pictures.
 */
const ghost = group('#floating', [figure('itemBossIcon', 1.1), { ...piece('lurker', 0, 92), name: 'imgitemBossNo' }]);

const onRoof = group('itemBoss', [
  looping(ghost, swing('y', 2, 14, 1.2)),
  at(0, -22, tag('噬眠者', 'red', { labelName: 'labBossName' })),
  at(0, -62, namePlate('?????', 190, { labelName: 'labWhat' })),
]);

const side = videoButton('btnSwitch', '成为噬眠者', { colour: 'red', width: 290, labelName: 'labBtnSwitch' });

export default screen('MatchingView', [
  ...house([-204, 0, 204], [at(0, RIDGE, onRoof)]),
  at(0, BUTTONS_Y + 14, button('btnReady', 'orange', '准备', { size: 'large' })),
  at(0, BUTTONS_Y - 100, side),
  ...corner(),
]);
