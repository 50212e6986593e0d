/*
 * Checks when merging Android manifests reports a conflict and whose removals take effect. Each
 * case wraps XML fragments in manifests, parses and merges them in order, then checks the number
 * of conflicts or the children left.
 */
import { mergeManifests, parseManifest } from './manifests';

const channel = (attributes: string) => `<application><meta-data android:name="channel" ${attributes}/></application>`;
const camera = (attributes = '') => `<uses-permission android:name="CAMERA" ${attributes}/>`;

/**
 * The first fragment is the app and the others are libraries in merge order. An empty one parses
 * to a manifest without children.
 */
async function merge(...contents: string[]) {
  const [app, ...libraries] = await Promise.all(contents.map((xml) => parseManifest(`<manifest>${xml}</manifest>`)));
  return mergeManifests(app!, libraries);
}

it.each([
  ['an equal value', [channel('android:value="a"'), channel('android:value="a"')], 0],
  ['another value', [channel('android:value="a"'), channel('android:value="b"')], 1],
  ['a value of the build', [channel('android:value="a"'), channel('android:value="${b}"')], 1],
  ['a replaced value', [channel('android:value="a" tools:replace="android:value"'), channel('android:value="b"')], 0],
  ['two libraries with two values', ['', channel('android:value="a"'), channel('android:value="b"')], 1],
  [
    'a library that replaces',
    ['', channel('android:value="a" tools:replace="android:value"'), channel('android:value="b"')],
    0,
  ],
  [
    'classes of the same short name',
    [
      '',
      '<application><activity android:name=".A" android:label="a"/></application>',
      '<application><activity android:name=".A" android:label="b"/></application>',
    ],
    0,
  ],
])('merges %s', async (_case, manifests, conflicts) => {
  expect((await merge(...manifests)).conflicts).toHaveLength(conflicts);
});

it('leaves out what the app removes, whichever library brings it', async () => {
  // The app's removing element stays until both libraries are merged, so each permission meets it,
  // and it is dropped only at the end.
  const { merged } = await merge(camera('tools:node="remove"'), camera(), camera('android:maxSdkVersion="32"'));
  expect(merged.children).toEqual([]);
});

it('lets no library remove what another one brings', async () => {
  // A library's removing elements are dropped before the merge, so the other library's permission
  // has nothing to meet.
  const { merged } = await merge('', camera('tools:node="remove"'), camera());
  expect(merged.children).toHaveLength(1);
});
