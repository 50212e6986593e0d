import type { StackScreenProps } from '@react-navigation/stack';
import { useMemo } from 'react';

import { ScreenStack } from '#/app/gate/ScreenStack';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';

import { inboxPages } from '../routes';
import type { InboxHost } from './inboxHost';

/** The inbox above the tabs, for editions that open it from the top bar. */
export function InboxScreen({ navigation, route }: StackScreenProps<Routes, 'InboxScreen'>) {
  const barTitle = route.params?.title ?? R.I18n.t('tab_inbox');
  const host = useMemo<InboxHost>(() => ({ rootNavigation: navigation, barTitle }), [navigation, barTitle]);
  return <ScreenStack screens={inboxPages} screenProps={host} />;
}
