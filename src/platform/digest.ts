import { CryptoDigestAlgorithm, digestStringAsync } from 'expo-crypto';

/** Tells whether two texts are the same, and nothing else of them. */
export const digest = (text: string): Promise<string> =>
  digestStringAsync(CryptoDigestAlgorithm.SHA256, text);
