import { DetailRow } from '@/transfers/components/detail/DetailRow';

/** Labels and what belongs to them, under each other. */
export const DetailRows = ({ rows }: { rows: [label: string, value: string | undefined][] }) =>
  rows.map(([label, value = ''], place) => (
    <DetailRow key={label} label={label} value={value} isFirst={place === 0} />
  ));
