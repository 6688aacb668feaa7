// Runs a tool that is written in TypeScript: node tools/run.mjs tools/content/command.ts
import { resolve } from 'node:path';
import { runnerImport } from 'vite';
import './content/messages.mjs';

await runnerImport(resolve(process.argv[2]));
