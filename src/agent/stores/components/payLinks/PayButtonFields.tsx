/*
 * Draws the inputs of the form behind a payment link, in one set for a Pay Button and another for
 * a WooCommerce shop. The form's state lives in the editor that is passed in: each input shows a
 * value from `form` and sends a change back through `editor.update`. Both sets get their value,
 * marks and change handler from `entriesOf`, so all text and address inputs lock together while
 * the editor saves. The button's text is kept in two form fields, a preset and an own text, of
 * which the own text wins when it isn't blank.
 */
import { Text, View } from 'react-native';
import { Chips } from '@/agent/core/components/Chips';
import { BoxInput, LabeledInput } from '@/agent/core/components/LabeledInput';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import type { PayButtonEditor } from '../../hooks/usePayButtonEditor';
import { sanitizeText } from '../../rules/form/fields';
import { CTA_PRESETS, type PayButtonForm } from '../../rules/payButtonForm';
import { currencyDecimals } from '../../rules/storeMoney';
import { AmountCurrency } from '../AmountCurrency';
import { AddressField } from './AddressField';

/**
 * The limits handed to `sanitizeText`. The keys also decide which form fields `text` below
 * accepts, so a new text field needs its limit here first.
 */
const MOST = { description: 120, note: 200 };
const MOST_OF_CTA = 40;

/**
 * The label is the preset with only its first letter kept as it is and the rest in lower case, so
 * a preset 'PAY' reads 'Pay'. The form still stores the unchanged value. A preset must not be
 * empty, as its first character is read.
 */
const CTA_OPTIONS = CTA_PRESETS.map((value) => ({
  label: value[0] + value.slice(1).toLowerCase(),
  value,
}));

interface FieldsProps {
  editor: PayButtonEditor;
  form: PayButtonForm;
}

/** What the fields of both kinds take from the form. */
const entriesOf = ({ editor, form }: FieldsProps) => {
  const { mark, update, isSaving } = editor;
  // What every kind of input shares. `value` and `editable` stand after the spread, so they win
  // over anything of the same name that `mark` returns.
  const entry = (name: keyof PayButtonForm) => ({
    ...mark(name),
    value: form[name],
    editable: !isSaving,
  });
  return {
    entry,
    // Each change goes through `sanitizeText` with the field's own limit before it reaches the
    // form, so the input shows the treated text and not the raw keystrokes.
    text: (name: keyof typeof MOST) => ({
      ...entry(name),
      onChangeText: (typed: string) => update({ [name]: sanitizeText(typed, MOST[name]) }),
    }),
    // Addresses go to the form as they are handed over, without `sanitizeText`. The handler is
    // called `onChange` because `AddressField` takes that instead of `onChangeText`.
    address: (name: 'returnUrl' | 'orderCompletionUrl' | 'orderPayUrl' | 'webhookUrl') => ({
      ...entry(name),
      onChange: (address: string) => update({ [name]: address }),
    }),
  };
};

/**
 * Choosing a preset empties the own text, since that would otherwise keep winning over the choice.
 * Typing leaves `cta` alone, so deleting the own text brings the earlier preset back, both among
 * the chips and in the preview.
 */
const ButtonText = ({ editor, form }: FieldsProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  // Trimmed for the decision only: a text of nothing but spaces counts as none, so the preset
  // stays marked and is what the preview shows. The input itself keeps showing `form.ctaText`
  // untrimmed.
  const ownText = form.ctaText.trim();
  return (
    <View style={styles.part}>
      <Text style={texts.label}>Button text</Text>
      <Chips
        options={CTA_OPTIONS}
        value={ownText ? undefined : form.cta}
        disabled={editor.isSaving}
        onlyChooses={false}
        onChange={(cta) => editor.update({ cta, ctaText: '' })}
      />
      <BoxInput
        label="Custom button text"
        placeholder="Or write your own, e.g. Buy now"
        editable={!editor.isSaving}
        value={form.ctaText}
        onChangeText={(typed) => editor.update({ ctaText: sanitizeText(typed, MOST_OF_CTA) })}
      />
      <View style={styles.preview}>
        <View style={styles.button}>
          <Text numberOfLines={1} style={styles.buttonText}>
            {ownText || form.cta}
          </Text>
        </View>
        <Text style={texts.small}>Preview</Text>
      </View>
    </View>
  );
};

/** What a payer sees of a Pay Button, and what is asked for. */
export const PayButtonFields = ({ editor, form }: FieldsProps) => {
  // `entry` is needed on its own for the amount, which has no limit in `MOST` and is stored as
  // typed. Its number of decimals follows the chosen currency.
  const { entry, text, address } = entriesOf({ editor, form });
  const { currencies, update } = editor;
  return (
    <>
      <LabeledInput label="Product name" placeholder="Pro subscription" {...text('description')} />
      <View>
        <LabeledInput
          label="Amount"
          optional
          aria-label="Amount"
          placeholder="Leave empty to let the payer choose"
          decimals={currencyDecimals(form.currency)}
          {...entry('amount')}
          onChangeText={(amount) => update({ amount })}
        />
        <AmountCurrency
          verb="Charged in"
          currencies={currencies}
          value={form.currency}
          disabled={editor.isSaving}
          onChange={editor.pickCurrency}
        />
      </View>
      <ButtonText editor={editor} form={form} />
      <LabeledInput
        label="Payment note"
        optional
        placeholder="Shown to the payer at checkout"
        {...text('note')}
      />
      <AddressField
        label="Return URL"
        optional
        placeholder="shop.example/thanks"
        help="Where the payer goes after paying."
        {...address('returnUrl')}
      />
    </>
  );
};

/** The pages of a web shop that its checkout needs. */
export const WooCommerceFields = ({ editor, form }: FieldsProps) => {
  // The description is the same form field that a Pay Button shows as "Product name", with the
  // same limit of 120.
  const { text, address } = entriesOf({ editor, form });
  const texts = useTexts();
  return (
    <>
      <Text style={texts.note}>
        {"Connect a WooCommerce store. You'll find these URLs in the QuimbelSarnix plugin settings."}
      </Text>
      <AddressField
        label="Order completion / thank-you URL"
        placeholder="shop.example/checkout/order-received"
        {...address('orderCompletionUrl')}
      />
      <AddressField
        label="Order pay / return URL"
        placeholder="shop.example/checkout/order-pay"
        {...address('orderPayUrl')}
      />
      <AddressField
        label="Payment notifications URL"
        placeholder="shop.example/wc-api/quimbelsarnix"
        {...address('webhookUrl')}
      />
      <LabeledInput label="Description" optional placeholder="Main shop" {...text('description')} />
    </>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  part: { gap: hp(1) },
  preview: { alignItems: 'center', gap: hp(0.8), marginTop: hp(0.6) },
  button: {
    maxWidth: '100%',
    paddingHorizontal: wp(8),
    paddingVertical: hp(1.5),
    borderRadius: 14,
    backgroundColor: colors.primary,
  },
  buttonText: { color: colors.onPrimary, fontSize: typography.sizes.md, fontWeight: '700' },
}));
