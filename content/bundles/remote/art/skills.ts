import { NPCSkill, SkillGroup } from '../../../../src/foundation/define/game/skills';
import { centred } from '../../../art/boxes';
import { place } from '../../../art/draw';
import { outlined } from '../../../art/outline';
import { later, type Pictures } from '../../../art/Picture';
import { paintRoller, snowball, starCannon, wolf } from '../../../art/skills/homely';
import { greenTea, redSoup } from '../../../art/skills/potions';

/** The skills that cost a video, large, for the dialog that offers them. */
const OFFERED = [
  [SkillGroup.ONE_CLICK_UPGRADE, paintRoller()],
  [SkillGroup.INVINCIBLE_CANNON, starCannon()],
  [SkillGroup.SNOW, snowball()],
  [SkillGroup.RED_HAT, wolf()],
] as const;

/** For the witch's dialog. */
const POTIONS = [
  [NPCSkill.GREEN_POTION, greenTea()],
  [NPCSkill.RED_POTION, redSoup()],
] as const;

const large = (folder: string, drawings: readonly (readonly [id: number, drawing: string])[]): Pictures =>
  later(
    Object.fromEntries(
      drawings.map(([id, drawing]) => [
        `${folder}/${id}`,
        centred(260, 260, outlined(place(0, 0, drawing, { scale: 3.2 }), 'heavy')),
      ]),
    ),
  );

export default { ...large('useSkillIcon', OFFERED), ...large('npcSkillIcon', POTIONS) } satisfies Pictures;
