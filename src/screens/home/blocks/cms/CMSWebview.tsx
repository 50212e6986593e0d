import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { laterView } from '#/uikit/layout/laterView';
import { Spinner } from '#/uikit/progress/Spinner';

import type { HomeCmsItem } from '../../homeCms.types';
import { useFlexible } from '../layout/useFlexible';
import { CMSEmpty } from './CMSEmpty';

export const Waiting = () => (
  <View style={[StyleSheet.absoluteFill, styles.waiting]}>
    <Spinner color="black" />
  </View>
);

const CMSPage = laterView<{ cms: HomeCmsItem }>('CMSPage', Waiting);

/** The web page of one content as a part of the home, in its full height. */
export function CMSWebview({ cms }: { cms?: HomeCmsItem }) {
  const backgroundColor = R.Colors.cmsWebviewBackground ?? R.Colors.background;
  return (
    <View style={useFlexible(styles.block)}>
      {cms ? <CMSPage key={cms.url} cms={cms} /> : <CMSEmpty style={{ backgroundColor }} />}
    </View>
  );
}

/**
 * The spinner is positioned absolutely and adds no height, so the minimum of 80 keeps room for it.
 */
const styles = StyleSheet.create({
  block: { flex: 1, minHeight: 80 },
  waiting: { alignItems: 'center', justifyContent: 'center' },
});
