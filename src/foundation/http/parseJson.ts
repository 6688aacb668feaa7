/** Undefined when the text is no JSON. */
export function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** Null when the text isn't the JSON of an object. */
export function parseMap<T extends object>(text: string): T | null {
  const json = parseJson(text);
  return typeof json === 'object' && !Array.isArray(json) ? (json as T | null) : null;
}
