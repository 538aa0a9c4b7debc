import { wp } from '@/core/theme/size';

/**
 * A label and its value on one line. The value takes the room that the label leaves, and never less than two
 * fifths: a long one wraps. A phone lays texts out at their full width unless both may shrink.
 */
export const LABEL_BESIDE = { flexShrink: 1, marginRight: wp(4) } as const;
export const VALUE_BESIDE = { flex: 1, minWidth: '40%', textAlign: 'right' } as const;
