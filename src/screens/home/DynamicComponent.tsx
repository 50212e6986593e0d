import {
  type ComponentType,
  createContext,
  createElement,
  type PropsWithChildren,
  type ReactElement,
  type RefObject,
  useContext,
  useEffect,
  useMemo,
  useRef,
} from 'react';
import { type RefreshControlProps, StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { getLogger } from '#/core/log/AppLogger';
import type { HomeLayoutNode } from '#/resource/homeLayout';
import { Boundary } from '#/uikit/layout/Boundary';
import { AppText } from '#/uikit/text/AppText';

import type { HomeBlock, HomeBlockTable } from './blocks/block';

interface Builder {
  /** For blocks that have nodes in their properties. Returns null for a hidden node and for an unknown name. */
  build: (node: HomeLayoutNode<string> | undefined, position?: number) => ReactElement | null;
  /** For the scroll views in the tree. */
  refreshControl?: ReactElement<RefreshControlProps>;
}

const DynamicComponentContext = createContext<Builder>({ build: () => null });

export const useBuilder = (): Builder => useContext(DynamicComponentContext);

/** Milliseconds. Every few seconds, the session poll brings new values. The block may be able to draw those. */
const FIRST_PAUSE = 5000;

/**
 * Replaces a block that has thrown an error, so that the rest of the home stays. Later it tries the block again. Each
 * pause is twice as long as the one before.
 */
function Gap({ pause, tryAgain }: { pause: RefObject<number>; tryAgain: () => void }) {
  useEffect(() => {
    const timer = setTimeout(tryAgain, pause.current);
    pause.current *= 2;
    return () => clearTimeout(timer);
  }, [pause, tryAgain]);
  return null;
}

const bound = new WeakMap<HomeBlock, ComponentType<object>>();

/**
 * Always returns the same component for a block, or the block would lose its state. Properties from the tree override
 * those that the block reads itself.
 */
function componentOf(block: HomeBlock): ComponentType<object> {
  const known = bound.get(block);
  if (known) return known;
  const { component: Component, useProps } = block;
  const Reading = (given: object) => <Component {...useProps?.()} {...given} />;
  const Bound = (given: PropsWithChildren) => {
    const pause = useRef(FIRST_PAUSE);
    const drawn = <Reading {...given} />;
    // Most of the home may be inside a block with children. If that fails, the page's boundary tells the member.
    if (given.children) return drawn;
    return <Boundary instead={(_, tryAgain) => <Gap pause={pause} tryAgain={tryAgain} />}>{drawn}</Boundary>;
  };
  bound.set(block, Bound);
  return Bound;
}

/**
 * Turns a node of an edition's tree into its block. The key begins with the node's name, because some layouts find
 * their children by it. The position at its end keeps blocks with the same name apart. It does not change when other
 * blocks appear at the sign-in.
 */
export function buildBlock(
  table: HomeBlockTable,
  isLoggedIn: boolean,
  node: HomeLayoutNode<string> | undefined,
  position = 0,
): ReactElement | null {
  if (!node) return null;
  const { name, key = '', props } = node;
  const block = Object.hasOwn(table, name) ? table[name] : undefined;
  if (!block) {
    getLogger().warn(`[DynamicComponent] WARN: config '${name}' not found in mapping`);
    return null;
  }
  const hiddenWhens = block.hiddenWhens ?? node.hiddenWhens;
  if (hiddenWhens?.includes(isLoggedIn ? 'login' : 'not_login')) {
    getLogger().debug(`[DynamicComponent]: component '${name}' be setting to hide depend on user login state`);
    return null;
  }
  // Hidden children become null and keep their position, because some layouts tell their children apart by it.
  const children = node.children?.map((child, index) =>
    // Phones draw plain strings only inside a text.
    typeof child === 'string' ? <AppText key={index} text={child} /> : buildBlock(table, isLoggedIn, child, index),
  );
  return createElement(componentOf(block), { ...props, key: `${name}-${key}-${position}`, children } as object);
}

interface DynamicComponentProps {
  mapComponents: HomeBlockTable;
  /** The root of the tree. */
  component: HomeLayoutNode<string> | undefined;
  refreshControl?: ReactElement<RefreshControlProps>;
}

/** Draws an edition's tree. A sign-in or sign-out rebuilds it. Other changes of the state redraw single blocks. */
export function DynamicComponent({ mapComponents, component, refreshControl }: DynamicComponentProps) {
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  const builder = useMemo<Builder>(
    () => ({ build: (node, position) => buildBlock(mapComponents, isLoggedIn, node, position), refreshControl }),
    [mapComponents, isLoggedIn, refreshControl],
  );
  const tree = useMemo(() => builder.build(component), [builder, component]);
  if (!component) return null;
  return (
    <DynamicComponentContext value={builder}>
      <View style={styles.fill}>{tree}</View>
    </DynamicComponentContext>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
