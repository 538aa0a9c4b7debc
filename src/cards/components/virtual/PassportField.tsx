/*
 * Lets the applicant pick a picture and tells which one the form holds. A press starts the pick,
 * and its result goes up through onPick. The picture comes back down as the image prop, which
 * changes the button's text and adds a line with the file's name. An error colours the button's
 * box and is also written below it.
 */
import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import type { PickedFile } from '@/platform/filePicker';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { ALERT } from '@/platform/toldAtOnce';
import { useFocusFor } from '@/ui/FormScrollView';
import { LabelWithTooltip } from '@/ui/LabelWithTooltip';
import { usePicturePick } from '../../hooks/usePicturePick';
import { useVirtualCardStyles } from './useVirtualCardStyles';

interface PassportFieldProps {
  image: PickedFile | null;
  error?: string;
  focusFor?: object;
  disabled: boolean;
  onPick: (image: PickedFile) => void;
}

/** The picture of the passport's page with the photo. */
export const PassportField = ({ image, error, focusFor, disabled, onPick }: PassportFieldProps) => {
  const styles = useVirtualCardStyles();
  const { colors } = useTheme();
  const { whole } = useFocusFor(focusFor);
  const pickPicture = usePicturePick(
    'Permission Required',
    'Permission to access camera roll is required!',
    0.8,
  );
  // This is the button's accessible name as well, so a reader also hears whether a picture is
  // already there.
  const text = image ? 'Change Photo' : 'Upload Passport';

  const handlePickPassportImage = async () => {
    const picked = await pickPicture();
    // A pick that yields nothing does not reach the form, so an earlier picture stays.
    if (picked) onPick(picked);
  };

  return (
    <View ref={whole} style={styles.field}>
      <LabelWithTooltip label="Passport Bio Page *" />
      <Pressable
        role="button"
        aria-label={text}
        disabled={disabled}
        style={[styles.passport, error ? styles.failed : null]}
        onPress={() => void handlePickPassportImage()}
      >
        <Ionicons name="cloud-upload-outline" size={24} color={colors.primary} />
        <Text style={styles.passportText}>{text}</Text>
      </Pressable>
      {image ? <Text style={styles.passportName}>{`✓ ${image.name || 'passport.jpg'}`}</Text> : null}
      {error ? (
        <Text {...ALERT} style={styles.error}>
          {error}
        </Text>
      ) : null}
    </View>
  );
};
