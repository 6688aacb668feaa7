import { fill } from '../draw';
import { colours, type Tone } from '../palette';
import { ellipse } from '../paths';
import { toon } from '../toon';

/** The colour of a pedestal tells the group that a building belongs to. */
const GROUPS = {
  basic: { base: '#4f7fe0', shade: '#3056aa', light: '#8fb4ff' },
  earning: { base: '#ffb83a', shade: '#c97c16', light: '#ffe08a' },
  tech: { base: '#3ec6d8', shade: '#1f8a9c', light: '#9af0fa' },
  dark: { base: '#9a63f0', shade: '#6538b4', light: '#cfaeff' },
  workshop: { base: '#55c66a', shade: '#2f8c45', light: '#a6f0b2' },
} as const satisfies Record<string, Required<Tone>>;

export type BuildingGroup = keyof typeof GROUPS;

/** A round pedestal 80 wide, the middle of its foot at the origin. */
export function pedestal(group: BuildingGroup): string {
  const tone = GROUPS[group];
  const side = 'M-40,-20C-40,-32 -24,-36 0,-36C24,-36 40,-32 40,-20V-10C40,0 24,4 0,4C-24,4 -40,0 -40,-10Z';
  const darkFoot = fill('M-40,-4C-30,6 30,6 40,-4V6H-40Z', colours.ink, 0.28);
  const hollow = fill(ellipse(0, -19, 27, 8.5), colours.ink, 0.22);
  return (
    toon(side, { base: tone.shade }, { shadeEdge: 0, lightEdge: 0, over: darkFoot }) +
    toon(
      ellipse(0, -21, 39, 14.5),
      { base: tone.base, light: tone.light },
      { shadeEdge: 0, lightEdge: 3, over: hollow },
    )
  );
}
