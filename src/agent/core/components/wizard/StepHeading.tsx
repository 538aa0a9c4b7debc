import { Text } from 'react-native';
import { useWizardStyles } from './useWizardStyles';

export const StepHeading = ({ title, hint }: { title: string; hint?: string }) => {
  const styles = useWizardStyles();
  return (
    <>
      <Text role="heading" style={styles.stepTitle}>
        {title}
      </Text>
      {hint ? <Text style={styles.stepHint}>{hint}</Text> : null}
    </>
  );
};
