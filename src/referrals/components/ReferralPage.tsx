/*
 * Frames a referral programme: a banner with its promise, the user's code, the steps, and then
 * whatever the caller passes as children. Until the first load has ended it shows the loading view
 * instead. The code comes from the signed-in user, while the link and all wording come from the
 * caller.
 */
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useState, type PropsWithChildren, type ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useTheme } from '@/core/theme/ThemeContext';
import { Container } from '@/ui/Container';
import { LoadingReferrals } from './LoadingReferrals';
import { ReferralCode } from './ReferralCode';
import { useReferralStyles } from './useReferralStyles';

interface ReferralPageProps {
  isLoading: boolean;
  title: string;
  promise: string;
  /**
   * Also called with an empty code, when the user has none. `ReferralCode` draws no QR code for an
   * empty link.
   */
  linkOf: (code: string) => string;
  invitation: string;
  steps: ReactNode;
}

/** What both referral programmes begin with, over what each has brought. */
export const ReferralPage = ({
  isLoading,
  title,
  promise,
  linkOf,
  invitation,
  steps,
  children,
}: PropsWithChildren<ReferralPageProps>) => {
  const navigation = useAppNavigation();
  const styles = useReferralStyles();
  const { colors } = useTheme();
  const { user } = useAuth();
  // Both a missing user and a missing code become an empty text.
  const code = user?.referral_code ?? '';

  // A later load leaves the person where they are on the page.
  const [hasBegun, setBegun] = useState(!isLoading);
  // Set while drawing, which React allows for a component's own state: it draws again at once,
  // before the children. The check of `hasBegun` keeps this from repeating. With `isLoading` true,
  // false, true, `hasBegun` goes false, true, true.
  if (!isLoading && !hasBegun) setBegun(true);

  // The hooks above have to run before this return, as React needs the same hooks at every
  // drawing.
  if (!hasBegun) {
    return (
      <Container title="Refer & Earn" navigation={navigation}>
        <LoadingReferrals />
      </Container>
    );
  }

  return (
    <Container title="Refer and Earn" navigation={navigation}>
      <View style={styles.page}>
        <View style={styles.hero}>
          <View style={styles.heroIcon}>
            <MaterialCommunityIcons aria-hidden name="gift" size={34} color={colors.white} />
          </View>
          <Text role="heading" style={styles.heroTitle}>
            {title}
          </Text>
          <Text style={styles.heroText}>{promise}</Text>
        </View>
        <ReferralCode code={code} link={linkOf(code)} invitation={invitation} />
        {steps}
        {children}
      </View>
    </Container>
  );
};
