import { useEffect, useRef, type PropsWithChildren, type ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { KeyboardAwareScrollViewRef } from 'react-native-keyboard-controller';
import { useAppNavigation } from '@/core/navigation/hooks';
import { ALERT } from '@/platform/toldAtOnce';
import { Container } from '@/ui/Container';
import { FlowGuard } from '@/ui/FlowStep';
import { Form } from '@/ui/Form';
import { FormScrollView } from '@/ui/FormScrollView';
import { pageBody } from '@/ui/pageFrame';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { RefreshNotice, type Reading } from '@/ui/RefreshNotice';
import { SecondaryButton } from '@/ui/SecondaryButton';
import type { SendActions } from '../../hooks/useSendActions';
import { useSendPaymentStyles } from './sendStyles';

/** Room between the field and the keyboard for the people that a search finds. */
const BELOW_FIELD = 84;

interface SendPageProps {
  title: string;
  /** How the wallet that pays is read. */
  readings: Reading[];
  /** The sentence at the top, which says to whom or where the money goes. */
  lead: string;
  /** Whether enough was entered to ask for a price. */
  isReady: boolean;
  /** Whether the server has priced the send, and it can be submitted. */
  isPreviewed: boolean;
  actions: SendActions;
  /** Sheets beside the form. */
  sheets?: ReactNode;
}

/** The frame of every legacy send: its form over the two buttons that lead through it. */
export const SendPage = ({
  title,
  readings,
  lead,
  isReady,
  isPreviewed,
  actions,
  sheets,
  children,
}: PropsWithChildren<SendPageProps>) => {
  const navigation = useAppNavigation();
  const styles = useSendPaymentStyles();
  const { isBusy, submitFailure, handleNext, startAgain } = actions;
  const scroll = useRef<KeyboardAwareScrollViewRef>(null);
  const isDisabled = isBusy || !(isReady || isPreviewed);
  useEffect(() => {
    // Scrolls to the costs, which the person has to read before submitting.
    if (isPreviewed) scroll.current?.scrollToEnd();
  }, [isPreviewed]);
  return (
    <Container title={title} navigation={navigation} disableScroll>
      <FlowGuard step={isPreviewed ? 'submit' : 'preview'} isBusy={isBusy}>
        <FormScrollView ref={scroll} bottomOffset={BELOW_FIELD} contentContainerStyle={pageBody}>
          <RefreshNotice isOnPage readings={readings} />
          <Text style={styles.header}>{lead}</Text>
          <Form onSubmit={isDisabled || isPreviewed ? undefined : handleNext}>{children}</Form>
          {submitFailure ? (
            <Text {...ALERT} style={styles.failure}>
              {submitFailure}
            </Text>
          ) : null}
          <View style={styles.buttons}>
            <SecondaryButton
              title="Start Again"
              buttonStyle={styles.button}
              onPress={() => {
                startAgain();
                scroll.current?.scrollTo({ y: 0, animated: false });
              }}
            />
            <PrimaryButton
              title={isPreviewed ? 'Submit' : 'Preview'}
              loading={isBusy}
              disabled={isDisabled}
              buttonStyle={styles.button}
              onPress={handleNext}
            />
          </View>
        </FormScrollView>
      </FlowGuard>
      {sheets}
    </Container>
  );
};
