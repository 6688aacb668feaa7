import { scale1024 } from '../../foundation/define/LogicDefine';

export const COARSE_FROM = 131_072;

/** `scale1024`, but a large value is cut to whole 1024s first. All clients must round alike, so this has to stay. */
export function scaleCoarsely(value: number, ratio: number, coarseFrom = COARSE_FROM): number {
  return value < coarseFrom ? scale1024(value, ratio) : Math.floor(value / 1024) * ratio;
}
