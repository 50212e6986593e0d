/*
 * Builds the `expo` object that the bundle finds on its global. What exists comes from the native
 * sources through `expoModules`; what a function returns comes from the table of answers, and
 * `make` joins the two when a module is first asked for. Secrets live in the caller's memory, so a
 * later phone opened with the same memory finds them again.
 */
import { randomUUID, webcrypto } from 'node:crypto';

import { databaseClasses } from './database';
import { type Declared, expoModules } from './declared';
import type { Engine, Value } from './engine';
import { fileClasses } from './files';
import type { PhoneOptions } from './phone';
import { requestClasses } from './requests';

/** The functions that all of Expo's native objects have. This phone sends no events, so listeners do nothing. */
class NativeObject {
  addListener() {
    return { remove: () => undefined };
  }
  removeListener() {}
  removeAllListeners() {}
  emit() {}
  release() {}
}

/** What Expo's modules find on a phone. Their functions return nothing, unless the app needs an answer to go on. */
export async function expoGlobal(
  engine: Engine,
  { platform, origin, memory: { databases, secrets }, report }: PhoneOptions,
): Promise<Value> {
  const granted = () => ({ granted: true, status: 'granted' });
  // Keyed by module, then by function. An answer counts only if the native sources declare that
  // function, because `make` walks through the declared ones. The entries under `values` are
  // copied onto the module as they are.
  const answers: Record<string, Value> = {
    ExpoAsset: { downloadAsync: (url: string) => url },
    ExpoCamera: { getCameraPermissionsAsync: granted },
    ExpoCrypto: { getRandomValues: (array: Uint8Array) => webcrypto.getRandomValues(array), randomUUID },
    ExpoFetchModule: { values: requestClasses(engine, origin) },
    ExpoFontLoader: { getLoadedFonts: () => [] },
    ExpoNotificationPermissionsModule: { getPermissionsAsync: granted, requestPermissionsAsync: granted },
    ExpoSecureStore: {
      getValueWithKeyAsync: (key: string) => secrets.get(key),
      // The value comes before the key here, unlike in `Map.set`.
      setValueWithKeyAsync: (value: string, key: string) => void secrets.set(key, value),
      deleteValueWithKeyAsync: (key: string) => void secrets.delete(key),
    },
    ExpoSQLite: { values: await databaseClasses(databases) },
    FileSystem: { values: fileClasses(report), downloadFileAsync: (_url: string, { uri }: { uri: string }) => uri },
    ExponentConstants: {
      values: { manifest: JSON.stringify({ name: 'Pelorin', slug: 'pelorin', extra: { flavor: 'dev' } }) },
    },
  };

  function make(name: string, { functions, values, classes }: Declared): Value {
    const own = answers[name] ?? {};
    const offered: Value = {};
    for (const [key, kind] of functions) {
      offered[key] = (...given: unknown[]) => {
        // A missing answer and one of `undefined` both become null, while `false`, 0 and empty
        // texts are kept.
        const answer = own[key]?.(...given) ?? null;
        // The engine's context has its own `Promise`. One made with Node's would fail an
        // `instanceof` check inside the bundle.
        return kind === 'promise' ? engine.global.Promise.resolve(answer) : answer;
      };
    }
    const module: Value = Object.assign(new NativeObject(), offered);
    for (const value of values) module[value] = null;
    for (const type of classes) {
      // Each type needs its own subclass, as the next line writes to its prototype; on
      // `NativeObject` itself, the functions would spread to every module. The declarations don't
      // tell which class a function belongs to, so each class gets them all.
      module[type] = class extends NativeObject {};
      Object.assign(module[type].prototype, offered);
    }
    // Comes last, so that real values and classes replace the nulls and empty classes set above.
    return Object.assign(module, own.values);
  }

  const declared = expoModules(platform);
  const modules: Record<string, Value> = {};
  const find = (name: string) => {
    const found = declared.get(name);
    // Undeclared modules stay undefined. Others are made once, so repeated lookups share one
    // object.
    return found && (modules[name] ??= make(name, found));
  };
  return {
    EventEmitter: NativeObject,
    NativeModule: NativeObject,
    SharedObject: NativeObject,
    SharedRef: NativeObject,
    modules: new Proxy({}, { get: (_target, name) => find(String(name)) }),
    getViewConfig(name: string) {
      // A view without a declaration gets an empty configuration. An event `onChange` becomes
      // `topChange`, registered as `onChange`.
      const { attributes = [], events = [] } = declared.get(name) ?? {};
      return {
        validAttributes: Object.fromEntries(attributes.map((key) => [key, true])),
        directEventTypes: Object.fromEntries(
          events.map((event) => [event.replace(/^on/, 'top'), { registrationName: event }]),
        ),
      };
    },
  };
}
