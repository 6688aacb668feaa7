import { defineConfig } from 'vitest/config';
import './tools/content/messages.mjs';

const define = { 'import.meta.env.CHANNEL': '"WX"' };

export default defineConfig({
  test: {
    // A whole program says a lot while it starts, and only that of a failed test is of use.
    silent: 'passed-only',
    projects: [
      {
        define,
        test: {
          name: 'unit',
          include: ['{src,plugins,hosts,server,tools,content,tests}/**/*.test.ts'],
          exclude: ['tests/browser/**'],
          // Whole games and the whole program take their time on a busy machine.
          testTimeout: 60_000,
          hookTimeout: 60_000,
        },
      },
      {
        test: {
          name: 'browser',
          include: ['tests/browser/**/*.test.ts'],
          globalSetup: 'tests/browser/server.ts',
          // Without a graphics card a page keeps several cores busy: one for every four, and after all other tests.
          maxWorkers: '25%',
          sequence: { groupOrder: 1 },
          testTimeout: 180_000,
          hookTimeout: 180_000,
        },
      },
    ],
  },
});
