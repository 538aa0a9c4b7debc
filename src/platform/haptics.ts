/*
 * Starts vibrations that callers need not wait for. Each method hands the promise of its call to
 * `quietly`, which swallows a rejection and returns nothing, so a failed vibration neither reaches
 * the caller nor ends as an unhandled rejection.
 */
import * as Haptics from 'expo-haptics';

// A phone without a vibration motor rejects these calls; nobody waits for them.
const quietly = (feedback: Promise<void>) => void feedback.catch(() => undefined);

export const haptics = {
  selection: () => quietly(Haptics.selectionAsync()),
  light: () => quietly(Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Light)),
  medium: () => quietly(Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Medium)),
  heavy: () => quietly(Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Heavy)),
  success: () => quietly(Haptics.notificationAsync(Haptics.NotificationFeedbackType.Success)),
  warning: () => quietly(Haptics.notificationAsync(Haptics.NotificationFeedbackType.Warning)),
  error: () => quietly(Haptics.notificationAsync(Haptics.NotificationFeedbackType.Error)),
};
