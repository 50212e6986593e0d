import type { StoreEvent } from '#/core/api/types/store';
import { digitsOf } from '#/core/utils/text';
import { R } from '#/resource/registry';

/** The texts in the fields of the form. */
export interface ThankYouForm {
  /** Year, month and day joined by slashes. */
  date: string;
  people: string;
  spent: string;
  comments: string;
}

export const emptyForm: ThankYouForm = { date: '', people: '', spent: '', comments: '' };

export const isComplete = (form: ThankYouForm): boolean => Object.values(form).every((value) => value !== '');

/** Year, month and day. Month and day have two digits. */
export function partsOf(date: string) {
  const [year = '', month = '', day = ''] = date.split('/');
  return { year, month: month && month.padStart(2, '0'), day: day && day.padStart(2, '0') };
}

/** The digits of the text. If it is too long for a number, the field keeps its old value. */
export const typedNumber = (text: string, before: string): string => (text.length < 10 ? digitsOf(text) : before);

export function thankYouEvent(storeId: string, { date, people, spent, comments }: ThankYouForm): StoreEvent {
  return {
    storeId,
    eventKey: 'THANK_YOU',
    eventDetails: {
      date: date && R.I18n.t('year_month_day', partsOf(date)),
      spent: `${spent}円`,
      numberOfPeople: `${people}人`,
      comments,
    },
  };
}
