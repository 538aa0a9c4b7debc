/*
 * Confirms that the store exists, lists what to do next and offers a button to close. It makes no
 * request and holds no state; the business name is only put into the line about adding staff. The
 * content grows to at least the height of the screen, which centres it when short, and scrolls
 * when large text makes it taller.
 */
import { ScrollView, Text, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { useStoreRegistrationStyles } from './useStoreRegistrationStyles';

/** Takes the place of the application once the store has been created. */
export const StoreCreated = ({ businessName }: { businessName: string }) => {
  // Needed for the Close button alone, which goes back in the navigation instead of reporting to a
  // parent.
  const navigation = useAppNavigation();
  // Shares its style sheet with the application form, so changes there can show here.
  const styles = useStoreRegistrationStyles();
  const { colors } = useTheme();
  return (
    <SafeAreaView style={styles.screen}>
      <ScrollView contentContainerStyle={styles.done}>
        <View style={styles.badge}>
          <Ionicons name="checkmark-circle" size={64} color={colors.success} />
        </View>
        <Text role="heading" accessibilityLiveRegion="polite" style={styles.doneTitle}>
          Your store was successfully created and is ready to use.
        </Text>
        <View style={styles.panel}>
          <Text role="heading" style={styles.panelTitle}>
            Next Steps
          </Text>
          <Text style={styles.panelText}>Finish setting up your store with How To Guides For Your Store</Text>
          <Text style={styles.panelText}>{`• Add your staff to manage your ${businessName} store`}</Text>
          <Text style={styles.panelText}>
            • Add integrations such as pay buttons, API, or shopping cart integrations
          </Text>
        </View>
        <PrimaryButton title="Close" onPress={() => navigation.goBack()} />
      </ScrollView>
    </SafeAreaView>
  );
};
