import {
  type ComponentType,
  createContext,
  createElement,
  type PropsWithChildren,
  type ReactElement,
  useContext,
  useEffect,
  useMemo,
} from 'react';
import { type RefreshControlProps, StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { getLogger } from '#/core/log/AppLogger';
import type { HomeLayoutNode } from '#/resource/homeLayout';
import { Boundary } from '#/uikit/layout/Boundary';

import type { HomeBlock, HomeBlockTable } from './blocks/block';

interface Builder {
  /** For blocks that hold nodes in their properties. Nothing comes of a node that is hidden or that nobody knows. */
  build: (node: HomeLayoutNode<string> | undefined, position?: number) => ReactElement | null;
  /** For whatever scrolls in the tree. */
  refreshControl?: ReactElement<RefreshControlProps>;
}

const DynamicComponentContext = createContext<Builder>({ build: () => null });

export const useBuilder = (): Builder => useContext(DynamicComponentContext);

/** The member is refreshed every few seconds, and may then have a value that the block can draw. */
const RETRY_AFTER = 5000;

/** In the place of a block that cannot be drawn: the rest of the home stays. */
function Gap({ tryAgain }: { tryAgain: () => void }) {
  useEffect(() => {
    const timer = setTimeout(tryAgain, RETRY_AFTER);
    return () => clearTimeout(timer);
  }, [tryAgain]);
  return null;
}

const bound = new WeakMap<HomeBlock, ComponentType<object>>();

/** The same component each time, so that a block keeps its state. What the tree says wins over the block's own reading. */
function componentOf(block: HomeBlock): ComponentType<object> {
  const known = bound.get(block);
  if (known) return known;
  const { component: Component, useProps } = block;
  const Reading = (given: object) => <Component {...useProps?.()} {...given} />;
  const Bound = (given: PropsWithChildren) => {
    const drawn = <Reading {...given} />;
    // Without a layout that holds others, little would be left of the home.
    return given.children ? drawn : <Boundary instead={(_, tryAgain) => <Gap tryAgain={tryAgain} />}>{drawn}</Boundary>;
  };
  bound.set(block, Bound);
  return Bound;
}

/**
 * Turns a node of an edition's tree into its block. Keys begin with the node's name, by which layouts know some of
 * their children, and end with its place: blocks of one name stay apart, also when others appear at the sign-in.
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
  // Hidden children leave their place empty: some layouts go by position.
  const children = node.children?.map((child, index) =>
    typeof child === 'string' ? child : buildBlock(table, isLoggedIn, child, index),
  );
  return createElement(componentOf(block), { ...props, key: `${name}-${key}-${position}`, children } as object);
}

interface DynamicComponentProps {
  mapComponents: HomeBlockTable;
  /** The root of the tree. */
  component: HomeLayoutNode<string> | undefined;
  refreshControl?: ReactElement<RefreshControlProps>;
}

/** Draws an edition's tree. It is built anew at sign-in and sign-out; all else the blocks follow by themselves. */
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
