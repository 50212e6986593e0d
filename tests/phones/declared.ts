/*
 * Finds out which native functions, values, classes, view properties and events the installed
 * packages offer on one platform, by matching patterns against their source text. Both exported
 * readers take the same path: `packages` lists the packages, `filesIn` picks the files, and each
 * file yields at most one entry under the name its module is registered by. Nothing is compiled or
 * run, so the result depends on how those sources are written. Each call reads the disk again.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';

import { root } from '../../scripts/lib/editions';

export type Platform = 'android' | 'ios';

/** What the native side of a library offers. For functions: their names, and whether they return a promise. */
export interface Declared {
  /**
   * The kind decides whether a simulated function wraps its answer in a promise.
   */
  functions: Map<string, 'promise' | 'value'>;
  values: Set<string>;
  classes: Set<string>;
  /** Properties and events of its views. */
  attributes: string[];
  events: string[];
}

const packagesFolder = path.join(root, 'node_modules');

function packages(): string[] {
  return readdirSync(packagesFolder).flatMap((name) =>
    name.startsWith('@') ? readdirSync(path.join(packagesFolder, name)).map((inner) => `${name}/${inner}`) : [name],
  );
}

function filesIn(folder: string, wanted: RegExp): string[] {
  // Many packages have no folder for a platform, and reading a folder that doesn't exist would
  // throw.
  if (!existsSync(folder)) return [];
  const found = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  return found.filter((name) => wanted.test(path.basename(name))).map((name) => path.join(folder, name));
}

const names = (text: string, pattern: RegExp) => [...text.matchAll(pattern)].map((match) => match[1]!);

/** Expo's modules, read from the definitions in their Kotlin or Swift sources. */
export function expoModules(platform: Platform): Map<string, Declared> {
  const found = new Map<string, Declared>();
  const sources = packages()
    .filter((name) => /expo/.test(name))
    .flatMap((name) => filesIn(path.join(packagesFolder, name, platform), /(?<!Tests?)\.(kt|swift)$/));
  for (const file of sources) {
    const text = readFileSync(file, 'utf8');
    // The name is either a literal or a constant. For `Name(MODULE)`, the next line looks for
    // `MODULE = "..."` in the same file; if that fails too, the file is skipped.
    const [, name, constant] = /ModuleDefinition \{[^]*?\bName\((?:"(\w+)"|(\w+))\)/.exec(text) ?? [];
    const named = name ?? new RegExp(`\\b${constant} = "(\\w+)"`).exec(text)?.[1];
    if (!named) continue;
    const functions = text.matchAll(/\b(Async)?Function(?:<[^(]*>)?\(\s*"(\w+)"/g);
    // The patterns search the whole file, so functions inside a `Class` block land in the same map
    // as the module's own. If two files use one name, the later file replaces the earlier.
    found.set(named, {
      functions: new Map([...functions].map(([, async, key]) => [key!, async ? 'promise' : 'value'])),
      values: new Set(names(text, /\b(?:Property|Constant)(?:<[^(]*>)?\(\s*"(\w+)"/g)),
      classes: new Set(names(text, /\bClass(?:<[^(]*>)?\(\s*"?(\w+)/g)),
      attributes: names(text, /\bProp(?:<[^(]*>)?\(\s*"(\w+)"/g),
      events: names(text, /"(on[A-Z]\w*)"/g),
    });
  }
  return found;
}

/** The modules of React Native and other libraries, read from the specifications that generate their native code. */
export function turboModules(platform: Platform): Map<string, Declared['functions']> {
  // The lookbehind drops the other platform's files: for Android, `NativeThingIOS.ts` is left out,
  // while `NativeThing.ts` and `NativeThingAndroid.ts` stay.
  const declaration = platform === 'android' ? /^Native\w+(?<!IOS)\.[jt]s$/ : /^Native\w+(?<!Android)\.[jt]s$/;
  const found = new Map<string, Declared['functions']>();
  const specifications = packages().flatMap((name) => {
    const file = path.join(packagesFolder, name, 'package.json');
    const { codegenConfig } = existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : {};
    if (!codegenConfig) return [];
    const folder = codegenConfig.jsSrcsDir ?? codegenConfig.libraries?.[0]?.jsSrcsDir ?? '.';
    return filesIn(path.join(packagesFolder, name, folder), declaration);
  });
  for (const file of specifications) {
    const text = readFileSync(file, 'utf8');
    const name = /TurboModuleRegistry\s*\.\s*get(?:Enforcing)?<[^>]*>\(\s*['"](\w+)['"]/.exec(text)?.[1];
    if (!name) continue;
    // Splits only before lines indented by exactly two spaces that go on with a word or a plus.
    // Parameters on deeper lines and a closing `  ): Promise<...>` therefore stay with their
    // member, and its promise is still noticed.
    const members = text.slice(text.search(/interface Spec extends/)).split(/\n {2}(?=[\w+])/);
    const functions = members.flatMap((member): [string, 'promise' | 'value'][] => {
      const key = /^(?:readonly |\+)?(\w+)\??\s*[:(]/.exec(member)?.[1];
      return key ? [[key, /Promise</.test(member) ? 'promise' : 'value']] : [];
    });
    found.set(name, new Map(functions));
  }
  return found;
}
