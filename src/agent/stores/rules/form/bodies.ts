/*
 * Turns a store's form into request bodies and a stored store back into a form, and words the
 * failures of such requests. Both bodies build on the same basics: a new store leaves empty
 * details out, while an existing one gets them empty. formFromStore goes the other way, and an
 * update uses it again to see whether the phone number was touched. Two forms count as the same
 * when the bodies they would create match, so a change in how a body is built also changes what
 * counts as an edit.
 */
import { COUNTRIES } from '@/agent/core/rules/countries';
import type { AgentStore } from '@/agent/stores/data/records';
import { joinAddress, splitAddress } from './address';
import { stripScheme, toSlug, withScheme } from './fields';
import { effective, HEARD_OPTIONS, INDUSTRY_OPTIONS, OTHER } from './options';
import { joinPhone, phoneCountryOf, phoneOf, splitPhone } from './phone';
import type { StoreForm } from './storeForm';

/** The body of a request that creates or changes a store. */
export type StoreBody = Partial<Record<string, string | string[] | boolean>>;

/**
 * The lookup is exact, so the code must be in capitals. An unknown or empty code gives an empty
 * name.
 */
const nameOfCountry = (code: string) => COUNTRIES[code]?.name ?? '';

/**
 * The country goes in by its name, not its code, and formFromStore gives splitAddress that same
 * name to take the text apart.
 */
const addressOf = (form: StoreForm) =>
  joinAddress(
    { street: form.addrStreet, city: form.addrCity, state: form.addrState, postal: form.addrPostal },
    nameOfCountry(form.country),
  );

const linkOf = (address: string) => (address.trim() ? withScheme(address) : '');

/**
 * Only empty texts and undefined are dropped. False and empty lists stay, which is why
 * createStoreBody tests the length of cartSoftware itself.
 */
const whenSet = (body: StoreBody): StoreBody =>
  Object.fromEntries(Object.entries(body).filter(([, value]) => value !== '' && value !== undefined));

/** The members that both kinds of requests always have. */
const basicsOf = (form: StoreForm): StoreBody => ({
  name: form.name.trim(),
  agentWalletId: form.walletId,
  addressStreet: form.addrStreet.trim(),
  addressCity: form.addrCity.trim(),
  addressState: form.addrState.trim(),
  addressPostal: form.addrPostal.trim(),
  receivePartnerEmails: form.receivePartnerEmails,
  ...(form.settlementCurrencies.length > 0 && {
    settlementCurrencies: form.settlementCurrencies,
    primaryCurrency: form.primaryCurrency,
  }),
  ...whenSet({
    logoUrl: form.logoUrl.trim(),
    industry: effective(form.industry, form.industryOther),
    primaryContactEmail: form.contactEmail.trim(),
    primaryContactPhone: phoneOf(form),
  }),
});

/**
 * Details that a new store leaves out while they are empty. For an existing store they are sent empty, which
 * clears them.
 */
const detailsOf = (form: StoreForm): StoreBody => ({
  howHeard: effective(form.howHeard, form.howHeardOther),
  referralCode: form.referralCode.trim(),
  businessPhone: phoneOf(form),
  supportEmail: form.supportEmail.trim(),
  country: form.country,
  websiteUrl: linkOf(form.websiteUrl),
  mobileAppUrl: linkOf(form.mobileAppUrl),
  productDescription: form.productDescription.trim(),
  cartSoftwareOther: form.cartSoftware.includes('other') ? form.cartSoftwareOther.trim() : '',
  specialInstructions: form.specialInstructions.trim(),
});

/**
 * The handle and the business name stand outside whenSet, so they are in the body even when they
 * are empty.
 */
export const createStoreBody = (form: StoreForm): StoreBody => ({
  ...basicsOf(form),
  storeUsername: toSlug(form.handle),
  businessName: form.businessName.trim(),
  ...whenSet({ ...detailsOf(form), businessAddress: addressOf(form) }),
  ...(form.cartSoftware.length > 0 && { cartSoftware: form.cartSoftware }),
});

/**
 * Empty texts are passed over like missing ones, so the first number with any content wins.
 */
const storedPhone = (store: AgentStore) =>
  store.businessPhone || store.primaryContactPhone || store.primaryContact?.phone || '';

/** Whole numbers that nobody has touched go back as they came. */
const untouchedPhones = (form: StoreForm, store: AgentStore): StoreBody => {
  // The stored number is split again in the way the form first got it, so both sides are compared
  // in the same shape.
  const before = formFromStore(store);
  const phone = storedPhone(store);
  const isSame = form.phoneLocal === before.phoneLocal && phoneCountryOf(form) === phoneCountryOf(before);
  // A stored number without its plus is not whole. Then nothing is returned, and the numbers that
  // basicsOf and detailsOf composed from the form stand.
  return isSame && phone.startsWith('+')
    ? { primaryContactPhone: store.primaryContactPhone || phone, businessPhone: phone }
    : {};
};

/**
 * Later spreads win, so untouchedPhones must follow basicsOf and detailsOf to replace their phone
 * numbers. The cartSoftware list is sent even when empty, so that removing the last entry reaches
 * the server.
 */
export const updateStoreBody = (
  form: StoreForm,
  store: AgentStore,
  hasAddressChanged: boolean,
): StoreBody => {
  // An unchanged slug is turned into an empty text below, which whenSet drops, so the handle is
  // sent only when it differs. An emptied handle is dropped in the same way.
  const slug = toSlug(form.handle);
  return {
    ...basicsOf(form),
    ...detailsOf(form),
    ...untouchedPhones(form, store),
    cartSoftware: form.cartSoftware,
    ...whenSet({
      storeUsername: slug === store.storeUsername ? '' : slug,
      businessName: form.businessName.trim(),
      primaryContactName: form.contactName.trim(),
    }),
    ...(hasAddressChanged && { businessAddress: addressOf(form) }),
  };
};

/** A stored answer that is not among the options was typed by the merchant. */
const choiceOf = (stored: string | undefined, options: string[]): [option: string, other: string] => {
  // No stored answer leaves the choice open instead of selecting "Other".
  if (!stored) return ['', ''];
  // "Florist" becomes "Other" with "Florist" as its text. A stored "Other" also fills the text,
  // because effective would otherwise send an empty answer back.
  return stored !== OTHER && options.includes(stored) ? [stored, ''] : [OTHER, stored];
};

const INDUSTRIES = INDUSTRY_OPTIONS.map(({ value }) => value);

/**
 * The currency and cart lists are the store's own arrays, not copies, so they must be replaced and
 * not changed in place.
 */
export const formFromStore = (store: AgentStore): StoreForm => {
  const country = store.country?.toUpperCase() ?? '';
  // The parts split from the single address line fill in only for separate parts that are missing.
  // A part stored as an empty text stays empty.
  const address = splitAddress(store.businessAddress ?? '', nameOfCountry(country));
  const contact = store.primaryContact;
  const stored = storedPhone(store);
  const isWhole = stored.trim().startsWith('+');
  // A number without a plus first gets the calling code of the store's country: "0712 345 678" in
  // KE becomes "+254712345678" and is then split. Without a country it is split as it stands.
  const phone = splitPhone(isWhole || !country ? stored : joinPhone(country, stored), country);
  const [industry, industryOther] = choiceOf(store.industry, INDUSTRIES);
  const [howHeard, howHeardOther] = choiceOf(store.howHeard, HEARD_OPTIONS);
  return {
    name: store.name,
    handle: store.storeUsername ?? '',
    logoUrl: store.logoUrl ?? '',
    productDescription: store.productDescription ?? '',
    walletId: store.agentWalletId ?? '',
    settlementCurrencies: store.settlementCurrencies,
    primaryCurrency: store.primaryCurrency ?? '',
    businessName: store.businessName ?? '',
    industry,
    industryOther,
    addrStreet: store.addressStreet ?? address.street,
    addrCity: store.addressCity ?? address.city,
    addrState: store.addressState ?? address.state,
    addrPostal: store.addressPostal ?? address.postal,
    country,
    contactName: store.primaryContactName || contact?.name || '',
    contactEmail: store.primaryContactEmail || contact?.email || '',
    supportEmail: store.supportEmail ?? '',
    phoneCountry: phone.iso ?? country,
    phoneLocal: phone.local,
    websiteUrl: stripScheme(store.websiteUrl ?? ''),
    mobileAppUrl: stripScheme(store.mobileAppUrl ?? ''),
    referralCode: store.referralCode ?? '',
    howHeard,
    howHeardOther,
    cartSoftware: store.cartSoftware,
    cartSoftwareOther: store.cartSoftwareOther ?? '',
    specialInstructions: store.specialInstructions ?? '',
    receivePartnerEmails: store.receivePartnerEmails ?? false,
  };
};

/**
 * The form in a shape that changes only when the saved store would: without spaces around texts, without hidden texts,
 * and with e-mail addresses in small letters, as servers may write them.
 */
const saved = (form: StoreForm) => {
  const [contactEmail, supportEmail] = [form.contactEmail.toLowerCase(), form.supportEmail.toLowerCase()];
  // createStoreBody has no contact name, so it is added here. The order within lists counts, since
  // the comparison is on the JSON text.
  return JSON.stringify([createStoreBody({ ...form, contactEmail, supportEmail }), form.contactName.trim()]);
};

export const isSameForm = (a: StoreForm, b: StoreForm) => saved(a) === saved(b);

const ADDRESS_FIELDS = ['addrStreet', 'addrCity', 'addrState', 'addrPostal', 'country'] as const;

/**
 * The comparison is exact, so even an added space counts as a change, unlike in isSameForm.
 */
export const isSameAddress = (a: StoreForm, b: StoreForm) =>
  ADDRESS_FIELDS.every((field) => a[field] === b[field]);

interface StoreFailure {
  status?: number;
  message?: string;
}

const NOT_YOUR_WALLET = "You don't own that agent wallet. Pick one of yours.";

/**
 * A 403 comes before the server's own message. A 400 is taken as a handle in use only when no
 * message came with it.
 */
export const createStoreError = ({ status, message }: StoreFailure): string => {
  if (status === 403) return NOT_YOUR_WALLET;
  if (message) return message;
  return status === 400
    ? 'That handle is already taken. Try another.'
    : "Couldn't create the store. Please try again.";
};

/**
 * An empty message counts as none, so the merchant still gets a sentence to read.
 */
export const saveStoreError = ({ status, message }: StoreFailure): string =>
  status === 403 ? NOT_YOUR_WALLET : message || "Couldn't save. Try again.";

/**
 * Here a 403 is about owning the store, not the wallet, so the text differs from the one for
 * saving.
 */
export const deactivateStoreError = ({ status, message }: StoreFailure): string =>
  status === 403
    ? 'Only the store owner can deactivate a store.'
    : message || "Couldn't deactivate the store. Try again.";

export const reactivateStoreError = ({ status, message }: StoreFailure): string =>
  status === 403
    ? 'Only the store owner can reactivate a store.'
    : message || "Couldn't reactivate the store. Try again.";
