import { ActivityIndicator as NativeIndicator, type ActivityIndicatorProps } from 'react-native';

/**
 * React Native's own spinner forgets `aria-label` on a phone. One without a name stands beside a text that tells what is
 * awaited, and screen readers pass over it.
 */
export const ActivityIndicator = ({ 'aria-label': name, ...props }: ActivityIndicatorProps) => (
  <NativeIndicator
    accessibilityLabel={name}
    importantForAccessibility={name ? 'yes' : 'no-hide-descendants'}
    {...props}
  />
);
