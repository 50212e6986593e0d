import { Children, cloneElement, isValidElement, type ReactNode } from 'react';
import { type GestureResponderEvent, type Insets, Pressable, StyleSheet, type View } from 'react-native';

import { getLogger } from '#/core/log/AppLogger';
import { notePressed } from '#/platform/focus';

import { openLinkWithCMS } from './cmsLinker';
import { useCMSExternal } from './useCMSExternal';

type Press = (event?: unknown) => unknown;

interface ChildProps {
  onPress?: Press;
  onClicked?: Press;
  children?: ReactNode;
}

interface Props {
  sectionKey?: string;
  /** Opened while the section has no content. */
  defaultURL?: string;
  title?: string;
  hitSlop?: number | Insets;
  /** If false, the children keep their own presses. The section's content is still refreshed. */
  pressable?: boolean;
  children?: ReactNode;
}

/** Makes its children open the content of a section. Their own press handlers run only if there is nothing to open. */
export function CMSLink({ sectionKey, defaultURL, title, hitSlop, pressable = true, children }: Props): ReactNode {
  const { cms, loading } = useCMSExternal(sectionKey);
  if (!sectionKey || !pressable) return children;

  const openLink = (): true | undefined => {
    if (!loading) return openLinkWithCMS({ url: defaultURL, title, cmsExternal: cms });
    getLogger('CMSLink').debug(`attempt press CMSLink(key:${sectionKey}) while fetching data`);
    return undefined;
  };

  const press = ({ currentTarget }: GestureResponderEvent) => {
    notePressed(currentTarget as unknown as View);
    openLink();
  };

  return Children.map(children, (child) => {
    if (!isValidElement<ChildProps>(child)) return child;
    const { onPress, onClicked } = child.props;
    const own = onPress ?? onClicked;
    if (own) {
      return cloneElement(child, {
        [onPress ? 'onPress' : 'onClicked']: (event?: unknown) => openLink() ?? own(event),
      });
    }
    return cloneElement(
      child,
      undefined,
      child.props.children,
      // eslint-disable-next-line no-restricted-syntax -- notes the press by itself
      <Pressable role="link" aria-label={title} style={StyleSheet.absoluteFill} hitSlop={hitSlop} onPress={press} />,
    );
  });
}
