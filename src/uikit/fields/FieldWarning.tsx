import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Icon } from '#/uikit/text/Icon';

import type { useFieldWarning } from './useFieldWarning';
import { WarningBubble } from './WarningBubble';

interface FieldWarningProps {
  warning: ReturnType<typeof useFieldWarning>;
  color: string | undefined;
}

/** At the end of a sign-in field: a sign that something is wrong, and what, for a while or on a press. */
export function FieldWarning({ warning: { key, isBubbleShown, repeat }, color }: FieldWarningProps) {
  if (!key) return null;
  const text = R.I18n.t(key);
  return (
    <>
      <PressArea testID={R.IDs.warningButton} label={text} hitSlop={12} onPress={repeat}>
        <Icon name={R.IconName.ic_alert} size={20} color={color} />
      </PressArea>
      {isBubbleShown && (
        <WarningBubble testID={R.IDs.warningPopup} color={color} textColor={R.Colors.bottomAlertText} text={text} />
      )}
    </>
  );
}
