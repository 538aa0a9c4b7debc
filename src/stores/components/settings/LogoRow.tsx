import { useState } from 'react';
import { Image, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { LabelWithTooltip } from '@/ui/LabelWithTooltip';
import { SecondaryButton } from '@/ui/SecondaryButton';
import { useStoreSettingsStyles } from './useStoreSettingsStyles';

interface LogoRowProps {
  uri?: string;
  disabled: boolean;
  onPick: () => void;
}

export const LogoRow = ({ uri, disabled, onPick }: LogoRowProps) => {
  const styles = useStoreSettingsStyles();
  const { colors } = useTheme();
  const [failedUri, setFailedUri] = useState<string>();
  return (
    <>
      <LabelWithTooltip label="Store Logo" />
      <View style={styles.logoRow}>
        {uri && uri !== failedUri ? (
          <Image
            aria-label="Store logo"
            source={{ uri }}
            style={styles.logo}
            onError={() => setFailedUri(uri)}
          />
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
