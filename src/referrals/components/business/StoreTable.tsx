/*
 * Lists referred stores as a table that takes one of two forms. `fitColumns` decides from the
 * records and the window whether four columns fit; if not, the head row is left out and the cells
 * of each row wrap. The decision is made once for the whole table and handed to every `StoreRow`,
 * so rows do not differ in form.
 */
import { Text, useWindowDimensions, View } from 'react-native';
import { Capitals } from '@/platform/Capitals';
import type { StoreReferral } from '../../data/referralRecords';
import { fitColumns } from '../../rules/storeReferrals';
import { useReferralStyles } from '../useReferralStyles';
import { useBusinessReferralStyles } from './useBusinessReferralStyles';

/**
 * The order has to match that of the cells in `StoreRow`, which are written out one by one.
 * "Store" is also compared by name, to give its head the same style as the cells below.
 */
const COLUMNS = ['Store', 'Reward', 'Status', 'Date'] as const;

interface StoreRowProps {
  referral: StoreReferral;
  isWrapped: boolean;
  /**
   * True for the top row of the wrapped form alone. In columns the head row is the one at the top,
   * and takes that style itself.
   */
  isFirst: boolean;
}

const StoreRow = ({ referral, isWrapped, isFirst }: StoreRowProps) => {
  const styles = useBusinessReferralStyles();
  const { store_name, reward, status, sign_up_date } = referral;
  // Lowered for the comparison only, so "Paid" and "PAID" look the same while the badge shows the
  // server's spelling. Another status, or none, leaves the badge in its basic style.
  const state = status?.toLowerCase();
  const cell = isWrapped ? styles.wrappedCell : styles.cell;
  return (
    <View role="row" style={[styles.row, isWrapped && styles.wrappedRow, isFirst && styles.firstRow]}>
      <View role="cell" style={isWrapped ? styles.storeLine : [styles.cell, styles.storeCell]}>
        <Text numberOfLines={1} style={[styles.text, styles.store]}>
          {store_name}
        </Text>
      </View>
      <View role="cell" style={cell}>
        <Text style={styles.text}>{reward}</Text>
      </View>
      <View role="cell" style={cell}>
        <Text style={[styles.badge, state === 'paid' && styles.paid, state === 'pending' && styles.pending]}>
          {status}
        </Text>
      </View>
      <View role="cell" style={cell}>
        <Text style={[styles.text, styles.date]}>{sign_up_date}</Text>
      </View>
    </View>
  );
};

/** The stores that came with the user's link, as the server tells of them. */
export const StoreTable = ({ referrals }: { referrals: StoreReferral[] }) => {
  const shared = useReferralStyles();
  const styles = useBusinessReferralStyles();
  // `useWindowDimensions` draws the table anew when the window changes, so turning the phone can
  // switch the form.
  const isWrapped = !fitColumns(referrals, useWindowDimensions());
  return (
    <View role="table" style={[shared.card, styles.table]}>
      {isWrapped ? null : (
        <View role="row" style={[styles.row, styles.firstRow, styles.headRow]}>
          {COLUMNS.map((column) => (
            <View
              key={column}
              role="columnheader"
              style={[styles.cell, column === 'Store' && styles.storeCell]}
            >
              <Capitals style={styles.headText}>{column}</Capitals>
            </View>
          ))}
        </View>
      )}
      {referrals.map((referral, place) => (
        <StoreRow key={place} referral={referral} isWrapped={isWrapped} isFirst={isWrapped && place === 0} />
      ))}
    </View>
  );
};
