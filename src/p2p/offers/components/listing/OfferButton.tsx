/*
 * Draws a small pill-shaped button that shows a spinner in place of its label while loading. The
 * outer box sets size and colour in both states, so nothing around it moves when loading starts.
 * The touchable is not mounted during loading, so a second press cannot reach `onPress`.
 */
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { Colors } from '@/core/theme/Colors';
import { wp } from '@/core/theme/size';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { CustomText } from '@/ui/CustomText';

interface OfferButtonProps {
  onPress?: () => void;
  loading?: boolean;
  /**
   * The label, and while loading the name of the spinner for screen readers.
   */
  placeholder?: string;
  /**
   * An empty string falls back to purple as well, as the test is `||`.
   */
  backgroundColor?: string;
  /** The width of the button, in percent of the window's. */
  width?: number;
  activityIndicatorColor?: string;
  /**
   * Comes last in the style list, so it wins over the width and the colour.
   */
  buttonStyle?: StyleProp<ViewStyle>;
  placeholderStyle?: TextStyle;
}

/** The small button of an offer or a trade. */
export const OfferButton = ({
  onPress,
  loading = false,
  placeholder = 'Buy',
  backgroundColor,
  width = 25,
  activityIndicatorColor = Colors.white,
  buttonStyle,
  placeholderStyle,
}: OfferButtonProps) => (
  <View
    style={[styles.box, { width: wp(width), backgroundColor: backgroundColor || Colors.purple }, buttonStyle]}
  >
    {loading ? (
      <ActivityIndicator size="small" color={activityIndicatorColor} aria-label={placeholder} />
    ) : (
      <TouchableOpacity role="button" activeOpacity={0.7} style={styles.surface} onPress={onPress}>
        <CustomText style={{ ...styles.label, ...placeholderStyle }}>{placeholder}</CustomText>
      </TouchableOpacity>
    )}
  </View>
);

/**
 * The radius of 6 is half the height of 12 in the same unit, which keeps the ends round at any
 * window width.
 */
const styles = StyleSheet.create({
  box: { overflow: 'hidden', height: wp(12), justifyContent: 'center', borderRadius: wp(6) },
  surface: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: wp(4) },
  // The font size is in percent of the window's width.
  label: { color: Colors.white, fontFamily: 'MontserratBold', fontSize: 4 },
});
