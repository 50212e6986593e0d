/*
 * Shows a short menu of tools for developers, built from the active configuration in the store.
 * The first entry sets the flag that brings up the configuration screen; the others navigate to
 * pages for the log and for reports. On production the page keeps its title but has no entries.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { StyleSheet, View } from 'react-native';

import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { ToggleShowConfigurationAction } from '#/store/actionTypes';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Page } from '#/uikit/page/Page';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

interface EntryProps {
  icon: string;
  title: string;
  onPress: () => void;
}

/**
 * One line of the menu. The icon and the title share the primary colour, which is read at each
 * render, while the style sheet below is created once, when the module loads.
 */
function Entry({ icon, title, onPress }: EntryProps) {
  const color = R.Colors.primary;
  return (
    <PressArea onPress={onPress} style={styles.entry}>
      <Icon name={icon} size={20} color={color} />
      <AppText numberOfLines={1} style={[styles.title, { color }]} text={title} />
    </PressArea>
  );
}

/** The tools of developers and testers. On the production servers there are none. */
export function DeveloperModeScreen({ navigation }: StackScreenProps<Routes, 'DeveloperMode'>) {
  const dispatch = useAppDispatch();
  // Compares the name of the active environment, so a server saved under another name than `pro`
  // still shows the tools.
  const isProduction = useAppSelector(({ config }) => config.active === 'pro');
  // Decides the icon and the title of the first entry only. The press dispatches the same action
  // in both cases, and the configuration screen itself picks between editions and servers.
  const hasEditions = useAppSelector(({ config }) => config.isTransformer);
  return (
    <Page title={R.I18n.t('dev_mode')} statusBar={R.Enums.STATUS_BAR_CONTENT_MODE.SETTING} scrolls="page">
      {!isProduction && (
        <View style={styles.entries}>
          <Entry
            icon={hasEditions ? 'ic_refresh' : 'ic_address'}
            title={R.I18n.t(hasEditions ? 'dev_mode_switch_app' : 'dev_mode_env')}
            onPress={() => dispatch(ToggleShowConfigurationAction.of({ isShowed: true }))}
          />
          {R.Constants.bugReportFeature.enable && (
            <View style={styles.reporting}>
              <Entry
                icon="ic_chat"
                title={R.I18n.t('dev_mode_show_log')}
                onPress={() => navigation.navigate('DeveloperViewLog')}
              />
              <View style={[styles.line, { backgroundColor: R.Colors.settingItemBorder }]} />
              <Entry icon="ic_qna_02" title="Report a problem" onPress={() => navigation.navigate('ReportScreen')} />
            </View>
          )}
        </View>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  entries: { marginTop: 16 },
  entry: { alignItems: 'center', flexDirection: 'row', gap: 16, height: 48, paddingHorizontal: 16 },
  title: { flex: 1, fontSize: 16 },
  reporting: { marginTop: 8 },
  line: { height: StyleSheet.hairlineWidth },
});
