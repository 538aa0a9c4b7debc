/*
 * Shows an info icon beside a line of text, and on a tap hands `url` to the in-app browser.
 */
import { Image, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { Colors } from '@/core/theme/Colors';
import { wp } from '@/core/theme/size';
import { openInAppBrowser } from '@/platform/links';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { CustomText } from './CustomText';

interface InfoLinkProps {
  info: string;
  url?: string;
  color?: string;
  /**
   * Applied after the row's own style, so it can replace the vertical margin there.
   */
  styles?: StyleProp<ViewStyle>;
}

/** A line of help that opens a web page inside the app. */
export const InfoLink = ({ info, url, color = Colors.purple, styles: rowStyle }: InfoLinkProps) => (
  <TouchableOpacity
    role="link"
    hitSlop={12}
    style={[styles.row, rowStyle]}
    onPress={() => {
      // Without a `url` a tap does nothing. A failure to open the page is dropped here, which
      // keeps it from becoming an unhandled rejection; the caller does not learn of it.
      if (url) openInAppBrowser(url).catch(() => undefined);
    }}
  >
    <Image
      source={require('../../assets/images/icons/info.png')}
      style={styles.icon}
      tintColor={Colors.darkGray}
      aria-hidden
    />
    <CustomText
      style={{
        flexShrink: 1,
        maxWidth: wp(90),
        color,
        fontFamily: 'MontserratRegular',
        fontSize: 3.2,
      }}
    >
      {info}
    </CustomText>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginVertical: wp(4) },
  icon: { width: wp(3), height: wp(3), marginTop: 3, marginRight: 5, resizeMode: 'contain' },
});
