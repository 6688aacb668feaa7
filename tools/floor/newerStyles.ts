import type { Identifier } from '@mdn/browser-compat-data/types';
import { browserTable, partsOf, phonesWithout } from './lacking';

/** For those who have what it asks for, with up to two levels of rules in it. */
const ASKED_FOR = /@supports[^{]*\{(?:[^{}]|\{(?:[^{}]|\{[^{}]*\})*\})*\}/g;
/** Without it, a finger that pulls at the page bounces. */
const HARMLESS = 'overscroll-behavior';
const RULE = /\{([^{}]*)\}/g;
const STYLE = /([a-z-]+)\s*:([^;]*)/g;
const UNIT = /\d([a-z]+)/g;
const FUNCTION = /([a-z-]+)\(/g;

/** Names each property, function and unit in a style sheet that the oldest phones lack. */
export function newerStyles(css: string): string[] {
  const { properties, types } = browserTable().css;
  const found = new Map<string, Identifier | undefined>();
  for (const [, rule = ''] of css.replace(ASKED_FOR, '').matchAll(RULE)) {
    for (const [, property = '', value = ''] of rule.matchAll(STYLE)) {
      const isHarmless = property === HARMLESS || rule.includes(`-webkit-${property}`);
      if (!isHarmless) found.set(property, properties?.[property]);
      for (const [, name = ''] of value.matchAll(FUNCTION)) found.set(`${name}()`, types?.[name]);
      for (const [, unit = ''] of value.matchAll(UNIT)) found.set(unit, unitOf(types?.length, unit));
    }
  }
  return [...found].flatMap(([name, feature]) => {
    const phones = phonesWithout(feature);
    return phones.length ? `index.html: ${phones.join(' and ')} can't do ${name}` : [];
  });
}

/** Some units stand in the table together. */
const unitOf = (lengths: Identifier | undefined, unit: string): Identifier | undefined =>
  lengths?.[unit] ?? partsOf(lengths).find(([, each]) => each.__compat?.description?.includes(`>${unit}<`))?.[1];
