/** Between the edge of the window and what a page holds. */
export const PAGE_MARGIN = 16;

/** Around the content of a page, and of a list that scrolls by itself: as its `contentContainerStyle`. */
export const pageBody = {
  flexGrow: 1,
  paddingTop: 8,
  paddingHorizontal: PAGE_MARGIN,
  paddingBottom: 24,
} as const;
