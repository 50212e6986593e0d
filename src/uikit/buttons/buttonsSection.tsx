/*
 * Shows the buttons in their various states, as one section of the gallery. `ColoredButton` gets
 * most of its states from a table that is turned into one `State` each, while the groups, outlined
 * buttons and sign-in buttons are written out below it. Colours and icons are read from `R` inside
 * `Section`, so each render takes the current ones.
 */
import { View } from 'react-native';

import { R } from '#/resource/registry';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';

import { AppButton } from './AppButton';
import { ColoredButton, type ColoredButtonProps } from './ColoredButton';
import { GroupButton } from './GroupButton';
import { SocialButton } from './SocialButton';

function Section() {
  // Spread before a state's own props, which therefore win: `light` and the disabled state replace
  // this background.
  const look = { backgroundColor: R.Colors.primary, titleColor: 'white' };
  const light = { backgroundColor: 'white', titleColor: '#1A1A1A', iconColor: '#1A1A1A', hasShadow: true };
  // A key serves as the name of the state, as its React key and as the end of its test ID, as in
  // `button-plain`, so renaming a state changes that ID too. The states appear in the order
  // written here, as long as no name is a whole number, because JavaScript lists such keys first.
  const states: { [name: string]: ColoredButtonProps } = {
    plain: { title: '予約する' },
    'with a glyph': { title: '電話', icon: R.IconName.ic_phone, iconSize: 20 },
    'with a badge': { title: 'お知らせ', icon: R.IconName.ic_email, iconSize: 20, showBadge: true, ...light },
    'with an unknown glyph': { title: '予約', icon: 'ic_none' },
    vertical: {
      title: 'スタンプ',
      type: 'vertical',
      icon: R.IconName.ic_point,
      iconSize: 20,
      verticalFontSize: 12,
    },
    'with a shadow': { title: '確認', hasShadow: true, borderRadiusSize: 22 },
    'with a subtitle': { title: 'ログイン', subTitle: '会員の方' },
    'subtitle below': {
      title: 'ログイン',
      subTitle: '会員の方',
      alignTitleVertical: true,
      style: { height: 56 },
    },
    disabled: { title: '送信する', disabled: true, backgroundColor: '#767676' },
    'busy after a press': { title: '押してください', usingIndicator: true, waitingComplete: true },
    'long text': { title: 'オンラインショップでテイクアウトを注文する' },
  };
  // The last outlined button sets `textColor` again after this spread. Otherwise its text would
  // have the same colour as its fill.
  const outline = { title: '確定', strokeColor: R.Colors.primary, textColor: R.Colors.primary };
  // The sign-in buttons follow the list in `R.Enums`. Its entries serve as keys, so they must
  // differ from each other.
  return (
    <>
      {Object.entries(states).map(([name, props]) => (
        <State key={name} name={name}>
          <View style={{ width: 168 }}>
            <ColoredButton {...look} testID={`button-${name}`} {...props} />
          </View>
        </State>
      ))}
      <State name="two in a row" wide>
        <View style={{ flexDirection: 'row', gap: 8 }}>
          <ColoredButton {...look} title="いいえ" />
          <ColoredButton {...look} title="はい" />
        </View>
      </State>
      <State name="group" wide>
        <GroupButton
          itemProps={{ ...look, iconSize: 16, fontSize: 12 }}
          buttonInfos={[
            { title: '03-1234-5678', phoneMode: true, icon: R.IconName.ic_phone },
            { title: 'point_history', isHidden: true },
            { title: 'point_history' },
          ]}
        />
      </State>
      <State name="outlined" wide>
        <AppButton {...outline} />
        <AppButton {...outline} loading />
        <AppButton {...outline} disabled disableStrokeColor="#767676" disableTextColor="#767676" />
        <AppButton {...outline} fillColor={R.Colors.primary} textColor="white" />
      </State>
      <State name="sign-in" wide>
        {R.Enums.SOCIAL_BUTTON_INFO.map((type) => (
          <SocialButton key={type} type={type} />
        ))}
      </State>
    </>
  );
}

export const buttonsSection: GallerySection = { name: 'Buttons', Section };
