import { Children, cloneElement, isValidElement, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { openLinkWithCMS } from '#/action/cms/cmsLinker';
import { useCMSExternal } from '#/action/cms/useCMSExternal';
import { getLogger } from '#/core/log/AppLogger';

import { PressArea } from './PressArea';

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
  hitSlop?: number;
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
      <PressArea role="link" label={title} style={StyleSheet.absoluteFill} hitSlop={hitSlop} onPress={openLink} />,
    );
  });
}
