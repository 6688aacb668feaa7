/*
 * Collects the pictures of special features: eggs, the stage, the ending, skill buttons and a
 * decoy bed. Each feature has its own call of later, which keeps its pictures together and apart
 * from the others. The egg pictures are gathered by loops first, because their number follows from
 * the shells and clouds.
 */
import { madeBed, mattress, pillow } from '../../../art/beds/bedding';
import { centred } from '../../../art/boxes';
import { place, stroke } from '../../../art/draw';
import { ribbon } from '../../../art/hud/signs';
import { outlined } from '../../../art/outline';
import { later, type Picture, type Pictures } from '../../../art/Picture';
import { colours, tones } from '../../../art/palette';
import { skillButton, skillCaption } from '../../../art/skills/button';
import { clouds, eggStages, nest, shells } from '../../../art/things/eggs';
import { beam, curtain, valance } from '../../../art/things/stage';
import { toon } from '../../../art/toon';
import { BOLT, HEART, halo } from '../../../art/trinkets';

/**
 * Paths join the shell's key and the stage counted from 0, so the first stage of shell 101 is
 * 'egg/egg101_0'.
 */
const eggs: Record<string, Picture> = { 'egg/nest': centred(104, 56, nest()) };
for (const [icon, shell] of Object.entries(shells)) {
  for (const [stage, drawing] of eggStages(shell).entries()) {
    eggs[`egg/egg${icon}_${stage}`] = centred(110, 130, place(0, 56, drawing));
  }
}
for (const [kind, puffs] of Object.entries(clouds)) {
  for (const [i, puff] of puffs.entries()) eggs[`egg/cloud_${kind}_${i}`] = centred(84, 72, puff);
}
/**
 * The first stage of shell 101 also serves as the skill's icon. The defaults keep it a string even
 * if that shell or its stages were missing.
 */
const [superEgg = ''] = shells[101] ? eggStages(shells[101]) : [];

/**
 * The line is divided by the scale because place enlarges it again: the heart's 7 becomes about
 * 0.78 and comes out as 7 at scale 9. The two edges are not divided, so they grow with the shape.
 */
const enlarged = (path: string, tone: Parameters<typeof toon>[1], scale: number, line: number): string =>
  place(0, 0, toon(path, tone, { line: line / scale, shadeEdge: 2, lightEdge: 1.4 }), { scale });

/**
 * The calls are spread into one object, so a path used twice would be taken from the last of them.
 */
export default {
  ...later({
    ...eggs,
    'skillIcon/superEgg': skillButton(tones.purple, place(0, 29, superEgg, { scale: 0.68 })),
    'skillIcon/superEggName': skillCaption('超级彩蛋'),
  }),
  ...later({
    'backdrop/curtain': curtain(),
    'backdrop/valance': valance(),
    'backdrop/beam': beam(),
    'stage/cord': centred(10, 250, stroke('M0,-122V122', colours.lilacLip, 3)),
    'stage/spot': centred(64, 64, halo('#ffffff', 30)),
  }),
  ...later({
    'stage/heart': centred(240, 220, enlarged(HEART, tones.pink, 9, 7)),
    'stage/ending': centred(484, 112, ribbon('终于找到你了', tones.orange)),
  }),
  ...later({
    'skillIcon/boySkill': skillButton(tones.purple, enlarged(BOLT, tones.gold, 2.4, 2.6)),
    'skillIcon/boySkillName': skillCaption('对暗号'),
  }),
  // The dream ghost's decoy lies between these two.
  ...later({
    'buildingIcon/210': centred(180, 180, halo('#c86bff', 88) + place(0, 76, outlined(mattress() + pillow('#fff')))),
    'buildingIcon/220': centred(180, 180, place(0, 66, madeBed())),
  }),
} satisfies Pictures;
