import { BottomTabBarHeightContext } from '@react-navigation/bottom-tabs';
import { use, useState, type ReactNode, type Ref } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import {
  KeyboardStickyView,
  type KeyboardAwareScrollViewProps,
  type KeyboardAwareScrollViewRef,
} from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { FormScrollView } from './FormScrollView';

const FOOTER_PADDING = hp(1);
/** The distance between the focused field and the footer or keyboard below it: room for the field's mistake. */
const FIELD_GAP = 56;

interface ScrollOverFooterProps extends KeyboardAwareScrollViewProps {
  ref?: Ref<KeyboardAwareScrollViewRef>;
  /** Names the page that is shown: another one starts at its top. */
  page?: string;
  footer?: ReactNode;
  footerStyle?: StyleProp<ViewStyle>;
}

/** A page that scrolls over its buttons. With the keyboard open the buttons stand on it, below the focused field. */
export const ScrollOverFooter = ({
  page,
  footer,
  footerStyle,
  children,
  ...scroll
}: ScrollOverFooterProps) => {
  const styles = useStyles(createStyles);
  const [footerHeight, setFooterHeight] = useState(0);
  const { bottom } = useSafeAreaInsets();
  const tabBar = use(BottomTabBarHeightContext) ?? 0;
  const underSystemBar = tabBar ? 0 : bottom;
  // The keyboard comes up from the window's edge, and covers this much before it reaches the footer.
  const behindKeyboard = tabBar || bottom;
  return (
    <>
      <FormScrollView
        key={page}
        bottomOffset={(footer ? footerHeight : 0) + FIELD_GAP}
        extraKeyboardSpace={-behindKeyboard}
        {...scroll}
      >
        {children}
        {footer ? null : <View style={{ height: underSystemBar }} />}
      </FormScrollView>
      {footer ? (
        <KeyboardStickyView
          offset={{ opened: behindKeyboard }}
          style={[styles.footer, { paddingBottom: underSystemBar + FOOTER_PADDING }, footerStyle]}
          onLayout={({ nativeEvent }) => setFooterHeight(nativeEvent.layout.height)}
        >
          {footer}
        </KeyboardStickyView>
      ) : null}
    </>
  );
};

const createStyles = themed(({ colors }) => ({
  footer: {
    paddingHorizontal: wp(5),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.border,
    backgroundColor: colors.surface,
  },
}));
