import { Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

/** The state of a read whose answer a screen shows, and whether it could be repeated last time. */
export interface Reading {
  isOutdated: boolean;
  isRefetching: boolean;
  refetch: () => Promise<unknown>;
  /** Whether nothing has been read so far. */
  isMissing?: boolean;
}

/** Tells that the content below could not be read again, and offers another try. */
export const RefreshNotice = ({
  readings,
  isTopmost = false,
  isOnPage = false,
}: {
  readings: Reading[];
  isTopmost?: boolean;
  /** Whether it lies within the margins of a page. */
  isOnPage?: boolean;
}) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const outdated = readings.filter(({ isOutdated }) => isOutdated);
  const verb = outdated.every(({ isMissing }) => isMissing) ? 'load' : 'refresh';
  const isTrying = outdated.some(({ isRefetching }) => isRefetching);
  return (
    // For browsers, where a region has to be there before its text. On Android this view is dropped, and the text is the
    // region: it is not read again whenever the button around it changes.
    <View aria-live="polite">
      {outdated.length > 0 ? (
        <TouchableOpacity
          role="button"
          disabled={isTrying}
          style={[styles.notice, isTopmost && styles.topmost, isOnPage && styles.onPage]}
          onPress={() => outdated.forEach(({ refetch }) => void refetch())}
        >
          {isTrying ? (
            <ActivityIndicator size="small" color={colors.warnignTextDark} style={styles.sign} />
          ) : (
            <Ionicons
              name="cloud-offline-outline"
              size={20}
              color={colors.warnignTextDark}
              style={styles.sign}
            />
          )}
          <Text accessibilityLiveRegion="polite" style={styles.text}>
            {`Couldn't ${verb}. Tap to retry.`}
          </Text>
        </TouchableOpacity>
      ) : null}
    </View>
  );
};

const createStyles = themed(({ colors }) => ({
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    marginHorizontal: wp(5),
    marginBottom: hp(1.4),
    paddingHorizontal: wp(3.5),
    borderRadius: 12,
    backgroundColor: colors.warningLight,
  },
  topmost: { marginTop: hp(1.4), marginBottom: 0 },
  onPage: { marginHorizontal: 0 },
  sign: { width: 20, marginRight: wp(2.5) },
  text: { flex: 1, color: colors.warnignTextDark, fontSize: hp(1.6), fontWeight: '600' },
}));
