/*
 * Shows the public profile of the user named in the route: rating, verifications, and counts of
 * trust and blocks. One query feeds the screen, which shows the profile, an error with a retry, or
 * a skeleton. The profile and its skeleton are built from the same sections and line styles, so
 * the layout shifts little when the data arrives.
 */
import { useQuery } from '@tanstack/react-query';
import type { PropsWithChildren } from 'react';
import { Text, View } from 'react-native';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { Container } from '@/ui/Container';
import { ErrorState } from '@/ui/ErrorState';
import { whiteCard } from '@/ui/pageFrame';
import { SkeletonBone } from '@/ui/SkeletonBone';
import { answerOf } from '../../data/answerOf';
import { p2pApi } from '../../data/p2pApi';
import { p2pQueryKeys } from '../../data/p2pQueryKeys';
import type { P2PProfile } from '../../data/profileRecords';

/**
 * The added "page" gives this screen a cache entry of its own, while invalidating by the plain
 * profile key still reaches it, as query keys match by prefix. With `gcTime` at 0 the entry is
 * dropped once nothing uses it, so a later visit reads the profile afresh. Without retries, the
 * first failure leads straight to the error state.
 */
const useProfile = (username: string) =>
  useQuery({
    queryKey: [...p2pQueryKeys.profile(username), 'page'],
    // `answerOf` wraps the request together with the text for its failure; the query sees just the
    // promise that comes back.
    queryFn: () => answerOf('Failed to fetch a profile', () => p2pApi.getProfileByUsername(username)),
    gcTime: 0,
    retry: false,
  });

/**
 * Puts a level 2 heading above a card. The profile and the skeleton both use it, so their headings
 * are the same while loading and after.
 */
const Section = ({ title, children }: PropsWithChildren<{ title: string }>) => {
  const styles = useStyles(createStyles);
  return (
    <>
      <Text role="heading" aria-level={2} style={styles.heading}>
        {title}
      </Text>
      <View style={styles.card}>{children}</View>
    </>
  );
};

interface LineProps {
  icon: IconName;
  text: string;
  /**
   * Leaves out the line above the row, which would otherwise double the upper edge of the card. It
   * defaults to false, so the first row of each card has to set it.
   */
  isFirst?: boolean;
}

/**
 * Children land after the text, which takes up the free width and so pushes them to the right
 * edge.
 */
const Line = ({ icon, text, isFirst = false, children }: PropsWithChildren<LineProps>) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <View style={[styles.line, !isFirst && styles.rule]}>
      <Ionicons name={icon} size={20} color={colors.primary} />
      <Text style={styles.text}>{text}</Text>
      {children}
    </View>
  );
};

/**
 * Groups the row into one accessible element, because the result is shown by an icon and colour
 * alone. A passed ID check is announced as "ID Verified: yes". A flag that is undefined counts as
 * not passed. The remaining props, icon and `isFirst`, go on to the line unchanged.
 */
const Verified = ({ label, isPassed = false, ...line }: Omit<LineProps, 'text'> & VerifiedProps) => (
  <View accessible aria-label={`${label} Verified: ${isPassed ? 'yes' : 'no'}`}>
    <Line {...line} text={`${label} Verified: `}>
      <Ionicons
        name={isPassed ? 'checkmark-circle' : 'close-circle'}
        size={22}
        color={isPassed ? STATUS_COLORS.success : STATUS_COLORS.failed}
      />
    </Line>
  </View>
);

interface VerifiedProps {
  label: string;
  isPassed?: boolean;
}

/**
 * A rating of 0 is shown as "N/A", a missing one as nothing, and any other as it is: 4.5 gives
 * "Rating: 4.5". The test for 0 is explicit because `??` lets 0 through.
 */
const ratingText = ({ rating }: P2PProfile) => (rating === 0 ? 'N/A' : (rating ?? ''));

/**
 * Expects a loaded profile and does no reading of its own. An absent country or count turns into
 * empty text, so the word "undefined" does not appear in a row.
 */
const Profile = ({ profile }: { profile: P2PProfile }) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <>
      <Section title="About">
        <View style={styles.about}>
          <View style={styles.avatar}>
            <Ionicons name="person" size={34} color={colors.primary} />
          </View>
          <Text style={styles.name}>{profile.name}</Text>
          <View style={styles.rating}>
            <Ionicons name="star" size={18} color={colors.warning} />
            <Text style={styles.ratingText}>{`Rating: ${ratingText(profile)}`}</Text>
          </View>
        </View>
      </Section>
      <Section title="Verifications">
        <Verified isFirst icon="id-card-outline" label="ID" isPassed={profile.is_verified_id} />
        <Verified icon="call-outline" label="Phone" isPassed={profile.is_verified_phone} />
        <Verified icon="mail-outline" label="Email" isPassed={profile.is_verified_email} />
      </Section>
      <Section title="Info">
        <Line isFirst icon="location-outline" text={`Location: ${profile.country ?? ''}`} />
        <Line icon="heart-outline" text={`Trusted by ${profile.trusted_by_count ?? ''} people`} />
        <Line icon="ban-outline" text={`Blocked by ${profile.blocked_by_count ?? ''} people`} />
        <Line icon="hand-left-outline" text={`Has blocked ${profile.has_blocked_count ?? ''} people`} />
      </Section>
    </>
  );
};

/**
 * Draws placeholder rows in the style of the real ones. The index can be the key because the rows
 * are never reordered. With a count of 3, places 1 and 2 get a dividing line and place 0 does not,
 * which matches `isFirst` in the real rows.
 */
const SkeletonLines = ({ count }: { count: number }) => {
  const styles = useStyles(createStyles);
  return Array.from({ length: count }, (_, place) => (
    <View key={place} style={[styles.line, place > 0 && styles.rule]}>
      <SkeletonBone width={20} height={20} borderRadius={10} />
      <SkeletonBone width="60%" height={16} />
    </View>
  ));
};

/** Stands in for a profile that is still being read. */
const ProfileSkeleton = () => {
  const styles = useStyles(createStyles);
  // Announced as a single "Loading" progress bar, so its headings and bones are not read out one
  // by one. The counts of 3 and 4 equal the rows of the loaded sections and should change with
  // them.
  return (
    <View accessible role="progressbar" aria-label="Loading">
      <Section title="About">
        <View style={styles.about}>
          <SkeletonBone width={AVATAR} height={AVATAR} borderRadius={AVATAR / 2} />
          <SkeletonBone width="50%" height={20} style={styles.boneBelow} />
          <SkeletonBone width="25%" height={16} style={styles.boneBelow} />
        </View>
      </Section>
      <Section title="Verifications">
        <SkeletonLines count={3} />
      </Section>
      <Section title="Info">
        <SkeletonLines count={4} />
      </Section>
    </View>
  );
};

/** What another user of the market is known for. */
export const OtherUserProfile = () => {
  const navigation = useAppNavigation();
  const { username } = useRouteParams<'OtherUserProfile'>();
  const { data: profile, isLoading, refetch } = useProfile(username);
  // A profile that is there is shown first, even if a later read fails. With neither a profile nor
  // a running load, the read has failed and can be repeated; a retry brings the skeleton back
  // until it ends.
  const content = () => {
    if (profile) return <Profile profile={profile} />;
    if (!isLoading) return <ErrorState onRetry={() => void refetch()} />;
    return <ProfileSkeleton />;
  };
  return (
    <Container title={`${username} Profile`} navigation={navigation}>
      {content()}
    </Container>
  );
};

/**
 * Shared by the avatar and its placeholder so both have the same size; half of it, 32, as the
 * radius makes a circle. The components above may use it although it is declared below them, since
 * they read it when they render.
 */
const AVATAR = 64;

/**
 * `whiteCard` is spread last in `card`, so its values win over the margin and padding written
 * before it wherever the keys are the same.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  heading: {
    marginBottom: spacing.sm,
    color: colors.primary,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
  card: { marginBottom: spacing.xxl, paddingHorizontal: 16, ...whiteCard },
  about: { alignItems: 'center', paddingVertical: 18 },
  avatar: {
    width: AVATAR,
    height: AVATAR,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: AVATAR / 2,
    backgroundColor: colors.primaryLight,
  },
  name: {
    marginTop: spacing.md,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
    textAlign: 'center',
  },
  boneBelow: { marginTop: 10 },
  rating: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: spacing.xs },
  ratingText: { color: colors.textMuted, fontSize: typography.sizes.md },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 52, paddingVertical: 8 },
  rule: { borderTopWidth: 1, borderTopColor: colors.divider },
  text: { flex: 1, color: colors.text, fontSize: typography.sizes.md },
}));
