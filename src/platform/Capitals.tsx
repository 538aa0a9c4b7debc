import { Text, type TextProps } from 'react-native';

export interface CapitalsProps extends TextProps {
  children: string | undefined;
}

/** An English text in capitals. A style would make them by the phone's language, which is "PAİD" in Turkish. */
export const Capitals = ({ children, ...text }: CapitalsProps) => (
  <Text aria-label={children} {...text}>
    {children?.toUpperCase()}
  </Text>
);
