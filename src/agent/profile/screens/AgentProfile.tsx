import { ScrollView, Text, View } from 'react-native';
import { placeOnCard } from '@/agent/core/components/cardStyle';
import { TabPage } from '@/agent/core/components/TabPage';
import { useStoredUser } from '@/agent/core/hooks/useStoredUser';
import { displayName, profileInitials } from '@/agent/core/rules/people';
import { AGENTS_ENABLE_STORES, TOVIK_ENABLED } from '@/core/config/appConfig';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { AccountExits } from '@/ui/AccountExits';
import { MenuItem } from '../components/MenuItem';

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

const SHOWN = MENU.filter(([, , , isShown]) => isShown);

/** Who is signed in, and the way to everything that has no tab of its own. */
export const AgentProfile = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const user = useStoredUser();
  const name = displayName(user) || user?.username;
  return (
    <TabPage title="Profile">
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View style={styles.person}>
          <View style={styles.avatar}>
            <Text allowFontScaling={false} style={styles.initials}>
              {profileInitials(user)}
            </Text>
          </View>
          {name ? <Text style={styles.name}>{name}</Text> : null}
          {user?.email ? <Text style={styles.email}>{user.email}</Text> : null}
        </View>
        <View style={styles.menu}>
          {SHOWN.map(([icon, title, route], index) => (
            <MenuItem
              key={route}
              icon={icon}
              title={title}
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
  name: {
    marginTop: hp(1.2),
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: hp(2.2),
    textAlign: 'center',
  },
  email: { maxWidth: '100%', marginTop: 2, color: colors.textMuted, fontSize: hp(1.6), textAlign: 'center' },
  menu: { marginBottom: hp(2), paddingHorizontal: wp(5) },
  // The mode switch keeps a narrower margin of its own.
  exits: { paddingHorizontal: wp(5) - wp(4) },
  logout: { marginHorizontal: wp(4), marginTop: hp(2), marginBottom: 0 },
}));
