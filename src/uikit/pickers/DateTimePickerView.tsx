import { getDaysInMonth } from 'date-fns/getDaysInMonth';
import { useRef, useState } from 'react';

import { datePartsOf, fromPickedDate, monthName, type PickedDate, toPickedDate } from '#/action/registrationDates';
import { os } from '#/platform/os';
import { R } from '#/resource/registry';

import { PickerModal } from './PickerModal';
import { Wheel, type WheelHandle } from './Wheel';
import { WheelRow } from './WheelRow';

export interface DateTimePickerViewProps<Id> {
  visible?: boolean;
  title?: string;
  /** "DATE_YEARMONTH", "DATE_MONTH", "DATE_MONTHDAY" or "DATE_FULL". */
  type?: string;
  /** Where the wheels start. Later changes have no effect, so each field needs a picker with its own `key`. */
  value?: string;
  id: Id;
  /** Called with the date in the form's format. The form closes the picker. */
  callback: (id: Id, date: string) => void;
  toggle: (id: '', value: '', visible: false, name: '') => void;
  pickerItemTextColor?: string;
}

type DatePart = keyof PickedDate;

/** The first value on each wheel. */
const first: PickedDate = { year: 1900, month: 1, day: 1 };

const daysIn = ({ year, month }: PickedDate) => getDaysInMonth(new Date(year, month - 1));

/** If the new month is too short for the day, its last day is picked. */
function turnDate(date: PickedDate, change: Partial<PickedDate>): PickedDate {
  const next = { ...date, ...change };
  return { ...next, day: Math.min(next.day, daysIn(next)) };
}

function startDate(type: string | undefined, value: string | undefined): PickedDate {
  const date = toPickedDate(type, value);
  return { ...date, year: Math.min(new Date().getFullYear(), Math.max(first.year, date.year)) };
}

const wheelItems: Record<DatePart, (date: PickedDate) => string[]> = {
  year: () => numbers(first.year, new Date().getFullYear()).map((year) => year + R.I18n.t('year')),
  month: () => numbers(1, 12).map((month) => monthName(month).slice(0, 3)),
  day: (date) => numbers(1, daysIn(date)).map((day) => digitsOfDay(day) + R.I18n.t('day')),
};
const numbers = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => from + index);
const digitsOfDay = (day: number) => (os.branch === 'ios' ? String(day).padStart(2, '0') : String(day));

/** Wheels for the parts of a date that a form field asks for. */
export function DateTimePickerView<Id>(props: DateTimePickerViewProps<Id>) {
  const { visible, title = '', type, value, id, callback, toggle, pickerItemTextColor } = props;
  const [date, setDate] = useState(() => startDate(type, value));
  const wheels = useRef<Partial<Record<DatePart, WheelHandle | null>>>({}).current;
  const parts = datePartsOf(type);

  const set = () => {
    // If a wheel still turns, the value under the mark counts.
    const seen: Partial<PickedDate> = {};
    for (const part of parts) seen[part] = first[part] + (wheels[part]?.index ?? date[part] - first[part]);
    const picked = turnDate(date, seen);
    setDate(picked);
    callback(id, fromPickedDate(type, picked));
  };
  return (
    <PickerModal visible={visible} title={title} onCancel={() => toggle('', '', false, '')} onSet={set}>
      <WheelRow>
        {parts.map((part) => (
          <Wheel
            key={part}
            ref={(wheel) => {
              wheels[part] = wheel;
            }}
            label={`${title} ${R.I18n.t(part)}`.trim()}
            items={wheelItems[part](date)}
            selected={date[part] - first[part]}
            onSelect={(index) => setDate((current) => turnDate(current, { [part]: first[part] + index }))}
            color={pickerItemTextColor}
          />
        ))}
      </WheelRow>
    </PickerModal>
  );
}
