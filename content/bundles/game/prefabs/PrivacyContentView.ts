import { at, hidden, list, panel, paragraph, screen } from '../../../kit';

const [WIDTH, HEIGHT] = [590, 880];

export default screen('PrivacyContentView', [
  panel('用户协议', 660, 1020, [at(0, -48, list('content', WIDTH, HEIGHT, [], { gap: 14, still: true }))], {
    titleName: 'labTitle',
  }),
  // What each line of the text is made like.
  hidden(
    paragraph('Label', '欢迎来住！这份协议说明你可以怎样玩这款游戏。', WIDTH - 30, 'message', {
      size: 25,
      align: 'left',
    }),
  ),
]);
