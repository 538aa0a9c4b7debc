/*
 * Holds the style sheet shared by the filter, the rows and the skeleton of the notification list.
 * State is expressed by small additional styles, such as `chosen` or `unread`, which are laid over
 * a base style in an array. Their order in that array matters, as the later one wins.
 */
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { whiteCard } from '@/ui/pageFrame';

/**
 * A `marked` row swaps part of its left padding for the coloured edge: 10 + 4 adds up to the 14 of
 * a plain row. In `row`, the margin and padding follow the spread of whiteCard so that they take
 * precedence over it. The count badge has a line height and a minimum width of 20 with a radius of
 * 10, so a single digit sits in a circle and longer numbers widen it to a pill.
 */
const createStyles = themed(({ colors, borderRadius }) => ({
  header: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    minHeight: 44,
  },
  pills: { flexDirection: 'row', gap: 8 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 44,
    paddingHorizontal: 18,
    borderRadius: 22,
    backgroundColor: colors.surfaceAlt,
  },
  chosen: { backgroundColor: colors.primary },
  pillText: { color: colors.text, fontSize: 14, fontWeight: '600' },
  chosenText: { color: colors.onPrimary },
  badge: {
    minWidth: 20,
    paddingHorizontal: 6,
    borderRadius: 10,
    backgroundColor: colors.primary,
  },
  chosenBadge: { backgroundColor: colors.white },
  badgeText: {
    color: colors.onPrimary,
    fontSize: 12,
    fontWeight: '700',
    lineHeight: 20,
    textAlign: 'center',
  },
  chosenBadgeText: { color: colors.primary },
  markAll: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44, marginLeft: 'auto' },
  markAllText: { color: colors.primary, fontSize: 14, fontWeight: '600' },
  date: {
    marginTop: 18,
    marginBottom: 10,
    color: colors.textMuted,
    fontSize: 12,
    fontWeight: '700',
    letterSpacing: 0.5,
  },
  row: {
    flexDirection: 'row',
    gap: 12,
    ...whiteCard,
    marginBottom: 12,
    padding: 14,
  },
  marked: { paddingLeft: 10, borderLeftWidth: 4 },
  unread: { borderLeftColor: colors.primary, backgroundColor: '#F8FAFF' },
  failed: { borderLeftColor: colors.error, backgroundColor: colors.errorLight },
  icon: {
    width: 42,
    height: 42,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: borderRadius.lg,
  },
  words: { flex: 1 },
  heading: { flexDirection: 'row', alignItems: 'center' },
  dot: { width: 8, height: 8, marginRight: 6, borderRadius: 4, backgroundColor: colors.primary },
  title: { flex: 1, color: colors.text, fontSize: 15, fontWeight: '700', lineHeight: 20 },
  time: { marginLeft: 8, color: colors.textMuted, fontSize: 12, lineHeight: 20 },
  message: { marginTop: 2, color: colors.textMuted, fontSize: 14, lineHeight: 20 },
  amount: { marginTop: 2, color: colors.text, fontSize: 14, fontWeight: '700', lineHeight: 20 },
}));

/** The looks of the notification list and of its placeholder. */
export const useNotificationListStyles = () => useStyles(createStyles);
