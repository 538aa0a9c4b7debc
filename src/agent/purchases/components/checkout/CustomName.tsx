/*
 * Draws the panel in which the buyer types a name of their own and asks whether it is free. The
 * typed text, the check and its result all live in the checkout flow passed in; the component
 * itself keeps only a marker that changes after each finished check. statusOf turns the flow's
 * result into one icon, colour and sentence, which also tint the border of the field. As long as
 * no name is confirmed, a row of suggestions stands below, built from the typed text once that
 * text proved to be taken. A tap on a suggestion goes back into the field through the same setter
 * as typing.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { tapFeedback } from '@/agent/core/components/wizard/tapFeedback';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { useTap } from '@/platform/taps';
import { TextField } from '@/platform/TextField';
import { ALERT, STATUS } from '@/platform/toldAtOnce';
import { Seen } from '@/ui/Seen';
import type { AgentCheckoutFlow } from '../../hooks/useAgentCheckout';
import { AGENT_NAME_MAX, AGENT_PREFIX, nameSuggestions, OWN_NAME } from '../../rules/agentCheckoutRules';
import { CK, useBrand } from '../kit/colors';
import { ERROR } from '../local/Notice';
import { checkoutStyles } from './checkoutStyles';
import { TrademarkTerms } from './TrademarkTerms';

const { typography } = theme;

/** The largest font scale of the field: up to this, it has room beside the prefix and the button. */
const LARGEST_FIELD = 1.3;

/**
 * What a finished check looks like: color is for the icon and the sentence, border for the frame
 * of the field, so both change together.
 */
interface Status {
  icon: IconName;
  color: string;
  border: string;
  text: string;
}

/**
 * Puts the flow's result into one Status; the order of the tests decides. A confirmed name wins
 * over everything else. With neither a name nor an error the result is undefined, which leaves the
 * field its neutral border and draws no line below it.
 */
const statusOf = ({ name, nameError, taken }: AgentCheckoutFlow): Status | undefined => {
  if (name) {
    const text = 'Available. Claim it before someone else does.';
    return { icon: 'checkmark-circle', color: CK.success, border: CK.successBorder, text };
  }
  // The cases below all need an error text: taken on its own, without nameError, would end here
  // and show nothing.
  if (!nameError) return undefined;
  // OWN_NAME comes in through nameError but is good news, so it gets the success colours. This
  // must stay ahead of the taken test, or such a name would be shown as claimed by someone.
  if (nameError === OWN_NAME) {
    return { icon: 'checkmark-circle', color: CK.success, border: CK.successBorder, text: nameError };
  }
  // The sentence ends in a colon because the suggestions follow right below it. They do appear,
  // since name is falsy whenever this line is reached.
  if (taken) {
    const text = 'Already claimed. Try one of these:';
    return { icon: 'alert-circle', color: CK.warning, border: CK.warningBorder, text };
  }
  // Any other error keeps the wording that the flow gave it.
  return { icon: 'alert-circle', color: ERROR.text, border: ERROR.text, text: nameError };
};

/** The field for a name of the buyer's own, with a check whether the name is free. */
export const CustomName = ({ checkout }: { checkout: AgentCheckoutFlow }) => {
  const { nameInput, setNameInput, checking, name, taken } = checkout;
  const brand = useBrand();
  const status = statusOf(checkout);
  // Holds no data: only the identity of the object counts. Each finished check stores a new one,
  // so two checks with the same outcome still hand Seen a different reason.
  const [answer, setAnswer] = useState<object>();
  // Runs one check from start to end. The keyboard goes first, as it could cover the result, and
  // the marker is set only after checkName has resolved, so that it never announces a check still
  // under way.
  const check = async () => {
    Keyboard.dismiss();
    await checkout.checkName();
    setAnswer({});
  };
  // The search key of the keyboard leads to the same check as the button beside the field.
  const submit = useTap(() => void check());
  return (
    <Seen reason={answer}>
      <View style={checkoutStyles.panel}>
        <Text style={checkoutStyles.label}>Type the name you want</Text>
        <View style={[styles.field, status && { borderColor: status.border }]}>
          <Text maxFontSizeMultiplier={LARGEST_FIELD} style={[styles.typed, { color: brand }]}>
            {`@${AGENT_PREFIX}`}
          </Text>
          <TextField
            aria-label="Agent name"
            maxFontSizeMultiplier={LARGEST_FIELD}
            style={[styles.typed, styles.input]}
            placeholder="yourname"
            placeholderTextColor={CK.textSubtle}
            autoCapitalize="none"
            autoCorrect={false}
            maxLength={AGENT_NAME_MAX}
            returnKeyType="search"
            value={nameInput}
            onChangeText={setNameInput}
            onSubmitEditing={submit}
          />
          <Pressable
            role="button"
            aria-label="Check"
            aria-disabled={checking}
            aria-busy={checking}
            disabled={checking}
            style={[styles.check, { backgroundColor: checking ? CK.disabledBg : brand }]}
            onPress={() => void check()}
          >
            {checking ? (
              <ActivityIndicator size="small" color={brand} />
            ) : (
              <Text maxFontSizeMultiplier={LARGEST_FIELD} style={styles.checkText}>
                Check
              </Text>
            )}
          </Pressable>
        </View>
        <View style={checkoutStyles.row}>
          <Text style={[checkoutStyles.small, checkoutStyles.fill]}>Letters, numbers or dashes</Text>
          <Text style={checkoutStyles.small}>{`${nameInput.length}/${AGENT_NAME_MAX}`}</Text>
        </View>
        {status ? (
          <View {...(name ? STATUS : ALERT)} style={styles.status}>
            <Ionicons name={status.icon} size={18} color={status.color} />
            <Text style={[styles.statusText, { color: status.color }]}>{status.text}</Text>
          </View>
        ) : null}
        {name ? null : (
          <View style={styles.suggestions}>
            <Text style={checkoutStyles.small}>Try</Text>
            {nameSuggestions(taken ? nameInput : '').map((suggestion) => (
              <Pressable
                key={suggestion}
                role="button"
                hitSlop={6}
                style={styles.chip}
                onPress={() => {
                  // Fills the field and no more: this handler starts no check, so the buyer still
                  // sees the suggestion in the field before asking for it.
                  tapFeedback();
                  setNameInput(suggestion);
                }}
              >
                <Text numberOfLines={1} style={[styles.chipText, { color: brand }]}>
                  {suggestion}
                </Text>
              </Pressable>
            ))}
          </View>
        )}
        <TrademarkTerms checkout={checkout} />
      </View>
    </Seen>
  );
};

/**
 * The frame is sized around its contents: an input of 52 plus two borders of 1.5 makes 55, which
 * fits the minimum of 56. The borderColor here is the neutral one, and a status overrides it later
 * in the style array.
 */
const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    paddingLeft: wp(3),
    paddingRight: 6,
    borderWidth: 1.5,
    borderColor: CK.border,
    borderRadius: 14,
    backgroundColor: CK.field,
  },
  typed: { fontSize: typography.sizes.lg, fontWeight: '700' },
  // Lets the field shrink: a browser gives every field a width of its own.
  input: { flex: 1, minWidth: 0, minHeight: 52, padding: 0, color: CK.text },
  check: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 72,
    minHeight: 44,
    marginLeft: wp(2),
    paddingHorizontal: wp(3),
    borderRadius: 10,
  },
  checkText: { color: '#FFFFFF', fontSize: typography.sizes.md, fontWeight: '700' },
  status: { flexDirection: 'row', gap: wp(2) },
  statusText: { flex: 1, fontSize: typography.sizes.base, fontWeight: '600', lineHeight: hp(2.3) },
  suggestions: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: wp(2) },
  chip: {
    justifyContent: 'center',
    maxWidth: '100%',
    minHeight: 36,
    paddingHorizontal: wp(3),
    borderRadius: 999,
    backgroundColor: CK.brandTint,
  },
  chipText: { fontSize: typography.sizes.base, fontWeight: '600' },
});
