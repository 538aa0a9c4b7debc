/*
 * Shows the files chosen for a message as a row of small tiles, with their error texts listed
 * underneath. The upload state lives with the caller: a tile reads its file's status to decide on
 * an overlay, and its remove button reports back through onRemove. The tray ties that callback to
 * the file's id, so a tile needn't know its own id.
 */
import { Image, Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons } from '@/platform/Ionicons';
import { ALERT } from '@/platform/toldAtOnce';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { AttachmentUpload } from '../../hooks/useAttachments';

const SIDE = wp(14);
/**
 * Side of the round remove button, which is centred on the tile's top right corner. Half of it,
 * 11, is also the row's top padding, so the button has room above the tile. With a hitSlop of 11
 * on either side, the touch area asked for is 22 + 11 + 11 = 44.
 */
const BADGE = 22;

interface TileProps {
  file: AttachmentUpload;
  onRemove: () => void;
}

/**
 * A PDF gets a text label, while other content types are drawn as an image straight from the
 * file's uri. The remove button stands outside the inner tile, because that tile hides its
 * overflow and would clip it.
 */
const Tile = ({ file, onRemove }: TileProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // Status drives the overlay: none for done, a spinner for uploading and an alert sign for the
  // rest. Only error also gives the thick red border.
  const { name, uri, contentType, status } = file;
  return (
    <View style={styles.place}>
      <View style={[styles.tile, status === 'error' && styles.failed]}>
        {contentType === 'application/pdf' ? (
          <Text allowFontScaling={false} style={styles.pdf}>
            PDF
          </Text>
        ) : (
          <Image source={{ uri }} resizeMode="cover" style={styles.picture} />
        )}
        {status === 'done' ? null : (
          <View style={styles.layer}>
            {status === 'uploading' ? (
              <ActivityIndicator size="small" color={colors.white} aria-label={`Uploading ${name}`} />
            ) : (
              <Ionicons name="alert-circle" size={hp(2.6)} color={colors.white} />
            )}
          </View>
        )}
      </View>
      <TouchableOpacity
        role="button"
        aria-label={`Remove ${name}`}
        hitSlop={11}
        style={styles.remove}
        onPress={onRemove}
      >
        <Ionicons name="close" size={14} color={colors.white} />
      </TouchableOpacity>
    </View>
  );
};

interface AttachmentTrayProps {
  files: AttachmentUpload[];
  onRemove: (id: string) => void;
}

/** The files that go with a message, each with what is wrong with it. */
export const AttachmentTray = ({ files, onRemove }: AttachmentTrayProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  // Comes after the hooks, whose order must not change between renders. Without files the tray
  // takes no room at all, not even its padding.
  if (files.length === 0) return null;
  // The files are walked twice, first for the tiles and then for the errors, so that a long error
  // gets the full width instead of a tile's. The same ids can be keys in both, as keys need only
  // be unique among siblings.
  return (
    <View>
      <View style={styles.row}>
        {files.map((file) => (
          <Tile key={file.id} file={file} onRemove={() => onRemove(file.id)} />
        ))}
      </View>
      {files.map(({ id, error }) =>
        error ? (
          <Text key={id} {...ALERT} style={[texts.error, styles.error]}>
            {error}
          </Text>
        ) : null,
      )}
    </View>
  );
};

/**
 * The layer covers the tile with inset 0 and is half transparent, so the picture stays visible
 * under the spinner or the alert sign.
 */
const createStyles = themed(({ colors, borderRadius, typography }) => ({
  row: { flexDirection: 'row', gap: wp(3), paddingTop: BADGE / 2, paddingBottom: hp(0.8) },
  place: { width: SIDE, height: SIDE },
  tile: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
  },
  failed: { borderWidth: 2, borderColor: colors.error },
  picture: { width: '100%', height: '100%' },
  pdf: { color: colors.primary, fontSize: typography.sizes.md, fontWeight: '800' },
  layer: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(15, 23, 42, 0.45)',
  },
  remove: {
    position: 'absolute',
    top: -BADGE / 2,
    right: -BADGE / 2,
    width: BADGE,
    height: BADGE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderColor: colors.white,
    borderRadius: BADGE / 2,
    backgroundColor: colors.darkGray,
  },
  error: { marginBottom: hp(0.4) },
}));
