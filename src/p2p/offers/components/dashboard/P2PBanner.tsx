/*
 * Turns through the pictures on a timer and marks the current one with a coloured dot. `shown` is
 * the index that both rows of elements compare with. The block is decoration: it is hidden from
 * screen readers and lets touches through.
 */
import { useEffect, useState } from 'react';
import { Image, View, type ImageSourcePropType } from 'react-native';
import { Colors } from '@/core/theme/Colors';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { edgeToEdge } from '@/ui/pageFrame';

const TURN_MS = 3000;

const PICTURES: ImageSourcePropType[] = [
  require('../../../../../assets/images/p2p/escrow.png') as ImageSourcePropType,
  require('../../../../../assets/images/p2p/rates.png') as ImageSourcePropType,
];

/** Pictures that tell what the market is about, one after the other. */
export const P2PBanner = () => {
  const styles = useStyles(createStyles);
  const [shown, setShown] = useState(0);
  useEffect(() => {
    // The updater form is needed because this closure is made once and would see `shown` as 0 for
    // good. With two pictures the place goes from 0 to 1, then (1 + 1) % 2 brings it back to 0.
    const timer = setInterval(() => setShown((place) => (place + 1) % PICTURES.length), TURN_MS);
    return () => clearInterval(timer);
  }, []);
  return (
    <View aria-hidden pointerEvents="none" style={styles.block}>
      <View style={styles.frame}>
        {PICTURES.map((picture, place) => (
          <Image
            key={place}
            source={picture}
            resizeMode="contain"
            aria-hidden
            style={[styles.picture, place !== shown && styles.unseen]}
          />
        ))}
      </View>
      <View style={styles.dots}>
        {PICTURES.map((_, place) => (
          <View
            key={place}
            style={[styles.dot, { backgroundColor: place === shown ? Colors.purple : Colors.greyStroke }]}
          />
        ))}
      </View>
    </View>
  );
};

/**
 * The pictures lie on top of each other and all stay mounted; a turn changes only their opacity,
 * so no image has to be mounted anew.
 */
const createStyles = themed(() => ({
  block: {
    ...edgeToEdge,
    height: 150,
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 10,
  },
  // The ground behind the pictures, which do not fill every window.
  frame: { overflow: 'hidden', width: '95%', height: 110, borderRadius: 8, backgroundColor: '#E8E6F7' },
  picture: { position: 'absolute', width: '100%', height: '100%' },
  unseen: { opacity: 0 },
  dots: { flexDirection: 'row', gap: 6 },
  dot: { width: 10, height: 10, borderRadius: 5 },
}));
