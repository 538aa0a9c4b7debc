/*
 * Draws a link that opens a ledger transaction in the in-app browser. The page address that
 * `hashscanTx` makes from the id decides alone whether anything is drawn, so a caller can hand
 * over an id that may be missing.
 */
import { Text } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { openInAppBrowser } from '@/platform/links';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { hashscanTx } from '../rules/storeRules';

interface HashScanLinkProps {
  txId?: string;
  title?: string;
}

/** Opens a transaction on the public ledger; nothing is drawn without a transaction. */
export const HashScanLink = ({ txId, title = 'View on HashScan' }: HashScanLinkProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  const page = hashscanTx(txId);
  // A failed opening is swallowed: the screen stays as it is, and no promise rejection is left
  // unhandled.
  return page ? (
    <TouchableOpacity
      role="link"
      style={styles.link}
      onPress={() => void openInAppBrowser(page).catch(() => undefined)}
    >
      <Text style={texts.link}>{title}</Text>
      <Ionicons name="open-outline" size={hp(1.9)} color={colors.primary} />
    </TouchableOpacity>
  ) : null;
};

const createStyles = themed(() => ({
  link: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    minHeight: 44,
    columnGap: wp(1.5),
  },
}));
