import type { PropsWithChildren, ReactNode } from 'react';
import { ActivityIndicator, RefreshControl, StatusBar, Text, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useScreenBack } from '@/core/navigation/useScreenBack';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { useHeldTaps } from '@/platform/heldTaps';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { FlowGuard, StepBody } from '@/ui/FlowStep';
import { type Reading, RefreshNotice } from '@/ui/RefreshNotice';
import { ScrollOverFooter } from '@/ui/ScrollOverFooter';
import { usePullToRefresh } from '../../hooks/usePullToRefresh';
import { useTexts } from '../texts';

/**
 * The largest font scales of the title: up to the first, two lines hold the longest one on the smallest phone;
 * the second is for a title with a line below it or buttons beside it.
 */
const LARGEST_TITLE = 1.6;
export const LARGEST_BESIDE = 1.2;

const nothingToRefresh = async () => undefined;

interface TransferPageProps {
  title: string;
  /** Stands below the title, which then has one line. */
  subtitle?: string;
  titleLines?: number;
  /** Stands at the right of the title. */
  right?: ReactNode;
  /** The key of the step that is shown, and whether the last move went forward. */
  step?: string;
  forward?: boolean;
  busy?: boolean;
  /** Goes one step back, or off the screen; called for the arrow and for the back button. */
  onBack: () => void;
  /** Called for the back button, where this does something else than the arrow. */
  onBackButton?: () => void;
  footer?: ReactNode;
  /** The reads whose answers the page shows: a notice tells when one could not be repeated. */
  readings?: Reading[];
  /** Reads the page's data again when the page is pulled down; without it, the page cannot be. */
  onRefresh?: () => Promise<unknown>;
  /** Whether the content scrolls by itself, as a long list does. */
  hasList?: boolean;
}

const TransferPage = ({
  title,
  subtitle,
  titleLines = subtitle ? 1 : 2,
  right,
  step,
  forward = true,
  busy,
  onBack,
  onBackButton = onBack,
  footer,
  readings = [],
  onRefresh,
  hasList = false,
  children,
}: PropsWithChildren<TransferPageProps>) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  const isHeld = useHeldTaps();
  const largest = subtitle || right ? LARGEST_BESIDE : LARGEST_TITLE;
  const pull = usePullToRefresh(onRefresh ?? nothingToRefresh);
  useScreenBack(() => {
    if (!isHeld) onBackButton();
  });
  return (
    <SafeAreaView edges={['top']} style={styles.page}>
      <StatusBar barStyle="dark-content" />
      <View style={styles.header}>
        <TouchableOpacity role="button" aria-label="Back" hitSlop={12} onPress={onBack}>
          <Ionicons name="chevron-back" size={hp(3)} color={colors.text} />
        </TouchableOpacity>
        <View style={styles.titles}>
          <Text
            role="heading"
            numberOfLines={titleLines}
            maxFontSizeMultiplier={largest}
            style={styles.title}
          >
            {title}
          </Text>
          {subtitle ? (
            <Text numberOfLines={1} maxFontSizeMultiplier={largest} style={texts.small}>
              {subtitle}
            </Text>
          ) : null}
        </View>
        {busy ? <ActivityIndicator size="small" color={colors.primary} aria-label="Working" /> : null}
        {right}
      </View>
      <RefreshNotice readings={readings} />
      {hasList ? (
        children
      ) : (
        <ScrollOverFooter
          page={step}
          footer={footer}
          contentContainerStyle={styles.body}
          refreshControl={
            onRefresh ? (
              <RefreshControl refreshing={pull.refreshing} onRefresh={() => void pull.onRefresh()} />
            ) : undefined
          }
        >
          <StepBody forward={forward}>{children}</StepBody>
        </ScrollOverFooter>
      )}
    </SafeAreaView>
  );
};

interface TransferScreenProps extends TransferPageProps {
  /** Whether money is on its way: the person has to wait here for the answer. */
  isMoving?: boolean;
  /** Whether something is being read again in the background: the header shows this, and taps work as ever. */
  isReading?: boolean;
}

/** The shell of most screens of agent mode: title and way back, one step of a flow, and its buttons below. */
export const TransferScreen = ({ isMoving, isReading, ...page }: PropsWithChildren<TransferScreenProps>) => (
  <FlowGuard step={page.step ?? ''} isBusy={page.busy || isMoving} isMoving={isMoving}>
    <TransferPage {...page} busy={page.busy || isReading} />
  </FlowGuard>
);

const createStyles = themed(({ colors, typography }) => ({
  page: { flex: 1, backgroundColor: colors.hoverBg },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    paddingHorizontal: wp(4),
    paddingVertical: hp(0.8),
  },
  titles: { flex: 1, marginLeft: wp(2) },
  title: { color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.xl },
  body: { flexGrow: 1, paddingHorizontal: wp(5), paddingTop: hp(1), paddingBottom: hp(3) },
}));
