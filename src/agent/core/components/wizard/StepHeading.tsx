/*
 * Puts a step's title above an optional hint. Without a hint, or with an empty one, the title
 * takes a bottom margin of its own to keep space below.
 */
import { Text } from 'react-native';
import { hp } from '@/core/theme/size';
import { useTexts } from '../texts';
import { useWizardStyles } from './useWizardStyles';

export const StepHeading = ({ title, hint }: { title: string; hint?: string }) => {
  const styles = useWizardStyles();
  const texts = useTexts();
  return (
    <>
      <Text role="heading" style={[texts.subheading, !hint && { marginBottom: hp(0.8) }]}>
        {title}
      </Text>
      {hint ? <Text style={styles.stepHint}>{hint}</Text> : null}
    </>
  );
};
