import { tones } from '../../../art/palette';
import { group, rgb } from '../../../kit';

const digits = { type: 'AtlasText', center: true, width: 66, path: 'danceText/' };

/** The seconds that the player still has to stand in the electric net. */
export default {
  ...group('labCountElectricNet', [{ name: 'labNum', color: rgb(tones.red.base), parts: [digits] }]),
  scaleX: 0.6,
  scaleY: 0.6,
};
