import { type ReactNode, useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { noteUncovered } from '#/core/doubleTouch';
import { createListeners } from '#/core/events/listeners';
import { Toast } from '#/core/handles/toast';
import { Dialog } from '#/platform/dialog';
import { lifecycle } from '#/platform/lifecycle';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { Boundary } from '#/uikit/layout/Boundary';
import { Covered } from '#/uikit/layout/Covered';
import { beginIfLost } from '#/uikit/page/PageTitle';

interface LayerProps {
  visible: boolean;
  /** Name for screen readers. */
  label?: string;
  /** Called when the member presses the phone's back button, and when a link closes all layers. */
  onRequestClose?: () => void;
  /** Popups wait until this layer has closed, because the member is showing it to somebody. */
  holdsPopups?: boolean;
  children: ReactNode;
}

interface OpenLayer extends Omit<LayerProps, 'visible'> {
  id: number;
}

/** The layer that was opened last is in front. */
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

/** Closes all layers that the member could close, starting with the one in front. */
export function closeLayers(): void {
  for (const { onRequestClose } of [...layers].reverse()) onRequestClose?.();
}

export const useHeldPopups = (): boolean =>
  useSyncExternalStore(listeners.add, () => layers.some(({ holdsPopups }) => holdsPopups));

/** Resolves as soon as nothing lies over the app. For things that can wait until the member has closed their card. */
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
 * Shows its children over the whole app. Use it in place of the system's modals: iPhones show only one of them at a
 * time, and never the second one. The `LayerHost` at the app's root renders the children, so they only get the contexts
 * that exist there.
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
  const close = useEffectEvent(() => onRequestClose?.());
  useEffect(() => noteUncovered, []);
  useEffect(() => {
    // An open keyboard would stay in front of the layer.
    Keyboard.dismiss();
    return lifecycle.onBackButton(() => {
      close();
      return true;
    });
  }, []);
  return (
    <Dialog label={label} style={styles.layer}>
      {children}
    </Dialog>
  );
}

/** Closes a layer whose content failed to render. An empty layer would block the app. */
function BrokenLayer({ id, onRequestClose }: Pick<OpenLayer, 'id' | 'onRequestClose'>) {
  useEffect(() => {
    onRequestClose?.();
    remove(id);
    Toast.tell('page_cannot_be_shown');
  }, [id, onRequestClose]);
  return null;
}

/** The app with the open layers above it. Only the one in front can be used. */
export function LayerHost({ children }: { children?: ReactNode }) {
  const open = useSyncExternalStore(listeners.add, () => layers);
  const isCovered = open.length > 0;
  useEffect(() => {
    if (!isCovered) beginIfLost();
  }, [isCovered]);
  return (
    <View style={styles.host}>
      <Covered isCovered={isCovered} style={styles.host}>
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
  layer: { flex: 1 },
});
