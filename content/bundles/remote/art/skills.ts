import { SkillGroup } from '../../../../src/foundation/define/game/skills';
import { centred } from '../../../art/boxes';
import { place } from '../../../art/draw';
import { outlined } from '../../../art/outline';
import { later, type Pictures } from '../../../art/Picture';
import { paintRoller, snowball, starCannon, wolf } from '../../../art/skills/homely';

/** The skills that cost a video, large, for the dialog that offers them. */
const OFFERED = [
  [SkillGroup.ONE_CLICK_UPGRADE, paintRoller()],
  [SkillGroup.INVINCIBLE_CANNON, starCannon()],
  [SkillGroup.SNOW, snowball()],
  [SkillGroup.RED_HAT, wolf()],
] as const;

export default later(
  Object.fromEntries(
    OFFERED.map(([id, drawing]) => [
      `useSkillIcon/${id}`,
      centred(260, 260, outlined(place(0, 0, drawing, { scale: 3.2 }), 'heavy')),
    ]),
  ),
) satisfies Pictures;
