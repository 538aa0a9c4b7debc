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

/** A sign that may stand between the letters of a disguised word. */
const SEPARATOR = String.raw`[\s._*-]?`;

const patternOf = (stem: string) => [...stem].map((letter) => LOOK_ALIKES[letter] ?? letter).join(SEPARATOR);

const OFFENSIVE = new RegExp(`(?:^|[^a-z])(?:${STEMS.map(patternOf).join('|')})(?![a-z])`, 'i');

/**
 * Whether a text for customers has an offensive word in it, also a disguised one. Parts of other words do not
 * count.
 */
export const containsProfanity = (text: string) => OFFENSIVE.test(text);
