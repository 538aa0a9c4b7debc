import type { ComponentProps, ReactNode } from 'react';
import { View, type TouchableOpacityProps } from 'react-native';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { useCopyMark } from './useCopyMark';

const MARK_MS = 2000;

export type CopyMarks = Pick<ReturnType<typeof useCopyMark>, 'copiedField' | 'copy'>;

/** The name of a control that copies something, before and after it has done so. */
const copyName = (what: string, isCopied: boolean) => `${isCopied ? 'Copied' : 'Copy'} ${what}`;

interface CopyAreaProps extends Omit<TouchableOpacityProps, 'role' | 'disabled' | 'onPress' | 'children'> {
  /** Names what is copied. */
  what: string;
  /** The text that is copied; undefined while there is nothing to copy yet. */
  text: string | undefined;
  /**
   * From `useCopyMark`: for a text that is secret, or for several buttons of which only the latest is marked.
   */
  marks?: CopyMarks;
  /** Tells buttons with the same `marks` apart where `what` does not. */
  field?: string;
  children: (isCopied: boolean) => ReactNode;
}

/** Copies a text, and for a moment is drawn as one that did. */
export const CopyArea = ({ what, text, marks, field = what, style, children, ...rest }: CopyAreaProps) => {
  const ownMarks = useCopyMark(MARK_MS);
  const { copiedField, copy } = marks ?? ownMarks;
  const isCopied = copiedField === field;
  return (
    <TouchableOpacity
      aria-label={copyName(what, isCopied)}
      {...rest}
      role="button"
      aria-disabled={!text}
      disabled={!text}
      style={[style, !text && { opacity: 0.5 }]}
      onPress={() => {
        if (text) void copy(text, field);
      }}
    >
      {children(isCopied)}
    </TouchableOpacity>
  );
};

interface CopyButtonProps extends Omit<CopyAreaProps, 'children'> {
  /** The icon's looks, where they are not the usual ones. */
  icon?: (isCopied: boolean) => Partial<ComponentProps<typeof Ionicons>> | false;
  children?: ReactNode;
}

/** An icon that copies, and shows that it did. With children, the row or box that they make copies as a whole. */
export const CopyButton = ({ icon, style, children, ...area }: CopyButtonProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <CopyArea {...area} style={[children ? styles.whole : styles.button, style]}>
      {(isCopied) => (
        <>
          {children ? <View style={styles.content}>{children}</View> : null}
          <Ionicons
            name={isCopied ? 'checkmark' : 'copy-outline'}
            size={20}
            color={isCopied ? STATUS_COLORS.success : colors.primary}
            {...(icon?.(isCopied) || null)}
          />
        </>
      )}
    </CopyArea>
  );
};

const createStyles = themed(({ spacing }) => ({
  button: { alignItems: 'center', justifyContent: 'center', width: 44, height: 44, borderRadius: 22 },
  whole: { flexDirection: 'row', alignItems: 'center', gap: spacing.px.md, minHeight: 44 },
  content: { flex: 1, minWidth: 0 },
}));
