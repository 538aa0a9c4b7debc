/*
 * Shows the form's summary of what is wrong in a coloured box, and no box while the summary is
 * empty. The form state supplies both the text and the mark that useFocusFor turns into a ref for
 * the outer view.
 */
import { Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { ALERT } from '@/platform/toldAtOnce';
import { useFocusFor } from '@/ui/FormScrollView';
import type { StoreFormState } from '../../hooks/form/useStoreForm';

/** What keeps the form from going on. It comes into sight at each attempt. */
export const FormSummary = ({ state }: { state: StoreFormState }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  // The ref belongs on the outer view, not on the box: that view stays mounted while the summary
  // comes and goes, so the ref has a target before any message is drawn.
  const { whole } = useFocusFor(state.mark('summary').focusFor);
  return (
    <View ref={whole}>
      {state.summary ? (
        <View {...ALERT} style={styles.box}>
          <Ionicons name="alert-circle" size={hp(2.4)} color={colors.error} />
          <Text style={[texts.error, styles.text]}>{state.summary}</Text>
        </View>
      ) : null}
    </View>
  );
};

const createStyles = themed(({ colors }) => ({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(2.5),
    paddingHorizontal: wp(3.5),
    paddingVertical: hp(1.4),
    borderRadius: 14,
    backgroundColor: colors.errorLight,
  },
  text: { flex: 1 },
}));
