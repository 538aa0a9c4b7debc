/*
 * Lists the currencies by label and saves the chosen one in the user's profile. A tap reads the
 * latest profile, sends it back with the new code, notes the change locally, closes the sheet and
 * confirms. The marked row comes from the profile query and not from state kept here. On failure
 * the sheet stays open, and the alert tells a refusal from an answer that never came.
 */
import { useState, type RefObject } from 'react';
import { Text } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import { currencies } from '@/core/data/currencies';
import { codeOfLabel, distinctLabels } from '@/core/data/currencyLabels';
import { userApi } from '@/core/data/userApi';
import { noteSavedProfile, useUser } from '@/core/data/userHooks';
import { userQueryKeys } from '@/core/data/userQueryKeys';
import { userRepository } from '@/core/data/UserRepository';
import { refusalWords } from '@/core/errors/errorPipeline';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { isPendingFailure } from '@/core/flow/pendingFailure';
import { readAfter } from '@/core/flow/readAfter';
import { readLatest } from '@/core/flow/withLatest';
import { devConsole } from '@/core/logging/devConsole';
import { logger } from '@/core/logging/logger';
import { useScreen } from '@/core/navigation/useScreen';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { ChoiceList } from '@/ui/ChoiceList';
import { FixedBottomSheet, type FixedSheetHandle } from '@/ui/FixedBottomSheet';

/**
 * Worked out once, when the module loads. The labels also serve as list keys, so they have to be
 * distinct.
 */
const LABELS = distinctLabels(currencies);

/**
 * For a save whose outcome is unknown: it must not claim that the update failed.
 */
const MAY_BE_SAVED =
  'We got no answer, so the currency may have been updated. Check which one is marked before you try again.';

/** Picks the currency in which the user wants to see the balance as well. */
export const CurrencySheet = ({ sheet }: { sheet: RefObject<FixedSheetHandle | null> }) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const runOnce = useOneAtATime();
  const { showAlert } = useScreen();
  const { user } = useAuth();
  const { profileQuery } = useUser();
  const [isBusy, setBusy] = useState(false);
  const profile = profileQuery.data;
  // Compares codes, not labels, because the profile stores the code.
  const isChosen = (label: string) => codeOfLabel(label) === profile?.alternate_currency;

  // Goes through `runOnce`, and the spinner replaces the list meanwhile, so there is no row to tap
  // during a save.
  const handleCurrencyUpdate = (label: string) =>
    runOnce(async () => {
      setBusy(true);
      const currencyCode = codeOfLabel(label);
      logger.debug('Updating currency to:', { currencyCode });
      try {
        // The update sends the whole profile, so a fresh copy is read first; an old one could undo
        // changes made elsewhere. The cached `profile` steps in only when the read yields null or
        // undefined.
        const latest = (await readLatest(() => userRepository.getProfile())) ?? profile;
        // The new code follows the spread and therefore wins: a profile with 'USD' and a tap on
        // the label of 'EUR' sends 'EUR', with the other fields as they were read.
        await userApi.updateProfile({ ...latest, alternate_currency: currencyCode });
        // Comes after the update has resolved, so a failed save is not noted as done, and names
        // only the field that changed.
        noteSavedProfile(user?.id, { alternate_currency: currencyCode });
        sheet.current?.close();
        showAlert('Success', 'Currency updated successfully');
      } catch (failure) {
        devConsole.error('Error updating currency:', failure);
        // Gets the key of the profile query, because the marked row depends on it and MAY_BE_SAVED
        // sends the user to look at that row.
        readAfter(failure, userQueryKeys.profile(user?.id));
        const refusal = refusalWords(failure) ?? 'Failed to update currency. Please try again.';
        // A pending failure takes precedence over any refusal text.
        showAlert('Error', isPendingFailure(failure) ? MAY_BE_SAVED : refusal);
      }
      // Reached after success and failure alike, as the catch does not throw again; without it the
      // spinner would stay in place of the list.
      setBusy(false);
    });

  return (
    <FixedBottomSheet
      ref={sheet}
      height={500}
      openDuration={250}
      customStyles={{ container: styles.container }}
    >
      <Text role="heading" style={styles.title}>
        Select Currency
      </Text>
      {isBusy ? (
        <ActivityIndicator size="large" color={colors.primary} aria-label="Saving" style={styles.spinner} />
      ) : (
        <ChoiceList
          data={LABELS}
          keyExtractor={(label) => label}
          chosen={LABELS.findIndex(isChosen)}
          contentContainerStyle={styles.rows}
          renderItem={({ item: label }) => {
            // Changes with the profile data, so a tap alone does not move the mark.
            const chosen = isChosen(label);
            return (
              <TouchableOpacity
                role="option"
                aria-selected={chosen}
                style={[styles.row, chosen && styles.chosen]}
                onPress={() => void handleCurrencyUpdate(label)}
              >
                <Text style={[styles.label, chosen && styles.chosenLabel]}>{label}</Text>
              </TouchableOpacity>
            );
          }}
        />
      )}
    </FixedBottomSheet>
  );
};

/**
 * The sheet has a fixed height, and `flex: 1` lets the spinner take the room that the list leaves.
 */
const createStyles = themed(({ colors, borderRadius }) => ({
  container: { paddingHorizontal: 20, backgroundColor: colors.white },
  title: {
    marginBottom: 12,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: 17,
    textAlign: 'center',
  },
  spinner: { flex: 1 },
  rows: { paddingBottom: 12 },
  row: {
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderRadius: borderRadius.md,
  },
  chosen: { backgroundColor: colors.primaryLight },
  label: { color: colors.text, fontSize: 15, lineHeight: 21 },
  chosenLabel: { color: colors.primary, fontWeight: '600' },
}));
