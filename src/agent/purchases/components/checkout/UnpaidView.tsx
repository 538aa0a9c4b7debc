import { StageMark } from '@/agent/core/components/StageMark';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useAppNavigation } from '@/core/navigation/hooks';

/** Shown for a purchase for which no money has come in, when this phone does not know how to pay it. */
export const UnpaidView = ({ name }: { name?: string }) => {
  const navigation = useAppNavigation();
  return (
    <TransferScreen
      title="Finish paying"
      onBack={() => navigation.goBack()}
      footer={
        <FooterButton title="Start again" onPress={() => navigation.replace('AgentCheckout', { name })} />
      }
    >
      <StageMark
        icon="hourglass-outline"
        title="Not paid yet"
        text="No payment has arrived for this name. If you've sent one, it shows here as soon as it's in. Otherwise start again."
      />
    </TransferScreen>
  );
};
