/*
 * Shows who is signed in and a menu that leads to the screens without a tab. The menu is a fixed
 * table: its hidden rows are filtered out once when the module loads, and each remaining row takes
 * its route, icon and title from there. Two rows carry live badges, which read their own data, so
 * the page itself needs only the stored user. The ways out of the account stand below the menu.
 */
import { useQuery } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { placeOnCard } from '@/agent/core/components/cardStyle';
import { StatusBadge } from '@/agent/core/components/StatusBadge';
import { TabPage } from '@/agent/core/components/TabPage';
import { useTexts } from '@/agent/core/components/texts';
import { useAgentUserId } from '@/agent/core/data/hooks';
import { useStoredUser } from '@/agent/core/hooks/useStoredUser';
import { displayName, profileInitials } from '@/agent/core/rules/people';
import { AGENTS_ENABLE_STORES, TOVIK_ENABLED } from '@/core/config/appConfig';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { AccountExits } from '@/ui/AccountExits';
import { MenuItem } from '../components/MenuItem';
import { approvalQueries } from '../data/approvalsQueries';
import { useAgentVerification } from '../hooks/useAgentVerification';
import { countWaiting } from '../rules/approvals';
import { STAGE_COPY } from '../rules/verification';

/**
 * Each row holds an icon, a title, a route and whether it is shown. The constant types keep the
 * route names exact, so that navigate and the keys of BADGES are checked against them.
 */
const MENU = [
  ['shield-checkmark-outline', 'Identity verification', 'AgentVerification', true],
  ['shield-half-outline', 'Agent approvals', 'AgentApprovals', true],
  ['trending-up-outline', 'Exchange rates', 'AgentFxRates', true],
  ['gift-outline', 'Refer & Earn', 'AgentReferEarn', true],
  ['storefront-outline', 'My stores', 'AgentStores', AGENTS_ENABLE_STORES],
  ['logo-snapchat', 'Snapchat (beta)', 'TovikSnapchatBeta', TOVIK_ENABLED],
  ['settings-outline', 'Account Settings', 'Settings', true],
  ['help-circle-outline', 'Support', 'AgentSupport', true],
] as const;

/**
 * Positions on the card must be counted in this list and not in MENU; otherwise a hidden last row
 * would leave the card without its proper end.
 */
const SHOWN = MENU.filter(([, , , isShown]) => isShown);

/**
 * How long the waiting count may be reused before it is considered old.
 */
const MINUTE_MS = 60_000;

/**
 * Draws nothing while the stage is unknown, so nobody is called "Not verified" before the answer
 * is there.
 */
const VerificationBadge = () => {
  const { stage } = useAgentVerification();
  if (!stage) return null;
  const { badge, tone } = STAGE_COPY[stage];
  return <StatusBadge label={badge} tone={tone} />;
};

/**
 * Uses the same query as the approvals screen, so the two share one cached list. The longer stale
 * time applies to this badge only: coming back to the profile within a minute doesn't load the
 * list again.
 */
const WaitingBadge = () => {
  const uid = useAgentUserId().data;
  const { data = [], isError } = useQuery({ ...approvalQueries.list(uid), staleTime: MINUTE_MS });
  // After a failed refresh the query still holds its earlier rows, so the error is tested first
  // and no outdated count is shown.
  const waiting = isError ? 0 : countWaiting(data);
  return waiting > 0 ? <StatusBadge label={`${waiting} waiting`} tone="warning" /> : null;
};

/**
 * Keyed by route; a row without an entry has no badge. The elements are created once, but their
 * hooks run only where a row renders them.
 */
const BADGES: Partial<Record<(typeof MENU)[number][2], ReactNode>> = {
  AgentVerification: <VerificationBadge />,
  AgentApprovals: <WaitingBadge />,
};

/** The person who is signed in, and the way to all screens that have no tab of their own. */
export const AgentProfile = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const user = useStoredUser();
  // An empty display name falls back to the username. With neither, the line is left out and the
  // initials stand alone.
  const name = displayName(user) || user?.username;
  // The initials don't follow the system's font size, because their circle has a fixed size. Each
  // row's place is worked out from its index and the number of rows shown.
  return (
    <TabPage title="Profile">
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View style={styles.person}>
          <View style={styles.avatar}>
            <Text allowFontScaling={false} style={styles.initials}>
              {profileInitials(user)}
            </Text>
          </View>
          {name ? <Text style={[texts.subheading, styles.name]}>{name}</Text> : null}
          {user?.email ? <Text style={[texts.note, styles.email]}>{user.email}</Text> : null}
        </View>
        <View style={styles.menu}>
          {SHOWN.map(([icon, title, route], index) => (
            <MenuItem
              key={route}
              icon={icon}
              title={title}
              badge={BADGES[route]}
              onPress={() => navigation.navigate(route)}
              {...placeOnCard(index, SHOWN.length)}
            />
          ))}
        </View>
        <View style={styles.exits}>
          <AccountExits target="legacy" logoutStyle={styles.logout} />
        </View>
      </ScrollView>
    </TabPage>
  );
};

/**
 * The avatar's radius of 4.5 is half its side of 9, which makes it a circle.
 */
const createStyles = themed(({ colors }) => ({
  content: { paddingBottom: hp(4) },
  person: { alignItems: 'center', paddingHorizontal: wp(5), paddingBottom: hp(2) },
  avatar: {
    width: hp(9),
    height: hp(9),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: hp(4.5),
    backgroundColor: colors.primary,
  },
  initials: { color: colors.onPrimary, fontSize: hp(3.2), fontWeight: '800' },
  name: { maxWidth: '100%', marginTop: hp(1.2), textAlign: 'center' },
  email: { maxWidth: '100%', marginTop: 2, textAlign: 'center' },
  menu: { marginBottom: hp(2), paddingHorizontal: wp(5) },
  exits: { paddingHorizontal: wp(5) },
  logout: { marginTop: hp(2), marginBottom: 0 },
}));
