/*
 * Draws the read-only facts of an offer on the page that takes it: the payment method, the trader
 * with their status, the rate, the amount and the terms. Everything comes in as props, and the
 * components keep no state of their own.
 */
import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { FactRow } from '@/ui/FactRow';
import { formatCurrency } from '@/ui/format';
import type { OfferDetail } from '../../../data/offerRecords';
import { lastSeenText } from '../../../offers/rules/lastSeen';
import type { TraderStatus } from '../../hooks/useTraderStatus';
import { capitalizeFirstLetter } from '../../data/tradeText';
import { useCreateTradeStyles } from './useCreateTradeStyles';

/**
 * When the last-seen text turns out empty, the line falls back to Recently.
 */
const Status = ({ isOnline, lastSeen }: TraderStatus) => {
  const styles = useCreateTradeStyles();
  const { colors } = useTheme();
  return (
    <Text style={styles.status}>
      <Text style={{ color: isOnline ? colors.success : colors.gray }}>● </Text>
      {isOnline ? 'Online' : `Last Seen: ${capitalizeFirstLetter(lastSeenText(lastSeen)) || 'Recently'}`}
    </Text>
  );
};

/** Tells a user who buys how to pay; a user who sells is asked for an account instead. */
export const PaymentMethod = ({ label }: { label: string | undefined }) => {
  const styles = useCreateTradeStyles();
  return (
    <View style={styles.card}>
      <FactRow label="Method" value={label} />
    </View>
  );
};

/** The other side of the trade, and the terms of the offer. */
export const TradeFacts = ({ offer, trader }: { offer: OfferDetail; trader: TraderStatus }) => {
  const styles = useCreateTradeStyles();
  // The code also picks the payment window, which is a fixed text here: NGN gives 30 mins, any
  // other code 8 hrs. The rate is shown in this currency, the target amount in USD.
  const { code } = offer.fiatCurrency;
  // Tags with an empty label are dropped before they are numbered. The place is part of the key
  // because labels may repeat: two tags named fast get the keys fast-0 and fast-1.
  return (
    <>
      <Text role="heading" aria-level={2} style={styles.title}>
        Trade Information
      </Text>
      <View style={styles.card}>
        <FactRow label="Payment window" value={code === 'NGN' ? '30 mins' : '8 hrs'} />
        <FactRow line="above" label="Trader" value={offer.profile.name} />
        <FactRow line="above" label="Trader Status" value={<Status {...trader} />} />
        <FactRow line="above" label="Exchange Rate" value={`${formatCurrency(offer.tradeRate)} ${code}`} />
        <FactRow line="above" label="Target Amount" value={`${formatCurrency(offer.availableAmount)} USD`} />
      </View>
      <Text role="heading" aria-level={2} style={styles.title}>
        Trading Terms
      </Text>
      <View style={[styles.card, styles.terms]}>
        <Text style={styles.termsText}>{offer.offerTerms}</Text>
        {offer.tags
          .filter(({ label }) => label)
          .map(({ label }, place) => (
            <Text key={`${label}-${place}`} style={[styles.termsText, styles.tag]}>
              {`• ${capitalizeFirstLetter(label)}`}
            </Text>
          ))}
      </View>
    </>
  );
};
