import { getHostName } from '#/core/utils/links';
import type { Environment } from '#/resource/environment';

export const formFields = [
  'name',
  'BASE_URL',
  'PRIVACY_URL',
  'POLICY_URL',
  'CUSTOMER_URL',
  'ONLINE_SHOP_URL',
] as const satisfies (keyof Environment)[];

export type FormField = (typeof formFields)[number];

/** Most servers have all their addresses on one host, so a new host in `BASE_URL` changes the other addresses too. */
export function changeValue(environment: Environment, field: FormField, text: string): Environment {
  const changed = { ...environment, [field]: text };
  if (field !== 'BASE_URL') return changed;
  const host = getHostName(text);
  for (const other of formFields) {
    const address = environment[other];
    if (other === 'name' || other === 'BASE_URL' || !address) continue;
    // A function, because `replace` gives a meaning to marks such as "$&" in a text.
    changed[other] = address.replace(getHostName(address), () => host);
  }
  return changed;
}
