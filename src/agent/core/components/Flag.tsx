/*
 * Loads a flag image by its two-letter country code and renders nothing if no image address is
 * set, the code is malformed or loading failed.
 */
import { useState } from 'react';
import { Image } from 'react-native';
import { FLAG_IMAGE_URL } from '@/core/config/appConfig';

/** A country's flag. A flag that cannot be shown takes no room. */
export const Flag = ({ iso2, width = 28 }: { iso2: string; width?: number }) => {
  // Keeps the code that failed, not a mere yes or no: when `iso2` changes, the new flag gets its
  // own try.
  const [failed, setFailed] = useState('');
  if (!FLAG_IMAGE_URL || !/^[A-Za-z]{2}$/.test(iso2) || failed === iso2) return null;
  return (
    <Image
      source={{ uri: `${FLAG_IMAGE_URL}/w80/${iso2.toLowerCase()}.png` }}
      aria-hidden
      resizeMode="cover"
      style={{ width, height: Math.round(width * 0.72), borderRadius: 4 }}
      onError={() => setFailed(iso2)}
    />
  );
};
