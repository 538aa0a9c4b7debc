/*
 * Checks the rules that lead a person through opening a deposit account: which screen comes first,
 * what follows the agreement and the identity check, how refusals are sorted and worded, and which
 * profile mistake is told. The tables pair an answer from the server with the step expected from
 * it, and many rows set two signals against each other to fix which one wins.
 */
import type { DepositOnboarding, DepositProfile } from '@/agent/core/data/records/payments';
import { NormalizedError } from '@/core/errors/NormalizedError';
import { HttpFailure } from '@/core/http/HttpFailure';
import {
  activeDetails,
  afterVerification,
  bankRows,
  createFailure,
  initialRoute,
  nextOnboardingStep,
  validateProfile,
} from './depositAccountRules';

const bankDetails = { accountNumber: '42' };

// Bank details with an active status win over a check still running, and the case of the status
// does not matter. The noted review decides only where the check says nothing: with a verified or
// rejected check it changes nothing.
test.each([
  [{ status: 'ACTIVE', bankDetails }, { state: 'verifying' }, true, 'active'],
  [{ status: 'active' }, null, false, 'form'],
  [{ status: 'active', bankDetails: {} }, { state: 'verified' }, false, 'create'],
  [{ status: 'Pending_Review' }, { state: 'verified' }, false, 'under_review'],
  [{ status: 'under_review' }, null, false, 'under_review'],
  [{}, { state: 'verifying' }, false, 'under_review'],
  [{}, { state: 'verified' }, true, 'create'],
  [{}, null, true, 'under_review'],
  [{ status: 'none' }, { state: 'rejected' }, true, 'form'],
  [{}, { state: 'none' }, false, 'form'],
])('%j with the check %j and a review noted (%s) opens "%s"', (account, kyc, isUnderReview, route) =>
  expect(initialRoute(account, kyc, isUnderReview)).toBe(route),
);

// Stricter than the choice of the first screen, which takes "ACTIVE" as well.
test('an account that is being set up is open only by the very word and with its details', () => {
  expect(activeDetails({ status: 'active', bankDetails })).toBe(bankDetails);
  expect(activeDetails({ status: 'ACTIVE', bankDetails })).toBeUndefined();
  // The blank reference gets no row.
  expect(bankRows({ reference: ' ', bankName: 'B', accountNumber: '1' })).toEqual([
    { label: 'Bank name', value: 'B' },
    { label: 'Account number', value: '1' },
  ]);
});

const agreementLink = 'https://a';
const kycLink = 'https://k';
const agreement = { step: 'agreement', url: 'https://a' };
const kyc = { step: 'kyc', url: 'https://k' };

// An unsigned agreement with a link comes before the identity check, unless the status is
// completed. With only an identity link, the first step is "create", but after the check that link
// is followed.
test.each<[Partial<DepositOnboarding>, unknown, unknown]>([
  [{ agreementLink, kycLink }, agreement, agreement],
  [{ hasSignedAgreement: true, agreementLink, kycLink }, kyc, kyc],
  [{}, 'create', 'under_review'],
  [{ kycLink }, 'create', kyc],
  [{ hasSignedAgreement: true }, 'verify', 'under_review'],
  [{ status: 'Completed', agreementLink }, 'create', 'create'],
  [{ status: 'pending', hasSignedAgreement: true }, 'verify', 'under_review'],
])('%j leads on to %j, and after the check to %j', (answer, next, later) => {
  const onboarding = { hasSignedAgreement: false, ...answer };
  expect(nextOnboardingStep(onboarding)).toEqual(next);
  expect(afterVerification(onboarding)).toEqual(later);
});

/**
 * The server's own words sit in the response of the original failure, while the outer message is
 * general. This shows whether the body is really read.
 */
const refusal = (status: number, data: unknown) => {
  const response = { status, data, headers: {}, statusText: '' };
  const original = new HttpFailure('Request failed', { response });
  return new NormalizedError({ code: 'X', message: 'Request failed', status, original });
};

// The "Paused" row shows that the error field goes before the message: "kyc" in the message would
// point to verification, yet the result is "form". A body that is not an object, such as the HTML
// page, leaves the general message.
test.each([
  [refusal(409, { message: 'Soon' }), 'provisioning', 'Soon'],
  [
    refusal(400, { code: 'ACCOUNT_NOT_READY' }),
    'provisioning',
    /^Your deposit account is still being set up/,
  ],
  [refusal(422, { error: 'account NOT-active' }), 'verification_pending', /^Verification with our payment/],
  [refusal(422, { error: 'Paused', message: 'kyc' }), 'form', 'Paused'],
  [refusal(422, { message: 'CRB hold' }), 'verification_pending', /still being completed/],
  [refusal(500, '<html>'), 'form', 'Request failed'],
  [new NormalizedError({ code: 'X', message: '' }), 'form', 'Failed to create deposit account.'],
])('a refusal %# is told as "%s"', (failure, kind, message) => {
  const told = createFailure(failure);
  expect(told.kind).toBe(kind);
  expect(told.message).toMatch(message);
});

/**
 * Passes every check as it stands, with its empty email, so each row below fails only by its own
 * change.
 */
const whole: DepositProfile = {
  firstName: 'Ada',
  lastName: 'Moreno',
  email: '',
  birthDate: '1990-01-01',
  idDocNumber: 'X1',
  street: '1 Road',
  city: 'Austin',
  stateProvince: 'TX',
  postalCode: '1',
  country: 'US',
};
/**
 * The first of January seventeen years back makes a person 17 on every day of the current year, so
 * the age check fails whenever the tests run.
 */
const lately = `${new Date().getFullYear() - 17}-01-01`;

// Only the first problem is told: a bad name goes before an age under 18, and a missing first name
// before a missing city. 1990-02-30 has the right format but is no real day, so it gets a message
// of its own.
test.each([
  [{}, undefined],
  [{ firstName: ' ', city: '' }, 'First name is required.'],
  [{ stateProvince: '' }, 'State / Province is required.'],
  [{ birthDate: '1/1/1990' }, 'Date of birth must be in YYYY-MM-DD format.'],
  [{ firstName: '-', birthDate: lately }, 'Enter your name as it appears on your ID.'],
  [{ lastName: 'M0reno' }, 'Enter your name as it appears on your ID.'],
  [{ birthDate: lately }, 'You must be at least 18.'],
  [{ birthDate: '1990-02-30' }, 'Enter a valid date of birth.'],
])('a profile with %j is told: %s', (change, problem) =>
  expect(validateProfile({ ...whole, ...change })).toBe(problem),
);
