import { wp } from '@/core/theme/size';

/**
 * A label and its value on one line. The value takes what the label leaves, and never less than two fifths:
 * a long one wraps, and neither loses its room to the other. A phone lays texts out as wide as they are unless told.
 */
export const LABEL_BESIDE = { flexShrink: 1, marginRight: wp(4) } as const;
export const VALUE_BESIDE = { flex: 1, minWidth: '40%', textAlign: 'right' } as const;
