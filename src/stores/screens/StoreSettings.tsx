/*
 * Edits a store's logo, contact addresses, URL, username and postal address. useStoreSettings
 * holds the values, the loading and the saving; the local field helper binds an input to it, and
 * save sends the changes from either the form or the button. While saving, inputs and logo are
 * disabled and FlowGuard is told that the page is busy. A partial load still leaves the form
 * usable, under a warning with a retry.
 */
import { Keyboard, Text, View } from 'react-native';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { ALERT } from '@/platform/toldAtOnce';
import { Container } from '@/ui/Container';
import { FlowGuard } from '@/ui/FlowStep';
import { Form } from '@/ui/Form';
import { FormField } from '@/ui/FormField';
import { FormScrollView } from '@/ui/FormScrollView';
import { LabelWithTooltip } from '@/ui/LabelWithTooltip';
import { pageBody } from '@/ui/pageFrame';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { QSTextButton } from '@/ui/QSTextButton';
import { ANSWERED_WITHIN_MS, StillLooking, useIsLate } from '@/ui/StillLooking';
import { SuccessBottomSheet } from '@/ui/SuccessBottomSheet';
import { LogoRow } from '../components/settings/LogoRow';
import { useStoreSettingsStyles } from '../components/settings/useStoreSettingsStyles';
import { useStoreSettings } from '../hooks/useStoreSettings';
import { idOfStore } from '../rules/storeChoice';
import type { SettingsField } from '../rules/storeSettings';

/**
 * Spread after the field's own properties in both email inputs, so these values win if the two
 * name the same property.
 */
const EMAIL = { keyboardType: 'email-address', autoCapitalize: 'none', autoComplete: 'email' } as const;
/**
 * The username's visible label comes from LabelWithTooltip and not from its FormField, so the same
 * text is also given to the input as aria-label.
 */
const USERNAME = 'Store Username';

/** Changes what customers see of a store. */
export const StoreSettings = () => {
  const navigation = useAppNavigation();
  const styles = useStoreSettingsStyles();
  const { colors } = useTheme();
  const { storeId } = useRouteParams<'StoreSettings'>();
  // The dashboard navigates here with the whole store under storeId, so idOfStore reduces the
  // parameter to what the hook takes.
  const settings = useStoreSettings(idOfStore(storeId));
  const { isSaving } = settings;
  const isLate = useIsLate(isSaving, ANSWERED_WITHIN_MS);

  // The scroll view is set not to dismiss the keyboard on a drag, so saving puts it away
  // explicitly before the request begins.
  const save = () => {
    Keyboard.dismiss();
    settings.handleUpdateSettings();
  };

  // The hook's properties are spread first, so placeholder, editable and onChangeText set here
  // take precedence over any of the same name. The name is limited to SettingsField, which ties an
  // input to the value it shows and updates.
  const field = (name: SettingsField, placeholder: string) => ({
    ...settings.field(name),
    placeholder,
    editable: !isSaving,
    onChangeText: (text: string) => settings.update(name, text),
  });

  // Two flags with different jobs meet here: isBusy follows isSaving throughout, while the guard's
  // isSaving needs isSending and ends once the answer is late. The success sheet stands outside
  // the loading branch, so it stays mounted when the form is replaced by the spinner. Form
  // submission and the button both go through save, which keeps the keyboard handling the same.
  return (
    <FlowGuard step="details" isBusy={isSaving} isSaving={settings.isSending && !isLate}>
      <Container title="Store Settings" navigation={navigation} disableScroll>
        {settings.isLoading ? (
          <View accessible role="progressbar" aria-label="Loading" style={styles.centre}>
            <ActivityIndicator size="large" color={colors.primary} />
          </View>
        ) : (
          <FormScrollView bottomOffset={24} keyboardDismissMode="none" contentContainerStyle={pageBody}>
            {settings.isIncomplete ? (
              <View {...ALERT} style={styles.missing}>
                <Text style={styles.missingText}>
                  The details of this store could not be loaded. What you leave empty stays as it is.
                </Text>
                <QSTextButton title="Retry" buttonStyle={styles.retry} onPress={settings.loadAgain} />
              </View>
            ) : null}
            <LogoRow
              uri={settings.logoUri}
              disabled={isSaving}
              onPick={() => void settings.handlePickLogo()}
            />
            <Form onSubmit={save}>
              <FormField label="Support Email" {...field('supportEmail', 'Enter support email')} {...EMAIL} />
              <FormField label="Payment Email" {...field('paymentEmail', 'Enter payment email')} {...EMAIL} />
              <FormField
                multiline
                label="Store URL"
                submitBehavior="submit"
                autoCapitalize="none"
                {...field('storeUrl', 'Enter store URL')}
              />
              <LabelWithTooltip label={USERNAME} />
              <Text style={styles.note}>Note: Changing your store username is not recommended</Text>
              <FormField
                aria-label={USERNAME}
                autoCapitalize="none"
                {...field('storeUsername', 'Store username')}
              />
              <FormField
                multiline
                numberOfLines={4}
                label="Store Address"
                {...field('storeAddress', 'Enter store address')}
              />
            </Form>
            <PrimaryButton title="Update Store Settings" loading={isSaving} onPress={save} />
            <StillLooking isBusy={isSaving} />
          </FormScrollView>
        )}
        <SuccessBottomSheet
          showSuccessModal={settings.isSaved}
          handleModalClose={settings.closeSuccess}
          message="Store settings updated successfully"
        />
      </Container>
    </FlowGuard>
  );
};
