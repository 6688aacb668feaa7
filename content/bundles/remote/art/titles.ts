import { centred } from '../../../art/boxes';
import { place } from '../../../art/draw';
import { later } from '../../../art/Picture';
import { PLATES } from '../../../art/titles/plates';

export default later(
  Object.fromEntries(PLATES.map((plate, i) => [`skinName/${i + 1}`, centred(280, 170, place(0, 34, plate))])),
);
