import { CopyButton } from '@/ui/CopyButton';
import { FactRow } from '@/ui/FactRow';
import { useCopyMark } from '@/ui/useCopyMark';
import { useTradeDetailStyles } from './tradeDetailStyles';

const MARK_MS = 2000;

interface InfoRowProps {
  label: string;
  value?: string | number;
  copyable?: boolean;
  /** Whether there is a line below; the last row of a card has none. */
  hasBorder?: boolean;
}

/** One fact about a trade. */
export const InfoRow = ({ label, value = '', copyable = false, hasBorder = true }: InfoRowProps) => {
  const styles = useTradeDetailStyles();
  const marks = useCopyMark(MARK_MS, { isSilent: true });
  return (
    <FactRow label={label} value={value} valueStyle={styles.value} line={hasBorder ? 'below' : undefined}>
      {copyable ? (
        <CopyButton what={label} text={String(value)} marks={marks} icon={() => ({ size: 16 })} />
      ) : null}
    </FactRow>
  );
};
