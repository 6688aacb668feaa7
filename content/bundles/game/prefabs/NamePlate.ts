import { at, group, hidden, holding, picture, text } from '../../../kit';

const badge = holding(
  picture('gradeIcon', 'game', 'gradeIcon/1'),
  at(10, -10, text('labGrade', '2', 'label', { size: 20 })),
);

/** A player's name over his figure, on the board of the title that he wears. */
export default group('NamePlate', [
  hidden(at(0, 25, { ...picture('imgPlate', 'remote', 'skinName/1'), scaleX: 0.76, scaleY: 0.76 })),
  text('labName', '梦友', 'label', { size: 24 }),
  badge,
  hidden(at(0, -30, text('labCount', '30', 'gain', { size: 20 }))),
]);
