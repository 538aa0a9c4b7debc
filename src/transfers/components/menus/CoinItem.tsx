/*
 * Draws a card for one coin that folds open and shut on a press of its header. Open, it shows the
 * coin, its blockchain and a box to copy the address, then a link to a page with the details.
 * Whether it is open is known to the card alone, while the last copied text comes from the owner
 * and goes on to the copy box. The link takes the whole coin along as a route parameter.
 */
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { AppNavigation } from '@/core/navigation/hooks';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { CopyMarks } from '@/ui/CopyButton';
import { whiteCard } from '@/ui/pageFrame';
import type { DepositCoin } from '../../rules/depositAddress';
import { CopyBox } from './CopyBox';

interface CoinItemProps {
  /**
   * Its address may be empty: the box then shows a dash, and the link to the details is left out.
   */
  item: DepositCoin;
  /** The text that was copied last. */
  copiedText: string | undefined;
  /**
   * Joined with copiedText into the marks that CopyBox hands to its button. The address itself is
   * passed as the field, so copiedText has to hold an address and not a label or the name of a
   * coin.
   */
  copyToClipboard: CopyMarks['copy'];
  navigation: AppNavigation;
}

/** A coin, and the address on which it is received. */
export const CoinItem = ({ item, copiedText, copyToClipboard, navigation }: CoinItemProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // Starts open, so the address is in sight without a press. Each card has its own state, so
  // folding one leaves the others as they are, and a card that is mounted anew is open again.
  const [isExpanded, setExpanded] = useState(true);
  // abb serves twice, as the value under "Cryptocurrency" and in the text of the link, so both
  // change together.
  const { title, abb, blockchain, address } = item;
  return (
    <View style={styles.card}>
      <TouchableOpacity
        role="button"
        aria-expanded={isExpanded}
        style={styles.header}
        onPress={() => setExpanded(!isExpanded)}
      >
        <Text style={styles.title}>{title}</Text>
        <MaterialCommunityIcons
          aria-hidden
          name={isExpanded ? 'chevron-up' : 'chevron-down'}
          size={24}
          color={colors.textMuted}
        />
      </TouchableOpacity>
      {isExpanded ? (
        <View style={styles.details}>
          <View style={styles.facts}>
            <View style={styles.fact}>
              <Text style={styles.label}>Cryptocurrency</Text>
              <Text style={styles.value}>{abb}</Text>
            </View>
            <View style={styles.fact}>
              <Text style={styles.label}>Blockchain</Text>
              <Text style={styles.value}>{blockchain}</Text>
            </View>
          </View>
          <CopyBox
            label="Wallet Address"
            value={address}
            placeholder="—"
            lines={1}
            marks={{ copiedField: copiedText, copy: copyToClipboard }}
            field={address}
          />
          {address ? (
            <TouchableOpacity
              role="button"
              style={styles.more}
              onPress={() => navigation.navigate('CryptoWalletAddressesDetail', { item })}
            >
              <Text style={styles.moreText}>{`${abb} Address Details`}</Text>
              <MaterialCommunityIcons aria-hidden name="arrow-right" size={20} color={colors.primary} />
            </TouchableOpacity>
          ) : null}
        </View>
      ) : null}
    </View>
  );
};

/**
 * The line between header and body belongs to details, so it goes away with the body when the card
 * is folded. The two facts both have flex 1 and share the width equally, however long their values
 * are.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  card: { paddingHorizontal: 16, ...whiteCard },
  header: { flexDirection: 'row', alignItems: 'center', minHeight: 60 },
  title: { flex: 1, color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.lg },
  details: {
    gap: spacing.lg,
    paddingVertical: spacing.lg,
    borderTopWidth: 1,
    borderTopColor: colors.divider,
  },
  facts: { flexDirection: 'row', gap: spacing.px.lg },
  fact: { flex: 1, gap: spacing.xs },
  label: { color: colors.textMuted, fontSize: typography.sizes.sm },
  value: { color: colors.text, fontSize: typography.sizes.md, fontWeight: typography.weights.semibold },
  more: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.px.xs,
    minHeight: 48,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.primaryLight,
  },
  moreText: { color: colors.primary, fontSize: typography.sizes.md, fontWeight: typography.weights.bold },
}));
