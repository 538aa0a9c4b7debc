/*
 * Asks for the shopping carts, further comments and the consent to partner emails. It holds no
 * state: values are read from the draft, and each change goes back through update with the name of
 * its field, after which the new draft is drawn. While isSubmitting is true, all of these inputs
 * are locked, so the draft can't be edited from here during the submission.
 */
import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Pressable } from '@/platform/Pressable';
import { Switch } from '@/platform/Switch';
import { ALERT } from '@/platform/toldAtOnce';
import { FormField } from '@/ui/FormField';
import { LabelWithTooltip } from '@/ui/LabelWithTooltip';
import { Seen } from '@/ui/Seen';
import type { StoreRegistration } from '../../hooks/useStoreRegistration';
import { chosenCarts, SHOPPING_CARTS, toggleShoppingCart } from '../../rules/registration';
import { useStoreRegistrationStyles } from './useStoreRegistrationStyles';

/**
 * Used twice, as the visible label and as the accessible name of the group of checkboxes, so that
 * the two can't drift apart.
 */
const CARTS_LABEL = 'Which shopping cart software do you use?';
/**
 * Names the switch for a screen reader as well, since the text beside it is a separate element.
 */
const PARTNERS_LABEL = 'Receive partner emails';

/** The step that asks for the software with which the store sells, and for all that remains to be said. */
export const SoftwareStep = ({ draft, mark, isSubmitting, update }: StoreRegistration) => {
  const styles = useStoreRegistrationStyles();
  const { colors } = useTheme();
  // Worked out from the draft at each render, so the chips can't get out of step with it. It also
  // decides whether the free text field for 'Other' is there; deselecting 'Other' hides that
  // field, but nothing here empties otherShoppingCart.
  const chosen = chosenCarts(draft.shoppingCart);
  // Carries the error shown under the chips and the focusFor value that Seen takes as its reason.
  const carts = mark('shoppingCart');
  return (
    <>
      <Seen reason={carts.focusFor}>
        <LabelWithTooltip label={CARTS_LABEL} tooltip="Select your e-commerce platform." />
        <View role="group" aria-label={CARTS_LABEL} style={styles.chips}>
          {SHOPPING_CARTS.map((name) => {
            const isChosen = chosen.includes(name);
            return (
              <Pressable
                key={name}
                role="checkbox"
                aria-checked={isChosen}
                disabled={isSubmitting}
                style={[styles.chip, isChosen && styles.chosenChip]}
                onPress={() => update('shoppingCart', toggleShoppingCart(draft.shoppingCart, name))}
              >
                <Text style={[styles.chipText, isChosen && styles.chosenChipText]}>{name}</Text>
              </Pressable>
            );
          })}
        </View>
        {carts.error ? (
          <Text {...ALERT} style={styles.error}>
            {carts.error}
          </Text>
        ) : null}
      </Seen>
      {chosen.includes('Other') ? (
        <FormField
          multiline
          submitBehavior="submit"
          placeholder="Specify your shopping cart software"
          value={draft.otherShoppingCart}
          editable={!isSubmitting}
          onChangeText={(text) => update('otherShoppingCart', text)}
        />
      ) : null}
      <FormField
        multiline
        numberOfLines={4}
        label="Special Instructions or Comments"
        tooltip="Any additional information you'd like to share."
        placeholder="Enter any special instructions or comments"
        value={draft.specialInstructions}
        editable={!isSubmitting}
        onChangeText={(text) => update('specialInstructions', text)}
      />
      <View style={styles.switchRow}>
        <Text style={styles.switchText}>{PARTNERS_LABEL}</Text>
        <Switch
          aria-label={PARTNERS_LABEL}
          value={draft.receiveEmails}
          disabled={isSubmitting}
          trackColor={{ false: colors.border, true: colors.primary }}
          onValueChange={(isOn) => update('receiveEmails', isOn)}
        />
      </View>
    </>
  );
};
