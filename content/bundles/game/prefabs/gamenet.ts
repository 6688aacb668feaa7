import { hidden, stretched, withParts } from '../../../kit';

/** The online game's place. Each match brings its field, and its parts put their pieces of the HUD into `ui`. */
export default withParts(stretched({ name: 'gamenet', children: [hidden(stretched({ name: 'ui' }))] }), {
  type: 'RenderGame',
});
