import { group, stretched, track, withClip } from '../../../../kit';
import { discoLights } from '../../../game/pieces/stage';

export default withClip(
  stretched(group('DanceLayer', [discoLights()])),
  'dancelayer',
  track('opacity', [0, 0], [3, 255], [5.6, 255], [6, 0]),
);
