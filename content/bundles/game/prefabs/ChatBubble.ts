import { frame, group, paragraph } from '../../../kit';

const WIDTH = 280;

/** What a ghost says. The bubble's tip is at the origin, and the code makes it as high as the words need. */
export default group('ChatBubble', [
  {
    name: 'imgChatBg',
    width: WIDTH,
    height: 64,
    anchorX: 0,
    anchorY: 0,
    parts: [{ type: 'Sprite', mode: 'sliced', sizeMode: 'own', frame: frame('game', 'chatBubble') }],
  },
  {
    ...paragraph('labChat', '咚咚咚，有人在睡吗？', WIDTH - 44, 'message', { size: 25, align: 'left' }),
    x: 26,
    y: 16,
    anchorY: 0,
  },
]);
