/*
 * Shows a button that unfolds the three steps of a referral programme, and under them a link to
 * the web page about it. Whether they are unfolded is kept here, so it begins closed and is
 * forgotten when the component goes. The callers give just the texts; numbers and icons come from
 * each text's place.
 */
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { WEB_SITE_URL } from '@/core/config/appConfig';
import { useTheme } from '@/core/theme/ThemeContext';
import { openInAppBrowser } from '@/platform/links';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { useReferralStyles } from './useReferralStyles';

/**
 * Matched to the steps by place: the first text gets the share icon and "1.", the third the card.
 * A change in the order of the texts needs one here too.
 */
const ICONS = ['share-variant', 'check-circle', 'credit-card-check'] as const;

/**
 * Serves for both the toggle and the link. What is not `title` goes on to the touchable as it is,
 * so the link, which unfolds nothing, carries no `aria-expanded`.
 */
const InfoButton = ({
  title,
  ...button
}: {
  title: string;
  'aria-expanded'?: boolean;
  onPress: () => void;
}) => {
  const styles = useReferralStyles();
  const { colors } = useTheme();
  return (
    <TouchableOpacity role="button" style={styles.stepsButton} {...button}>
      <Text style={styles.stepsButtonText}>{title}</Text>
      <MaterialCommunityIcons aria-hidden name="information-outline" size={20} color={colors.primary} />
    </TouchableOpacity>
  );
};

/** How a referral turns into money, for those who ask: to share, to be verified, and what earns the bonus. */
export const EarningSteps = ({ steps }: { steps: readonly [string, string, string] }) => {
  // The page's address is opened without waiting for it, and a failure is dropped: the steps stay
  // readable either way.
  const styles = useReferralStyles();
  const { colors } = useTheme();
  const [isOpen, setOpen] = useState(false);
  return (
    <View>
      <InfoButton title="Steps to Earn" aria-expanded={isOpen} onPress={() => setOpen(!isOpen)} />
      {isOpen ? (
        <View style={[styles.card, styles.steps]}>
          <Text role="heading" style={styles.heading}>
            Steps to Earn a Referral Bonus with QuimbelSarnix
          </Text>
          {steps.map((text, place) => (
            <View key={text} style={styles.step}>
              <View style={styles.stepIcon}>
                <MaterialCommunityIcons aria-hidden name={ICONS[place]} size={20} color={colors.primary} />
              </View>
              <Text style={styles.stepText}>
                <Text style={styles.bold}>{`${place + 1}.`}</Text>
                {` ${text}`}
              </Text>
            </View>
          ))}
          <InfoButton
            title="About the referral"
            onPress={() => void openInAppBrowser(`${WEB_SITE_URL}/referral-program/`).catch(() => undefined)}
          />
        </View>
      ) : null}
    </View>
  );
};
