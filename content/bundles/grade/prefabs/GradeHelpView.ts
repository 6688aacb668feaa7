import { at, button, cascading, glow, group, hidden, panel, picture, screen, sized, tag, text } from '../../../kit';

const SHELVES = [-300, -70, 160] as const;

/** From the lowest shelf up: where each emblem stands, and how wide its picture is there. */
const PLACES = [
  [-176, SHELVES[0], 250],
  [0, SHELVES[0], 250],
  [176, SHELVES[0], 250],
  [-182, SHELVES[1], 226],
  [-6, SHELVES[1], 216],
  [176, SHELVES[1], 204],
  [0, SHELVES[2], 290],
] as const;

const emblems = PLACES.map(([x, y, width], i) =>
  at(
    x,
    y,
    group('_slot', [
      hidden(at(0, 26 + width * 0.36, glow(width * 1.1, '_light'))),
      at(0, 26 + width * 0.36, sized('_emblem', 'remote', `gradeIcon/icon_${i + 1}`, width, (width * 7) / 8)),
      at(0, 2, text('_name', '打盹新生', 'label', { size: 27, width: 160 })),
      hidden(at(0, 38, tag('你在这里', 'green', { name: '_mine' }))),
    ]),
  ),
);

export default screen('GradeHelpView', [
  panel('段位一览', 600, 1010, [
    at(0, 20, picture('_cabinet', 'grade', 'cabinet/tall')),
    ...SHELVES.map((y) => at(0, y, picture('_shelf', 'grade', 'shelf/thin'))),
    cascading(group('emblems', emblems)),
    at(0, -428, button('btnConfirm', 'green', '知道了')),
  ]),
]);
