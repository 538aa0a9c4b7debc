import { View } from 'react-native';
import { useFocusFor } from '@/ui/FormScrollView';
import type { FiatCheckout } from '../../hooks/useFiatCheckout';
import { Notice, NoticeLink } from './Notice';

export interface LocalPartProps {
  fiat: FiatCheckout;
  brand: string;
  /** Opens the verification at the payment partner. */
  onVerify: () => void;
}

/** Why a payment did not start, or a card was not added, and the way to mend it. */
export const FiatFailureNote = ({ fiat, brand, onVerify }: LocalPartProps) => {
  const { failure } = fiat;
  const { whole } = useFocusFor(failure);
  if (!failure) return null;
  const { message, onboardingUrl, onboardingLabel = 'Start verification', needsVerification } = failure;
  return (
    <View ref={whole}>
      <Notice icon="alert-circle" tone="error" text={message}>
        {onboardingUrl || needsVerification ? (
          <NoticeLink
            title={onboardingLabel}
            color={brand}
            onPress={() => (onboardingUrl ? fiat.openOnboarding(onboardingUrl) : onVerify())}
          />
        ) : null}
      </Notice>
    </View>
  );
};
