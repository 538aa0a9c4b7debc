const STEMS = [
  'arsehole',
  'asshole',
  'bastard',
  'bitch',
  'blowjob',
  'bollocks',
  'bullshit',
  'cocksucker',
  'cunt',
  'dickhead',
  'dildo',
  'faggot',
  'fuck',
  'fucker',
  'fucking',
  'handjob',
  'jackass',
  'kike',
  'motherfucker',
  'nigga',
  'nigger',
  'retard',
  'shit',
  'slut',
  'twat',
  'wanker',
  'whore',
];

const LOOK_ALIKES: Partial<Record<string, string>> = {
  a: '[a@4]',
  b: '[b8]',
  e: '[e3]',
  g: '[g9]',
  i: '[i1!|]',
  l: '[l1|]',
  o: '[o0]',
  s: '[s$5]',
  t: '[t7]',
};

/** One of these may stand between two letters. */
const SEPARATOR = String.raw`[\s._*-]?`;

const patternOf = (stem: string) => [...stem].map((letter) => LOOK_ALIKES[letter] ?? letter).join(SEPARATOR);

const OFFENSIVE = new RegExp(`(?:^|[^a-z])(?:${STEMS.map(patternOf).join('|')})(?![a-z])`, 'i');

/** Whether a text that customers will read holds a word that offends, also one in disguise; as a whole word only. */
export const containsProfanity = (text: string) => OFFENSIVE.test(text);
