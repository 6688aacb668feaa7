import { writeFileSync } from 'node:fs';
import { screensOf } from '../../../balance/sight/screens';
const s = await screensOf(['double', 'insider', 'dance', 'join', 'normal', 'hard'] as const);
writeFileSync('/tmp/screens.json', JSON.stringify(s));
for (const [name, screen] of Object.entries(s)) console.log(name, screen.top, screen.buttons.map((b) => `${Math.round(b.x)},${Math.round(b.y)} ${Math.round(b.width)}x${Math.round(b.height)}`).join(' | '));
process.exit(0);
