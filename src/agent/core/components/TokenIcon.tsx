/*
 * Draws a round token mark that screen readers skip, so the symbol has to be told elsewhere. Only
 * USDC has a picture, and only where its address is set; other symbols get their first two
 * characters.
 */
import { useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { USDC_LOGO_URL } from '@/core/config/appConfig';

/** The coin that stands for a token: its picture, or its letters where there is none or it cannot be shown. */
export const TokenIcon = ({ symbol, size }: { symbol: string; size: number }) => {
  // Once set it stays set while this icon is mounted, so a picture that failed is not asked for
  // again.
  const [hasFailed, setFailed] = useState(false);
  const circle = { width: size, height: size, borderRadius: size / 2 };
  if (symbol === 'USDC' && USDC_LOGO_URL && !hasFailed) {
    return (
      <Image
        source={{ uri: USDC_LOGO_URL }}
        aria-hidden
        resizeMode="contain"
        style={[circle, styles.picture]}
        onError={() => setFailed(true)}
      />
    );
  }
  // At a size of 40 the letters are 14.4 high, and they ignore the font scale so that they stay
  // within the circle.
  return (
    <View aria-hidden style={[circle, styles.coin]}>
      <Text allowFontScaling={false} style={[styles.letters, { fontSize: size * 0.36 }]}>
        {symbol.slice(0, 2)}
      </Text>
    </View>
  );
};

const styles = StyleSheet.create({
  picture: { backgroundColor: '#FFFFFF' },
  coin: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#F0B90B' },
  letters: { color: '#1A1608', fontWeight: '800' },
});
