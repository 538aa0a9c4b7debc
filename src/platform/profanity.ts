import { englishDataset, englishRecommendedTransformers, RegExpMatcher } from 'obscenity';

const english = englishDataset.build();

const matcher = new RegExpMatcher({
  ...english,
  ...englishRecommendedTransformers,
  // Names that hold a listed word.
  whitelistedTerms: [...(english.whitelistedTerms ?? []), 'dickson', 'cummings'],
});

/** Whether a text holds a swear word, also one in disguise. */
export const holdsProfanity = (text: string) => matcher.hasMatch(text.normalize('NFKC'));
