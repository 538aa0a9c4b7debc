import { offeredCountries } from '@/ui/countries';

/** The application fee in US dollars; the server charges it. */
export const VIRTUAL_CARD_APPLICATION_FEE = 10;
export const VIRTUAL_CARD_LOADING_FEE_PERCENTAGE = 2;
/** The most that can be spent with the card in a month, in US dollars. */
export const VIRTUAL_CARD_MONTHLY_SPEND_CAP = 20_000;

/** Where the issuer takes applicants from. */
export const SUPPORTED_COUNTRIES_VIRTUAL_CARD =
  'AG AR AU BS BB BD BZ BO BR KY CO CR CI DM DO EC EG SV GH GD GT GY HN HK JP KE MY MX MA NZ PK PA PY PE PH KN LC VC SN SG ZA SR TH TT TC AE UG UY ZM NG LK US'.split(
    ' ',
  );

export const supportedCountries = offeredCountries.filter(({ iso2 }) =>
  SUPPORTED_COUNTRIES_VIRTUAL_CARD.includes(iso2),
);

export const US_STATES_SUPPORTED = [
  'Alabama',
  'Alaska',
  'Arkansas',
  'California',
  'Colorado',
  'Connecticut',
  'Florida',
  'Hawaii',
  'Illinois',
  'Indiana',
  'Iowa',
  'Kansas',
  'Kentucky',
  'Maine',
  'Massachusetts',
  'Michigan',
  'Minnesota',
  'Mississippi',
  'Missouri',
  'Montana',
  'Nebraska',
  'New Hampshire',
  'New Jersey',
  'New York',
  'North Carolina',
  'Oklahoma',
  'Pennsylvania',
  'South Carolina',
  'Tennessee',
  'Texas',
  'Utah',
  'Virginia',
  'West Virginia',
  'Wyoming',
];

/** The states whose applicants the issuer may check more closely. */
export const US_STATES_ADDITIONAL_REVIEW = [
  'Delaware',
  'Georgia',
  'Idaho',
  'Illinois',
  'Louisiana',
  'Maryland',
  'Nevada',
  'New Mexico',
  'North Dakota',
  'Ohio',
  'Oregon',
  'Rhode Island',
  'South Dakota',
  'Vermont',
  'Washington',
  'Wisconsin',
];
