/*
 * Draws a filled button whose label gives way to a spinner while `loading` is set. The frame
 * carries the colour and the shadow in both states. The pressable surface inside it exists only
 * while nothing loads, so a press during loading cannot reach `onPress`.
 */
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { Colors } from '@/core/theme/Colors';
import { wp } from '@/core/theme/size';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

interface ButtonProps {
  placeholder?: string;
  onPress?: () => void;
  /** The button's width, in percent of the window's. */
  width?: number | string;
  loading?: boolean;
  buttonStyle?: StyleProp<ViewStyle>;
  placeholderStyle?: StyleProp<TextStyle>;
}

/** The older screens' button. A screen that must not submit twice passes `loading`. */
export const Button = ({
  placeholder,
  onPress,
  width,
  loading = false,
  buttonStyle,
  placeholderStyle,
}: ButtonProps) => {
  // '50' becomes 50, while a missing width, 0 or a text such as '50%' gives NaN or 0 and falls
  // back to 80. Frame and surface share this size, but `buttonStyle` comes later on the frame and
  // can change the width of that one alone.
  const size = { width: wp(Number(width) || 80) };
  return (
    <View style={[styles.frame, size, buttonStyle]}>
      {loading ? (
        <ActivityIndicator size="small" color={Colors.white} aria-label={placeholder} />
      ) : (
        <TouchableOpacity role="button" hitSlop={4} style={[styles.surface, size]} onPress={onPress}>
          <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.label, placeholderStyle]}>
            {placeholder}
          </Text>
        </TouchableOpacity>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  frame: {
    height: wp(11),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: wp(1),
    backgroundColor: Colors.purple,
    shadowColor: Colors.black,
    shadowOffset: { width: 0, height: 1 },
    shadowOpacity: 0.3,
    shadowRadius: 1,
    elevation: 1,
  },
  surface: { height: wp(11), alignItems: 'center', justifyContent: 'center', paddingHorizontal: '2%' },
  label: {
    width: '100%',
    paddingHorizontal: '2%',
    color: Colors.white,
    fontFamily: 'MontserratSemiBold',
    fontSize: 16,
    textAlign: 'center',
  },
});
