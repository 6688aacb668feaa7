import { aboveAd, column, group, pin } from '../../../kit';

/** It grows upwards as the code puts buttons in. */
const buttons = (name: string) => ({ ...column([], { name, gap: 4 }), width: 104, anchorY: 0 });

/** As low as can be, for the higher they reach, the more they hide of a wide room. */
export default aboveAd(
  group('Skills', [
    pin({ left: 4, bottom: 24 }, buttons('skillLayoutLeft')),
    pin({ right: 4, bottom: 24 }, buttons('skillLayoutRight')),
  ]),
);
