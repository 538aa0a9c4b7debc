/*
 * Draws the optional questions of the store form: referral code, where the merchant heard of the
 * service, what they sell with today, special instructions and the newsletter. It holds no answers
 * itself: values come from the form state passed in, and changes go back through that state's
 * patch or through the props that typed gives a text box. Two of the questions grow an extra text
 * box when the answer is the "other" choice. The one thing kept here is whether the picker sheet
 * is open.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { Chip } from '@/agent/core/components/Chips';
import { Field } from '@/agent/core/components/Field';
import { BoxInput } from '@/agent/core/components/LabeledInput';
import { SelectField } from '@/agent/core/components/SelectField';
import { useTexts } from '@/agent/core/components/texts';
import { PickerSheet } from '@/agent/core/components/transfer/PickerSheet';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Switch } from '@/platform/Switch';
import type { StoreFormState } from '../../hooks/form/useStoreForm';
import { CART_OPTIONS, HEARD_OPTIONS, OTHER, toggleCart } from '../../rules/form/options';
import { MAX } from '../../rules/form/storeForm';
import { useStoreStyles } from '../useStoreStyles';
import { useFormStyles } from './useFormStyles';

interface FinishStepProps {
  /**
   * Comes from the caller, so the answers do not go away when this step unmounts.
   */
  state: StoreFormState;
  /** Whether it says that all of this can wait. */
  intro?: boolean;
  /**
   * Goes as it is to the select, the chips and the switch, and turned round into editable to the
   * text boxes. Left out, it is undefined, so !disabled is true and the boxes take typing.
   */
  disabled?: boolean;
}

/** What helps us to know the merchant better. */
export const FinishStep = ({ state, intro = true, disabled }: FinishStepProps) => {
  const shared = useFormStyles();
  const texts = useTexts();
  const store = useStoreStyles();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // The select opens the sheet, and the sheet's onClose is what shuts it again: onSelect only
  // patches howHeard and leaves this flag alone.
  const [isPicking, setPicking] = useState(false);
  // typed is spread last into each box, so its props win over those written before it. patch is
  // handed just the fields that change; a tap on a chip gives it the whole new cartSoftware list
  // that toggleCart makes from the current one. howHeard is a single value, so its extra box
  // compares it with OTHER, while cartSoftware is a list and is searched for 'other'. Unticking
  // that choice hides the extra box, but nothing here empties its text.
  const { form, typed, patch } = state;
  return (
    <View style={shared.step}>
      {intro ? (
        <Text style={texts.lead}>Everything here is optional. You can add it later in Store settings.</Text>
      ) : null}
      <Field label="Referral code" optional>
        <BoxInput
          label="Referral code"
          placeholder="If someone referred you"
          autoCapitalize="characters"
          autoCorrect={false}
          maxLength={MAX.referralCode}
          editable={!disabled}
          {...typed('referralCode')}
        />
      </Field>
      <Field label="How did you hear about us?" optional>
        <SelectField
          name="How did you hear about us"
          value={form.howHeard}
          placeholder="Pick one"
          disabled={disabled}
          onPress={() => setPicking(true)}
        />
        {form.howHeard === OTHER ? (
          <BoxInput label="Tell us where" editable={!disabled} {...typed('howHeardOther')} />
        ) : null}
      </Field>
      <Field label="What do you sell with today?" optional>
        <View style={styles.chips}>
          {CART_OPTIONS.map(({ value, label }) => (
            <Chip
              isTicked
              key={value}
              label={label}
              isChosen={form.cartSoftware.includes(value)}
              disabled={disabled}
              onPress={() => patch({ cartSoftware: toggleCart(form.cartSoftware, value) })}
            />
          ))}
        </View>
        {form.cartSoftware.includes('other') ? (
          <BoxInput label="Which platform?" editable={!disabled} {...typed('cartSoftwareOther')} />
        ) : null}
      </Field>
      <Field label="Special instructions" optional>
        <BoxInput
          label="Special instructions"
          placeholder="Anything we should know"
          multiline
          style={shared.lines}
          maxLength={MAX.specialInstructions}
          editable={!disabled}
          {...typed('specialInstructions')}
        />
      </Field>
      <View style={[store.card, styles.newsletter]}>
        <View style={styles.texts}>
          <Text style={texts.strong}>Store newsletter</Text>
          <Text style={texts.note}>Product news for store owners. Unsubscribe any time.</Text>
        </View>
        <Switch
          aria-label="Subscribe to the store newsletter"
          disabled={disabled}
          value={form.receivePartnerEmails}
          trackColor={{ false: colors.border, true: colors.primary }}
          thumbColor={colors.white}
          onValueChange={(receivePartnerEmails) => patch({ receivePartnerEmails })}
        />
      </View>
      <PickerSheet
        visible={isPicking}
        title="How did you hear about us?"
        selectedKey={form.howHeard}
        options={HEARD_OPTIONS.map((option) => ({
          key: option,
          title: option,
          leading: <Ionicons name="megaphone-outline" size={hp(2.4)} color={colors.primary} />,
        }))}
        onSelect={(howHeard) => patch({ howHeard })}
        onClose={() => setPicking(false)}
      />
    </View>
  );
};

/**
 * The chips wrap onto further lines when they run out of width. texts takes what the switch leaves
 * free, so a long note wraps instead of pushing the switch out of the card.
 */
const createStyles = themed(() => ({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: wp(2), marginTop: hp(0.8) },
  newsletter: { flexDirection: 'row', alignItems: 'center', gap: wp(3) },
  texts: { flex: 1, gap: 2 },
}));
