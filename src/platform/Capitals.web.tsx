import { Text } from 'react-native';
import type { CapitalsProps } from './Capitals';

/** A browser goes by the language of the page. */
export const Capitals = ({ style, ...text }: CapitalsProps) => (
  <Text {...text} style={[style, { textTransform: 'uppercase' }]} />
);
