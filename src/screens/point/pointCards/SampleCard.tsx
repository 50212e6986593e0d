/*
 * Draws the point card of a sample member with a store, a navigation container and an account
 * provider of its own. The first render loads extra values into `R` and creates the store; each
 * render then puts the chosen layout into `T`. Both registries are shared by the whole document,
 * so two cards with different layouts in it would overwrite each other's values.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';

import type { TabProps } from '#/app/gate/shell';
import { R } from '#/resource/registry';
import type { PointLayoutName } from '#/template/Point';
import { T } from '#/template/registry';
import { PointAccountsProvider } from '#/uikit/points/PointAccounts';

import { PointCard } from '../card/PointCard';
import { type CardSample, cardSampleStore } from './cardSamples';

/** Values that the layouts of other editions need and Pelorin does not set. */
const otherEditions = {
  Colors: { pointMapCover: '#F6EADC' },
  Layout: { stampLayout: T.Stamp.Orlech },
};

/** For layouts whose texts are white. */
const darkGround = '#7A1622';
/**
 * Loaded after `otherEditions`, and only for the layout that stands on `darkGround`.
 */
const darkEdition = {
  Colors: {
    currentPointValueText: 'white',
    customerIDTitleText: 'white',
    customerNameTitleText: 'white',
    currentRankTitleText: 'white',
    currentRankValueText: 'white',
    percentToNextRankText: 'white',
    pointViewCustomerNameTitleText: 'white',
    visitedText: 'white',
  },
  Images: { bg_point_view: 0 },
};

const nowhere = () => undefined;
/**
 * Created once for the module. A navigator made during a render would be a new component type each
 * time, and React would mount the card afresh.
 */
const { Navigator, Screen } = createStackNavigator<{ PointView: undefined }>();

interface SampleCardProps {
  layout: PointLayoutName;
  member: CardSample;
}

/** The card of a sample member. Its window stands for the phone's screen. */
export function SampleCard({ layout, member }: SampleCardProps) {
  const isDark = layout === 'Quelbo';
  // The initializer runs when the card mounts, before its children read `R`. Later renders keep
  // the store, so another `member` takes effect only after a new mount, for example through a
  // different key.
  const [store] = useState(() => {
    R.load({ Icon: R.Icon, ...otherEditions });
    if (isDark) R.load({ Icon: R.Icon, ...darkEdition });
    return cardSampleStore(member);
  });
  // Runs on each render and before the children do, so the card follows the `layout` prop. The
  // spread keeps the other settings of the point layout and replaces only `Layout`.
  T.load({ pointLayout: { ...R.Layout.pointLayout, Layout: T.Point.Layout[layout] } });
  // Puts the page below the space of the top bar and gives it the height of the content. The style
  // `page` adds the absolute position and the full width.
  const place = { height: R.Dimens.ContentHeight, top: R.Dimens.TopBarHeight };
  return (
    <Provider store={store}>
      <NavigationContainer>
        <View style={[styles.page, place]}>
          <Navigator screenOptions={{ headerShown: false, cardStyle: isDark && { backgroundColor: darkGround } }}>
            <Screen name="PointView">
              {({ navigation }) => (
                <PointAccountsProvider>
                  <PointCard
                    navigation={navigation}
                    screenProps={
                      {
                        rootNavigation: navigation,
                        onChangeRetailer: nowhere,
                      } as never as TabProps
                    }
                    isGated={false}
                  />
                </PointAccountsProvider>
              )}
            </Screen>
          </Navigator>
        </View>
      </NavigationContainer>
    </Provider>
  );
}

const styles = StyleSheet.create({ page: { left: 0, position: 'absolute', right: 0 } });
