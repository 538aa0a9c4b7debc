/*
 * Decrypts AES-GCM secrets that come as base64 text with a hex key. Inputs are checked and decoded
 * first, then the key's length selects the cipher's name, and the result is plain text or a thrown
 * error. The payload is the ciphertext with its 16-byte tag at the end.
 */
import { gcm } from '@noble/ciphers/aes.js';
import { logger } from '@/core/logging/logger';

const TAG_BYTES = 16;
const CIPHERS = new Map([
  [16, 'aes-128-gcm'],
  [32, 'aes-256-gcm'],
]);

const fromBase64 = (text: string) => Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));
/**
 * An odd last digit would be dropped silently, so decryptSecret insists on whole pairs first.
 * "ab01" becomes the bytes 171 and 1.
 */
const fromHex = (text: string) => Uint8Array.from(text.match(/../g) ?? [], (pair) => parseInt(pair, 16));

/** Opens a card's number or security code. Only lengths and the cipher's name are ever logged. */
export const decryptSecret = (base64Secret: string, base64Iv: string, secretKey: string): string => {
  if (!base64Secret) throw new Error('base64Secret is required');
  if (!base64Iv) throw new Error('base64Iv is required');
  if (!/^(?:[\da-f]{2})+$/i.test(secretKey)) throw new Error('secretKey must be a hex string');
  const payload = fromBase64(base64Secret);
  const iv = fromBase64(base64Iv);
  const key = fromHex(secretKey);
  logger.debug('Decryption started', {
    keyLength: key.length,
    ivLength: iv.length,
    encryptedDataLength: payload.length,
  });
  // Exactly 16 bytes are allowed: that is the tag alone, around an empty secret.
  if (payload.length < TAG_BYTES) throw new Error('Invalid encrypted payload: too short');
  const algorithm = CIPHERS.get(key.length);
  if (!algorithm) {
    throw new Error(`Invalid key length: ${key.length} bytes. Must be 16 (AES-128) or 32 (AES-256).`);
  }
  logger.debug('Card decryption initialized', {
    algorithm,
    authTagLength: TAG_BYTES,
    dataLength: payload.length - TAG_BYTES,
  });
  try {
    // Decrypting also verifies the tag, so changed data throws here and yields no text.
    const secret = new TextDecoder().decode(gcm(key, iv).decrypt(payload));
    logger.debug('Card details decrypted successfully');
    return secret;
  } catch (failure) {
    logger.error('Card decryption failed', failure);
    throw failure;
  }
};
