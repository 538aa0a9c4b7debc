import { useRoute } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { leaveAccount } from '@/core/auth/leaveAccount';
import { useAppNavigation } from '@/core/navigation/hooks';
import { AGENT_HOME_ROUTE, LEGACY_HOME_ROUTE, switchAppMode, useAppMode } from '@/core/state/appMode';
import { theme } from '@/core/theme/theme';
import { PrimaryButton } from './PrimaryButton';

const HOME_ROUTES: string[] = [AGENT_HOME_ROUTE, LEGACY_HOME_ROUTE];

/** Stands in for a screen that is still to come, and always shows a way on. */
export const UnbuiltScreen = () => {
  const navigation = useAppNavigation();
  const route = useRoute();
  const mode = useAppMode();
  // A tab has the stack above it; a home route lies at its bottom.
  const isHome = HOME_ROUTES.includes(route.name) || navigation.getParent() !== undefined;
  const other = mode === 'agent' ? 'legacy' : 'agent';
  return (
    <View style={styles.page}>
      <Text role="heading" style={styles.title}>
        Coming soon
      </Text>
      <Text style={styles.text}>This part of QuimbelSarnix is not ready yet.</Text>
      {isHome ? (
        <>
          <PrimaryButton
            title={other === 'agent' ? 'Switch to Agent' : 'Switch to Legacy'}
            onPress={() => switchAppMode(navigation, other)}
          />
          <PrimaryButton title="Sign Out" onPress={() => void leaveAccount('Login')} />
        </>
      ) : (
        <PrimaryButton title="Go Back" onPress={() => navigation.goBack()} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', padding: 32, backgroundColor: theme.colors.background },
  title: { fontFamily: 'MontserratBold', fontSize: 22, textAlign: 'center', color: theme.colors.text },
  text: {
    marginVertical: 12,
    fontFamily: 'MontserratRegular',
    fontSize: 15,
    lineHeight: 22,
    textAlign: 'center',
    color: theme.colors.textMuted,
  },
});
