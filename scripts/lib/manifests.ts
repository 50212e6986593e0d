import { XML } from 'expo/config-plugins';

/** An element of an Android manifest. */
export interface Element {
  kind: string;
  attributes: { [name: string]: string };
  children: Element[];
}

type ParsedElement = string | { $?: Element['attributes']; [kind: string]: unknown };

function elementOf(kind: string, parsed: ParsedElement): Element {
  if (typeof parsed === 'string') return { kind, attributes: {}, children: [] };
  const { $ = {}, ...lists } = parsed;
  const children = Object.entries(lists).flatMap(([name, list]) =>
    (list as ParsedElement[]).map((child) => elementOf(name, child)),
  );
  return { kind, attributes: $, children };
}

export async function parseManifest(xml: string): Promise<Element> {
  const { manifest } = await XML.parseXMLAsync(xml);
  return elementOf('manifest', manifest as ParsedElement);
}

const nameOf = ({ attributes }: Element) => attributes['android:name'];

/**
 * Whether two manifests mean the same element. A name that starts with a dot means a different class in each library.
 */
function isSame(one: Element, other: Element): boolean {
  if (one.kind !== other.kind) return false;
  return one.kind === 'application' || (nameOf(one) === nameOf(other) && /^[^.]/.test(nameOf(one) ?? ''));
}

const replacedIn = ({ attributes }: Element) => attributes['tools:replace']?.split(/\s*,\s*/) ?? [];

function withoutRemoved(element: Element): Element {
  const kept = element.children.filter(({ attributes }) => attributes['tools:node'] !== 'remove');
  return { ...element, children: kept.map(withoutRemoved) };
}

/**
 * Merges the manifests of libraries into the app's, like the Android build. The build stops where two of them give an
 * attribute different values, unless the first one replaces the other's. `conflicts` lists these places. Values that
 * the build fills in are unknown here and count as different.
 */
export function mergeManifests(app: Element, libraries: Element[]): { merged: Element; conflicts: string[] } {
  const conflicts: string[] = [];

  function merge(own: Element, given: Element): Element {
    const node = own.attributes['tools:node'];
    if (node === 'remove' || node === 'replace') return own;
    const replaced = replacedIn(own);
    for (const [name, value] of Object.entries(given.attributes)) {
      const first = own.attributes[name] ?? value;
      if (first === value || name.startsWith('tools:') || replaced.includes(name)) continue;
      conflicts.push(`${own.kind} ${nameOf(own)}: ${name} is "${first}" and "${value}"`);
    }
    const attributes = { ...given.attributes, ...own.attributes };
    const replacing = [...replaced, ...replacedIn(given)];
    if (replacing.length) attributes['tools:replace'] = replacing.join();
    return { ...own, attributes, children: mergeChildren(own, given) };
  }

  function mergeChildren(own: Element, given: Element): Element[] {
    const others = given.children.filter((child) => !own.children.some((mine) => isSame(mine, child)));
    const merged = own.children.map((mine) => {
      const same = given.children.find((child) => isSame(mine, child));
      return same ? merge(mine, same) : mine;
    });
    return [...merged, ...others];
  }

  const merged = libraries
    .map(withoutRemoved)
    .reduce((whole, library) => ({ ...whole, children: mergeChildren(whole, library) }), app);
  return { merged: withoutRemoved(merged), conflicts };
}
