import { column, group, pin, stretched } from '../../../kit';

/** It grows upwards as the code puts buttons in. */
const buttons = (name: string) => ({ ...column([], { name, gap: 4 }), width: 104, anchorY: 0 });

export default stretched(
  group('Skills', [
    pin({ left: 4, bottom: 170 }, buttons('skillLayoutLeft')),
    pin({ right: 4, bottom: 170 }, buttons('skillLayoutRight')),
  ]),
);
