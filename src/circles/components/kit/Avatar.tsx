/*
 * Draws a coloured disc with the first letter of a name in capitals. The letter follows size, not
 * the system's font setting: 16.8 at size 40. Screen readers skip it, so the name has to be told
 * elsewhere.
 */
import { Text, View } from 'react-native';
import { round, tovik } from './tovik';

interface AvatarProps {
  name: string;
  color: string;
  size: number;
  /** The colour of a ring around the avatar. */
  ring?: string;
}

export const Avatar = ({ name, color, size, ring }: AvatarProps) => (
  <View
    aria-hidden
    style={[round(size), { backgroundColor: color }, ring ? { borderWidth: 3, borderColor: ring } : null]}
  >
    <Text
      allowFontScaling={false}
      style={{ color: tovik.ink, fontSize: size * 0.42, lineHeight: size * 0.54, fontWeight: '800' }}
    >
      {name.charAt(0).toUpperCase()}
    </Text>
  </View>
);
