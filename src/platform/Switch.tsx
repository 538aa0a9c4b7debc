import { Switch as NativeSwitch, type SwitchProps } from 'react-native';

/** React Native's own `Switch` forgets `aria-label` on a phone. */
export const Switch = ({ 'aria-label': name, ...props }: SwitchProps) => (
  <NativeSwitch accessibilityLabel={name} {...props} />
);
