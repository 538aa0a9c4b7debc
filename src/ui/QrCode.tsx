import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { encode } from 'uqr';
import { Colors } from '@/core/theme/Colors';

/** Readers need this much white around a code, in squares of it. */
const QUIET_ZONE = 4;

interface QrCodeProps {
  value: string;
  /** Of one side, the white around the code included. */
  size: number;
  label: string;
  color?: string;
}

const squaresOf = (value: string) => {
  try {
    return encode(value, { ecc: 'M', border: QUIET_ZONE });
  } catch {
    return undefined;
  }
};

/** A text for the camera of another device; nothing where it is too long for a code. */
export const QrCode = ({ value, size, label, color = Colors.black }: QrCodeProps) => {
  const code = squaresOf(value);
  if (!code) return null;
  const { data, size: squares } = code;
  const dark = data.flatMap((row, y) => row.flatMap((isDark, x) => (isDark ? [`M${x} ${y}h1v1h-1z`] : [])));
  return (
    <View role="img" aria-label={label} style={{ width: size, height: size, backgroundColor: Colors.white }}>
      <Svg width={size} height={size} viewBox={`0 0 ${squares} ${squares}`}>
        <Path d={dark.join('')} fill={color} />
      </Svg>
    </View>
  );
};
