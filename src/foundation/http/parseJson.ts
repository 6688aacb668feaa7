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
  return isMap(json) ? (json as T) : null;
}

export function isMap(json: unknown): json is object {
  return typeof json === 'object' && json !== null && !Array.isArray(json);
}
