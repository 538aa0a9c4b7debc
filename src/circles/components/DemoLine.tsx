import { Text } from 'react-native';
import { shared } from './circleStyles';

/** Stands where the circles speak of money that was sent, as none is. */
export const DemoLine = () => <Text style={[shared.small, shared.centered]}>Demo. No money moves.</Text>;
