import type { PropsWithChildren, ReactNode } from 'react';
import { RefreshControl, StatusBar } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useScreenBack } from '@/core/navigation/useScreenBack';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { useHeldTaps } from '@/platform/heldTaps';
import { FlowGuard, StepBody } from '@/ui/FlowStep';
import { RefreshNotice, type Reading } from '@/ui/RefreshNotice';
import { ScrollOverFooter } from '@/ui/ScrollOverFooter';
import { usePullToRefresh } from '@/ui/usePullToRefresh';
import { PageTitle } from '../PageTitle';
import { CARD_MARGIN } from './transferStyles';

/** Between the title and what the page holds. */
const PAGE_TOP = hp(1);

const nothingToRefresh = async () => undefined;

interface TransferPageProps {
  title: string;
  /** Stands below the title. */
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
  /** Whether the page begins with a card or an amount, which has a margin of its own. */
  hasCardOnTop?: boolean;
  /** Whether the content scrolls by itself, as a long list does. */
  hasList?: boolean;
}

const TransferPage = ({
  title,
  subtitle,
  titleLines,
  right,
  step,
  forward = true,
  busy,
  onBack,
  onBackButton = onBack,
  footer,
  readings = [],
  onRefresh,
  hasCardOnTop = false,
  hasList = false,
  children,
}: PropsWithChildren<TransferPageProps>) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const isHeld = useHeldTaps();
  const pull = usePullToRefresh(onRefresh ?? nothingToRefresh);
  useScreenBack(() => {
    if (!isHeld) onBackButton();
  });
  return (
    <SafeAreaView edges={['top']} style={styles.page}>
      <StatusBar barStyle="dark-content" />
      <PageTitle title={title} subtitle={subtitle} titleLines={titleLines} onBack={onBack}>
        {busy ? <ActivityIndicator size="small" color={colors.primary} aria-label="Working" /> : null}
        {right}
      </PageTitle>
      <RefreshNotice readings={readings} />
      {hasList ? (
        children
      ) : (
        <ScrollOverFooter
          page={step}
          footer={footer}
          contentContainerStyle={[styles.body, hasCardOnTop && styles.underCard]}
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

const createStyles = themed(({ colors }) => ({
  page: { flex: 1, backgroundColor: colors.hoverBg },
  body: { flexGrow: 1, paddingHorizontal: wp(5), paddingTop: PAGE_TOP, paddingBottom: hp(3) },
  underCard: { paddingTop: PAGE_TOP - CARD_MARGIN },
}));
