/*
 * Draws a QR code in a white frame, or an empty square of the same size while there is no address.
 */
import { View } from 'react-native';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { whiteCard } from '@/ui/pageFrame';
import { QrCode } from '@/ui/QrCode';

interface AddressCodeProps {
  /**
   * An empty text means that the address is not known, and no code is drawn for it.
   */
  address: string;
  /**
   * Sets both sides of the blank square as well: with 200 it measures 200 by 200, and the frame
   * adds its padding around either one.
   */
  size: number;
}

/** A code with an address, for the sender's camera; a blank square while the address is not known. */
export const AddressCode = ({ address, size }: AddressCodeProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <View style={styles.frame}>
      {address ? (
        <QrCode value={address} size={size} color={colors.text} label="QR code of the address" />
      ) : (
        <View style={[styles.blank, { width: size, height: size }]} />
      )}
    </View>
  );
};

const createStyles = themed(({ colors, spacing, borderRadius }) => ({
  frame: {
    alignSelf: 'center',
    padding: spacing.md,
    ...whiteCard,
  },
  blank: { borderRadius: borderRadius.md, backgroundColor: colors.divider },
}));
