/*
 * Searches the app's source text for the names of colours and sizes, in both directions. A name
 * without a mark must occur somewhere as a word, and a name marked as unread must not be taken
 * from `Colors` or `Dimens`.
 */
import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';

import { BaseColors, Colors, unreadColors } from './colors';
import { Dimens, unreadDimens } from './dimens';

/** The app's code outside this folder. */
function codeOfApp(): string {
  const folder = path.join(__dirname, '..');
  // This folder and the tests are left out, because a name that occurs only there has no reader in
  // the app.
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter(
    (file) => /\.tsx?$/.test(file) && !/^resource\b|\.test\./.test(file),
  );
  return files.map((file) => readFileSync(path.join(folder, file), 'utf8')).join('\n');
}

test('colours and sizes that no code reads are marked, because editions would set them in vain', () => {
  const code = codeOfApp();
  const words = new Set(code.match(/\w+/g));
  // Base colours are exempt here, but the second check leaves them out.
  const marked = { ...BaseColors, ...unreadColors, ...unreadDimens(Dimens) };
  // `AgreementBar` puts the names of its colours together.
  const isRead = (name: string) => words.has(name) || words.has(name.replace(/^(contract|delete)(?=Button)/, ''));
  const names = Object.keys({ ...Colors, ...Dimens }).filter((name) => !(name in marked));
  expect(names.filter((name) => !isRead(name))).toEqual([]);

  // `Colors.name`, or `{ name } = R.Colors`.
  const uses = code.match(/\b(Colors|Dimens)\.\w+|\{[^{}]*\} =\s+(R\.)?(Colors|Dimens)\b/g);
  const read = new Set(uses?.join(' ').match(/\w+/g));
  const unread = Object.keys({ ...unreadColors, ...unreadDimens(Dimens) });
  expect(unread.filter((name) => read.has(name))).toEqual([]);
});
