/*
 * Shows a store's logo, or an icon in its place, beside a button for updating it. The row keeps no
 * state: a press only calls `onPick`, and another picture appears once the parent passes another
 * `uri`.
 */
import { Image, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { LabelWithTooltip } from '@/ui/LabelWithTooltip';
import { SecondaryButton } from '@/ui/SecondaryButton';
import { useStoreSettingsStyles } from './useStoreSettingsStyles';

interface LogoRowProps {
  /**
   * Missing or empty, it gives the icon in a box that takes its size from the same `logo` style.
   */
  uri?: string;
  disabled: boolean;
  onPick: () => void;
}

export const LogoRow = ({ uri, disabled, onPick }: LogoRowProps) => {
  const styles = useStoreSettingsStyles();
  const { colors } = useTheme();
  return (
    <>
      <LabelWithTooltip label="Store Logo" />
      <View style={styles.logoRow}>
        {uri ? (
          <Image source={{ uri }} style={styles.logo} alt="Store logo" />
        ) : (
          <View style={[styles.logo, styles.noLogo]}>
            <Ionicons name="storefront-outline" size={40} color={colors.textMuted} />
          </View>
        )}
        <SecondaryButton
          title="Update Logo"
          disabled={disabled}
          buttonStyle={styles.logoButton}
          onPress={onPick}
        />
      </View>
    </>
  );
};
