import { useRef, useState } from 'react';

import { PickerModal } from './PickerModal';
import { Wheel, type WheelHandle } from './Wheel';
import { WheelRow } from './WheelRow';

export interface OptionPickerProps {
  data: readonly string[];
  /** Where the wheel starts each time it opens. Below 0 if the current value is not in `data`. */
  currentIndex: number;
  visible?: boolean;
  title?: string;
  toggle: () => void;
  /** Called with the chosen text. The caller closes the picker. */
  callback: (option: string) => void;
  pickerItemTextColor?: string;
}

/** A picker with one wheel for a list of texts. */
export function OptionPicker(props: OptionPickerProps) {
  const { data, currentIndex, visible = false, title = '', toggle, callback, pickerItemTextColor } = props;
  const [start, setStart] = useState({ currentIndex, visible });
  const [selected, setSelected] = useState(Math.max(0, currentIndex));
  const wheel = useRef<WheelHandle>(null);
  if (start.currentIndex !== currentIndex || start.visible !== visible) {
    setStart({ currentIndex, visible });
    setSelected(Math.max(0, currentIndex));
  }
  const set = () => {
    const option = data[wheel.current?.index ?? selected];
    if (option !== undefined) callback(option);
  };
  return (
    <PickerModal visible={visible} title={title} onCancel={toggle} onSet={set}>
      <WheelRow>
        <Wheel
          ref={wheel}
          label={title}
          items={data}
          selected={selected}
          onSelect={setSelected}
          color={pickerItemTextColor}
        />
      </WheelRow>
    </PickerModal>
  );
}
