/*
 * Checks a store registration step by step and turns the finished draft into the application that
 * is sent. STEP_RULES drives the checks: stepErrors runs the rules of one step, and allErrors runs
 * each step and merges what they find. The chosen carts live in the draft as one text joined by
 * commas, which chosenCarts and toggleShoppingCart take apart and put together again. After
 * sending, isMadeFrom compares a store with the application.
 */
import { hasTexts } from '@/core/data/hasTexts';
import type { EMPTY_STORE_REGISTRATION } from '@/core/state/AppContext';
import { fieldsToMend, type Mistakes } from '@/ui/mistakes';
import type { Store, StoreApplication } from '../data/storeRecords';

/** What the merchant has typed, exactly as it was typed. */
export type StoreRegistrationFormData = typeof EMPTY_STORE_REGISTRATION;

/**
 * Leaves only fields that hold text, so that mistakeIn can check whichever field a rule names.
 */
export type RegistrationField = Exclude<keyof StoreRegistrationFormData, 'receiveEmails'>;
type RegistrationMistakes = Mistakes<RegistrationField>;

/**
 * No name may contain a comma, since the chosen names are kept in one text that is split at
 * commas.
 */
export const SHOPPING_CARTS = ['Shopify', 'WooCommerce', 'Instacart', 'WordPress', 'None', 'Other'];

/**
 * Letters are the plain A to Z, so "Café" fails, as does "&". Spaces and line breaks are allowed.
 */
const PLAIN_TEXT = /^[A-Za-z0-9\s.,'#\-()/]*$/;
const USERNAME = /^[A-Za-z0-9_-]+$/;
/**
 * The last part of the domain has two to six letters: ".uk" passes, while ".c" and ".example" do
 * not.
 */
const EMAIL = /^[A-Za-z0-9._-]+@[A-Za-z0-9.-]+\.[A-Za-z]{2,6}$/;
/** All spellings of the brand begin with this text. */
const BRAND = 'quimbel';

/**
 * The text is put in small letters first because BRAND is written in them; "QUIMBEL_shop" is
 * caught.
 */
const containsForbiddenWord = (text: string) => text.toLowerCase().includes(BRAND);
const isValidField = (text: string) => PLAIN_TEXT.test(text) && !containsForbiddenWord(text);

/**
 * The message is told when the function returns false.
 */
type Check = [isRight: (text: string) => boolean, message: string];

/**
 * Checks run only on a text that is not empty. Without checks any such text is accepted, as for
 * the telephone.
 */
interface Rule {
  field: RegistrationField;
  whenMissing: string;
  checks?: Check[];
}

const plain = (what: string): Check[] => [
  [isValidField, `${what} cannot contain special characters or any form of the word 'quimbelsarnix'`],
];
const EMAIL_CHECKS: Check[] = [[(text) => EMAIL.test(text), 'Please enter a valid email address']];

/** What each step asks for, in the order of its fields. */
const STEP_RULES: Rule[][] = [
  [
    { field: 'hearAboutUs', whenMissing: 'This field is required', checks: plain('This field') },
    { field: 'businessName', whenMissing: 'Business name is required', checks: plain('Business name') },
    { field: 'name', whenMissing: 'Name is required', checks: plain('Name') },
    {
      field: 'username',
      whenMissing: 'Username is required',
      checks: [
        [
          (text) => USERNAME.test(text),
          'Username only allows letters, numbers, dashes and underscores. No spaces allowed.',
        ],
        [(text) => !containsForbiddenWord(text), 'Username contains forbidden keywords'],
      ],
    },
    { field: 'industry', whenMissing: 'Industry is required', checks: plain('Industry') },
  ],
  [
    { field: 'paymentEmail', whenMissing: 'Payment email is required', checks: EMAIL_CHECKS },
    { field: 'supportEmail', whenMissing: 'Support email is required', checks: EMAIL_CHECKS },
    {
      field: 'address',
      whenMissing: 'Address is required',
      checks: [[isValidField, 'Address contains invalid special characters']],
    },
    { field: 'telephone', whenMissing: 'Telephone is required' },
    { field: 'website', whenMissing: 'Website or mobile URL is required' },
  ],
  [{ field: 'shoppingCart', whenMissing: 'Please select at least one shopping cart option' }],
];

/**
 * Steps count from 0, so three steps give 2.
 */
export const LAST_STEP = STEP_RULES.length - 1;

/**
 * The first check that fails gives the message, so the order of the checks matters. With none
 * failing, find returns undefined and so does this.
 */
const mistakeIn = (text: string, { whenMissing, checks = [] }: Rule) =>
  text === '' ? whenMissing : checks.find(([isRight]) => !isRight(text))?.[1];

/** What has to be mended in a step, the first field first. */
export const stepErrors = (draft: StoreRegistrationFormData, step: number): RegistrationMistakes =>
  Object.fromEntries(
    STEP_RULES[step]!.map((rule) => [rule.field, mistakeIn(draft[rule.field], rule)]).filter(
      ([, message]) => message,
    ),
  );

/** The mistakes in the whole form, with the earliest step that has one. */
export const allErrors = (draft: StoreRegistrationFormData) => {
  // One entry for each step, in order, so that a position in this list is the number of a step.
  const bySteps = STEP_RULES.map((_rules, step) => stepErrors(draft, step));
  // No field belongs to two steps, so merging overwrites nothing.
  const errors: RegistrationMistakes = Object.assign({}, ...bySteps);
  // The step is -1 when none has anything to mend; check for that before using it as a step.
  return { errors, step: bySteps.findIndex((found) => fieldsToMend(found).length > 0) };
};

/**
 * Splitting an empty text would give one empty name, hence the separate case. The trim removes the
 * space that follows each comma.
 */
export const chosenCarts = (shoppingCart: string): string[] =>
  shoppingCart === '' ? [] : shoppingCart.split(',').map((name) => name.trim());

/**
 * A name chosen again after being removed goes to the end. "Shopify, Other" becomes "Other" when
 * Shopify is toggled, and then "Other, Shopify" when it is toggled once more.
 */
export const toggleShoppingCart = (shoppingCart: string, name: string): string => {
  const chosen = chosenCarts(shoppingCart);
  const next = chosen.includes(name) ? chosen.filter((each) => each !== name) : [...chosen, name];
  return next.join(', ');
};

/**
 * Texts go out as typed, without trimming. The carts are sent as the joined text, not as a list.
 */
export const applicationOf = (draft: StoreRegistrationFormData): StoreApplication => ({
  name: draft.name,
  store_address: draft.address,
  phone: draft.telephone,
  store_username: draft.username,
  store_url: draft.website,
  store_support_email: draft.supportEmail,
  store_payment_email: draft.paymentEmail,
  enable_pay_button: false,
  receive_partner_emails: draft.receiveEmails,
  instructions: draft.specialInstructions,
  business_name: draft.businessName,
  hear_about_us: draft.hearAboutUs,
  industry: draft.industry,
  referred_by_code: draft.referralCode,
  data: { shopping_cart_softwares: draft.shoppingCart, other_software: draft.otherShoppingCart },
});

const DETAILS = ['store_support_email', 'store_payment_email', 'store_url', 'store_address'] as const;

/** Whether a store has the details of an application, as far as the server tells them. */
export const isMadeFrom = (application: StoreApplication, store: Store): boolean => {
  // Only undefined counts as not told; a detail that came as null is still compared.
  const told = DETAILS.filter((name) => store[name] !== undefined);
  return hasTexts(store, Object.fromEntries(told.map((name) => [name, application[name]])));
};
