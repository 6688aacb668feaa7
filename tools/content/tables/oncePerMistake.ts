/** Where a recipe's row went wrong, and then what is wrong with it. */
const IN_A_RECIPE = /^(\S+\.ts), table "\w+"(?:, row \d+)?(.*)$/;

/**
 * A typo in a piece that recipes share goes wrong in every table, and there at every level. Only the first place is told,
 * with the number of the others, those that say the same but for their numbers, and the other recipes that have them.
 */
export function oncePerMistake(faults: readonly string[]): string[] {
  const alike = new Map<string, string[]>();
  for (const fault of faults) {
    const words = fault.match(IN_A_RECIPE)?.[2]?.replaceAll(/\d+/g, '#') ?? fault;
    alike.set(words, [...(alike.get(words) ?? []), fault]);
  }
  return [...alike.values()].map(([first = '', ...others]) => {
    if (!others.length) return first;
    const recipes = new Set(others.map(recipeOf).filter((recipe) => recipe !== recipeOf(first)));
    return `${first} (and ${others.length} more like it${recipes.size ? `, also in ${[...recipes].join(', ')}` : ''})`;
  });
}

const recipeOf = (fault: string): string | undefined => fault.match(IN_A_RECIPE)?.[1]?.replace(/^.*\/recipes\//, '');
