import { StyleSheet, type StyleProp, View, type ViewStyle } from 'react-native';

import type { ButtonDescription } from '#/resource/buttons';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';

import { CMSLink } from './CMSLink';
import { ColoredButton, type ColoredButtonProps } from './ColoredButton';

export interface GroupButtonInfo extends ButtonDescription {
  onClicked?: () => void;
}

export interface GroupButtonProps {
  buttonInfos: readonly GroupButtonInfo[];
  /** Defaults for all buttons. A button's own values take precedence. */
  itemProps?: ColoredButtonProps;
  height?: number;
  /** Space between two buttons. */
  padding?: number;
  backgroundColor?: string;
  groupStyle?: StyleProp<ViewStyle>;
}

/** A row of buttons. A press calls `onClicked`, unless the platform has content for `cmsExternalKey`: that opens. */
export function GroupButton(props: GroupButtonProps) {
  const { buttonInfos, itemProps = {}, height = 60, padding = 8, backgroundColor = 'transparent', groupStyle } = props;

  const button = (info: GroupButtonInfo, key?: string) => {
    const { isHidden = false, isDisabled = false, title } = info;
    return (
      <ColoredButton
        {...itemProps}
        key={key}
        testID={info.testID}
        icon={info.icon}
        iconSize={info.iconSize ?? itemProps.iconSize}
        fontSize={info.fontSize ?? itemProps.fontSize}
        boldStyle={info.boldStyle ?? itemProps.boldStyle}
        wrapTextStyle={info.wrapTextStyle}
        title={info.phoneMode || !title ? title : R.I18n.t(title as LocaleKey)}
        subTitle={info.subTitle && R.I18n.t(info.subTitle)}
        disabled={isHidden || isDisabled}
        // `done` is not passed on: these buttons take the next press after 400 ms by themselves.
        onClicked={() => info.onClicked?.()}
        style={[{ marginHorizontal: padding / 2 }, itemProps.style, info.style, { opacity: isHidden ? 0 : 1 }]}
      />
    );
  };

  return (
    <View style={[styles.row, { height, backgroundColor, paddingHorizontal: padding / 2 }, groupStyle]}>
      {buttonInfos.map((info, index) => {
        const key = `CMSLink_${index}`;
        if (!info.cmsExternalKey) return button(info, key);
        return (
          <CMSLink key={key} sectionKey={info.cmsExternalKey} pressable={!info.isDisabled}>
            {button(info)}
          </CMSLink>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({ row: { alignItems: 'center', flexDirection: 'row' } });
