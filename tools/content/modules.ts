import { type Plugin, runnerImport } from 'vite';

type Module = Record<string, unknown>;

/** Runs TypeScript modules and tells how it went for each. */
export type RunModules = (files: readonly string[]) => Promise<PromiseSettledResult<Module>[]>;

const ENTRY = '\0all-modules';

/** Runs the modules all in one go, so that what they share runs once. */
export const runOnce: RunModules = async (files) => {
  const imports = files.map((file) => `import(${JSON.stringify(file)})`);
  const entry: Plugin = {
    name: 'all-modules',
    resolveId: (id) => (id === ENTRY ? id : undefined),
    load: (id) => (id === ENTRY ? `export default await Promise.allSettled([${imports.join(',\n')}])` : undefined),
  };
  type Entry = { default: PromiseSettledResult<Module>[] };
  return (await runnerImport<Entry>(ENTRY, { plugins: [entry], logLevel: 'silent' })).module.default;
};

/** Gives a function that returns a module by its file, or throws the error that the module threw. */
export async function loadModules(files: readonly string[], run: RunModules): Promise<(file: string) => Module> {
  const results = await run(files);
  return (file) => {
    const result = results[files.indexOf(file)] as PromiseSettledResult<Module>;
    if (result.status === 'fulfilled') return result.value;
    const { message, stack } = result.reason as Error;
    const places = stack?.match(/^ +at .*\/content\/.*$/gm) ?? [];
    throw new Error([message, ...places].join('\n'), { cause: result.reason });
  };
}
