import { hasTexts } from '@/core/data/hasTexts';
import type { LocalFile, PickedFile } from '@/platform/filePicker';
import { mistakesOf, type Mistakes } from '@/ui/mistakes';
import type { Store } from '../data/storeRecords';

export interface StoreSettingsForm {
  supportEmail: string;
  paymentEmail: string;
  storeUrl: string;
  storeUsername: string;
  storeAddress: string;
}

export type SettingsField = keyof StoreSettingsForm;

export const settingsOf = (store: Partial<Store> = {}): StoreSettingsForm => ({
  supportEmail: store.store_support_email ?? '',
  paymentEmail: store.store_payment_email ?? '',
  storeUrl: store.store_url ?? '',
  storeUsername: store.store_username ?? '',
  storeAddress: store.store_address ?? '',
});

/** Adds the stored details to a form that had to open without them; what was typed meanwhile stays. */
export const fillIn = (form: StoreSettingsForm, store: Store): StoreSettingsForm => {
  const typed = Object.entries(form).filter(([, text]) => text !== '');
  return { ...settingsOf(store), ...Object.fromEntries(typed) };
};

/**
 * Whether a store has the texts that were sent. Their capital letters count only where nothing else was changed:
 * servers write some texts in small letters.
 */
export const hasSettings = (
  store: Partial<Store>,
  sent: [member: keyof Store, text: string][],
  before: Partial<Store> = {},
): boolean => {
  const asked = Object.fromEntries(sent);
  const isExact = sent.every(([member, text]) => String(store[member] ?? '').trim() === text.trim());
  return isExact || (hasTexts(store, asked) && !hasTexts(before, asked));
};

const SPECIAL = /[!#$%^&*(),?:{}|<>"]/;
const URL = /^(https?:\/\/)?[A-Za-z0-9_.-]+(:\d+)?(\/.*)?$/;

/** Whether a text has a name, one "@", and a domain with a dot inside. */
const hasEmailForm = (text: string) => {
  const [name, place = '', ...more] = text.split('@');
  return !/\s/.test(text) && more.length === 0 && name !== '' && place.slice(1, -1).includes('.');
};

const emailMistake = (text: string, which: 'support' | 'payment') => {
  if (text === '') return undefined;
  if (!hasEmailForm(text)) return `Invalid ${which} email address`;
  const Which = which === 'support' ? 'Support' : 'Payment';
  return SPECIAL.test(text) ? `${Which} email cannot contain special characters (except periods)` : undefined;
};

const usernameMistake = (text: string) => {
  if (text.trim() === '') return 'Store username is required';
  return SPECIAL.test(text) ? 'Store username cannot contain special characters (except periods)' : undefined;
};

/** The mistakes, in the order of the fields. */
export const settingsMistakes = (form: StoreSettingsForm): Mistakes<SettingsField> =>
  mistakesOf({
    supportEmail: emailMistake(form.supportEmail, 'support'),
    paymentEmail: emailMistake(form.paymentEmail, 'payment'),
    storeUrl: form.storeUrl !== '' && !URL.test(form.storeUrl) && 'Invalid store URL',
    storeUsername: usernameMistake(form.storeUsername),
    storeAddress: form.storeAddress.trim() === '' && 'Store address is required',
  });

/**
 * The text fields of a save. An empty field whose detail never arrived is left out: it must not wipe what is
 * stored.
 */
export const settingsParts = (
  form: StoreSettingsForm,
  arrived: Partial<Store> = {},
): [member: keyof Store, text: string][] => {
  const parts: [keyof Store, string][] = [
    ['store_payment_email', form.paymentEmail],
    ['store_support_email', form.supportEmail],
    ['store_url', form.storeUrl],
    ['store_username', form.storeUsername],
    ['store_address', form.storeAddress],
  ];
  return parts.filter(([member, text]) => text !== '' || member in arrived);
};

/**
 * The file name's ending of a picture. The picture's address has it, but in a browser only the picker knows the
 * type.
 */
const endingOf = ({ uri, mimeType }: PickedFile) =>
  /\.([A-Za-z0-9]+)$/.exec(uri)?.[1] ?? mimeType?.split('/')[1] ?? '';

/** A picked picture as it is sent. */
export const logoFile = (picture: PickedFile): LocalFile => {
  const ending = endingOf(picture);
  return { uri: picture.uri, contentType: `image/${ending || 'jpeg'}`, name: `store_logo.${ending}` };
};
