/*
 * Gathers the pictures of the shared buttons and switches under the keys they are looked up by.
 * Fixed entries come first, then a loop adds the same set for six tones.
 */
import type { Pictures } from '../../../art/Picture';
import { tones } from '../../../art/palette';
import { button } from '../../../art/ui/button';
import { switchKnob, switchTrack } from '../../../art/ui/inputs';
import { closeButton, roundButton } from '../../../art/ui/roundButton';

const { orange, green, blue, purple, red, grey } = tones;

const pictures: Record<string, Pictures[string]> = {
  'round/close': closeButton(),
  'images/bg_switch_open': switchTrack(green),
  'images/bg_switch_close': switchTrack(grey),
  'switch/knob': switchKnob(),
  'images/btnGreen': button(green),
  'images/btnRed': button(red),
};
// Green, for example, gives button/green, its pressed, large and large pressed forms, and
// round/green: five keys a tone, thirty in all.
for (const [name, tone] of Object.entries({ orange, green, blue, purple, red, grey })) {
  pictures[`button/${name}`] = button(tone);
  pictures[`button/${name}/pressed`] = button(tone, { pressed: true });
  pictures[`button/${name}/large`] = button(tone, { large: true });
  pictures[`button/${name}/large/pressed`] = button(tone, { large: true, pressed: true });
  pictures[`round/${name}`] = roundButton(tone);
}

export default pictures satisfies Pictures;
