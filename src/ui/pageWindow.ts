const MOST_NEIGHBOURS = 5;

/** The pages that get a button; undefined stands for those left out between two of them. */
export const pageWindow = (page: number, count: number, endsWithLast = true): (number | undefined)[] => {
  const end = Math.min(count, Math.max(1, page - 2) + MOST_NEIGHBOURS - 1);
  const start = Math.max(1, Math.min(page - 2, end - MOST_NEIGHBOURS + 1));
  const near = Array.from({ length: end - start + 1 }, (_, place) => start + place);
  const before = start > 2 ? [1, undefined] : [1];
  const after = end < count - 1 ? [undefined, count] : [count];
  return [...(start > 1 ? before : []), ...near, ...(endsWithLast && end < count ? after : [])];
};
