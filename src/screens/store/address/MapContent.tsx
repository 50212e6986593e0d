/*
 * Lets the member choose a delivery address by moving a map under a fixed pin. MapContent waits
 * for the phone's position and then mounts PinMap, which looks up the place at the centre each
 * time the map comes to rest. The result goes into the bubble over the pin, is announced, and
 * decides whether the button chooses the place or goes back.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { LocationManager } from '#/core/location/LocationManager';
import { type Location, locationEqualTo } from '#/core/utils/place';
import { MapView } from '#/platform/map';
import type { MapHandle, MapRegion } from '#/platform/map.types';
import { Picture } from '#/platform/picture';
import { useAnnouncement } from '#/platform/useAnnouncement';
import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { GPSButton } from '#/uikit/map/GPSButton';
import { Spinner } from '#/uikit/progress/Spinner';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { useAddressChoice } from './useAddressChoice';
import { usePhonePosition } from './usePhonePosition';
import { usePlaceAt } from './usePlaceAt';

/** Close enough to tell houses apart. */
const LATITUDE_DELTA = 360 / 2 ** 19;
const MOVE_TIME = 300;

/**
 * Scales the longitude span by the shape of the area below the top bar. For an area 400 wide and
 * 800 high, the span of about 0.00069 degrees of latitude gives about 0.00034 of longitude.
 */
const around = (place: Location): MapRegion => ({
  ...place,
  latitudeDelta: LATITUDE_DELTA,
  longitudeDelta: (LATITUDE_DELTA * R.Dimens.MAX_WIDTH) / (R.Dimens.MAX_HEIGHT - R.Dimens.TopBarHeight),
});

/** The member moves the map under a pin to choose a place. The map starts at the member's position. */
export function MapContent() {
  const phone = usePhonePosition();
  const { position, hasAnswered } = phone;
  // This comes before the check of `hasAnswered`, so without any position the notice shows even
  // while the phone has not answered.
  if (!position) return <NoPosition />;
  // The stored position may be old, so the map waits for the phone's answer.
  return hasAnswered ? <PinMap {...phone} position={position} /> : <Spinner style={styles.page} />;
}

/**
 * Without a position there is no map at all; the button leads to the settings.
 */
const NoPosition = () => (
  <View style={styles.noPosition}>
    <AppText style={styles.notice} text={R.I18n.t('delivery_current_location_not_available')} />
    <ColoredButton
      title={R.I18n.t('setting')}
      titleColor="black"
      backgroundColor="white"
      onClicked={() => LocationManager.openSettings(false)}
      style={styles.settings}
    />
  </View>
);

type PinMapProps = ReturnType<typeof usePhonePosition> & { position: Location };

/**
 * Mounted only with a position. `position` is where the phone is and `centre` is where the map is;
 * the two part as soon as the member drags the map.
 */
function PinMap({ position, isLocating, locate }: PinMapProps) {
  const navigation = useNavigation();
  const choose = useAddressChoice();
  const { place, problem, isLooking, lookUp } = usePlaceAt();
  const map = useRef<MapHandle>(null);
  // Kept from the first render. Later positions reach the map through the animation below, not
  // through a new initial region.
  const [initialRegion] = useState(() => around(position));
  const [centre, setCentre] = useState<Location>(initialRegion);
  const [isMoving, setMoving] = useState(false);

  // Taken apart into numbers, so that a new object with equal coordinates does not pull the map
  // back from where the member has moved it.
  const { latitude, longitude } = position;
  useEffect(() => map.current?.animateTo(around({ latitude, longitude }), MOVE_TIME), [latitude, longitude]);

  // Also runs when the map is ready, so the first place is looked up without a drag. It gets the
  // region from the map itself, so the lookup matches what is on the screen.
  const rest = (region: MapRegion) => {
    setMoving(false);
    setCentre(region);
    lookUp(region);
  };
  // During a lookup `place` may still belong to the previous centre, so it does not count as
  // known.
  const isKnown = place !== undefined && !isLooking;
  // An address comes first, then the reason why there is none, then the words for a spot out of
  // range.
  const found = place?.address ?? problem ?? R.I18n.t('delivery_search_out_of_range');
  // Nothing is passed while the map moves or a lookup runs, so an outdated address is not read
  // out.
  useAnnouncement(isMoving || isLooking ? undefined : found);
  // The button has three cases. With a known place and a resting map it chooses that place, with a
  // known place and a moving map it is grey and disabled, and with no known place it is grey too
  // but goes back.
  return (
    <View style={styles.page}>
      <MapView
        ref={map}
        initialRegion={initialRegion}
        markers={[]}
        showsUser
        onReady={rest}
        onRegionChangeStart={() => setMoving(true)}
        onRegionChange={rest}
        style={styles.page}
      />
      <View style={styles.pin}>
        {!isMoving && (
          <View style={[styles.bubble, R.Layout.shadowStyle]}>
            {isLooking ? (
              <Spinner size="small" color={R.Colors.deliveryAccent} />
            ) : (
              <>
                <AppText
                  style={[styles.bubbleTitle, { color: R.Colors.orange, fontFamily: R.Fonts.bold }]}
                  text={R.I18n.t('delivery_current_location')}
                />
                <AppText style={styles.address} text={found} />
              </>
            )}
          </View>
        )}
        {R.Images.ic_marker ? (
          <Picture source={R.Images.ic_marker} resizeMode="contain" style={styles.marker} />
        ) : (
          <Icon name={R.IconName.ic_marker} size={40} color={R.Colors.red} />
        )}
      </View>
      <GPSButton
        state={locationEqualTo(centre, position) ? 'here' : 'elsewhere'}
        isBusy={isLocating}
        onPress={() => void locate()}
        style={styles.gps}
      />
      <ColoredButton
        title={R.I18n.t(isKnown ? 'delivery_to_this_place' : 'back')}
        titleColor="white"
        backgroundColor={isKnown && !isMoving ? R.Colors.deliveryAccent : '#767676'}
        // While the map moves, `place` is still the old one.
        disabled={isKnown && isMoving}
        onClicked={() => (isKnown ? choose(place) : navigation.goBack())}
        style={styles.next}
      />
    </View>
  );
}

/**
 * `pin` lets touches through, otherwise it would block drags in the upper half of the map. The
 * bubble's minimum height keeps it from shrinking when the spinner replaces the text. `next` gets
 * its width from `left` and `right`, hence `auto`.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  noPosition: { alignItems: 'center', flex: 1, gap: 24, justifyContent: 'center', padding: 24 },
  notice: { fontSize: 16, lineHeight: 24, textAlign: 'center' },
  settings: { borderColor: 'black', borderWidth: 1, height: 44, width: 128 },
  // The tip of the pin points at the centre of the map.
  pin: { alignItems: 'center', bottom: '50%', gap: 8, left: 0, pointerEvents: 'none', position: 'absolute', right: 0 },
  bubble: {
    alignItems: 'center',
    backgroundColor: 'white',
    borderRadius: 8,
    gap: 4,
    justifyContent: 'center',
    maxWidth: '90%',
    minHeight: 94,
    padding: 16,
    width: 292,
  },
  bubbleTitle: { fontSize: 14 },
  address: { fontSize: 16, textAlign: 'center' },
  marker: { height: 40, width: 40 },
  gps: { bottom: 96 },
  next: { bottom: 32, left: 64, position: 'absolute', right: 64, width: 'auto' },
});
