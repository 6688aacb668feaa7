import { at, group, looping, picture, track } from '../../../kit';

/** The thumb comes down, pushes the knob up, holds it there and lets go. */
const pushing = track('y', [0, 0], [0.4, 0], [0.9, 78, 'sineInOut'], [1.8, 78]);
const showing = track('opacity', [0, 0], [0.2, 255], [1.5, 255], [1.8, 0]);

const thumb = group('_thumb', [picture('_knob', 'game', 'joystick/knob'), picture('_hand', 'game', 'finger/hand')]);

/** Shows a new player how to walk. */
export default at(
  110,
  -270,
  group('DragHint', [picture('_ring', 'game', 'joystick'), looping(thumb, pushing, showing)]),
);
