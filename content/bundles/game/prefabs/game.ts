import { hidden, stretched, withParts } from '../../../kit';

/** The offline game's place. Each game brings its field, and its parts put their pieces of the HUD into `ui`. */
export default withParts(
  stretched({
    name: 'game',
    children: [hidden(withParts(stretched({ name: 'ui' }), { type: 'AdEventComponent' }))],
  }),
  { type: 'Map' },
);
