/*
 * Checks the rules of the broker application from both ends: the mistakes found before sending,
 * the text parts that go out, and the reading of a refusal that comes back. The cases start from
 * one valid set of details and change a field or two.
 */
import { brokerMistakes, brokerParts, EMPTY_BROKER_DETAILS, refusedFields } from './brokerForm';

const FILE = { uri: 'file:///bill.pdf', name: 'bill.pdf' };
const PAPERS = { proof_of_address: FILE, bank_statement: FILE };
/**
 * Valid as it stands: the middle name may be empty, and equal lowest and highest deposits are
 * allowed.
 */
const DETAILS = {
  ...EMPTY_BROKER_DETAILS,
  first_name: 'Ada',
  last_name: 'Obi',
  business_name: 'north star trading',
  email: 'ada@example.com',
  phone_number: '7013612010',
  country: 'NG',
  min_deposit: '100',
  max_deposit: '100',
};

// Middle name, gender and country are not in the list, because no check covers them.
test('an empty form names all that is missing', () => {
  expect(brokerMistakes(EMPTY_BROKER_DETAILS, {})).toEqual({
    first_name: 'Required',
    last_name: 'Required',
    business_name: 'Required',
    email: 'Invalid email',
    phone_number: 'Phone number is required',
    min_deposit: 'Required',
    max_deposit: 'Required',
    proof_of_address: 'Please upload a proof of address',
    bank_statement: 'Please upload your recent bank statement',
  });
});

// A highest deposit below the lowest is blamed on the highest alone. In the last row 250abc
// passes, since parsing stops at the letters and gives 250.
test.each([
  [{}, {}],
  [{ phone_number: '123456' }, { phone_number: 'Phone number is too short' }],
  [{ email: 'ada@example' }, { email: 'Invalid email' }],
  [{ min_deposit: '500' }, { max_deposit: 'Cannot be less than minimum' }],
  [{ min_deposit: '0', max_deposit: '250abc' }, { min_deposit: 'Required' }],
])('%j brings %j', (change, errors) => {
  expect(brokerMistakes({ ...DETAILS, ...change }, PAPERS)).toEqual(errors);
});

test('names go out in capitals, and the number with its code', () => {
  expect(brokerParts(DETAILS, '234')).toEqual([
    ['broker[first_name]', 'ADA'],
    ['broker[middle_name]', ''],
    ['broker[last_name]', 'OBI'],
    ['broker[business_name]', 'NORTH STAR TRADING'],
    ['broker[phone_number]', '+2347013612010'],
    ['broker[gender]', 'Male'],
    ['broker[email]', 'ada@example.com'],
    ['broker[country]', 'NG'],
    ['broker[min_deposit]', '100'],
    ['broker[max_deposit]', '100'],
  ]);
});

// The errors join both messages on the phone number, while the sentence takes the first; the email
// has an empty list and drops out.
test('refused fields are read by name', () => {
  expect(refusedFields({ phone_number: ['is invalid', 'is taken'], email: [] })).toEqual({
    errors: { phone_number: 'is invalid, is taken' },
    first: 'Phone number is invalid',
  });
  expect(refusedFields('<html>')).toBeUndefined();
});
