/*
 * Lays out a puzzle of five characters: a row of wells with the letters, a row of buttons beneath
 * them, and buttons to clear and confirm. The numbers 1 to 5 in the names tie each button to the
 * well above it.
 */
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { at, band, button, panel, paragraph, picture, screen, text, well } from '../../../kit';

/**
 * Wells 98 wide leave gaps of 10, buttons 102 wide gaps of 6. Place 1 lies at -216, place 3 in the
 * middle.
 */
const STEP = 108;

/** Five in a row, numbered from 1. */
const five = (y: number, make: (place: number) => NodeData): NodeData[] =>
  [1, 2, 3, 4, 5].map((place) => at((place - 3) * STEP, y, make(place)));

/** The hint leads to `WORD_OK` of the game's texts. */
export default screen('WritelyricsView', [
  panel('对暗号', 620, 820, [
    at(0, 194, band(560, 210, [picture('_title', 'skin', 'eavesdropper')])),
    at(0, 32, paragraph('_hint', '宿管每晚都要叮嘱的五个字：\n先管好门，然后才能躺下。', 540)),
    ...five(-78, (place) => well(98, 98, [text(`LabText${place}`, '一', 'name', { size: 54 })])),
    ...five(-196, (place) => button(`btnText${place}`, 'blue', '门', { width: 102, labelName: 'Label' })),
    at(-140, -322, button('btnClear', 'purple', '清除')),
    at(140, -322, button('btnOk', 'green', '确认')),
  ]),
]);
