import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { encode } from 'uqr';
import { Colors } from '@/core/theme/Colors';

/** Cameras need this much white around a code, in squares of the code. */
const QUIET_ZONE = 4;

interface QrCodeProps {
  value: string;
  /** The length of a side, the white around the code included. */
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

/**
 * A text as a code for the camera of another device; nothing is drawn where the text is too long for a code.
 */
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
