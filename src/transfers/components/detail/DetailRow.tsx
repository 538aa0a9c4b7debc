/*
 * Turns one prepared line of transfer details into a row with a label, a value and, if the line
 * has something to copy, a copy button whose icon changes colour once copied.
 */
import { useTheme } from '@/core/theme/ThemeContext';
import { CopyButton } from '@/ui/CopyButton';
import { FactRow } from '@/ui/FactRow';
import type { DetailLine } from '../../rules/transferDetail';
import { useActivityDetailsStyle } from './detailStyles';

/** One fact about a transfer. */
export const DetailRow = ({ label, value, copies, tone, isFirst }: DetailLine & { isFirst: boolean }) => {
  // A tone is used as a key into these styles, so each tone needs a style of the same name there.
  // Rows other than the first draw a line above themselves, so three rows are parted by two lines.
  const styles = useActivityDetailsStyle();
  const { colors } = useTheme();
  return (
    <FactRow
      label={label}
      value={value}
      valueStyle={tone && styles[tone]}
      line={isFirst ? undefined : 'above'}
    >
      {copies ? (
        <CopyButton {...copies} icon={(isCopied) => ({ color: isCopied ? colors.primary : colors.dark })} />
      ) : null}
    </FactRow>
  );
};
