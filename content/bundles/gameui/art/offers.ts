import { later, type Pictures } from '../../../art/Picture';
import { limelight, richDream } from '../../../art/ui/offerScenes';

export default {
  'offer/dream': richDream(),
  ...later({ 'offer/limelight': limelight() }),
} satisfies Pictures;
