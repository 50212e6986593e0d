import { type ReactNode, useEffect, useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { createListeners } from '#/core/events/listeners';
import { Toast } from '#/core/handles/toast';
import { moveFocus } from '#/platform/focus';
import { lifecycle } from '#/platform/lifecycle';
import { R } from '#/resource/registry';
import { Boundary } from '#/uikit/layout/Boundary';
import { Covered } from '#/uikit/layout/Covered';

interface LayerProps {
  visible: boolean;
  /** What screen readers call it. */
  label?: string;
  /** The member pressed the phone's back button. */
  onRequestClose?: () => void;
  /** Popups wait until it has closed: the member is showing it to somebody. */
  holdsPopups?: boolean;
  children: ReactNode;
}

interface OpenLayer extends Omit<LayerProps, 'visible'> {
  id: number;
}

/** The last one opened stands in front. */
let layers: readonly OpenLayer[] = [];
let lastId = 0;
const listeners = createListeners();

function change(next: readonly OpenLayer[]): void {
  layers = next;
  listeners.tell();
}

const isOpen = (id: number): boolean => layers.some((layer) => layer.id === id);

function put(layer: OpenLayer): void {
  change(isOpen(layer.id) ? layers.map((open) => (open.id === layer.id ? layer : open)) : [...layers, layer]);
}

function remove(id: number): void {
  if (isOpen(id)) change(layers.filter((layer) => layer.id !== id));
}

/** Whether a card, a panel or a popup lies over the app. */
export const isAppCovered = (): boolean => layers.length > 0;

/** Closes all that the member could close, the one in front first. */
export function closeLayers(): void {
  for (const { onRequestClose } of [...layers].reverse()) onRequestClose?.();
}

export const useHeldPopups = (): boolean =>
  useSyncExternalStore(listeners.add, () => layers.some(({ holdsPopups }) => holdsPopups));

/** Resolves once nothing lies over the app: for what can wait until the member has put their card away. */
export async function whenUncovered(): Promise<void> {
  if (!isAppCovered()) return;
  await new Promise<void>((resolve) => {
    const stop = listeners.add(() => {
      if (isAppCovered()) return;
      stop();
      resolve();
    });
  });
}

/**
 * Something over the whole app. It takes the place of the system's modals, of which iPhones show one at a time and never
 * the second. The `LayerHost` at the app's root draws it, so only the contexts there reach it.
 */
export function Layer({ visible, ...layer }: LayerProps) {
  const [id] = useState(() => ++lastId);
  useLayoutEffect(() => {
    if (visible) put({ id, ...layer });
    else remove(id);
  });
  useLayoutEffect(() => () => remove(id), [id]);
  return null;
}

function LayerView({ label, onRequestClose, children }: Pick<LayerProps, 'label' | 'onRequestClose' | 'children'>) {
  const view = useRef<View>(null);
  const latest = useRef(onRequestClose);
  useLayoutEffect(() => {
    latest.current = onRequestClose;
  });
  useEffect(() => {
    const giveBack = view.current ? moveFocus(view.current) : undefined;
    // It would stay in front of everything.
    Keyboard.dismiss();
    const stop = lifecycle.onBackButton(() => {
      latest.current?.();
      return true;
    });
    return () => {
      stop();
      giveBack?.();
    };
  }, []);
  return (
    <View ref={view} role="dialog" aria-modal aria-label={label} tabIndex={-1} style={styles.layer}>
      {children}
    </View>
  );
}

/** In place of what cannot be drawn: as an empty layer it would keep the member from the app. */
function BrokenLayer({ id, onRequestClose }: Pick<OpenLayer, 'id' | 'onRequestClose'>) {
  useEffect(() => {
    onRequestClose?.();
    remove(id);
    Toast.show({ message: R.I18n.t('page_cannot_be_shown') });
  }, [id, onRequestClose]);
  return null;
}

/** The app, and over it the open layers. Only the one in front can be used. */
export function LayerHost({ children }: { children?: ReactNode }) {
  const open = useSyncExternalStore(listeners.add, () => layers);
  return (
    <View style={styles.host}>
      <Covered isCovered={open.length > 0} style={styles.host}>
        {children}
      </Covered>
      {open.map(({ id, label, onRequestClose, children: content }, index) => (
        <Covered key={id} isCovered={index < open.length - 1} style={StyleSheet.absoluteFill}>
          <LayerView label={label} onRequestClose={onRequestClose}>
            <Boundary instead={() => <BrokenLayer id={id} onRequestClose={onRequestClose} />}>{content}</Boundary>
          </LayerView>
        </Covered>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  host: { flex: 1 },
  layer: { flex: 1, outlineWidth: 0 },
});
