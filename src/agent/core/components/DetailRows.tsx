import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { wp } from '@/core/theme/size';
import { CopyButton } from '@/ui/CopyButton';
import { FactRow } from '@/ui/FactRow';
import { useCopyMark } from '@/ui/useCopyMark';

const MARK_MS = 1500;

interface InfoRowProps {
  label: string;
  value: ReactNode;
  /** Whether the value takes as many lines as it needs, because people compare it or type it elsewhere. */
  isWhole?: boolean;
}

/** A line of a detail card: its label, and a text or anything else. */
export const InfoRow = ({ isWhole = false, ...fact }: InfoRowProps) => (
  <FactRow numberOfLines={isWhole ? undefined : 1} {...fact} />
);

interface CopyRowProps extends InfoRowProps {
  /** The text that is copied. */
  value: string;
  /** A shorter text to show instead of a long value. */
  display?: string;
}

/** A line of a detail card whose value can be copied. */
export const CopyRow = ({ label, value, display = value, isWhole }: CopyRowProps) => {
  const marks = useCopyMark(MARK_MS);
  return (
    <CopyButton
      aria-label={`${label} ${value}. ${marks.isCopied ? 'Copied' : 'Copy'}`}
      what={label}
      text={value}
      marks={marks}
      style={styles.copied}
    >
      <InfoRow label={label} value={display} isWhole={isWhole} />
    </CopyButton>
  );
};

const styles = StyleSheet.create({
  copied: { gap: wp(2) },
});
