import {
  at,
  backdrop,
  bar,
  button,
  glow,
  group,
  hidden,
  holding,
  looping,
  panel,
  picture,
  popping,
  rays,
  screen,
  sized,
  squashing,
  swing,
  text,
  track,
} from '../../../kit';

const STAR = 92;
const TURN_SECONDS = 10;

const star = (side: number) =>
  at(
    side * 94,
    0,
    holding(
      sized('_star', 'common', 'star/missing', STAR),
      sized('_lit', 'common', 'star/won', STAR),
      group('_effect', []),
    ),
  );

const help = squashing(
  holding(sized('btnHelp', 'common', 'round/blue', 84), at(0, 2, picture('_mark', 'grade', 'question'))),
);

const number = [
  at(-52, 0, holding(sized('#star', 'common', 'star/won', STAR), group('numberEffect', []))),
  at(46, 0, text('labNumber', '12', 'gain', { size: 76 })),
];

/** Below its bar, where its letters have room. */
const progress = text('labProgress', '进度102/170', 'label', { size: 30, width: 400 });

const grade = [
  at(0, 150, looping(rays(620), track('angle', [0, 0], [TURN_SECONDS, -360]))),
  at(0, 150, glow(440)),
  at(0, 150, group('#floating', [looping(picture('imgEmblem', 'remote', 'gradeIcon/icon_4'), swing('y', -4, 6, 1.4))])),
  at(0, -96, group('stars', [-2, -1, 0, 1, 2].map(star))),
  hidden(at(0, -96, group('number', number))),
  at(0, -194, picture('_shelf', 'grade', 'shelf')),
  at(0, -191, text('labName', '梦游高手', 'title', { width: 480 })),
  at(0, -326, holding(bar('bar', 500, { colour: 'amber', progress: 0.6 }), at(0, -44, progress))),
  hidden(at(0, -340, text('labTop', '已是最高段位，今晚安心睡吧', 'gain', { size: 32, width: 500 }))),
];

/** From the menu the emblem stands in its cabinet; after a game it shines alone in the dark. */
export default screen('GradeView', [
  hidden(backdrop('darkness')),
  group('dialog', [
    panel('我的段位', 600, 860, [at(0, 2, picture('_cabinet', 'grade', 'cabinet')), at(-240, 384, help)]),
  ]),
  at(0, -26, popping(group('#grade', grade))),
  hidden(at(0, -494, button('btnConfirm', 'green', '确认', { size: 'large' }))),
]);
