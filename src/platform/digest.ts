import { CryptoDigestAlgorithm, digestStringAsync } from 'expo-crypto';

/** A fingerprint of a text: it tells whether two texts are the same, and nothing of what they say. */
export const digest = (text: string): Promise<string> =>
  digestStringAsync(CryptoDigestAlgorithm.SHA256, text);
