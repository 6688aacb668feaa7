import { centred } from '../boxes';
import { clip } from '../clip';
import { fill, place, stroke } from '../draw';
import type { Picture } from '../Picture';
import { colours, type Tone } from '../palette';
import { ellipse, roundRect } from '../paths';
import { toon } from '../toon';

/** A pale hollow in a panel, for what is typed or only to be read. */
export function field(): Picture {
  const outline = roundRect(0, 0, 56, 56, 20);
  const drawing = hollow(outline, '#ebdffc', colours.lilacLip) + stroke(outline, colours.cardRim, 4);
  return { svg: place(4, 4, drawing), width: 64, height: 64, border: [27, 32, 27, 27] };
}

/** The groove in which the knob of a switch runs. */
export function switchTrack({ base, shade }: Required<Tone>): Picture {
  const outline = roundRect(-54, -24, 108, 48, 24);
  return centred(116, 56, hollow(outline, base, shade) + stroke(outline, colours.ink, 5));
}

export function switchKnob(): Picture {
  const knob = toon(ellipse(0, 0, 27), { base: '#fff', shade: '#cfc3ea' }, { line: 5, shadeEdge: 8 });
  return centred(68, 68, fill(ellipse(0, 3, 29), colours.shadow, 0.35) + knob);
}

/** What lies deeper than its surroundings has the shade at its upper edge. */
function hollow(outline: string, colour: string, shade: string): string {
  return clip(outline, fill(outline, shade) + place(0, 7, fill(outline, colour)));
}
