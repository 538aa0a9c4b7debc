import { hp } from '@/core/theme/size';
import { Ionicons } from '@/platform/Ionicons';

const TURNED = { transform: [{ rotate: '45deg' }] };

/** An arrow to the upper right, which the icon set lacks. */
export const SendArrow = ({ color }: { color: string }) => (
  <Ionicons name="arrow-up" size={hp(2)} color={color} style={TURNED} />
);
