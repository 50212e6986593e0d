/*
 * Sets the lint rules for the whole project. The first half builds data: zones that say which
 * folder may not import from which, and syntax selectors for mistakes that types cannot show. The
 * second half hands these to ESLint in blocks, from general to special, where a later block
 * replaces the options of a rule for the files it matches. The order of the blocks therefore
 * matters.
 */
import { readdirSync } from 'node:fs';

import query from '@tanstack/eslint-plugin-query';
import importX from 'eslint-plugin-import-x';
import { createTypeScriptImportResolver } from 'eslint-import-resolver-typescript';
import reactHooks from 'eslint-plugin-react-hooks';
import tseslint from 'typescript-eslint';

import { noNumberBeforeAnd } from './config/lint/noNumberBeforeAnd.mjs';

// From the bottom up: a room may import the rooms before it, never those after it.
const rooms = [
  ['platform'],
  ['resource'],
  ['core'],
  ['database'],
  ['store'],
  ['action'],
  ['uikit'],
  ['template'],
  ['app'],
  ['screens'],
];
/**
 * A zone forbids files in `target` to import from `from`. Each room is paired with the rooms
 * listed after it: `uikit` gets three zones, against `template`, `app` and `screens`, and
 * `screens`, as the last, gets none. The ten rooms make 45 pairs. Two names in one row would share
 * a level and could import each other.
 */
const direction = rooms.flatMap((names, level) => {
  const below = rooms.slice(level + 1).flat();
  return names.flatMap((name) => below.map((from) => ({ target: `./src/${name}`, from: `./src/${from}` })));
});
/**
 * The filter lifts the ban on screens for all of `app`, so the first addition restores it for
 * three of its folders. The zones for the features come from the folder's listing when the
 * configuration loads, so a new feature is covered without an entry here. Its `except` path is
 * relative to `from`: a feature may import its own files, but not those of its neighbours.
 */
const zones = direction
  // Allowed, because the shell mounts the screens.
  .filter(({ target, from }) => !(target === './src/app' && from === './src/screens'))
  .concat(
    ['start', 'gate', 'web'].map((name) => ({ target: `./src/app/${name}`, from: './src/screens' })),
    // The facade is for readers outside, and loads every room.
    rooms.flat().map((name) => ({ target: `./src/${name}`, from: './src/facade.ts' })),
    // Screens only reach the shell by route name.
    ['start', 'shell'].map((name) => ({ target: './src/screens', from: `./src/app/${name}` })),
    readdirSync(new URL('src/screens', import.meta.url)).map((feature) => ({
      target: `./src/screens/${feature}`,
      from: './src/screens',
      except: [`./${feature}`],
      message: 'Features reach each other by route name. What two of them draw belongs in uikit.',
    })),
    [
      { target: './src', from: './resources', message: 'The core knows editions only through R.' },
      { target: './src', from: './preview', message: 'The app speaks to the preview over HTTP.' },
    ],
  );

/**
 * This and `resolvingForms` stay out of `zones`, because some files are exempt: unit tests from
 * both, and the two files of the API from the second.
 */
const tests = { target: './src', from: ['./tests/**', './src/**/*.test.*'] };
/** The forms in which the platform's refusal is no failure. */
const resolvingForms = {
  target: './src',
  from: ['./src/core/api/ApiService.ts', './src/core/api/client.ts'],
  message: 'Use `api` from #/core/api/api: it fails if the platform refuses.',
};
/**
 * Finds `import()` and `require()` whose argument is anything but a literal. A template string
 * counts as a computed path, even without placeholders.
 */
const plainPaths = {
  selector:
    ":matches(ImportExpression[source.type!='Literal'], CallExpression[callee.name='require'][arguments.0.type!='Literal'])",
  message: 'Write the path as a plain string: the rules about paths see no other.',
};
/** What types cannot tell. */
const slips = [
  {
    selector:
      "CallExpression[callee.object.name='api'][callee.property.name=/^(useCouponV4|createReward|createTransaction|orderPlace)$/]:not(:has(> Identifier[name='requestId']))",
    message:
      'Book through a kind of `bookings`, with the `requestId` that `book` hands over: a repeated request would book twice.',
  },
  {
    selector:
      ":matches(MemberExpression[object.name='R'], VariableDeclarator[init.name='R']):not(:function *):not(PropertyDefinition *)",
    message: 'The edition is loaded later: read R while drawing.',
  },
  {
    selector:
      "CallExpression[callee.name=/^use(App)?Selector$/] > ArrowFunctionExpression > .body:matches(Identifier[name=/^(state|user)$/], MemberExpression[property.name='user'][object.type='Identifier'])",
    message: '`user` is new every five seconds: select what you show.',
  },
  {
    selector:
      ":matches(CallExpression[callee.property.name='catch'] > :function, TryStatement:has(AwaitExpression) > CatchClause) ArrayExpression[elements.length=0]:not(Property > *)",
    message: 'Members would read that there are none. Let it fail, or use `unlessRefused`.',
  },
  {
    selector:
      "JSXOpeningElement[name.name='Pressable']:has(JSXAttribute[name.name='role'] > Literal[value=/^(button|link)$/]):not(:has(Literal[value='btn_close']))",
    message: 'Use PressArea: screen readers return to it when what it opens closes.',
  },
];
/**
 * Returns the complete setting of the rule, because ESLint does not merge options across blocks.
 * `zones` is always included, and a caller must name any further zones that should hold for its
 * files.
 */
const restrictedPaths = (...more) => ({ 'import-x/no-restricted-paths': ['error', { zones: [...zones, ...more] }] });

/**
 * `src/core/api/api.ts` shows how the blocks add up: it gets the general rules, then `slips`, then
 * the ban on native libraries, and at last import zones without `resolvingForms`. The block with
 * `slips` has to repeat `plainPaths`, or files in `src` would lose it. Unit tests are left out
 * there and keep the general version. The rules about promises, and the house rule, need type
 * information, which `projectService` provides.
 */
export default tseslint.config(
  { ignores: ['node_modules', 'dist', '.cache', '.expo', 'ios', 'android', 'public'] },
  {
    files: ['**/*.{ts,tsx}'],
    extends: [tseslint.configs.recommended],
    plugins: { 'import-x': importX, 'react-hooks': reactHooks, query, house: { rules: { noNumberBeforeAnd } } },
    languageOptions: { parserOptions: { projectService: true } },
    settings: {
      'import-x/resolver-next': [createTypeScriptImportResolver({ project: './tsconfig.json' })],
      'import-x/parsers': { '@typescript-eslint/parser': ['.ts', '.tsx'] },
    },
    rules: {
      'import-x/no-cycle': ['error', { ignoreExternal: true }],
      'import-x/order': [
        'error',
        {
          groups: ['builtin', 'external', 'internal', ['parent', 'sibling']],
          pathGroups: [
            { pattern: '#*/**', group: 'internal' },
            { pattern: '#edition', group: 'internal' },
          ],
          pathGroupsExcludedImportTypes: [],
          'newlines-between': 'always',
          alphabetize: { order: 'asc', caseInsensitive: true },
        },
      ],
      ...restrictedPaths(tests, resolvingForms),
      'react-hooks/rules-of-hooks': 'error',
      'react-hooks/exhaustive-deps': 'error',
      '@typescript-eslint/consistent-type-imports': [
        'error',
        { fixStyle: 'inline-type-imports', disallowTypeAnnotations: false },
      ],
      '@typescript-eslint/no-floating-promises': [
        'error',
        { allowForKnownSafeCalls: [{ from: 'package', package: 'node:test', name: ['test', 'describe', 'it'] }] },
      ],
      '@typescript-eslint/no-misused-promises': ['error', { checksVoidReturn: { variables: false } }],
      // `access` reads the state when it is called.
      'query/exhaustive-deps': ['error', { allowlist: { variables: ['access'] } }],
      'house/noNumberBeforeAnd': 'error',
      '@typescript-eslint/no-unused-vars': ['error', { ignoreRestSiblings: true, argsIgnorePattern: '^_' }],
      // Pictures and native modules that would slow down the start are required where they are used.
      '@typescript-eslint/no-require-imports': 'off',
      'no-console': ['error', { allow: ['debug', 'warn', 'error'] }],
      'no-restricted-syntax': ['error', plainPaths],
    },
  },
  {
    files: ['src/**/*.{ts,tsx}'],
    ignores: ['**/*.test.*'],
    rules: { 'no-restricted-syntax': ['error', plainPaths, ...slips] },
  },
  {
    // Only the facilities import native libraries.
    files: ['src/**/*.{ts,tsx}'],
    ignores: ['src/platform/**'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          paths: [
            {
              name: 'react-native',
              importNames: ['Modal'],
              message: 'Use the Layer: iPhones show one modal at a time and forget the second.',
            },
            {
              name: 'react',
              importNames: ['useEffectEvent'],
              message: "Use #/platform/useEffectEvent: React's own sees old values in memo and forwardRef.",
            },
          ],
          patterns: [
            {
              regex:
                '^(expo-(?!linear-gradient)|@react-native-(firebase|google|community)|react-native-(webview|maps|fbsdk|default|qrcode)|@xmartlabs|@preeternal|lottie|leaflet|idb|jsbarcode|barcode-detector|zxing)',
              message: 'Use the facility in #/platform.',
            },
          ],
        },
      ],
    },
  },
  {
    // `api.ts` turns the platform's refusals into failures, and lists the few operations whose status callers judge.
    files: ['src/core/api/{api,ApiService}.ts'],
    rules: restrictedPaths(tests),
  },
  {
    // Unit tests share helpers, and answer in the platform's place.
    files: ['src/**/*.test.{ts,tsx}'],
    rules: restrictedPaths(),
  },
  { files: ['scripts/**', 'preview/**', 'tests/**'], rules: { 'no-console': 'off' } },
);
