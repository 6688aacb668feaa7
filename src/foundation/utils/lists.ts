/** The elements of all inner lists in one. */
export function flat<T>(lists: readonly (readonly T[])[]): T[] {
  return lists.flat() as T[];
}

/** Takes the first element that equals the value out of the list itself. */
export function arrRemove<T>(list: T[], value: T): T[] {
  const index = list.indexOf(value);
  if (index >= 0) list.splice(index, 1);
  return list;
}

export { arrRemove as removeElements };

export function arrInsert<T>(list: T[], index: number, value: T): T[] {
  list.splice(index, 0, value);
  return list;
}

export function arrIdxOfElement<T>(list: readonly T[], value: T): number {
  return list.indexOf(value);
}

/** Whether the value is in the list; its place tells `arrIdxOfElement`. */
export function arrIndexOf<T>(list: readonly T[], value: T): boolean {
  return list.includes(value);
}

export function isPropertyEmpty(record: object): boolean {
  return Object.keys(record).length === 0;
}
