/*
 * Builds the roulette dialog as prefab data: a panel with the dial above the building's card, and
 * two buttons below it. The dial group's origin is the pointer's foot, so the dial's picture is
 * raised by 160, the FOOT of art/dial.ts, to bring both to the same point.
 */
import { at, button, card, group, holding, panel, picture, popping, screen, text, videoButton } from '../../../kit';
import { buildingArt, description } from '../../game/pieces/shopCards';

/**
 * x and y count from the pointer's foot: levels(60, 222, 3) writes "+3" right of the middle.
 */
const levels = (x: number, y: number, count: number, size = 42) =>
  at(x, y, text('_levels', `+${count}`, 'title', { size }));

/** Around the pointer's foot. */
const dial = group('#dial', [
  at(0, 160, picture('_dial', 'upgradeJump', 'dial')),
  levels(0, 302, 4),
  ...[-1, 1].flatMap((side) => [levels(side * 60, 222, 3), levels(side * 148, 168, 2)]),
  picture('pointer', 'upgradeJump', 'pointer'),
]);

const building = card('#building', 540, 140, [
  at(-198, 2, buildingArt('imgIcon', 112)),
  at(-126, 34, text('labName', '玩具炮台', 'name', { align: 'left', width: 370 })),
  at(-126, -20, description('labContent', 370)),
]);

/** The caption stands still, and only the number beside it follows the pointer. */
const stop = holding(
  videoButton('btnVideo', '停！连升', { width: 440 }),
  at(150, 6, text('labVideo', '+4', 'gain', { size: 44, width: 80 })),
);

/** The upgrade roulette. */
export default screen('UpgradeJumpView', [
  at(0, 220, panel('幸运连升', 600, 700, [at(0, -118, dial), at(0, -246, building)])),
  at(0, -200, popping(stop)),
  at(0, -300, popping(button('btnNo', 'purple', '暂不需要', { width: 440 }))),
]);
