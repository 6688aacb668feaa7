import { at, button, panel, paragraph, picture, screen } from '../../../kit';
import { showcase } from '../menu/offers';

export default screen('UserAuthView', [
  panel(
    '让好友认出你',
    600,
    760,
    [
      at(0, 134, showcase(530, 270, picture('_picture', 'game', 'consent/nameless'))),
      at(0, -68, paragraph('labDesc', '与好友一起开黑，需要授权哦\n点击按钮我知道了，拉起授权吧', 520)),
      at(
        0,
        -166,
        paragraph(
          '_why',
          '昵称会显示在好友的房间里，头像和它一起保存。\n只有进好友的房间才需要，平时玩都用不到。',
          530,
          'body',
        ),
      ),
      // Not in a row: WeChat lays a button of its own over this one while the screen opens.
      at(-136, -290, button('btnClose', 'purple', '算了算了')),
      at(136, -290, button('btnOk', 'green', '我知道了', { labelName: 'labOk' })),
    ],
    { close: false },
  ),
]);
