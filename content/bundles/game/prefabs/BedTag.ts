import { frame, group, withParts } from '../../../kit';

/** On the blanket of whoever plays, below his name: it has his colour. */
export default withParts(group('BedTag', [], 100, 46), {
  type: 'Sprite',
  mode: 'sliced',
  sizeMode: 'own',
  frame: frame('game', 'hud/bedTag'),
});
