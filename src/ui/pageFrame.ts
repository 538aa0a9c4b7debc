import { theme } from '@/core/theme/theme';

/** Between the edge of the window and what a page holds. */
export const PAGE_MARGIN = 16;
const PAGE_TOP = 8;

/** Around the content of a page, and of a list that scrolls by itself: as its `contentContainerStyle`. */
export const pageBody = {
  flexGrow: 1,
  paddingTop: PAGE_TOP,
  paddingHorizontal: PAGE_MARGIN,
  paddingBottom: 24,
} as const;

/** Around what keeps its place above a list that scrolls by itself. */
export const pageHead = {
  paddingTop: PAGE_TOP,
  paddingHorizontal: PAGE_MARGIN,
  paddingBottom: PAGE_TOP,
} as const;

/** Takes a part of a page over its side margins, to the edges of the window. */
export const edgeToEdge = { marginHorizontal: -PAGE_MARGIN } as const;

/** The white card on which the pages of legacy mode show lists, menus, forms and single records. */
export const whiteCard = {
  borderRadius: theme.borderRadius.xl,
  backgroundColor: theme.colors.white,
  ...theme.shadows.medium,
} as const;
