import { StageMark } from '@/agent/core/components/StageMark';
import { useIsLate } from '@/ui/StillLooking';

/** Stands in for the form while an order is placed, or looked for after its answer was lost. */
export const SettingUp = ({ subject }: { subject: 'deposit' | 'payment' }) => {
  const isLate = useIsLate(true);
  return (
    <StageMark
      icon="hourglass-outline"
      title={`Setting up your ${subject}…`}
      text={
        isLate
          ? 'This is taking longer than usual. We are still waiting for an answer.'
          : 'This takes a few seconds.'
      }
    />
  );
};
