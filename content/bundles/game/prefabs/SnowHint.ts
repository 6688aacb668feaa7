/*
 * Builds the line at the top of the screen that counts the gathered snow treats.
 */
import { at, group, holding, icon, pin, popping, sliced, stretched, text } from '../../../kit';

const WIDTH = 380;

/**
 * The icon's middle lies 38 in from the plate's left end: 38 - 380 / 2 = -152.
 */
const hint = holding(
  sliced('snowHint', 'pill', WIDTH, 62),
  at(38 - WIDTH / 2, 2, icon('snowflake', 46)),
  at(22, 2, text('labSnow', '收集地图中的雪糕3/10', 'label', { size: 27, width: WIDTH - 90 })),
);

export default stretched(group('SnowHint', [pin({ top: 262 }, popping(hint))]));
