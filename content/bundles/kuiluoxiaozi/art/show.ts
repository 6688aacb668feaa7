import { centred } from '../../../art/boxes';
import { place } from '../../../art/draw';
import { ribbon } from '../../../art/hud/signs';
import { later } from '../../../art/Picture';
import { tones } from '../../../art/palette';
import { BOLT, sparkle, speck } from '../../../art/trinkets';

export default later({
  sign: centred(484, 112, ribbon('来电了！全屋升级', tones.orange)),
  sparkle: centred(64, 64, place(0, 0, sparkle('#fff3a8'), { scale: 2.6 })),
  bolt: centred(64, 80, place(0, 0, speck(BOLT, '#59e0ff'), { scale: 2.4 })),
});
