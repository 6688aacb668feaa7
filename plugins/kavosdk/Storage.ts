import { surroundings } from './surroundings';

/** Texts and JSON that outlast the game. */
export class Storage {
  private readonly store = surroundings();

  setLocalItem(key: string, text: string): void {
    this.store.write(key, text);
  }

  getLocalItem(key: string): string | undefined {
    return this.store.read(key) ?? undefined;
  }

  setLocalJson(key: string, value: object): void {
    this.setLocalItem(key, JSON.stringify(value));
  }

  /** Empty where there is none, or a damaged one. */
  getLocalJson(key: string): Record<string, unknown> {
    try {
      const json: unknown = JSON.parse(this.getLocalItem(key) ?? '');
      return isRecord(json) ? json : {};
    } catch {
      return {};
    }
  }
}

export function isRecord(json: unknown): json is Record<string, unknown> {
  return typeof json === 'object' && json !== null && !Array.isArray(json);
}
