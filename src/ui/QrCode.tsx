import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { encode } from 'uqr';

/** The dark squares as one path; none for a text that is too long for a code. */
const draw = (text: string) => {
  try {
    const { data, size } = encode(text, { border: 2 });
    const squares = data.flatMap((row, y) => row.map((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : '')));
    return { path: squares.join(''), size };
  } catch {
    return undefined;
  }
};

interface QrCodeProps {
  value: string;
  /** Its width and height. */
  size: number;
  /** What it is, for those who cannot see it. */
  label: string;
}

/** A text that another phone reads with its camera: dark on white, whatever the theme. */
export const QrCode = ({ value, size, label }: QrCodeProps) => {
  const code = draw(value);
  return code ? (
    <View role="img" aria-label={label} style={{ backgroundColor: '#FFFFFF' }}>
      <Svg width={size} height={size} viewBox={`0 0 ${code.size} ${code.size}`}>
        <Path d={code.path} fill="#000000" />
      </Svg>
    </View>
  ) : null;
};
