import type { NodeData } from '../../../../../src/engine/assets/PrefabData';
import { group, stretched, withParts } from '../../../../kit';
import { looping, swing } from '../../../../kit/clips';
import { level } from '../../../../kit/layout';
import { drawn, filling } from '../../page/pieces';
import { charm, floor, nightWindow, wallpaper } from '../../page/room';
import { failure, progress } from '../../page/status';
import { dream, ghost, sleeper } from '../../page/story';

/** Only the light on the wall, as tablets enlarge it. */
const wall: NodeData = { name: 'SprBg', width: 720, height: 1680, parts: [filling('backdrop/wall')] };

const room = level('_room', 0.33, [
  ...wallpaper(),
  ...floor(),
  nightWindow(158, 326),
  drawn('plant', 418, -50),
  ghost(182, 136),
  sleeper(66, -104),
  dream(-182, 396),
]);

/** They keep clear of the version in the left corner and of the host's menu in the right one. */
const ceiling = level('_ceiling', 0.72, [
  charm('star', -150, 290, 2.3),
  charm('moon', -30, 312, 1.9),
  charm('star', 96, 298, 2.6),
]);

const title = level('_heading', 0.62, [looping(drawn('title', 0, 0), swing('y', 266, 272, 1.6))]);

const status = level('#status', 0.125, [...progress(), failure()]);

const page = stretched(group('nodeLoad', [wall, room, ceiling, title, status]));

export default withParts(stretched(group('Canvas', [page])), { type: 'Load' });
