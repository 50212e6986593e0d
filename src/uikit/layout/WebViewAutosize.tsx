import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Communication } from '#/core/communication';
import { useLazyRef } from '#/core/hooks/useLazyRef';
import { getMagicCSS } from '#/core/utils/webPageHead';
import { HtmlView } from '#/platform/htmlView';
import type { HtmlViewProps } from '#/platform/htmlView.types';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { WebPage } from '#/platform/webPage';
import type { WebPageProps } from '#/platform/webPage.types';
import { R } from '#/resource/registry';
import { moveTo } from '#/uikit/motion/motion';
import { useTextScale } from '#/uikit/text/AppText';

const LOWEST = 80;
const MOVEMENT = { duration: 1000 };

export interface SizeChange {
  newHeight: number;
  oldHeight: number;
}

/** For a page with an address: which further pages may load, and what happens if one cannot load. */
type PageProps = Pick<WebPageProps, 'shouldLoad' | 'onLoadEnd' | 'onError' | 'onErrorPage' | 'renderError'>;

export interface WebViewAutosizeProps extends PageProps, Pick<HtmlViewProps, 'scrollEnabled' | 'testID'> {
  /** Shown in a sealed frame: the text cannot reach the app, and its scripts do not run. */
  htmlString?: string;
  /** The page at this address. With a colour, only its HTML is fetched and shown like `htmlString`. */
  source?: { uri?: string; headers?: { [name: string]: string } };
  backgroundColor?: string;
  textColor?: string;
  /** In pixels. */
  fontSize?: number;
  /** Further declarations for the page's `html` and `body`. */
  webStyle?: string;
  /** Height at the start, and the minimum height. */
  defaultHeight?: number;
  /** If false, a new height applies at once. */
  animated?: boolean;
  onSizeChanged?: (change: SizeChange) => void;
  /** Called for links in an HTML text. By default they open outside the app. */
  onLink?: (url: string) => void;
  /** Shown over the whole view until the content has loaded. */
  renderLoading?: () => ReactNode;
  style?: StyleProp<ViewStyle>;
}

async function readPage(source: WebViewAutosizeProps['source']): Promise<string> {
  if (!source?.uri) return '';
  const response = await fetch(source.uri, { headers: source.headers });
  return response.ok ? response.text() : '';
}

/** The HTML to show. Undefined while it is being fetched. */
function useHtml({ htmlString, source, backgroundColor, textColor }: WebViewAutosizeProps): string | undefined {
  const isRead = htmlString === undefined && Boolean(backgroundColor || textColor);
  const [text, setText] = useState<string>();
  const uri = source?.uri;
  const read = useEffectEvent(() => readPage(source));
  useEffect(() => {
    if (!isRead) return;
    let isWanted = true;
    const take = (page: string) => isWanted && setText(page);
    read().then(take, () => take(''));
    return () => {
      isWanted = false;
    };
  }, [isRead, uri]);
  return isRead ? text : htmlString;
}

/** A web view that is as high as its content, for use among other content. */
export function WebViewAutosize(props: WebViewAutosizeProps) {
  const { source, backgroundColor, textColor, fontSize, webStyle, animated = true, onSizeChanged } = props;
  const { scrollEnabled, testID, onLink = Communication.launchURL, renderLoading, style } = props;
  const smallest = props.defaultHeight || LOWEST;
  const height = useLazyRef(() => new Animated.Value(smallest));
  const opacity = useLazyRef(() => new Animated.Value(0));
  const shownHeight = useRef(smallest);
  const [waiting, setWaiting] = useState(true);
  const html = useHtml(props);
  const textScale = useTextScale();
  const isPage = props.htmlString === undefined && !backgroundColor && !textColor;

  useEffect(
    () => () => {
      height.stopAnimation();
      opacity.stopAnimation();
    },
    [height, opacity],
  );

  const appear = () => {
    setWaiting(false);
    if (animated) moveTo(opacity, 1, MOVEMENT).start();
    else opacity.setValue(1);
  };
  const takeHeight = (measured: number) => {
    const oldHeight = shownHeight.current;
    const newHeight = Math.max(Math.ceil(measured), smallest);
    shownHeight.current = newHeight;
    if (animated) moveTo(height, newHeight, { ...MOVEMENT, changesSize: true }).start();
    else height.setValue(newHeight);
    appear();
    onSizeChanged?.({ newHeight, oldHeight });
  };

  const content = () => {
    const common = { scrollEnabled, testID, onHeight: takeHeight, style: StyleSheet.absoluteFill };
    if (!isPage) {
      if (html === undefined) return null;
      const head = getMagicCSS(fontSize ? `${fontSize}px` : R.Dimens.PolicyWebviewFontSize, webStyle);
      const look = `background-color:${backgroundColor ?? 'white'};color:${textColor ?? 'black'}`;
      const page = `${head}<body style="${look}">${html}</body>`;
      return <HtmlView {...common} html={page} textScale={textScale} onLink={onLink} />;
    }
    if (!source?.uri) return null;
    const { shouldLoad, onLoadEnd, onError, onErrorPage, renderError } = props;
    return (
      <WebPage
        {...common}
        source={{ url: source.uri, headers: source.headers }}
        shouldLoad={shouldLoad}
        onLoadEnd={onLoadEnd}
        onError={(error) => {
          appear();
          onError?.(error);
        }}
        onErrorPage={onErrorPage}
        renderError={renderError}
      />
    );
  };

  return (
    <View style={[styles.box, { backgroundColor: backgroundColor ?? 'white' }, style]}>
      <Animated.View style={{ height }}>
        <Animated.View style={[StyleSheet.absoluteFill, { opacity }]}>{content()}</Animated.View>
        {waiting && renderLoading && <View style={StyleSheet.absoluteFill}>{renderLoading()}</View>}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({ box: { width: '100%' } });
