import { group, holding, picture, pinToEdge, stretched, withParts } from '../../../kit';

const SIZE = 270;
/** The rime's root lies just beyond the screen. */
const BEYOND = -16;

const corners = (['top', 'bottom'] as const).flatMap((upright) =>
  (['left', 'right'] as const).map((side) => {
    const turned = { scaleX: side === 'left' ? 1 : -1, scaleY: upright === 'top' ? 1 : -1 };
    const corner = group('_corner', [picture('_rime', 'game', 'effect/frost', turned)], SIZE, SIZE);
    return pinToEdge({ [upright]: BEYOND, [side]: BEYOND }, corner);
  }),
);

/** Rime in the corners of the screen, while all ghosts are frozen. */
export default withParts(stretched(holding({ name: 'Frost' }, ...corners)), { type: 'FadeIn' });
