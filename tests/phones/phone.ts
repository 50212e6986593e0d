import type { Platform } from './declared';
import { describe, openEngine, type Value } from './engine';
import { expoGlobal } from './expo';
import { reactNativeModules } from './reactNative';
import { openRenderer } from './renderer';
import { scheduler } from './scheduler';
import { textOf, type View } from './views';

import type { Tour } from './index';

/** How long to wait for a view, on the phone's own clock. */
const PATIENCE = 30_000;
const LEVEL_OF_ERRORS = 3;

type Define = (factory: unknown, id: number, dependencies: number[], name: string) => void;

/** In development bundles, modules have names. So another module can replace one of them. */
function replaceModule(global: Value, replaced: string, exports: object): void {
  let define: Define;
  const give = (_global: unknown, _require: unknown, _default: unknown, _all: unknown, module: Value) =>
    (module.exports = exports);
  const replace: Define = (factory, id, dependencies, name) =>
    define(name === replaced ? give : factory, id, dependencies, name);
  Object.defineProperty(global, '__d', { get: () => replace, set: (own: Define) => (define = own) });
}

/** What a phone keeps while the app is closed. */
export interface Memory {
  databases: Map<string, Value>;
  secrets: Map<string, string>;
}

export interface PhoneOptions {
  platform: Platform;
  bundle: string;
  /** The platform's server. */
  origin: string;
  memory: Memory;
  /** The phone runs the app's code before there is a window. */
  isWokenByPush?: boolean;
  report: (fault: string) => void;
}

/** Starts a phone's bundle with a simulated native side. */
export async function openPhone(options: PhoneOptions) {
  const { report } = options;
  const engine = openEngine(report);
  const { global, pass } = engine;
  const renderer = await openRenderer(engine);
  const modules = reactNativeModules(engine, renderer, options);

  // With these, worklets run on the only thread, as in their library's own tests.
  Object.assign(global, { jest: {}, _getAnimationTimestamp: engine.now });
  replaceModule(
    global,
    'node_modules/react-native-worklets/src/index.ts',
    require('react-native-worklets/lib/module/mock'),
  );
  Object.assign(global, {
    RN$Bridgeless: true,
    RN$registerCallableModule: () => undefined,
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
    RN$LegacyInterop_UIManager_getDefaultEventTypes: () => [],
    HermesInternal: { hasPromise: () => true },
    __nativeComponentRegistry__hasComponent: () => true,
    nativeFabricUIManager: renderer.binding,
    nativeModuleProxy: new Proxy({}, { get: (_target, name) => modules(String(name)) }),
    nativeLoggingHook: (message: string, level: number) => level >= LEVEL_OF_ERRORS && report(describe(message)),
    nativeRuntimeScheduler: scheduler(engine),
    expo: await expoGlobal(engine, options),
  });
  engine.guarded(() => {
    engine.run(options.bundle);
    global.RN$AppRegistry.runApplication('main', { rootTag: 1, initialProps: {}, fabric: true });
  });

  const { fire, frameOf, inFocus, inSight } = renderer;
  return {
    pass,
    platform: options.platform,
    inSight,
    inFocus,
    frameOf,
    tour: global.tour as Tour,

    /** Waits for a view with this test id or text. If there are several, the last one is in front. */
    async find(wanted: string): Promise<View> {
      for (let waited = 0; waited < PATIENCE; waited += 100) {
        const found = inSight().findLast((view) => view.props.testID === wanted || textOf(view) === wanted);
        if (found) return found;
        await pass(100);
      }
      throw new Error(`${wanted} never came in sight. There are: ${inSight().map(textOf).filter(Boolean).join(' ')}`);
    },

    /** A finger presses this view, in its middle or where another one stands. */
    async press(view: View, place = view): Promise<void> {
      const { pageX, pageY, width, height } = frameOf(place);
      const touch = { identifier: 0, pageX: pageX + width / 2, pageY: pageY + height / 2, target: view.tag };
      const event = { ...touch, changedTouches: [touch], touches: [touch] };
      fire(view, 'topTouchStart', { ...event, timestamp: engine.now() });
      await pass(100);
      fire(view, 'topTouchEnd', { ...event, timestamp: engine.now(), touches: [] });
    },

    type(view: View, text: string): void {
      fire(view, 'topFocus');
      fire(view, 'topChange', { text, eventCount: 1 });
      fire(view, 'topBlur');
    },
  };
}
export type Phone = Awaited<ReturnType<typeof openPhone>>;
