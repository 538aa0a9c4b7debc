/*
 * Adds a menu row whose sheet shows the referral link from the dashboard in a box to copy, with a
 * notice above it if the reading is outdated.
 */
import { useDashboardData } from '@/core/data/useDashboardData';
import { useAppNavigation } from '@/core/navigation/hooks';
import type { CopyMarks } from '@/ui/CopyButton';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { CopyBox } from './CopyBox';
import { SheetOption } from './SheetOption';

interface InviteOptionProps {
  title: string;
  sheetTitle: string;
  description: string;
  marks: CopyMarks;
}

/** Shares the user's referral link, for somebody who has no account yet. */
export const InviteOption = ({ title, sheetTitle, description, marks }: InviteOptionProps) => {
  // Until the dashboard is there the link is undefined and the box stays blank, as no placeholder
  // is given. The sheet asks for 400, to which SheetOption adds 80 for buttons even though none
  // are passed: 480 at normal text size, 720 at a font scale of 1.5, unless its upper limit is
  // lower.
  const { dashboard, reading } = useDashboardData({ navigation: useAppNavigation() });
  return (
    <SheetOption
      option={{ icon: 'person-add', title, subtitle: 'Invite friends to QuimbelSarnix' }}
      title={sheetTitle}
      height={400}
      description={description}
    >
      {reading.isOutdated ? <RefreshNotice isOnPage readings={[reading]} /> : null}
      <CopyBox label="Referral Link" value={dashboard?.referral_link} lines={1} marks={marks} />
    </SheetOption>
  );
};
