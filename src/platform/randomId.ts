import { randomUUID } from 'expo-crypto';

/** A fresh UUID. */
export const randomId = (): string => randomUUID();
