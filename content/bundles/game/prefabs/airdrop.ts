import { glow, group, hidden, looping, picture, swing } from '../../../kit';

/** It swings from the top of its parachute. */
const hanging = looping(
  picture('_crate', 'game', 'crate/flying', { y: 70, anchorY: 0.85 }),
  swing('angle', -7, 7, 1.1),
);

/** It drifts behind the counters and the buttons, so it never takes the tap that repairs a door. */
export default hidden({ ...group('airdrop', [{ ...glow(190), y: -46 }, hanging], 150, 200), z: -1 });
