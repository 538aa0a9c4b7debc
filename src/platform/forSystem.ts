import { Platform } from 'react-native';

/** One of two values, by the system that the app runs on. */
export const forSystem = <Value>({ ios, other }: { ios: Value; other: Value }): Value =>
  Platform.OS === 'ios' ? ios : other;
