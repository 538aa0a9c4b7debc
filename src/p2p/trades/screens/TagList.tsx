/*
 * Lets the user mark tags and hands them back to the form of the offer. The choice starts with the
 * tags that came along in the route and lives here until it is saved; leaving in another way drops
 * it.
 */
import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { ErrorState } from '@/ui/ErrorState';
import { answerOf } from '../../data/answerOf';
import type { OfferTag } from '../../data/offerRecords';
import { p2pApi } from '../../data/p2pApi';
import { p2pQueryKeys } from '../../data/p2pQueryKeys';
import { ListLoadingSkeleton } from '../../offers/accounts/components/ListLoadingSkeleton';
import { MultiSelectList } from '../components/tags/MultiSelectList';

const useTags = () =>
  useQuery({
    queryKey: [...p2pQueryKeys.tags(), 'choices'],
    // The reshaped list has its own key, apart from what is stored under the plain tags key. It is
    // dropped once unused, and a failure shows at once, without silent retries.
    queryFn: async (): Promise<OfferTag[]> => {
      const tags = await answerOf('Failed to fetch tags', p2pApi.getTags);
      return tags.map(({ name, slug }) => ({ label: name, value: slug }));
    },
    gcTime: 0,
    retry: false,
  });

/** Picks the tags of an offer that is being made. */
export const TagList = () => {
  const navigation = useAppNavigation();
  // The route may come without parameters.
  const { offerData } = useRouteParams<'TagList'>() ?? {};
  const { data: tags, isLoading, refetch } = useTags();
  const [chosen, setChosen] = useState(offerData?.tags ?? []);

  const toggle = (tag: OfferTag) => {
    // Tags are matched by label. If removing the label shortens the list, the tag was chosen and
    // is now off; otherwise it is added at the end.
    const others = chosen.filter(({ label }) => label !== tag.label);
    setChosen(others.length < chosen.length ? others : [...chosen, tag]);
  };

  // Used only while there are no tags to show.
  const standIn = isLoading ? <ListLoadingSkeleton /> : <ErrorState onRetry={() => void refetch()} />;
  return (
    <MultiSelectList
      title="Select Tags"
      listItems={tags ?? []}
      placeholder={tags ? undefined : standIn}
      uniqueKey="value"
      labelKey="label"
      selectedKey="label"
      selectedItems={chosen.map(({ label }) => label)}
      onClickItem={toggle}
      handleSelect={() => navigation.popTo('CreateOffer', { offerData: { ...offerData, tags: chosen } })}
      btnText="Save Tags"
    />
  );
};
