interface ReferralPage {
  referrals: readonly unknown[];
  /** The number of entries on all pages together. */
  total_count: number;
}

/** The number of the page that comes after the loaded ones, if there is one. */
export const nextReferralPage = (pages: readonly ReferralPage[]): number | undefined => {
  const last = pages.at(-1);
  if (!last || last.referrals.length === 0) return undefined;
  const loaded = pages.reduce((count, { referrals }) => count + referrals.length, 0);
  return loaded < last.total_count ? pages.length + 1 : undefined;
};
