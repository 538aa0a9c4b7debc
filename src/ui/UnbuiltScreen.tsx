import { StyleSheet, Text, View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { theme } from '@/core/theme/theme';
import { PrimaryButton } from './PrimaryButton';

/** Stands in for a screen that is still to come. */
export const UnbuiltScreen = () => {
  const navigation = useAppNavigation();
  // The tab bar leads away from a tab; every other screen needs a way back.
  const isTab = navigation.getParent() !== undefined;
  return (
    <View style={styles.page}>
      <Text role="heading" style={styles.title}>
        Coming soon
      </Text>
      <Text style={styles.text}>This part of QuimbelSarnix is not ready yet.</Text>
      {isTab ? null : <PrimaryButton title="Go Back" onPress={() => navigation.goBack()} />}
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', padding: 32, backgroundColor: theme.colors.background },
  title: { fontFamily: 'MontserratBold', fontSize: 22, textAlign: 'center', color: theme.colors.text },
  text: {
    marginVertical: 12,
    fontSize: 15,
    lineHeight: 22,
    textAlign: 'center',
    color: theme.colors.textMuted,
  },
});
