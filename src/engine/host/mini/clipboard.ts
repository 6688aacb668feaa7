import { ask, runtime } from './runtime';

export function writeClipboard(text: string): Promise<boolean> {
  return ask('clipboard', (answers) => runtime.setClipboardData({ data: text, ...answers })).then(
    () => true,
    () => false,
  );
}
