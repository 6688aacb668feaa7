import {
  at,
  backdrop,
  banner,
  breathing,
  button,
  glow,
  group,
  looping,
  paragraph,
  picture,
  plainPanel,
  popping,
  rays,
  screen,
  swing,
  text,
  track,
  videoButton,
} from '../../../kit';

const find = looping(picture('imgFind', 'remote', 'buildActionIcon/602', { anchorY: 0 }), swing('y', 0, 14, 1.1));

/** A hidden skin or build action was found: it hatches from an egg. */
export default screen('SkinEggView', [
  // Twice as dark as behind a dialog: often the results lie below, with a ribbon of their own.
  backdrop(),
  at(0, 170, looping(rays(1000), track('angle', [0, 0], [24, -360]))),
  at(0, 170, glow(620)),
  at(0, 170, popping(picture('_confetti', 'skin', 'confetti'), 0.2, 0)),
  at(0, -38, popping(picture('_shellBack', 'skin', 'shellBack'))),
  at(0, 8, popping(group('stand', [find], 400, 390), 0.15, 0)),
  at(0, 470, banner('恭喜发现隐藏外观', 'red', { labelName: 'labTip' })),
  at(
    0,
    -200,
    plainPanel(600, 210, [
      at(0, 34, text('labName', '招财筋斗', 'name', { size: 46, width: 500 })),
      at(0, -40, paragraph('labStory', '你的存钱罐偷偷练会了一个新动作！', 400, 'body', { size: 26 })),
    ]),
  ),
  at(0, -38, popping(picture('_shell', 'skin', 'shell'))),
  at(0, -394, breathing(videoButton('btnVideo', '永久解锁', { size: 'large', width: 460 }))),
  at(0, -520, button('btnOnce', 'purple', '算了', { labelName: 'labOnce' })),
]);
