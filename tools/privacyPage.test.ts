import { expect, test } from 'vitest';
import { Privacy, PrivacyHW, User } from '../src/platform/consent/legalTexts';
import { privacyPage } from './privacyPage';

test('the policy is a page whose contents lead to its sections, whatever the maker calls himself', () => {
  const page = privacyPage([...Privacy, 'Sleep & <b>Sons</b>']);
  const found = (pattern: RegExp): (string | undefined)[] => [...page.matchAll(pattern)].map(([, id]) => id);
  expect(found(/href="#(.+?)"/g).length).toBeGreaterThan(10);
  expect(found(/<h2 id="(.+?)"/g)).toEqual(found(/href="#(.+?)"/g));
  expect(page).toContain('<p>Sleep &amp; &lt;b&gt;Sons&lt;/b&gt;</p>');
});

test('what the legal texts leave to the settings is filled in everywhere', () => {
  expect([...PrivacyHW, ...User, ...Privacy].filter((line) => /[{}]/.test(line))).toEqual([]);
});
