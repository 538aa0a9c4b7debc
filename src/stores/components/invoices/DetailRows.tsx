import { DetailRow } from '@/transfers/components/detail/DetailRow';

/** Labels with their values, one below the other. */
export const DetailRows = ({ rows }: { rows: [label: string, value: string | undefined][] }) =>
  rows.map(([label, value = ''], place) => (
    <DetailRow key={label} label={label} value={value} isFirst={place === 0} />
  ));
