/*
 * Keeps unfinished input and the unread count in one state object, and hands it to the tree below
 * together with a setter for each field. START_VALUES is the single source: the field types, the
 * setters and the reset all derive from it, so a new field needs just one entry there. AppProvider
 * ties the object to the last signed-in user and puts the start values back when a different one
 * appears.
 */
import { createContext, useState, type Dispatch, type PropsWithChildren, type SetStateAction } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import type { Amount } from '@/core/data/read';
import type { PickedFile } from '@/platform/filePicker';

/** An application for a virtual card that was begun. */
export interface VirtualCardState {
  formData: Record<string, string> | null;
  passportImage: PickedFile | null;
  termsAccepted: boolean;
  states: string[];
}

export const NO_VIRTUAL_CARD_STATE: VirtualCardState = {
  formData: null,
  passportImage: null,
  termsAccepted: false,
  states: [],
};

/** An application for a store that nobody has begun. */
export const EMPTY_STORE_REGISTRATION = {
  hearAboutUs: '',
  referralCode: '',
  businessName: '',
  name: '',
  username: '',
  industry: '',
  paymentEmail: '',
  supportEmail: '',
  address: '',
  telephone: '',
  website: '',
  shoppingCart: '',
  otherShoppingCart: '',
  specialInstructions: '',
  receiveEmails: false,
};

/**
 * The casts widen fields whose start value alone would give too narrow a type, such as null for
 * activeDebCard. A reset puts this same object back, so its nested objects must be replaced and
 * not mutated.
 */
const START_VALUES = {
  notificationCount: 0 as number | undefined,
  selectedCurrency: null as unknown,
  selectedBankAccount: null as unknown,
  selectedOnlineUrl: null as unknown,
  displayValueMin: 0 as number | string,
  displayValueMax: 0 as number | string,
  rangeMin: 0,
  rangeMax: 0,
  marginVal: 5,
  customRate: '',
  amount: 0 as number | string,
  inputValue: '' as number | string,
  fee: 0,
  offerLabel: '',
  offerTerms: '',
  tradeTypeOpt: 'buy',
  localUnit: null as unknown,
  localCurrency: null as unknown,
  activeDebCard: null as string | null,
  activeDebCardFee: null as Amount | null,
  couponDiscounts: {} as Record<string, Amount | undefined>,
  claimedCoupons: {} as Record<string, true | undefined>,
  claimedCouponCode: {} as Record<string, string | undefined>,
  virtualCardState: NO_VIRTUAL_CARD_STATE,
  formData: EMPTY_STORE_REGISTRATION,
};

type Fields = typeof START_VALUES;
type Setters = { [Name in keyof Fields as `set${Capitalize<Name>}`]: Dispatch<SetStateAction<Fields[Name]>> };
type AppContextValue = Fields & Setters;

/**
 * Has to agree with Capitalize in Setters, since the cast in buildSetters hides a mismatch:
 * offerTerms gives setOfferTerms.
 */
const setterName = (name: string) => `set${name[0]!.toUpperCase()}${name.slice(1)}`;

/**
 * A function passed as `next` runs as an updater on that one field: count + 2 turns 0 into 2. It
 * therefore cannot be stored as a value itself.
 */
const buildSetters = (setFields: Dispatch<SetStateAction<Fields>>): Setters =>
  Object.fromEntries(
    (Object.keys(START_VALUES) as (keyof Fields)[]).map((name) => [
      setterName(name),
      (next: SetStateAction<unknown>) =>
        setFields((fields) => ({
          ...fields,
          [name]: typeof next === 'function' ? next(fields[name]) : next,
        })),
    ]),
  ) as Setters;

/** Drafts that span several screens, and the unread count; in memory only. */
export const AppContext = createContext<AppContextValue>({
  ...START_VALUES,
  ...buildSetters(() => undefined),
});

export const AppProvider = ({ children }: PropsWithChildren) => {
  const { user } = useAuth();
  const [fields, setFields] = useState(START_VALUES);
  // Built once per provider, so the setters keep their identity across renders.
  const [setters] = useState(() => buildSetters(setFields));
  const [ownerId, setOwnerId] = useState<number>();
  // Drafts hold a person's papers and accounts: the same user finds them again, the next one never.
  if (user && user.id !== ownerId) {
    // Setting state while rendering makes React render again before the children do. The stored id
    // makes the condition false by then; without it the render would loop.
    setOwnerId(user.id);
    // The first sign-in keeps what was entered before it. Users 1, null, 1 reset nothing; 1, null,
    // 2 do.
    if (ownerId !== undefined) setFields(START_VALUES);
  }
  return <AppContext.Provider value={{ ...fields, ...setters }}>{children}</AppContext.Provider>;
};
