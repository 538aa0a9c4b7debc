/*
 * Stands in for an empty list of referrals; the caller picks the icon.
 */
import { EmptyState } from '@/ui/EmptyState';

export const NoReferrals = ({ icon }: { icon: 'people' | 'briefcase-outline' }) => (
  <EmptyState isPart icon={icon} title="No referrals yet. Start sharing!" subtitle="" />
);
