/*
 * Handles the registration form: it gives out the fields, checks and stores the answers, opens
 * accounts and stores the avatar. Answers belong to the member and not to an account, so saving
 * them once changes what every account of that member shows. update and saveProfile both run
 * saveAnswers before finishRegistration, so refused answers leave the registration flags as they
 * were. The welcome mail and message go out only when the member's own flag turns true for the
 * first time.
 */
import { randomUUID } from 'node:crypto';

import type { OperationReply } from '#/core/api/types/operations';
import type { RegistrationField } from '#/core/api/types/registration';

import type { Account, Member, PlatformData } from '../data';
import { list, record, text } from '../json';
import { Refusal } from '../refusal';
import type { Call, MemberCall, Route } from '../router';
import { accountOf, createAccount, sendMail } from './members';
import { answeredFields, describeEntry, describeRetailer } from './records';
import { sendMessage } from './sendMessage';

/** The stored formats of dates. The app would show any other format as a broken date. */
const DATE_FORMS: { [inputType: string]: RegExp } = {
  DATE_MONTH: /^(0[1-9]|1[0-2])$/,
  DATE_MONTHDAY: /^(0[1-9]|1[0-2])\/(0[1-9]|[12]\d|3[01])$/,
  DATE_YEARMONTH: /^\d{4}\/(0[1-9]|1[0-2])$/,
  DATE_FULL: /^\d{4}\/(0[1-9]|1[0-2])\/(0[1-9]|[12]\d|3[01])$/,
};

/**
 * An empty value is accepted for every known field, which is how an answer is cleared. Whether a
 * field is required isn't checked here.
 */
function isAcceptable(field: RegistrationField | undefined, value: string): boolean {
  if (!field) return false;
  if (value === '') return true;
  // An inputType without a pattern accepts any text, because only a missing pattern reaches the
  // fallback; a failed test stays false. DATE_FULL takes '2024/04/01' but not '2024/4/1'.
  if (field.fieldType === 'DATE') return DATE_FORMS[field.inputType ?? '']?.test(value) ?? true;
  // Without a list of values the field is free text. With a list, the value must be the id of an
  // option, not its label, and an empty list accepts no answer.
  return !field.values || field.values.some((option) => option.id === value);
}

/**
 * Stores all the answers or none: every entry is checked before the first is written.
 */
export function saveAnswers(data: PlatformData, member: Member, answers: unknown): void {
  const given = list(answers).map((entry) => ({ id: text(record(entry).id), value: text(record(entry).value) }));
  const fieldOf = (id: string) => data.registrationFields.find((field) => field.id === id);
  // The lookup also catches ids that are not in the form, so no unknown key gets into
  // member.answers.
  const wrong = given.find(({ id, value }) => !isAcceptable(fieldOf(id), value));
  if (wrong) throw new Refusal('VALIDATION_ERROR', { message: 'VALIDATION_ERROR' });
  // Entries are written in the order given, so the last one wins when an id comes twice.
  for (const { id, value } of given) {
    member.answers[id] = value;
    // The field with the NAME style also sets the display name. Clearing that answer leaves the
    // earlier name in place.
    if (fieldOf(id)?.displayStyle === 'NAME' && value) member.name = value;
  }
}

function finishRegistration({ data, member, now }: MemberCall, account: Account | undefined): void {
  // Must be read before the flag is set on the next line, or the welcome would never be sent.
  const first = !member.dataRegistered;
  member.dataRegistered = true;
  if (account) account.dataRegistered = true;
  // The account's flag is already set by now, so a member who registers with a second retailer
  // still gets that account completed, without another welcome.
  if (!first) return;
  sendMail(data, member, 'welcome', now);
  sendMessage(member, {
    id: `message-${randomUUID()}`,
    subject: 'ご入会ありがとうございます',
    html: `<p>${member.name ? `${member.name}様` : 'お客さま'}</p><p>焼肉 ペロリンの会員にご登録いただき、ありがとうございます。
      入会特典のクーポンをお届けしました。クーポン画面からご利用ください。</p>
      <p><img src="cid:welcome" width="280"></p>`,
    pictures: { welcome: '/_media/welcome-gift.png' },
    receivedAt: now,
  });
}

/**
 * A member without an account at this retailer still gets the form with the answers already given,
 * so they needn't be typed again.
 */
function fields({ data, member, query }: MemberCall): OperationReply<'getFieldsRegister'> {
  const retailerId = query.get('retailerId') ?? '';
  const account = Object.values(member.accounts).find((entry) => entry.retailerId === retailerId);
  if (account) return { status: 0, ...describeEntry(data, member, account) };
  return {
    status: 0,
    customer: { dataRegistered: false, data: answeredFields(data, member) },
    retailer: describeRetailer(data, retailerId),
  };
}

function platformFields({ data }: Call): OperationReply<'getFieldsRegisterInPlatform'> {
  return { status: 0, platform: { registrationDefinition: data.registrationFields } };
}

function update(call: MemberCall): OperationReply<'updateFieldsRegister'> {
  const body = record(call.body.json);
  // Without an accountId, only the member's own registration is finished. The account is looked up
  // before anything is saved.
  const account = 'accountId' in body ? accountOf(call.member, text(body.accountId)) : undefined;
  saveAnswers(call.data, call.member, body.data);
  finishRegistration(call, account);
  return { status: 0 };
}

/**
 * The body is the list of answers itself, whereas update expects it under data.
 */
function saveProfile(call: MemberCall): OperationReply<'saveCustomerProfiles'> {
  const retailerId = call.query.get('retailerId') ?? '';
  saveAnswers(call.data, call.member, call.body.json);
  // Runs after saveAnswers, so refused answers open no account. Sending the form again reuses the
  // existing account.
  const account =
    Object.values(call.member.accounts).find((entry) => entry.retailerId === retailerId) ??
    createAccount(call.data, call.member, retailerId, call.now);
  finishRegistration(call, account);
  return { status: 0, accountId: account.id };
}

/**
 * Opens an account without finishing the registration. Unlike saveProfile, it refuses when the
 * member already has an account at the retailer.
 */
function join({ data, member, body, now }: MemberCall): OperationReply<'createAccountInPlatForm'> {
  const wanted = record(body.json);
  const retailerId = text(wanted.retailerId);
  if (!data.retailers[retailerId]) throw new Refusal('RETAILER_NOT_FOUND', { http: 404 });
  if (Object.values(member.accounts).some((account) => account.retailerId === retailerId)) {
    throw new Refusal('ACCOUNT_FOR_PERSON_ALREADY_EXISTS');
  }
  const account = createAccount(data, member, retailerId, now);
  account.tierGroupId = text(wanted.tierGroupId);
  return { status: 0, accountId: account.id };
}

function addressOfZipCode({ data, query }: Call): OperationReply<'getAddressByZipcode'> {
  // Zip codes are compared by digits alone, so '150-0001' is looked up as '1500001'. An unknown
  // code isn't an error: the reply just has no address.
  const zipCode = (query.get('zipcode') ?? '').replace(/\D/g, '');
  const place = data.places.find((entry) => entry.zipCode === zipCode);
  return place ? { status: 0, address: place.address, prefecture: place.prefecture } : { status: 0 };
}

function updateAvatar({ state, data, member, body }: MemberCall): OperationReply<'updateAvatar'> {
  const request = record(record(body.json).request);
  accountOf(member, text(request.accountId));
  const image = body.files.image;
  if (!image || !image.type.startsWith('image/')) throw new Refusal('VALIDATION_ERROR');
  // This name ties three things together: the key of the stored image, the URL under /_media/ and,
  // with a prefix, the media id that answeredFields returns as the avatar's value.
  const name = `upload-${randomUUID()}.jpg`;
  state.uploads.set(name, image);
  member.avatarMediaId = `media-${name}`;
  data.media[member.avatarMediaId] = {
    id: member.avatarMediaId,
    url: `/_media/${name}`,
    name: '',
    displayType: 'AVATAR',
  };
  return { status: 0 };
}

export const registrationRoutes: Route[] = [
  { method: 'POST', path: '/api/sessions/me/registration/fields', member: fields },
  { method: 'GET', path: '/api/platforms/:platformCode', open: platformFields },
  { method: 'PUT', path: '/api/registration/update', member: update },
  { method: 'POST', path: '/api/sessions/:sessionId/saveCustomerProfiles', member: saveProfile },
  { method: 'POST', path: '/api/accounts/create', member: join },
  { method: 'GET', path: '/api/utils/zipCode', open: addressOfZipCode },
  { method: 'POST', path: '/api/registration/image/update', member: updateAvatar },
];
