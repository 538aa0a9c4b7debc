/*
 * Describes the steps of the application as data: each has a title and the text fields to draw, in
 * order. A field joins the name of its draft entry to ready-made input props, so most wording and
 * keyboard settings can change here without touching a component. The position in the list is the
 * step's number, counted from 0. StepIndicator takes its count from LAST_STEP, so the two have to
 * agree.
 */
import type { PrimaryInputProps } from '@/ui/PrimaryInput';
import type { RegistrationField } from '../../rules/registration';

interface StepField extends PrimaryInputProps {
  /**
   * Ties the input to its entry in the draft; a name outside RegistrationField doesn't compile. It
   * need not resemble the label: 'name' is the Store Name that customers see, apart from
   * 'businessName'.
   */
  name: RegistrationField;
}

/**
 * Spread into both email fields so that they behave alike. Without "as const" the values would
 * widen to plain strings, which no longer fit props that accept only certain words. Turning off
 * capitals keeps the keyboard from starting an address with one.
 */
const EMAIL = { keyboardType: 'email-address', autoCapitalize: 'none', autoComplete: 'email' } as const;

/** The steps with the text fields that they begin with. */
export const STEPS: { title: string; fields: StepField[] }[] = [
  {
    title: 'Store Application',
    fields: [
      {
        name: 'hearAboutUs',
        label: 'How did you hear about us?',
        tooltip: 'Tell us how you discovered our platform.',
        placeholder: 'Social media, friend, etc.',
      },
      {
        name: 'referralCode',
        label: 'Referral Code (Optional)',
        tooltip: 'Enter referral code if you have one.',
        placeholder: 'Enter referral code',
        autoCapitalize: 'none',
      },
      {
        name: 'businessName',
        label: 'Business Name',
        tooltip: 'Your official business name.',
        placeholder: 'Enter business name',
      },
      {
        name: 'name',
        label: 'Store Name',
        tooltip: 'The name of your business as you want it to appear for your customers when checking out.',
        placeholder: 'Enter your name',
      },
      {
        name: 'username',
        label: 'Username',
        tooltip:
          'Use short usernames that include the name of your business Note: No spaces, only alpha numeric characters, underscores and dashes allowedCustomers will use your username to find your store/business.',
        placeholder: 'Choose username',
        autoCapitalize: 'none',
      },
      {
        name: 'industry',
        label: 'Industry or Section',
        tooltip: 'Describe your business industry.',
        placeholder: 'Enter your industry',
      },
    ],
  },
  {
    title: 'Contact Information',
    fields: [
      {
        name: 'paymentEmail',
        label: 'Payment Email',
        tooltip: 'Email for payment notifications.',
        placeholder: 'Enter payment email',
        ...EMAIL,
      },
      {
        name: 'supportEmail',
        label: 'Support Email',
        tooltip: 'Email for customer support.',
        placeholder: 'Enter support email',
        ...EMAIL,
      },
      {
        name: 'address',
        label: 'Address',
        tooltip: 'Your business address.',
        placeholder: 'Enter business address',
        multiline: true,
        numberOfLines: 2,
      },
      {
        name: 'telephone',
        label: 'Telephone',
        tooltip: 'Business contact number.',
        placeholder: 'Enter telephone number',
        keyboardType: 'phone-pad',
        autoComplete: 'tel',
      },
      {
        name: 'website',
        label: 'Website or Mobile Application',
        tooltip: 'Your business website or app URL.',
        placeholder: 'Enter website URL',
        keyboardType: 'url',
        autoCapitalize: 'none',
      },
    ],
  },
  { title: 'Additional Information', fields: [] },
];
