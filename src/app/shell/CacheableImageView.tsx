/*
 * Shows the picture given by the route's url, with its height worked out from its real
 * proportions. CacheableImageView passes the address and the connection state to useSizedPicture,
 * which runs measure in an effect and holds the result as state. A successful measurement is also
 * written to preferences under the last part of the address, and a failed one may be answered from
 * that record. Pictures that isOwnPicture accepts are drawn directly, with no use of the
 * measurement.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { os } from '#/platform/os';
import { isOwnPicture, Picture, pictureSize } from '#/platform/picture';
import { preferences } from '#/platform/preferences';
import { R } from '#/resource/registry';
import { Page } from '#/uikit/page/Page';
import { Spinner } from '#/uikit/progress/Spinner';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

/** A picture and its size on the page. It is also stored, so that the page works offline. */
interface SizedPicture {
  width: number;
  height: number;
  uri: string;
  loading: boolean;
}

/** Other values with these names are in the same storage. A picture must not overwrite them. */
const reservedNames = new Set([
  'deviceKey',
  'upgraded',
  'KeySessionID',
  'CredentialUserNameKey',
  'SignInUserKey',
  '_APPSETTING_DeviceIdKey',
]);

/**
 * Takes what follows the last slash, so 'ranks/gold.png' gives 'gold.png'. An address that ends in
 * a slash, or in a reserved name, gives undefined, and measure then neither writes nor reads a
 * record.
 */
function recordName(url: string): string | undefined {
  const name = url.slice(url.lastIndexOf('/') + 1);
  return name === '' || reservedNames.has(name) ? undefined : name;
}

/**
 * Checks the type of each field, because the text comes from storage shared with other values.
 * Text that is not JSON makes this reject, which measure catches. The result always has loading
 * set to false, whatever was stored.
 */
async function readRecord(name: string): Promise<SizedPicture | undefined> {
  const text = await preferences.getItem(name);
  if (!text) return undefined;
  const { width, height, uri } = JSON.parse(text) as Partial<SizedPicture>;
  if (typeof width !== 'number' || typeof height !== 'number' || typeof uri !== 'string') return undefined;
  return { width, height, uri, loading: false };
}

const nothing: SizedPicture = { width: 0, height: 0, uri: '', loading: false };

async function measure(url: string, isConnected: boolean): Promise<SizedPicture> {
  const name = recordName(url);
  try {
    const size = await pictureSize(url);
    const width = R.Dimens.MAX_WIDTH;
    // The width is fixed and the height keeps the proportions: at a width of 360, a picture of 800
    // by 600 becomes 360 by 270.
    const picture = { width, height: width * (size.height / size.width), uri: url, loading: false };
    // If this fails, the page just does not work offline.
    if (name) preferences.setItem(name, JSON.stringify(picture)).catch(() => undefined);
    return picture;
  } catch {
    // Only iOS keeps the picture itself in its cache for long enough.
    if (!name || isConnected || os.branch !== 'ios') return nothing;
    // Reached only offline, on iOS and with a usable name. A missing, incomplete or unreadable
    // record ends as nothing, so the caller gets a value and not a rejection.
    return (await readRecord(name).catch(() => undefined)) ?? nothing;
  }
}

/** After a failure, it tries again when the connection changes. */
function useSizedPicture(url: string | undefined, isConnected: boolean): SizedPicture {
  // Loading is true from the first render if there is an address. Otherwise the failure text would
  // show until the effect has run.
  const [picture, setPicture] = useState<SizedPicture>({ ...nothing, loading: Boolean(url) });
  // After a failure uri is empty, so this stays false and a change of isConnected starts the
  // effect again. Once the picture is there, the same change measures nothing.
  const isThere = picture.uri === url;
  useEffect(() => {
    if (!url || isThere) return undefined;
    let left = false;
    setPicture({ ...nothing, loading: true });
    // A result that arrives after the address or connection has changed, or after the page has
    // gone, is dropped. Without this, a slow answer for an old address could replace the newer
    // one.
    void measure(url, isConnected).then((measured) => !left && setPicture(measured));
    return () => {
      left = true;
    };
  }, [url, isThere, isConnected]);
  return picture;
}

/** One picture in the width of the screen, such as the explanation of the ranks. */
export function CacheableImageView({ route }: StackScreenProps<Routes, 'ImageView'>) {
  const { url, title, iconName, textEmpty } = route.params ?? {};
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  // A url that is not a string counts as no address: nothing is measured, and the page shows
  // textEmpty unless it is an own picture.
  const address = typeof url === 'string' ? url : undefined;
  const { width, height, uri, loading } = useSizedPicture(address, isConnected);
  const { Colors, Dimens, I18n } = R;
  const failure = I18n.t(isConnected ? 'error_has_occurred' : 'error_no_internet_connection');

  const content = () => {
    // Tested before loading and uri, because an own picture has a fixed size and need not wait for
    // a measurement.
    if (isOwnPicture(url)) {
      const size = { width: Dimens.MAX_WIDTH, height: Dimens.ContentHeightWithoutTabbar };
      return <Picture source={url} label={title} style={size} />;
    }
    if (loading) return <Spinner size="small" style={styles.loading} />;
    if (uri) {
      const resizeMode = os.branch === 'ios' ? 'cover' : 'stretch';
      return <Picture source={uri} label={title} resizeMode={resizeMode} style={{ width, height }} />;
    }
    return (
      <View style={styles.empty}>
        {Icon.hasIcon(iconName) && <Icon name={iconName!} size={80} color={Colors.emptyIcon} />}
        <AppText style={[styles.emptyText, { color: Colors.emptyText }]} text={address ? failure : textEmpty} />
      </View>
    );
  };
  return (
    <Page title={title ?? ''} scrolls="page">
      {content()}
    </Page>
  );
}

const styles = StyleSheet.create({
  loading: { flex: 1 },
  empty: { alignItems: 'center', flex: 1, gap: 16, justifyContent: 'center', padding: 32 },
  emptyText: { fontSize: 16, textAlign: 'center' },
});
