import { frame, group, text, withParts } from '../../../kit';

const words = text('labText', '桃丸子:我门快破了！', 'message', { size: 36, colour: '#ffffff' });

/** A line of the chat on its way across the screen, as long as its words. These get any of four colours. */
export default withParts(
  group('BulletChat', [{ ...words, parts: words.parts?.map((label) => ({ ...label, bold: true })) }], 400, 66),
  { type: 'Sprite', mode: 'sliced', sizeMode: 'own', frame: frame('game', 'hud/chat') },
  { type: 'Layout', direction: 'row', paddingLeft: 34, paddingRight: 34, fit: true },
);
