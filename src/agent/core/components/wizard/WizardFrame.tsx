import { useEffect, useRef, type PropsWithChildren, type ReactNode } from 'react';
import { RefreshControl, Text, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { panelHeight } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { FlowGuard, StepBack, StepBody } from '@/ui/FlowStep';
import { RefreshNotice, type Reading } from '@/ui/RefreshNotice';
import { ScrollOverFooter } from '@/ui/ScrollOverFooter';
import { usePullToRefresh } from '@/ui/usePullToRefresh';
import { FooterButton } from '../transfer/FooterButton';
import { BackCta } from '../Cta';
import { Flag } from '../Flag';
import { ErrorText } from '../transfer/ErrorText';
import { useTexts } from '../texts';
import { StepTabs, type WizardStep } from './StepTabs';
import type { Wizard } from './useWizard';
import { useWizardStyles } from './useWizardStyles';

/** A choice already made; a tap leads back to its step. */
export interface WizardChip {
  key: string;
  label: string;
  step: number;
  flag?: string;
}

interface WizardFrameProps {
  title: string;
  pill?: string;
  onClose?: () => void;
  steps: WizardStep[];
  wizard: Wizard;
  stepKey: string;
  isComplete: (index: number) => boolean;
  chips: WizardChip[];
  showFooter: boolean;
  primary?: { title: string; onPress: () => void; disabled: boolean; loading: boolean };
  /** Tells why the wizard does not go on. */
  message?: string;
  /** Whether money is on its way: the person has to wait here for the answer. */
  isMoving?: boolean;
  /** The reads whose answers the steps show. */
  readings?: Reading[];
  onRefresh?: () => Promise<unknown>;
  below?: ReactNode;
  /** Names the part that has just been added at the end of the step, so that it is brought into view. */
  added?: string;
}

/** Between these two heights the end of a step is in sight: above the buttons, and with what stands over it. */
const SEEN_FROM = panelHeight(30);
const SEEN_TO = panelHeight(72);

/** The largest font scale of the header: up to this, title and pill share one line on the smallest phone. */
const LARGEST_HEADER = 1.25;

const nothingToRefresh = () => Promise.resolve();

/** The frame of a flow that goes step by step: the present step, the choices so far, and the way on. */
export const WizardFrame = ({
  title,
  pill,
  onClose,
  steps,
  wizard,
  stepKey,
  isComplete,
  chips,
  showFooter,
  primary,
  message,
  isMoving,
  readings = [],
  onRefresh,
  below,
  added,
  children,
}: PropsWithChildren<WizardFrameProps>) => {
  const styles = useWizardStyles();
  const texts = useTexts();
  const { colors } = useTheme();
  const pull = usePullToRefresh(onRefresh ?? nothingToRefresh);
  const { index, forward, goTo, scrollRef } = wizard;
  const footer = (
    <>
      <ErrorText message={message} />
      <View style={styles.buttons}>
        {index > 0 ? (
          <BackCta flex={!primary} buttonStyle={styles.back} onPress={() => goTo(index - 1)} />
        ) : null}
        {primary ? <FooterButton {...primary} buttonStyle={styles.primary} /> : null}
      </View>
    </>
  );
  const pageTop = useRef<View>(null);
  const stepEnd = useRef<View>(null);
  useEffect(() => {
    if (!added) return;
    // Both marks move as the page is scrolled; the distance between them does not.
    pageTop.current?.measureInWindow((_left, top) =>
      stepEnd.current?.measureInWindow((_endLeft, end) => {
        if (end < SEEN_FROM || end > SEEN_TO)
          scrollRef.current?.scrollTo({ y: Math.max(0, end - top - SEEN_TO), animated: true });
      }),
    );
  }, [added, scrollRef]);
  return (
    <FlowGuard step={stepKey} isBusy={primary?.loading} isMoving={isMoving}>
      {index > 0 ? <StepBack onBack={() => goTo(index - 1)} /> : null}
      <SafeAreaView edges={['top']} style={styles.page}>
        <ScrollOverFooter
          ref={scrollRef}
          footer={showFooter ? footer : null}
          contentContainerStyle={styles.scrolled}
          refreshControl={
            onRefresh ? (
              <RefreshControl refreshing={pull.refreshing} onRefresh={() => void pull.onRefresh()} />
            ) : undefined
          }
        >
          <View ref={pageTop} style={styles.header}>
            {onClose ? (
              <Pressable
                role="button"
                aria-label="Close"
                hitSlop={10}
                style={styles.close}
                onPress={() => onClose()}
              >
                <Ionicons name="arrow-back" size={24} color={colors.text} />
              </Pressable>
            ) : null}
            <Text
              role="heading"
              numberOfLines={2}
              maxFontSizeMultiplier={LARGEST_HEADER}
              style={[texts.heading, styles.title]}
            >
              {title}
            </Text>
            {pill ? (
              <Text numberOfLines={1} maxFontSizeMultiplier={LARGEST_HEADER} style={styles.pill}>
                {pill}
              </Text>
            ) : null}
          </View>
          <RefreshNotice readings={readings} />
          <View style={styles.card}>
            <View style={styles.tabs}>
              <StepTabs steps={steps} current={index} isComplete={isComplete} onSelect={goTo} />
            </View>
            {chips.length > 0 ? (
              <View style={styles.chips}>
                {chips.map(({ key, label, step, flag }) => (
                  <Pressable
                    key={key}
                    role="button"
                    aria-label={`${label}. Change`}
                    hitSlop={6}
                    style={styles.chip}
                    onPress={() => goTo(step)}
                  >
                    {flag ? <Flag iso2={flag} width={16} /> : null}
                    <Text numberOfLines={1} style={styles.chipText}>
                      {label}
                    </Text>
                  </Pressable>
                ))}
              </View>
            ) : null}
            <View style={styles.body}>
              <StepBody key={stepKey} forward={forward}>
                {children}
              </StepBody>
            </View>
          </View>
          <View ref={stepEnd} />
          {below}
        </ScrollOverFooter>
      </SafeAreaView>
    </FlowGuard>
  );
};
