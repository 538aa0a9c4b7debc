/*
 * Draws the two amounts of a trade as editable lines, one above the other, with an arrow between
 * them. Neither line keeps what is typed: the text goes to the trade's type function together with
 * the name of its side, and the amounts come back through the trade as new props. The offer
 * decides the labels and the limits, and the balance serves the caption and the warning colour.
 */
import { Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { AmountLine } from '@/ui/AmountLine';
import { useFittingSize } from '@/ui/figures';
import { useFormField } from '@/ui/Form';
import { formatCurrency, roundedDown } from '@/ui/format';
import type { OfferDetail } from '../../../data/offerRecords';
import type { NewTrade } from '../../hooks/useNewTrade';
import { isSelling, shownAmount } from '../../rules/newTrade';
import { AMOUNT_WIDTH, useCreateTradeStyles } from './useCreateTradeStyles';

const AMOUNT_SIZE = hp(3);

interface SideProps {
  label: string;
  amount: string | number;
  code: string | undefined;
  caption: string;
  /**
   * Only colours the amount; typing goes on as before.
   */
  isTooMuch?: boolean;
  isLocked: boolean;
  onType: (text: string) => void;
}

const Side = ({ label, amount, code, caption, isTooMuch = false, isLocked, onType }: SideProps) => {
  const styles = useCreateTradeStyles();
  const { colors } = useTheme();
  // Spread first into the line, so the props written after it win where names are the same.
  const line = useFormField({});
  // The same text is shown and measured. While it is empty the placeholder 0.00 is measured
  // instead, so the font size suits what is on screen.
  const shown = shownAmount(amount);
  return (
    <View style={styles.side}>
      <Text style={styles.sideLabel}>{label}</Text>
      <View style={styles.amountRow}>
        <AmountLine
          {...line}
          aria-label={label}
          allowFontScaling={false}
          placeholder="0.00"
          placeholderTextColor={colors.lightGray}
          editable={!isLocked}
          style={[
            styles.amount,
            isTooMuch && styles.tooMuch,
            { fontSize: useFittingSize(shown || '0.00', AMOUNT_SIZE, AMOUNT_WIDTH) },
          ]}
          value={shown}
          onChangeText={onType}
        />
        <Text style={styles.code}>{code}</Text>
      </View>
      <Text style={styles.caption}>{caption}</Text>
    </View>
  );
};

interface AmountBoxProps {
  offer: OfferDetail;
  trade: NewTrade;
  balance: number | undefined;
}

/** The two amounts of a trade, in USD and in the offer's currency; either can be typed. */
export const AmountBox = ({ offer, trade, balance }: AmountBoxProps) => {
  const styles = useCreateTradeStyles();
  const { colors } = useTheme();
  // Only a sale is held against the balance. With a balance of 50, a typed 60 turns red and 50
  // does not; while the balance is undefined nothing turns red and the caption shows a dash. The
  // comparison takes the balance as it is, the caption the one rounded down.
  const isSale = isSelling(offer);
  const { amounts, isLocked, type } = trade;
  const crypto = offer.cryptoCurrency.code;
  return (
    <View style={styles.box}>
      <Side
        label={isSale ? 'Sell' : 'Buy'}
        amount={amounts.usd}
        code={crypto === 'USDT' ? 'USD' : crypto}
        caption={`Available: ${balance === undefined ? '—' : `${formatCurrency(roundedDown(balance))} USD`}`}
        isTooMuch={isSale && balance !== undefined && Number(amounts.usd) > balance}
        isLocked={isLocked}
        onType={(text) => type('usd', text)}
      />
      <View style={styles.between}>
        <View style={styles.arrow}>
          <Ionicons name="arrow-down" size={16} color={colors.primary} />
        </View>
      </View>
      <Side
        label={isSale ? 'You Receive' : 'You Pay'}
        amount={amounts.fiat}
        code={offer.fiatCurrency.code}
        caption={`Limit: ${formatCurrency(offer.rangeMin)} - ${formatCurrency(offer.rangeMax)}`}
        isLocked={isLocked}
        onType={(text) => type('fiat', text)}
      />
    </View>
  );
};
