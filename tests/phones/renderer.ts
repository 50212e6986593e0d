import type { Engine } from './engine';
import { type Frame, openLayout } from './layout';
import { isShown, type View } from './views';

export const screen = { width: 390, height: 844 };
/** What the phone's own bars cover. At the lower edge: Android's three buttons, higher than an iPhone's home indicator. */
export const insets = { top: 47, right: 0, bottom: 48, left: 0 };

const nowhere: Frame = { x: 0, y: 0, width: 0, height: 0, pageX: 0, pageY: 0 };
type Answer = (...place: number[]) => void;

/** The native side of React Native's renderer: keeps what the app draws, lays it out and sends events. */
export async function openRenderer(engine: Engine) {
  const layOut = await openLayout(screen);
  let drawn: View[] = [];
  let frames: Map<number, Frame> | undefined;
  let isTelling = false;
  const told = new Map<number, string>();
  let focused: number | undefined;
  let handle: (component: unknown, type: string, payload: object) => void = () => undefined;

  const fire = (view: View, type: string, payload: object = {}) =>
    handle(view.handle, type, { ...payload, target: view.tag });

  const frameOf = (view: View): Frame => (frames ??= layOut(drawn)).get(view.tag) ?? nowhere;

  /** The views that pass, each after its parent. If a view does not pass, everything inside it is left out too. */
  function views(passes: (view: View) => boolean = () => true): View[] {
    const found: View[] = [];
    const take = (view: View) => {
      if (!passes(view)) return;
      found.push(view);
      view.children.forEach(take);
    };
    drawn.forEach(take);
    return found;
  }

  const isOnScreen = (view: View) => {
    const { pageX, pageY, width, height } = frameOf(view);
    return width > 0 && height > 0 && pageX + width > 0 && pageX < screen.width && pageY < screen.height;
  };

  /** Tells components their layout. As on a phone, this happens one frame after the change. */
  function tellLayouts(): void {
    isTelling = false;
    for (const view of views()) {
      const isProvider = view.kind === 'RNCSafeAreaProvider';
      if (!view.props.onLayout && !isProvider) continue;
      const { x, y, width, height } = frameOf(view);
      const layout = { x, y, width, height };
      const place = Object.values(layout).join();
      if (told.get(view.tag) === place) continue;
      told.set(view.tag, place);
      if (isProvider) fire(view, 'topInsetsChange', { insets, frame: layout });
      else fire(view, 'topLayout', { layout });
    }
  }
  function changed(): void {
    frames = undefined;
    if (!isTelling) engine.start(tellLayouts, 16);
    isTelling = true;
  }

  const binding = {
    createNode: (tag: number, kind: string, _root: number, props: object | null, component: unknown): View => ({
      tag,
      kind,
      props: props ?? {},
      handle: component,
      children: [],
    }),
    cloneNodeWithNewChildren: (view: View, children: View[] = []): View => ({ ...view, children: [...children] }),
    cloneNodeWithNewProps: (view: View, props: object): View => ({ ...view, props: { ...view.props, ...props } }),
    cloneNodeWithNewChildrenAndProps: (view: View, ...changes: [object] | [View[], object]): View => ({
      ...view,
      children: changes.length > 1 ? [...(changes[0] as View[])] : [],
      props: { ...view.props, ...changes.at(-1) },
    }),
    appendChild(view: View, child: View) {
      view.children.push(child);
      return view;
    },
    createChildSet: (): View[] => [],
    appendChildToSet: (set: View[], child: View) => void set.push(child),
    completeRoot(_root: number, set: View[]) {
      drawn = set;
      changed();
    },
    isConnected: ({ tag }: View) => views().some((view) => view.tag === tag),
    sendAccessibilityEvent({ tag }: View, event: string) {
      if (event === 'focus') focused = tag;
    },
    setNativeProps(view: View, props: object) {
      Object.assign(view.props, props);
      changed();
    },
    measure(view: View, answer: Answer) {
      const { x, y, width, height, pageX, pageY } = frameOf(view);
      answer(x, y, width, height, pageX, pageY);
    },
    measureInWindow(view: View, answer: Answer) {
      const { width, height, pageX, pageY } = frameOf(view);
      answer(pageX, pageY, width, height);
    },
    measureLayout(view: View, other: View, _fail: unknown, answer: Answer) {
      const [own, around] = [frameOf(view), frameOf(other)];
      answer(own.pageX - around.pageX, own.pageY - around.pageY, own.width, own.height);
    },
    dispatchCommand(view: View, command: string) {
      // The splash waits for the end of its animation.
      if (command === 'play') engine.start(() => fire(view, 'topAnimationFinish', { isCancelled: false }), 500);
    },
    registerEventHandler: (handler: typeof handle) => (handle = handler),
    setIsJSResponder: () => undefined,
    unstable_getCurrentEventPriority: () => 32,
    unstable_DefaultEventPriority: 32,
    unstable_DiscreteEventPriority: 2,
    unstable_ContinuousEventPriority: 8,
    unstable_IdleEventPriority: 2 ** 28,
  };

  return {
    binding,
    fire,
    frameOf,
    /** Where the app has sent the screen reader. */
    inFocus: () => views().find(({ tag }) => tag === focused),
    /** What a member can see: no views outside the screen or behind another page. */
    inSight: () => views(isShown).filter(isOnScreen),
  };
}
export type Renderer = Awaited<ReturnType<typeof openRenderer>>;
