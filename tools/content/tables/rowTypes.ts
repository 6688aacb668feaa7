/*
 * Builds the source text of a TypeScript interface that maps each table to its columns, typed as
 * number or string.
 */
import type { Schema } from '../../../content/tables/Column';

const TYPES = { number: 'number', text: 'string' } as const;

/** Writes what the rows of each table hold as a type. */
export function rowTypes(schema: Schema): string {
  const tables = Object.entries(schema).map(([table, columns]) => {
    // JSON.stringify quotes the name, so one that is no identifier still makes a valid key.
    const fields = Object.entries(columns).map(([name, { type }]) => `    ${JSON.stringify(name)}: ${TYPES[type]};\n`);
    return `  ${JSON.stringify(table)}: {\n${fields.join('')}  };\n`;
  });
  return `// Made by the content build from the schema of the tables.\nexport interface TableRows {\n${tables.join('')}}\n`;
}
