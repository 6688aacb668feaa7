import { join } from 'node:path';
import { Privacy } from '../src/platform/consent/legalTexts';
import { writeWhole } from './content/files';

const NAME = 'privacy.html';
const HEADING = /^[一二三四五六七八九十]+、/;
const STYLE = `
      body { max-width: 40em; margin: 0 auto; padding: 1em; font: 16px/1.7 system-ui, sans-serif; color: #1b1730; }
      a { color: #5a3fc0; }`;

/** Stores want the privacy policy at an address. This is the page for it, complete in one file. */
export const writePrivacyPage = (folder: string): Promise<void> => writeWhole(join(folder, NAME), privacyPage(Privacy));

/** The text has its headings twice, first as a list of contents. */
export function privacyPage([title = '', ...lines]: readonly string[]): string {
  const listed = new Set<string>();
  const body = lines.map((line) => {
    const text = escaped(line);
    if (!HEADING.test(line)) return `<p>${text}</p>`;
    const id = line.split('、', 1)[0];
    if (listed.has(line)) return `<h2 id="${id}">${text}</h2>`;
    listed.add(line);
    return `<a href="#${id}">${text}</a><br />`;
  });
  return `<!doctype html>
<html lang="zh-CN">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <title>${escaped(title)}</title>
    <style>${STYLE}
    </style>
  </head>
  <body>
    <h1>${escaped(title)}</h1>
    ${body.join('\n    ')}
  </body>
</html>
`;
}

const SIGNS: Readonly<Record<string, string>> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };

const escaped = (text: string): string => text.replace(/[&<>"]/g, (sign) => SIGNS[sign] ?? sign);
