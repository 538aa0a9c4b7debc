/*
 * Shows a store's logo in a rounded square, or an icon of half its size. The icon appears when
 * `safeLogo` yields no address or when the image at that address failed to load.
 */
import { useState } from 'react';
import { Image, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { safeLogo } from '../rules/storeRules';

/** The logo of a store, or a drawn storefront if there is no logo. */
export const StoreLogo = ({ url, size = hp(5) }: { url?: string; size?: number }) => {
  const { colors } = useTheme();
  // Keeps the address that failed rather than a flag. After a failure of ".../lo" the address
  // ".../logo.png" differs from it and is tried at once, with no reset needed.
  const [failedUrl, setFailedUrl] = useState<string>();
  const uri = safeLogo(url);
  return (
    <View
      style={{
        width: size,
        height: size,
        alignItems: 'center',
        justifyContent: 'center',
        overflow: 'hidden',
        borderRadius: size * 0.3,
        backgroundColor: colors.primaryLight,
      }}
    >
      {uri && uri !== failedUrl ? (
        <Image
          aria-hidden
          testID="store-logo"
          source={{ uri }}
          style={{ width: size, height: size }}
          onError={() => setFailedUrl(uri)}
        />
      ) : (
        <Ionicons name="storefront-outline" size={size / 2} color={colors.primary} />
      )}
    </View>
  );
};
