import { Mp3Key } from '../../src/foundation/define/const/Mp3Key';
import { ghosts } from './ghosts';
import { lullaby } from './lullaby';
import { room } from './room';
import type { Score } from './Score';
import { screens } from './screens';

const effects = Object.entries({ ...screens, ...room, ...ghosts });

/** Every sound of the game, by its path in the bundle "sound". */
export const scores: Record<string, Score> = {
  [`music/${Mp3Key.BACK_GROUND}`]: lullaby,
  ...Object.fromEntries(effects.map(([key, score]) => [`effect/${key}`, score])),
};

/** Where a sound lies among the bundle's `sounds`. The content build reads from the name whether it comes later. */
export const fileOf = (path: string): string => `${path}${scores[path]?.later ? '.later' : ''}.mp3`;
