import { Summary as PlainSummary, type SummaryRow } from '@/ui/Summary';
import { useTransferStyles } from './transferStyles';

export type { SummaryRow };

/** What a transfer costs and brings, on a card of its own. */
export const Summary = ({ rows }: { rows: SummaryRow[] }) => (
  <PlainSummary rows={rows} style={useTransferStyles().card} />
);
