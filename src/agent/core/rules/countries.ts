/*
 * Looks up countries by code or name and turns a typed phone number into the form that is dialled
 * from abroad. One table of rows feeds the record by code, the search by name and the list of
 * calling codes. phoneFromAbroad reduces the text to digits, decides whether a calling code is
 * already among them, and leaves the assembly to join, which drops or keeps leading zeros. What is
 * not known gives a fallback value, not an error.
 */
import { digitsOf } from '@/core/data/digitsOf';

interface Country {
  name: string;
  /** The calling code without "+"; empty where there is none. */
  dialCode: string;
}

/**
 * A country code must stand only once, since a later row with the same code would replace the
 * earlier one in COUNTRIES. Calling codes do repeat, as 44 for GB, GG, IM and JE, so a calling
 * code alone does not tell the country. Some hold an area too, as 1876 for Jamaica, and
 * phoneFromAbroad treats those apart. isoFromCountry compares the names as they are spelled here.
 */
const ROWS: [code: string, name: string, dialCode: string][] = [
  ['AF', 'Afghanistan', '93'],
  ['AL', 'Albania', '355'],
  ['DZ', 'Algeria', '213'],
  ['AS', 'American Samoa', '1684'],
  ['AD', 'Andorra', '376'],
  ['AO', 'Angola', '244'],
  ['AI', 'Anguilla', '1264'],
  ['AQ', 'Antarctica', ''],
  ['AG', 'Antigua and Barbuda', '1268'],
  ['AR', 'Argentina', '54'],
  ['AM', 'Armenia', '374'],
  ['AW', 'Aruba', '297'],
  ['AU', 'Australia', '61'],
  ['AT', 'Austria', '43'],
  ['AZ', 'Azerbaijan', '994'],
  ['BS', 'Bahamas', '1242'],
  ['BH', 'Bahrain', '973'],
  ['BD', 'Bangladesh', '880'],
  ['BB', 'Barbados', '1246'],
  ['BY', 'Belarus', '375'],
  ['BE', 'Belgium', '32'],
  ['BZ', 'Belize', '501'],
  ['BJ', 'Benin', '229'],
  ['BM', 'Bermuda', '1441'],
  ['BT', 'Bhutan', '975'],
  ['BO', 'Bolivia', '591'],
  ['BA', 'Bosnia and Herzegovina', '387'],
  ['BW', 'Botswana', '267'],
  ['BV', 'Bouvet Island', ''],
  ['BR', 'Brazil', '55'],
  ['IO', 'British Indian Ocean Territory', '246'],
  ['VG', 'British Virgin Islands', '1284'],
  ['BN', 'Brunei', '673'],
  ['BG', 'Bulgaria', '359'],
  ['BF', 'Burkina Faso', '226'],
  ['BI', 'Burundi', '257'],
  ['KH', 'Cambodia', '855'],
  ['CM', 'Cameroon', '237'],
  ['CA', 'Canada', '1'],
  ['CV', 'Cape Verde', '238'],
  ['BQ', 'Caribbean Netherlands', '599'],
  ['KY', 'Cayman Islands', '1345'],
  ['CF', 'Central African Republic', '236'],
  ['TD', 'Chad', '235'],
  ['CL', 'Chile', '56'],
  ['CN', 'China', '86'],
  ['CX', 'Christmas Island', '61'],
  ['CC', 'Cocos (Keeling) Islands', '61'],
  ['CO', 'Colombia', '57'],
  ['KM', 'Comoros', '269'],
  ['CK', 'Cook Islands', '682'],
  ['CR', 'Costa Rica', '506'],
  ['HR', 'Croatia', '385'],
  ['CU', 'Cuba', '53'],
  ['CW', 'Curaçao', '5999'],
  ['CY', 'Cyprus', '357'],
  ['CZ', 'Czechia', '420'],
  ['CD', 'DR Congo', '243'],
  ['DK', 'Denmark', '45'],
  ['DJ', 'Djibouti', '253'],
  ['DM', 'Dominica', '1767'],
  ['DO', 'Dominican Republic', '1809'],
  ['EC', 'Ecuador', '593'],
  ['EG', 'Egypt', '20'],
  ['SV', 'El Salvador', '503'],
  ['GQ', 'Equatorial Guinea', '240'],
  ['ER', 'Eritrea', '291'],
  ['EE', 'Estonia', '372'],
  ['SZ', 'Eswatini', '268'],
  ['ET', 'Ethiopia', '251'],
  ['FK', 'Falkland Islands', '500'],
  ['FO', 'Faroe Islands', '298'],
  ['FJ', 'Fiji', '679'],
  ['FI', 'Finland', '358'],
  ['FR', 'France', '33'],
  ['GF', 'French Guiana', '594'],
  ['PF', 'French Polynesia', '689'],
  ['TF', 'French Southern and Antarctic Lands', ''],
  ['GA', 'Gabon', '241'],
  ['GM', 'Gambia', '220'],
  ['GE', 'Georgia', '995'],
  ['DE', 'Germany', '49'],
  ['GH', 'Ghana', '233'],
  ['GI', 'Gibraltar', '350'],
  ['GR', 'Greece', '30'],
  ['GL', 'Greenland', '299'],
  ['GD', 'Grenada', '1473'],
  ['GP', 'Guadeloupe', '590'],
  ['GU', 'Guam', '1671'],
  ['GT', 'Guatemala', '502'],
  ['GG', 'Guernsey', '44'],
  ['GN', 'Guinea', '224'],
  ['GW', 'Guinea-Bissau', '245'],
  ['GY', 'Guyana', '592'],
  ['HT', 'Haiti', '509'],
  ['HM', 'Heard Island and McDonald Islands', ''],
  ['HN', 'Honduras', '504'],
  ['HK', 'Hong Kong', '852'],
  ['HU', 'Hungary', '36'],
  ['IS', 'Iceland', '354'],
  ['IN', 'India', '91'],
  ['ID', 'Indonesia', '62'],
  ['IR', 'Iran', '98'],
  ['IQ', 'Iraq', '964'],
  ['IE', 'Ireland', '353'],
  ['IM', 'Isle of Man', '44'],
  ['IL', 'Israel', '972'],
  ['IT', 'Italy', '39'],
  ['CI', 'Ivory Coast', '225'],
  ['JM', 'Jamaica', '1876'],
  ['JP', 'Japan', '81'],
  ['JE', 'Jersey', '44'],
  ['JO', 'Jordan', '962'],
  ['KZ', 'Kazakhstan', '7'],
  ['KE', 'Kenya', '254'],
  ['KI', 'Kiribati', '686'],
  ['XK', 'Kosovo', '383'],
  ['KW', 'Kuwait', '965'],
  ['KG', 'Kyrgyzstan', '996'],
  ['LA', 'Laos', '856'],
  ['LV', 'Latvia', '371'],
  ['LB', 'Lebanon', '961'],
  ['LS', 'Lesotho', '266'],
  ['LR', 'Liberia', '231'],
  ['LY', 'Libya', '218'],
  ['LI', 'Liechtenstein', '423'],
  ['LT', 'Lithuania', '370'],
  ['LU', 'Luxembourg', '352'],
  ['MO', 'Macau', '853'],
  ['MK', 'Macedonia', '389'],
  ['MG', 'Madagascar', '261'],
  ['MW', 'Malawi', '265'],
  ['MY', 'Malaysia', '60'],
  ['MV', 'Maldives', '960'],
  ['ML', 'Mali', '223'],
  ['MT', 'Malta', '356'],
  ['MH', 'Marshall Islands', '692'],
  ['MQ', 'Martinique', '596'],
  ['MR', 'Mauritania', '222'],
  ['MU', 'Mauritius', '230'],
  ['YT', 'Mayotte', '262'],
  ['MX', 'Mexico', '52'],
  ['FM', 'Micronesia', '691'],
  ['MD', 'Moldova', '373'],
  ['MC', 'Monaco', '377'],
  ['MN', 'Mongolia', '976'],
  ['ME', 'Montenegro', '382'],
  ['MS', 'Montserrat', '1664'],
  ['MA', 'Morocco', '212'],
  ['MZ', 'Mozambique', '258'],
  ['MM', 'Myanmar', '95'],
  ['NA', 'Namibia', '264'],
  ['NR', 'Nauru', '674'],
  ['NP', 'Nepal', '977'],
  ['NL', 'Netherlands', '31'],
  ['NC', 'New Caledonia', '687'],
  ['NZ', 'New Zealand', '64'],
  ['NI', 'Nicaragua', '505'],
  ['NE', 'Niger', '227'],
  ['NG', 'Nigeria', '234'],
  ['NU', 'Niue', '683'],
  ['NF', 'Norfolk Island', '672'],
  ['KP', 'North Korea', '850'],
  ['MP', 'Northern Mariana Islands', '1670'],
  ['NO', 'Norway', '47'],
  ['OM', 'Oman', '968'],
  ['PK', 'Pakistan', '92'],
  ['PW', 'Palau', '680'],
  ['PS', 'Palestine', '970'],
  ['PA', 'Panama', '507'],
  ['PG', 'Papua New Guinea', '675'],
  ['PY', 'Paraguay', '595'],
  ['PE', 'Peru', '51'],
  ['PH', 'Philippines', '63'],
  ['PN', 'Pitcairn Islands', '64'],
  ['PL', 'Poland', '48'],
  ['PT', 'Portugal', '351'],
  ['PR', 'Puerto Rico', '1787'],
  ['QA', 'Qatar', '974'],
  ['CG', 'Republic of the Congo', '242'],
  ['RO', 'Romania', '40'],
  ['RU', 'Russia', '7'],
  ['RW', 'Rwanda', '250'],
  ['RE', 'Réunion', '262'],
  ['BL', 'Saint Barthélemy', '590'],
  ['SH', 'Saint Helena, Ascension and Tristan da Cunha', '290'],
  ['KN', 'Saint Kitts and Nevis', '1869'],
  ['LC', 'Saint Lucia', '1758'],
  ['MF', 'Saint Martin', '590'],
  ['PM', 'Saint Pierre and Miquelon', '508'],
  ['VC', 'Saint Vincent and the Grenadines', '1784'],
  ['WS', 'Samoa', '685'],
  ['SM', 'San Marino', '378'],
  ['SA', 'Saudi Arabia', '966'],
  ['SN', 'Senegal', '221'],
  ['RS', 'Serbia', '381'],
  ['SC', 'Seychelles', '248'],
  ['SL', 'Sierra Leone', '232'],
  ['SG', 'Singapore', '65'],
  ['SX', 'Sint Maarten', '1721'],
  ['SK', 'Slovakia', '421'],
  ['SI', 'Slovenia', '386'],
  ['SB', 'Solomon Islands', '677'],
  ['SO', 'Somalia', '252'],
  ['ZA', 'South Africa', '27'],
  ['GS', 'South Georgia', '500'],
  ['KR', 'South Korea', '82'],
  ['SS', 'South Sudan', '211'],
  ['ES', 'Spain', '34'],
  ['LK', 'Sri Lanka', '94'],
  ['SD', 'Sudan', '249'],
  ['SR', 'Suriname', '597'],
  ['SJ', 'Svalbard and Jan Mayen', '4779'],
  ['SE', 'Sweden', '46'],
  ['CH', 'Switzerland', '41'],
  ['SY', 'Syria', '963'],
  ['ST', 'São Tomé and Príncipe', '239'],
  ['TW', 'Taiwan', '886'],
  ['TJ', 'Tajikistan', '992'],
  ['TZ', 'Tanzania', '255'],
  ['TH', 'Thailand', '66'],
  ['TL', 'Timor-Leste', '670'],
  ['TG', 'Togo', '228'],
  ['TK', 'Tokelau', '690'],
  ['TO', 'Tonga', '676'],
  ['TT', 'Trinidad and Tobago', '1868'],
  ['TN', 'Tunisia', '216'],
  ['TR', 'Turkey', '90'],
  ['TM', 'Turkmenistan', '993'],
  ['TC', 'Turks and Caicos Islands', '1649'],
  ['TV', 'Tuvalu', '688'],
  ['UG', 'Uganda', '256'],
  ['UA', 'Ukraine', '380'],
  ['AE', 'United Arab Emirates', '971'],
  ['GB', 'United Kingdom', '44'],
  ['US', 'United States', '1'],
  ['UM', 'United States Minor Outlying Islands', ''],
  ['VI', 'United States Virgin Islands', '1340'],
  ['UY', 'Uruguay', '598'],
  ['UZ', 'Uzbekistan', '998'],
  ['VU', 'Vanuatu', '678'],
  ['VA', 'Vatican City', '3906698'],
  ['VE', 'Venezuela', '58'],
  ['VN', 'Vietnam', '84'],
  ['WF', 'Wallis and Futuna', '681'],
  ['EH', 'Western Sahara', '212'],
  ['YE', 'Yemen', '967'],
  ['ZM', 'Zambia', '260'],
  ['ZW', 'Zimbabwe', '263'],
  ['AX', 'Åland Islands', '358'],
];

/** Every country by its ISO 3166-1 alpha-2 code, in the order of the names. */
export const COUNTRIES: Readonly<Record<string, Country>> = Object.fromEntries(
  ROWS.map(([code, name, dialCode]) => [code, { name, dialCode }]),
);

/** A longer number begins with the calling code of its country. */
const MOST_NATIONAL_DIGITS = 10;
/** Those of Brazil and Germany are longer, and some begin with the same digits as the code, as in the area 55. */
const LONGER_NUMBERS: Partial<Record<string, number>> = { '55': 11, '49': 11 };

/**
 * Upper case lets "ng" find NG, but blanks are not trimmed here, so " NG" finds nothing.
 */
const find = (code: string | null | undefined) => (code ? COUNTRIES[code.toUpperCase()] : undefined);

/** The name of a country; a code that is not known is shown as it is. */
export const countryName = <Code extends string | null | undefined>(code: Code) => find(code)?.name ?? code;

/**
 * Empty both for a code that is not known and for a country without a calling code, such as AQ;
 * callers cannot tell the two apart by this value.
 */
export const dialCode = (code: string | null | undefined): string => find(code)?.dialCode ?? '';

/**
 * The calling codes of countries where the zero at the start of a number is also dialled from abroad, such as
 * Italy.
 */
const KEEP_THE_ZERO = ['39', '378', '225', '226', '229', '241', '242'];

/** The code of a country, and behind it the digits that all numbers of an area begin with, as in 1809. */
const WITH_AREA = /^(1|39|47|599)\d+$/;
/** A longer number begins with its area. */
const MOST_LOCAL_DIGITS = 7;

/** None of them begins another one. */
const CODES = ROWS.map(([, , code]) => code.replace(WITH_AREA, '$1')).filter(Boolean);

/**
 * Zeros at the start belong to dialling inside the country and are dropped: 0712345678 in 254
 * becomes +254712345678. The codes in KEEP_THE_ZERO leave them, so the same digits in 225 become
 * +2250712345678. An empty code still gets the "+", as 0123 becomes +123.
 */
const join = (code: string, national: string) =>
  `+${code}${KEEP_THE_ZERO.includes(code) ? national : national.replace(/^0+/, '')}`;

/**
 * A number of one country as it is dialled from abroad. It may have been typed with a calling code: a "+" proves that,
 * or "00" before such a code, and otherwise its length tells.
 */
export const phoneFromAbroad = (phone: string, code: string): string => {
  // Both forms are needed: typed still shows whether the number began with "00", while digits has
  // lost that prefix, so that a calling code would stand first.
  const typed = digitsOf(phone);
  const digits = typed.replace(/^00/, '');
  // CODES holds country parts without areas, so 18295551234 is matched by 1. As no code begins a
  // different one, the order of the rows cannot change the result.
  const own = CODES.find((each) => digits.startsWith(each));
  // The "+" must be looked for in the text itself, as the digits no longer carry it; only blanks
  // may stand before it.
  const hasPlus = /^\s*\+/.test(phone);
  // A calling code proven this way wins over the one passed in: +44 20 7946 0000 with 65 becomes
  // +442079460000. "00" counts only with a known code behind it. In 0080 123 456 the rest,
  // 80123456, begins with none, so the number goes on to be read as a national one.
  if (own && (hasPlus || typed.startsWith('00'))) return join(own, digits.slice(own.length));
  // The "+" says that a calling code was typed, even one that is not in the table, so the passed
  // code must not be added: +999 12 stays +99912.
  if (hasPlus) return `+${digits}`;
  // For 1809 this takes out 1. A code without an area, such as 254 or 1, does not match and leaves
  // country undefined.
  const [, country] = WITH_AREA.exec(code) ?? [];
  // More than seven digits already hold the area, so the number is worked out again for the
  // country alone: 809 555 1234 with 1809 becomes +18095551234. The seven digits of 555 1234 go on
  // and get the whole 1809 in front. The inner call passes 1, 39, 47 or 599, which the pattern
  // does not match, so it goes no deeper.
  if (country && typed.length > MOST_LOCAL_DIGITS) return phoneFromAbroad(phone, country);
  // The first digits alone prove nothing. In 55 the eleven digits of 55991234567 may begin with
  // the area 55, so nothing is cut off; the thirteen of 5555991234567 are over the limit of eleven
  // and lose the code. For 254 the limit is ten.
  const hasCode = typed.startsWith(code) && typed.length > (LONGER_NUMBERS[code] ?? MOST_NATIONAL_DIGITS);
  return join(code, hasCode ? typed.slice(code.length) : typed);
};

/** The code of a country that is given by its code or by its whole name. */
export const isoFromCountry = (text: string | null | undefined): string | undefined => {
  // Null and undefined become an empty text, which matches no code and no name, so the result is
  // undefined.
  const wanted = (text ?? '').trim();
  // Two letters are tried as a code first and come back in upper case, "ng" as NG. An unknown pair
  // such as ZZ goes on to the names and finds nothing there.
  if (wanted.length === 2 && find(wanted)) return wanted.toUpperCase();
  const name = wanted.toLowerCase();
  // The whole name must match apart from case, so "ÅLAND ISLANDS" gives AX. Accents count:
  // "Reunion" does not find Réunion.
  return ROWS.find((row) => row[1].toLowerCase() === name)?.[0];
};
