import { bothSides, fill, inkedFill, LINE, stroke } from '../draw';
import { colours, type Tone, tones } from '../palette';
import { ellipse, roundRect } from '../paths';
import { toon } from '../toon';

export type DoorLevel = 1 | 2 | 3 | 4;

/** The part of a door between its posts. */
export interface Leaf {
  readonly path: string;
  readonly tone: Required<Tone>;
  /** Grooves and grain, drawn on the leaf itself. */
  readonly planks: string;
  /** Bands, bolts, handles and jewels, drawn on top. */
  readonly fittings: string;
}

const STRAIGHT = roundRect(-35, -90, 70, 90, 7);
const KNOB = toon(ellipse(24, -46, 5.5), tones.gold, { shadeEdge: 2, lightEdge: 2 });

export const doorLeaves: Record<DoorLevel, Leaf> = { 1: wooden(), 2: ironBound(), 3: steel(), 4: golden() };

function wooden(): Leaf {
  const tone = { base: '#c98646', shade: '#8f5628', light: '#eab27a' };
  const lath: Tone = { base: '#a4672f', shade: '#7a4820', light: '#d39a5e' };
  const lathAt = (y: number) =>
    toon(roundRect(-35, y, 70, 10, 2), lath, { line: LINE * 0.8, shadeEdge: 3, lightEdge: 2 });
  return { path: STRAIGHT, tone, planks: planks(tone.shade), fittings: lathAt(-73) + lathAt(-26) + KNOB };
}

function ironBound(): Leaf {
  const tone = { base: '#a86b3c', shade: '#744420', light: '#d39a66' };
  const iron: Tone = { base: '#7a86b2', shade: '#505a86', light: '#bcc7ee' };
  const band = (y: number) =>
    toon(roundRect(-36, y, 72, 14, 3), iron, { line: LINE * 0.8, shadeEdge: 4, lightEdge: 3 }) +
    bothSides(fill(ellipse(28, y + 6, 2.6) + ellipse(9, y + 6, 2.6), '#e3eaff'));
  return { path: STRAIGHT, tone, planks: planks(tone.shade), fittings: band(-76) + band(-28) + KNOB };
}

function steel(): Leaf {
  const tone = { base: '#8f9cc4', shade: '#5c6793', light: '#cdd7f5' };
  const rivets = [-82, -46, -9].map((y) => ellipse(27, y, 3.4)).join('');
  const wheel: Tone = { base: '#ff9d3c', shade: '#c9661a', light: '#ffd08a' };
  return {
    path: STRAIGHT,
    tone,
    planks: stroke('M-35,-62H35M-35,-30H35', tone.shade, 3),
    fittings:
      bothSides(inkedFill(rivets, '#e8eeff', 1.6)) +
      toon(ellipse(0, -46, 15), wheel, { shadeEdge: 4 }) +
      stroke('M0,-59V-33M-13,-46H13', colours.ink, 4) +
      toon(ellipse(0, -46, 5), { base: '#ffe27a' }, { line: 2, shadeEdge: 0 }),
  };
}

function golden(): Leaf {
  const tone = { base: '#ffc93a', shade: '#d28a17', light: '#fff2a6' };
  const panel: Tone = { base: '#ffe27a', shade: tone.shade, light: '#fff6c4' };
  const ruby = { ...tones.pink, light: '#ffb0c8' };
  return {
    path: 'M-35,0V-70C-35,-88 -18,-94 0,-94C18,-94 35,-88 35,-70V0Z',
    tone,
    planks: stroke('M0,-94V0', tone.shade, 3),
    fittings:
      bothSides(toon(roundRect(7, -36, 22, 28, 6), panel, { line: 2, shadeEdge: 3 })) +
      toon('M0,-80L14,-64L0,-46L-14,-64Z', ruby, { shadeEdge: 5 }) +
      fill('M-6,-66L0,-74L6,-66', '#fff', 0.55),
  };
}

function planks(colour: string): string {
  const grain = 'M-28,-60v14M-8,-34v12M10,-70v16M27,-40v14';
  return stroke('M-17.5,-90V0M0,-90V0M17.5,-90V0', colour, 3) + stroke(grain, colour, 2, 0.6);
}
