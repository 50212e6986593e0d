/*
 * Shows the card number as a barcode on a card over a dimmed layer. The login state and the number
 * come from the store, but the caller owns `visible`: the card's button and the layer's close
 * request both call `onClosePress`, and the view stays open until the caller changes the prop.
 */
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { isIphoneX } from '#/core/utils/device';
import { os } from '#/platform/os';
import { R } from '#/resource/registry';
import { cardNumberOf } from '#/store/selectors/cardNumber';

import { AnimatedPinView } from './AnimatedPinView';
import { backdrop, IdentityCard } from './IdentityCard';
import { MemberBarcode } from './MemberBarcode';

interface GenerateBarCodeViewProps {
  visible?: boolean;
  onClosePress?: () => void;
}

function topMargin(): number {
  if (os.branch === 'android') return 32;
  return isIphoneX() ? 44 : 20;
}

/** The card number as a barcode over the whole screen. Only registered members see it. */
export function GenerateBarCodeView({ visible = false, onClosePress }: GenerateBarCodeViewProps) {
  // Both flags are needed: someone who is logged in but not registered gets nothing, even with
  // `visible` set.
  const isMember = useAppSelector(({ user }) => user.isLoggedIn && user.isDataRegistered);
  const cardNumber = useAppSelector(({ user }) => cardNumberOf(user));
  // Without a card number the card still opens, with its title and button but no barcode.
  if (!isMember) return null;
  const title = R.I18n.t('title_barcode_view');
  return (
    <AnimatedPinView holdsPopups visible={visible} label={title} onRequestClose={onClosePress} style={backdrop}>
      <IdentityCard
        title={title}
        titleColor={R.Colors.titleBarCodeText}
        closeColor={R.Colors.closeButtonBarCode}
        closeTextColor={R.Colors.closeTextBarCode}
        onClosePress={onClosePress}
        style={{ marginTop: topMargin() }}
      >
        {!!cardNumber && <MemberBarcode cardNumber={cardNumber} />}
      </IdentityCard>
    </AnimatedPinView>
  );
}
