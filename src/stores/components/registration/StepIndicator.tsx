/*
 * Draws numbered marks joined by bars and fills them up to the current step. Screen readers get
 * the whole row as one image with a label such as "Step 2 of 3".
 */
import { Fragment } from 'react';
import { Text, View } from 'react-native';
import { LAST_STEP } from '../../rules/registration';
import { useStoreRegistrationStyles } from './useStoreRegistrationStyles';

/**
 * Counting starts at 0, hence the 1 added: a LAST_STEP of 2 gives 0, 1, 2.
 */
const STEPS = Array.from({ length: LAST_STEP + 1 }, (_none, step) => step);

/** The steps of the application, with the present one marked; they are counted from 0. */
export const StepIndicator = ({ current }: { current: number }) => {
  const styles = useStoreRegistrationStyles();
  return (
    <View accessible role="img" aria-label={`Step ${current + 1} of ${STEPS.length}`} style={styles.steps}>
      {STEPS.map((step) => {
        // A bar takes the state of the mark after it: at step 1, marks 1 and 2 and the bar between
        // them are filled.
        const isReached = step <= current;
        return (
          <Fragment key={step}>
            {step > 0 ? <View style={[styles.bar, isReached && styles.reached]} /> : null}
            <View style={[styles.mark, isReached && styles.reached]}>
              <Text maxFontSizeMultiplier={1.2} style={[styles.number, isReached && styles.reachedNumber]}>
                {step + 1}
              </Text>
            </View>
          </Fragment>
        );
      })}
    </View>
  );
};
