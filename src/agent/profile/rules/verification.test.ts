/*
 * Checks the identity rules by calling them directly with plain values, without screens or
 * network. The tables follow a person's details through the flow: the server's record is read, its
 * status becomes a stage, typed fields are cleaned and checked, and the payload is built. The end
 * of a visit to the provider is judged apart from these. Two helpers of the details form are
 * covered as well, since their labels and calling codes feed the same fields.
 */
import { choiceOfCountry, idLabelFor } from './detailsForm';
import {
  EMPTY_DETAILS,
  kycDetailsPayload,
  pickVerification,
  sanitizeKycField,
  sdkOutcome,
  validateKycDetails,
  verificationStage,
} from './verification';

// The inactive record is passed over for one without the flag, whose id 7 becomes text. A lone
// inactive object still counts, and a status that isn't text becomes null.
test.each([
  [null, null],
  [[], null],
  [
    [
      { active: false, status: 'denied' },
      { status: 'Started', external_user_id: 7 },
    ],
    { externalUserId: '7', status: 'started' },
  ],
  [
    { active: false, externalUserId: 'a', status: 5 },
    { externalUserId: 'a', status: null },
  ],
  [{ external_user_id: 0 }, { externalUserId: null, status: null }],
])('of the answer %j counts %j', (answer, record) => expect(pickVerification(answer)).toEqual(record));

// Capitals make no difference, and a known status outweighs the details: "pending" gives review
// even when they are absent. "started" has no stage of its own, so the details decide.
test.each([
  [true, 'APPROVED', 'verified'],
  [false, 'pending', 'review'],
  [true, 'Denied', 'rejected'],
  [true, 'started', 'documents'],
  [false, null, 'details'],
])('details in: %s, status "%s": %s', (hasDetails, status, stage) =>
  expect(verificationStage(hasDetails, status)).toBe(stage),
);

// The sixteen-digit phone number loses its last digit to the limit of 15.
test.each([
  ['zip_code', 'sw1a 1aa!', 'sw1a 1aa'],
  ['phone', '+1 (415) 555', '1415555'],
  ['phone', '1234567890123456', '123456789012345'],
  ['national_id_number', 'GHA-0 1/2', 'GHA-012'],
  ['city', '<b>Accra', 'bAccra'],
] as const)('of %s "%s" stays "%s"', (field, typed, kept) =>
  expect(sanitizeKycField(field, typed)).toBe(kept),
);

test('each field says what it lacks', () => {
  const problems = validateKycDetails(EMPTY_DETAILS);
  // One mistake for each field of the form, so no field accepts an empty text.
  expect(Object.keys(problems)).toHaveLength(8);
  expect(problems.national_id_number).toBe('Enter your id number.');
  // An unknown country gets a general label, which the message shows in lower case.
  expect(validateKycDetails(EMPTY_DETAILS, idLabelFor('Atlantis')).national_id_number).toBe(
    'Enter your national id number.',
  );
  const complete = {
    address: '12 Harbour Road',
    city: 'Accra',
    state: 'GA',
    zip_code: 'GA184',
    country: 'Ghana',
    national_id_number: 'GHA-1',
    phone: '241234567',
    phone_code: '+233',
  };
  expect(validateKycDetails(complete)).toEqual({});
});

// The second number also begins with 44 but stays whole; without those digits only five would be
// left, fewer than the form accepts.
test.each([
  ['447911123456', '+44', '7911123456', '44'],
  ['4412345', '+44', '4412345', '44'],
])('the phone number %s under %s is sent as %s', (phone, phone_code, sent, code) =>
  expect(kycDetailsPayload({ ...EMPTY_DETAILS, city: ' Leeds ', phone, phone_code })).toMatchObject({
    city: 'Leeds',
    phone: sent,
    phone_code: code,
  }),
);

// "Failed" counts as a failure only together with success: false; alone it means that the person
// left.
test.each([
  [{ status: 'Failed', success: false }, 'failed'],
  [{ status: 'Failed' }, 'left'],
  [{ status: 'ActionCompleted' }, 'submitted'],
  // The provider reports this visit as a success too.
  [{ status: 'Ready', success: true }, 'left'],
  [undefined, 'left'],
])('a visit that ends with %j: %s', (result, outcome) => expect(sdkOutcome(result)).toBe(outcome));

test('the first country brings its calling code, a later one leaves it', () => {
  const nigeria = { iso2: 'NG', label: 'Nigeria', value: 'NG', flag: '', callingCodes: ['234'] };
  expect(choiceOfCountry('country', nigeria, '')).toEqual({
    fields: { country: 'Nigeria', phone_code: '+234' },
    marks: { country: 'NG', phone: 'NG' },
  });
  // A calling code that is already chosen isn't replaced, so the result has no phone_code at all.
  expect(choiceOfCountry('country', nigeria, '+1').fields).toEqual({ country: 'Nigeria' });
  expect(choiceOfCountry('phone', { ...nigeria, callingCodes: [] }, '+1').fields).toEqual({});
  expect(idLabelFor('Nigeria')).toBe('National Identification Number (NIN)');
});
