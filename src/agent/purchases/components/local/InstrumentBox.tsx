/*
 * Lists the saved cards or bank accounts as radio rows and ends with a row to add another. Both
 * kinds share one layout: a table supplies the words, and a helper brings the two sets of fields
 * into one shape. The selection, the loading and the linking live in the fiat object, so this
 * component only reads them and calls back.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Spinner } from '@/agent/core/components/Spinner';
import { bankLabel, cardLabel } from '@/agent/core/rules/paymentRailRules';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { ErrorState } from '@/ui/ErrorState';
import { Seen } from '@/ui/Seen';
import type { FiatCheckout } from '../../hooks/useFiatCheckout';
import { CK } from '../kit/colors';
import { Radio } from './Radio';

const { typography } = theme;

/**
 * Its keys are also the type of kind, so a new kind added here must get its own branch in
 * accountsOf too, or it would be treated as a bank.
 */
const WORDS = {
  card: {
    title: 'Pay with card',
    icon: 'card-outline',
    failed: "Couldn't load your cards",
    first: 'Add a debit card',
    another: 'Add another card',
    safety: 'Your card is saved securely with our payment partner.',
  },
  bank_pull: {
    title: 'Debit from bank',
    icon: 'business-outline',
    failed: "Couldn't load your bank accounts",
    first: 'Link a bank account',
    another: 'Add another bank account',
    safety: 'Your bank is linked securely through our payment partner.',
  },
} as const;

/**
 * Gives cards and banks the same three parts: a list of id and label, the chosen id and its
 * setter. Cards are identified by uuid and banks by id, and chosen must hold the same sort of id,
 * since the rows compare the two with ===.
 */
const accountsOf = (fiat: FiatCheckout, kind: keyof typeof WORDS) =>
  kind === 'card'
    ? {
        list: fiat.cards.map((card) => ({ id: card.uuid, label: cardLabel(card) })),
        chosen: fiat.cardId,
        choose: fiat.setCardId,
      }
    : {
        list: fiat.banks.map((bank) => ({ id: bank.id, label: bankLabel(bank) })),
        chosen: fiat.bankId,
        choose: fiat.setBankId,
      };

interface InstrumentBoxProps {
  fiat: FiatCheckout;
  /**
   * Narrower than the kinds a way to pay can have; the caller checks for these two before it
   * renders the box.
   */
  kind: keyof typeof WORDS;
  brand: string;
}

/** The card or bank account that is charged, and the way to add one. */
export const InstrumentBox = ({ fiat, kind, brand }: InstrumentBoxProps) => {
  const words = WORDS[kind];
  const { list, chosen, choose } = accountsOf(fiat, kind);
  const { instrumentsLoading, linking } = fiat;
  // Depends on the list alone: no cards gives "Add a debit card", one or more gives "Add another
  // card".
  const adding = list.length > 0 ? words.another : words.first;
  // Checked before loading, and takes the place of the whole box, including the row for adding. A
  // failed load would otherwise look like an empty list and invite the buyer to add a card that is
  // already saved.
  if (fiat.instrumentsFailed) {
    return (
      <Seen reason={kind}>
        <ErrorState
          isPart
          title={words.failed}
          message="Check your connection and try again."
          retryTitle="Try again"
          onRetry={fiat.refetchInstruments}
        />
      </Seen>
    );
  }
  // While loading, only the list gives way to a spinner; the row for adding stays. While linking,
  // that row is disabled, which stops a second start, but the accounts above can still be chosen.
  // The safety text waits until loading has ended with an empty list, as before that nobody knows
  // whether there are accounts.
  return (
    <View style={styles.box}>
      <Text style={styles.title}>{words.title}</Text>
      {instrumentsLoading ? (
        <Spinner isPart />
      ) : (
        <View role="radiogroup" aria-label={words.title}>
          {list.map(({ id, label }) => (
            <Pressable
              key={id}
              role="radio"
              aria-checked={id === chosen}
              style={[styles.row, styles.divided]}
              onPress={() => choose(id)}
            >
              <Ionicons name={words.icon} size={20} color={CK.textMuted} />
              <Text numberOfLines={1} style={styles.label}>
                {label}
              </Text>
              <Radio on={id === chosen} brand={brand} />
            </Pressable>
          ))}
        </View>
      )}
      <Pressable
        role="button"
        aria-label={adding}
        aria-disabled={linking}
        aria-busy={linking}
        disabled={linking}
        style={styles.row}
        onPress={fiat.linkInstrument}
      >
        {linking ? (
          <ActivityIndicator size="small" color={brand} />
        ) : (
          <Ionicons name="add-circle-outline" size={20} color={brand} />
        )}
        <Text style={[styles.label, styles.add, { color: brand }]}>{adding}</Text>
      </Pressable>
      {!instrumentsLoading && list.length === 0 ? <Text style={styles.safety}>{words.safety}</Text> : null}
    </View>
  );
};

/**
 * The divider sits below each account, so the last one is also parted from the row for adding,
 * which has no line of its own.
 */
const styles = StyleSheet.create({
  box: {
    paddingHorizontal: wp(3.5),
    paddingTop: hp(1.4),
    borderWidth: 1,
    borderColor: CK.border,
    borderRadius: 14,
    backgroundColor: '#FFFFFF',
  },
  title: { color: CK.text, fontSize: typography.sizes.md, fontWeight: '700' },
  row: { flexDirection: 'row', alignItems: 'center', gap: wp(3), minHeight: 52 },
  divided: { borderBottomWidth: 1, borderBottomColor: CK.rowDivider },
  label: { flex: 1, color: CK.text, fontSize: typography.sizes.md },
  add: { fontWeight: '700' },
  safety: {
    paddingBottom: hp(1.4),
    color: CK.textMuted,
    fontSize: typography.sizes.base,
    lineHeight: hp(2.1),
  },
});
