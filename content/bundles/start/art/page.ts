import { centred } from '../../../art/boxes';
import type { Pictures } from '../../../art/Picture';
import { tones } from '../../../art/palette';
import { title } from '../../../art/title/title';
import { barFill } from '../../../art/ui/bar';
import { button } from '../../../art/ui/button';
import { pill } from '../../../art/ui/pill';

// Bar and button are in "common" too. The page has its own, as it must show when no other bundle can be loaded.
export default {
  title: centred(640, 280, title()),
  'progress/back': pill(),
  'progress/fill': barFill(tones.orange.base, 34),
  button: button(tones.orange, { large: true }),
} satisfies Pictures;
