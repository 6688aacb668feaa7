import { things } from '../../../content/art/map/things';
import { ROOM_TYPE } from '../../../src/net/protocol/MsgDefine';
import type { Cell, Mark, Plan } from './Plan';
import type { Problem } from './Problem';

const DIRECTION = /^[1-4]$/;
const NUMBER = /^[1-9]\d*$/;
const YES = /^(1|true)$/;

interface Meaning {
  readonly name: string;
  readonly value: RegExp;
  /** Where such an object may lie; anywhere if nothing is said. */
  readonly on?: Cell['ground'];
}

/** What an object can be, by the property that says so. */
const MEANINGS: Readonly<Record<string, Meaning>> = {
  direction: { name: 'a door', value: DIRECTION },
  peoplepoint: { name: 'the start cell', value: YES, on: 'corridor' },
  bosspoint: { name: 'a ghost home', value: YES, on: 'corridor' },
  buildid: { name: 'a building', value: NUMBER, on: 'room' },
  camp: { name: 'a camp', value: /^[1-4]$/, on: 'bed' },
  center: { name: 'the centre', value: YES, on: 'corridor' },
  crosswall: { name: 'a way through a wall', value: YES, on: 'wall' },
  unlock: { name: 'a locked cell', value: YES, on: 'room' },
  lock: { name: 'fog', value: /^[12]$/ },
  cloud: { name: 'a cloud', value: NUMBER },
  thing: { name: 'a thing to look at', value: new RegExp(`^(${Object.keys(things).join('|')})$`) },
};

/** What else can be said of an object. */
const DETAILS: Readonly<Record<string, RegExp>> = { arrowhead: DIRECTION, size: NUMBER, cloudid: NUMBER };

/** Every object is exactly one thing, has valid values and lies where such a thing belongs. */
export function* markProblems(plan: Plan): Iterable<Problem> {
  const taken = new Set<string>();
  for (const mark of plan.marks) {
    const place = `${meaningsOf(mark)} ${mark.x},${mark.y}`;
    const reasons = [...wrongMeaning(mark), ...wrongValues(mark), ...wrongPlace(mark, plan)];
    if (taken.has(place)) reasons.push('two objects of the same kind lie here');
    taken.add(place);
    for (const reason of reasons) yield { layer: 'objects', cell: mark, reason };
  }
}

const meaningsOf = ({ properties }: Mark): string[] => {
  const meanings = Object.keys(MEANINGS).filter((name) => name in properties);
  // The camp of a home is a detail of it.
  return meanings.filter((name) => name !== 'camp' || !properties.bosspoint);
};

function* wrongMeaning(mark: Mark): Iterable<string> {
  const names = meaningsOf(mark).map((property) => MEANINGS[property]?.name);
  if (names.length > 1) yield `this object can't be ${names.join(' and ')} at once`;
  // A size alone is enough: it is that of the bed or cell beneath.
  if (!names.length && !mark.properties.size) {
    yield `no property says what this object is; one of these does: ${Object.keys(MEANINGS).join(', ')}`;
  }
}

function* wrongValues({ properties }: Mark): Iterable<string> {
  for (const [name, value] of Object.entries(properties)) {
    const valid = MEANINGS[name]?.value ?? DETAILS[name];
    if (!valid) yield `the property "${name}" has no meaning`;
    else if (!valid.test(value)) yield `the property "${name}" can't be "${value}"`;
  }
  if (properties.direction && !properties.arrowhead) yield 'a door needs an "arrowhead", which points into its room';
}

function* wrongPlace(mark: Mark, plan: Plan): Iterable<string> {
  const cell = plan.at(mark.x, mark.y);
  if (!cell) yield 'this object lies outside the map';
  const { bosspoint, camp } = mark.properties;
  if (bosspoint && camp && plan.roomType !== ROOM_TYPE.SOLE) yield 'only in a duel has a home a "camp"';
  for (const meaning of meaningsOf(mark)) {
    const { name, on } = MEANINGS[meaning] as Meaning;
    if (cell && on && cell.ground !== on) yield `${name} has to lie on a ${on} cell`;
  }
}
