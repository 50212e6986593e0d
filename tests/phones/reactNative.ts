/*
 * Answers the bundle's requests for native modules by name. `make` assembles a module from three
 * sources: the functions declared in the libraries' specifications, the constants listed here, and
 * the few answers the app depends on. The function returned at the end keeps each result for the
 * life of the phone.
 */
import { readFileSync } from 'node:fs';
import path from 'node:path';

import { root } from '../../scripts/lib/editions';
import { turboModules } from './declared';
import type { Engine, Value } from './engine';
import type { PhoneOptions } from './phone';
import { insets, type Renderer, screen } from './renderer';

/**
 * Taken from the installed package, because React Native compares the native version with that of
 * its JavaScript.
 */
function reactNativeVersion(): object {
  const file = path.join(root, 'node_modules', 'react-native', 'package.json');
  const [major, minor, patch] = JSON.parse(readFileSync(file, 'utf8')).version.split('.').map(Number);
  return { major, minor, patch };
}

const display = { ...screen, scale: 3, fontScale: 1 };

/**
 * Keyed by module. The entries appear both as properties of the module and in the result of its
 * `getConstants`.
 */
const constants: Record<string, object> = {
  DeviceInfo: { Dimensions: { window: display, screen: display } },
  I18nManager: { localeIdentifier: 'ja_JP' },
  NativeRNFBTurboApp: {
    NATIVE_FIREBASE_APPS: [{ appConfig: { name: '[DEFAULT]' }, options: {} }],
    FIREBASE_RAW_JSON: '{}',
  },
  PlatformConstants: {
    Version: 36,
    osVersion: '26.0',
    reactNativeVersion: reactNativeVersion(),
    isTesting: true,
    // Animations jump to their end.
    isDisableAnimations: true,
  },
  SettingsManager: { settings: {} },
  SourceCode: { scriptURL: 'http://localhost:8081/index.bundle' },
};

/** What phones only know once the app has a window. */
const constantsOfWindow: Record<string, object> = {
  RNCSafeAreaContext: { initialWindowMetrics: { insets, frame: { x: 0, y: 0, ...screen } } },
  StatusBarManager: { HEIGHT: insets.top },
};

/**
 * The modules of React Native and its libraries. Their functions return nothing, unless the app needs an answer to go
 * on.
 */
export function reactNativeModules(
  engine: Engine,
  renderer: Renderer,
  { platform, isWokenByPush }: PhoneOptions,
): (name: string) => Value {
  // On a phone woken by a push, these two modules lack their window constants, and `getConstants`
  // returns an empty object.
  const known = isWokenByPush ? constants : { ...constants, ...constantsOfWindow };
  const nothing = () => null;
  const answers: Record<string, Value> = {
    NativeDOMCxx: { ...renderer.binding, linkRootNode: () => ({}) },
    NativeIdleCallbacksCxx: {
      // Goes through the engine's timers, so the work runs during `pass` and its errors are
      // reported.
      requestIdleCallback: (run: (time: object) => void) => engine.start(() => run({ timeRemaining: () => 50 })),
      cancelIdleCallback: engine.stop,
    },
    NativeMicrotasksCxx: { queueMicrotask: (run: () => void) => queueMicrotask(() => engine.guarded(run)) },
    NativePerformanceCxx: { now: engine.now },
    RNCNetInfo: { getCurrentState: () => ({ type: 'wifi', isConnected: true }) },
    // Its functions are only declared in Java and Objective-C.
    RNDefaultPreference: { getAll: () => ({}), get: nothing, set: nothing, clear: nothing, setName: nothing },
  };
  const declared = turboModules(platform);
  const modules = new Map<string, Value>();

  function make(name: string): Value {
    const own = answers[name];
    // A module that no specification declares can still exist through its answers; its functions
    // then all return promises.
    const functions = declared.get(name) ?? (own && new Map(Object.keys(own).map((key) => [key, 'promise'])));
    // With null, the app sees that this phone lacks the module.
    if (!functions) return null;
    const module: Value = { ...known[name], addListener: nothing, removeListeners: nothing };
    for (const [key, kind] of functions) {
      module[key] = (...given: unknown[]) => {
        const answer = own?.[key]?.(...given);
        // Promises resolve to null where there is no answer, while plain functions return
        // undefined. The promise has to come from the engine's own context.
        return kind === 'promise' ? engine.global.Promise.resolve(answer ?? null) : answer;
      };
    }
    // Set after the loop, as a declared `getConstants` would otherwise replace it with a function
    // that returns nothing.
    module.getConstants = () => known[name] ?? {};
    return module;
  }
  return (name) => {
    // Asks with `has` because null is stored as well, so an unknown module isn't looked up again.
    if (!modules.has(name)) modules.set(name, make(name));
    return modules.get(name);
  };
}
