import type { StoreEvent } from '#/core/api/types/store';
import { digitsOf } from '#/core/utils/text';
import { R } from '#/resource/registry';

/** What the member has filled in, each as it stands in the form. */
export interface ThankYouForm {
  /** Year, month and day joined by slashes. */
  date: string;
  people: string;
  spent: string;
  comments: string;
}

export const emptyForm: ThankYouForm = { date: '', people: '', spent: '', comments: '' };

export const isComplete = (form: ThankYouForm): boolean => Object.values(form).every((value) => value !== '');

/** The date in its parts; two digits for month and day. */
export function partsOf(date: string) {
  const [year = '', month = '', day = ''] = date.split('/');
  return { year, month: month && month.padStart(2, '0'), day: day && day.padStart(2, '0') };
}

/** The digits of what was typed; a text too long for any number leaves the field as it was. */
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
