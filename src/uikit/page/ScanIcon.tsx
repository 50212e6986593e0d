import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { Icon } from '#/uikit/text/Icon';

/** The icon of the top bar's scan button. If the icon font lacks its glyph, this picture of `R.Images` is shown. */
export function ScanIcon({ picture = 'ic_qr_code' }: { picture?: string }) {
  const { Colors, Dimens, IconName, IDs } = R;
  const pictures: { [name: string]: number | undefined } = R.Images;
  const testID = IDs.scanQRCodeButtonTop;
  return Icon.hasIcon(IconName.ic_qr_code) ? (
    <Icon
      name={IconName.ic_qr_code}
      size={Dimens.RightQRCodeButtonSize}
      color={Colors.qrCodeRightButton ?? Colors.navBarIcon}
      testID={testID}
    />
  ) : (
    <Picture source={pictures[picture]} testID={testID} resizeMode="contain" style={{ height: 32, width: 32 }} />
  );
}
