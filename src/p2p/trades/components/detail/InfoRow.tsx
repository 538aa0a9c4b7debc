import { CopyButton } from '@/ui/CopyButton';
import { FactRow } from '@/ui/FactRow';
import { useCopyMark } from '@/ui/useCopyMark';
import { useTradeDetailStyles } from './tradeDetailStyles';

const MARK_MS = 2000;

interface InfoRowProps {
  label: string;
  value?: string | number;
  copyable?: boolean;
  /** Left out on the last row of a card. */
  hasBorder?: boolean;
}

/** One thing that is told of a trade. */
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
