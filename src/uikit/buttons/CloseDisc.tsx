import { StyleSheet } from 'react-native';

import { R } from '#/resource/registry';
import { Icon } from '#/uikit/text/Icon';

import { PressArea, type PressAreaProps } from './PressArea';

type CloseDiscProps = Pick<PressAreaProps, 'testID' | 'disabled' | 'onPress' | 'style'>;

/** The round close button of a card or a picture. It is dark, so that it can be seen on any background. */
export function CloseDisc({ style, ...props }: CloseDiscProps) {
  return (
    <PressArea hitSlop={8} label={R.I18n.t('btn_close')} style={[styles.disc, style]} {...props}>
      <Icon name={R.IconName.ic_close_popup} size={32} color="white" />
    </PressArea>
  );
}

const styles = StyleSheet.create({
  disc: {
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
    borderRadius: 16,
    height: 32,
    justifyContent: 'center',
    width: 32,
  },
});
