/*
 * Collects the signs that lie over the game: the pause and alarm marks, the wave medal, the danger
 * frame, the chat pill and the banners with words. Banners are made by one helper, so they differ
 * in words and tone alone. What a usual game shows is listed plainly, while the pictures for
 * single modes go through `later`, grouped by the mode that needs them together.
 */
import { centred } from '../../../art/boxes';
import { place } from '../../../art/draw';
import { sunlight } from '../../../art/effects/daybreak';
import {
  alarmMark,
  dangerFrame,
  dawn,
  deadMark,
  flame,
  nightMoon,
  pauseMark,
  photo,
  ribbon,
  vignette,
  waveMedal,
  wayMark,
} from '../../../art/hud/signs';
import { later, type Picture, type Pictures } from '../../../art/Picture';
import { type Tone, tones } from '../../../art/palette';
import { bedTag, chatPill } from '../../../art/ui/pill';

/**
 * One box for every banner, so the words have to fit the ribbon at this width: a longer caption
 * does not make the picture wider.
 */
const sign = (words: string, tone: Required<Tone>): Picture => centred(484, 112, ribbon(words, tone));

export default {
  'hud/pause': centred(40, 40, pauseMark()),
  'hud/dead': centred(88, 88, deadMark()),
  'hud/alarm': centred(38, 38, alarmMark()),
  'hud/wave': centred(88, 88, waveMedal()),
  'hud/danger': dangerFrame(),
  'hud/vignette': vignette(),
  'hud/chat': chatPill(),

  // Only online matches have these.
  ...later({
    'hud/bedTag': bedTag(),
    'hud/way': centred(104, 104, wayMark()),
    'hud/moon': centred(48, 48, nightMoon()),
    'hud/dawn': centred(64, 64, dawn()),
    'hud/versus': sign('一决高下', tones.orange),
  }),

  // Stretched over the whole screen.
  ...later({ 'effect/sunlight': sunlight() }),

  ...later({ 'hud/infinite': sign('无限金币', tones.orange) }),
  ...later({
    'hud/duel': sign('最后的对决', tones.red),
    'hud/flame': centred(84, 112, place(0, 50, flame())),
  }),
  ...later({
    'images/imgGo': sign('小黑屋开门了！', tones.green),
    'images/imgRun': sign('神秘噬眠者逃走了', tones.red),
  }),
  ...later({
    'images/imgDreamGo': sign('守住房门，别醒来', tones.purple),
    'images/imgDreamRun': sign('梦境又深了一层！', tones.green),
    'hud/photo': centred(56, 60, photo()),
  }),
} satisfies Pictures;
