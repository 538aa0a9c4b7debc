import { withLatest } from '@/core/flow/withLatest';

/** The details of a store, as they stand in the fields of its form. */
export interface StoreForm {
  name: string;
  handle: string;
  logoUrl: string;
  productDescription: string;
  walletId: string;
  settlementCurrencies: string[];
  /** The main currency, which is one of `settlementCurrencies`. */
  primaryCurrency: string;
  businessName: string;
  industry: string;
  industryOther: string;
  addrStreet: string;
  addrCity: string;
  addrState: string;
  addrPostal: string;
  country: string;
  contactName: string;
  contactEmail: string;
  supportEmail: string;
  /** Empty while the number has the calling code of `country`. */
  phoneCountry: string;
  phoneLocal: string;
  /** An address without its scheme, like the other links here. */
  websiteUrl: string;
  mobileAppUrl: string;
  referralCode: string;
  howHeard: string;
  howHeardOther: string;
  cartSoftware: string[];
  cartSoftwareOther: string;
  specialInstructions: string;
  receivePartnerEmails: boolean;
}

type FieldsOf<Value> = {
  [Key in keyof StoreForm]: StoreForm[Key] extends Value ? Key : never;
}[keyof StoreForm];

export type StoreTextField = FieldsOf<string>;

export const emptyStoreForm = (): StoreForm => ({
  name: '',
  handle: '',
  logoUrl: '',
  productDescription: '',
  walletId: '',
  settlementCurrencies: [],
  primaryCurrency: '',
  businessName: '',
  industry: '',
  industryOther: '',
  addrStreet: '',
  addrCity: '',
  addrState: '',
  addrPostal: '',
  country: '',
  contactName: '',
  contactEmail: '',
  supportEmail: '',
  phoneCountry: '',
  phoneLocal: '',
  websiteUrl: '',
  mobileAppUrl: '',
  referralCode: '',
  howHeard: '',
  howHeardOther: '',
  cartSoftware: [],
  cartSoftwareOther: '',
  specialInstructions: '',
  receivePartnerEmails: false,
});

/** The most characters that a field takes. */
export const MAX = {
  name: 60,
  handle: 30,
  businessName: 80,
  productDescription: 500,
  address: 120,
  city: 60,
  state: 60,
  contactName: 80,
  industry: 80,
  specialInstructions: 500,
  referralCode: 40,
  email: 254,
  url: 200,
  postal: 12,
} as const;

const TOGETHER: (keyof StoreForm)[][] = [
  ['settlementCurrencies', 'primaryCurrency'],
  ['industry', 'industryOther'],
  ['addrStreet', 'addrCity', 'addrState', 'addrPostal', 'country'],
  ['phoneCountry', 'phoneLocal'],
  ['howHeard', 'howHeardOther'],
  ['cartSoftware', 'cartSoftwareOther'],
];

/** What a form says that rests on `base`, for a store that has changed by `now`. */
export const latestStoreForm = (form: StoreForm, base: StoreForm | undefined, now: StoreForm) =>
  withLatest(form, base, now, TOGETHER);
