/*
 * Shows two pills at the upper right: the pieces held, and left of them what raises the reward.
 */
import { at, group, holding, pin, richText, sliced, stretched, text } from '../../../kit';

/**
 * Both pills use it. The right one ends 10 + 262 = 272 from the edge, the left one starts at 276.
 */
const WIDTH = 262;

const pieces = holding(
  sliced('singleBossPiece', 'pill', WIDTH, 58),
  at(-66, 2, text('_held', '已有奖励:', 'caption')),
  { name: 'imgPiece', x: 18, y: 2, width: 64, height: 64, parts: [{ type: 'Sprite', sizeMode: 'own' }] },
  at(82, 2, text('labPieceNum', 'x0', 'gain', { size: 29, width: 70 })),
);

const promise = richText('labRewardNeedLevel', '奖励提升:还需通过10关', 250, 'caption');

/** Side by side, above the faces of the friends. */
export default stretched(
  group('BossReward', [
    pin({ right: 10, top: 170 }, pieces),
    pin(
      { right: 14 + WIDTH, top: 170 },
      holding(sliced('singleBossRewardLevel', 'pill', WIDTH, 58), at(0, 2, promise)),
    ),
  ]),
);
