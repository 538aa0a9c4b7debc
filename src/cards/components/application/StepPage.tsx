/*
 * Lays out the frame shared by the pages of the application: position, chosen card, progress bar,
 * title, fields and the button at the end. The fields come in as children, and what happens on
 * leaving the page is up to the caller. The card and its fee are read from AppContext, so the
 * pages need not pass them on.
 */
import { use, type PropsWithChildren } from 'react';
import { Text, View } from 'react-native';
import { AppContext } from '@/core/state/AppContext';
import { Form } from '@/ui/Form';
import { FormScrollView } from '@/ui/FormScrollView';
import { pageBody } from '@/ui/pageFrame';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { APPLICATION_STEPS } from '../../rules/debitCardApplication';
import { StillLooking } from '@/ui/StillLooking';
import { useApplicationStyles } from './useApplicationStyles';

interface StepPageProps {
  /** The number of the step, from 0. */
  step: number;
  /**
   * Shown as the heading above the fields, apart from the button's own title.
   */
  title: string;
  /** The title of the button at the end. */
  action?: string;
  /**
   * Puts the button into its loading state and is handed to StillLooking as well.
   */
  isBusy?: boolean;
  /**
   * Runs both when the form is submitted and when the button is pressed, so a check made in it
   * covers both ways.
   */
  onAction: () => void;
}

/** One page of the application: its place among the steps, the card that is applied for, and the way on. */
export const StepPage = ({
  step,
  title,
  action = 'Next',
  isBusy = false,
  onAction,
  children,
}: PropsWithChildren<StepPageProps>) => {
  // The step counts from 0 but is shown from 1: step 2 reads "Step 3", and parts 0, 1 and 2 of the
  // bar are coloured, since the current step counts as reached.
  const styles = useApplicationStyles();
  const { activeDebCard, activeDebCardFee } = use(AppContext);
  return (
    <FormScrollView bottomOffset={24} contentContainerStyle={pageBody}>
      <View style={styles.head}>
        <Text style={styles.step}>{`Step ${step + 1} of ${APPLICATION_STEPS.length}`}</Text>
        <Text style={styles.chosen}>{`Card Selected: ${activeDebCard} ($${activeDebCardFee})`}</Text>
      </View>
      <View aria-hidden style={styles.track}>
        {APPLICATION_STEPS.map((_needs, place) => (
          <View key={place} style={[styles.trackPart, place <= step && styles.trackDone]} />
        ))}
      </View>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <Form onSubmit={onAction}>{children}</Form>
      <PrimaryButton title={action} loading={isBusy} onPress={onAction} />
      <StillLooking isBusy={isBusy} />
    </FormScrollView>
  );
};
