import { useEffect, useState } from 'react';
import { report } from '@/core/errors/reported';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import type { OfferTag } from '../../data/offerRecords';
import { p2pApi } from '../../data/p2pApi';
import { MultiSelectList } from '../components/tags/MultiSelectList';

const useTags = () => {
  const [tags, setTags] = useState<OfferTag[]>([]);
  useEffect(() => {
    p2pApi.getTags().then(
      ({ status, data }) => {
        if (status === 200) setTags(data.map(({ name, slug }) => ({ label: name, value: slug })));
      },
      (failure) => void report('Failed to fetch tags', failure),
    );
  }, []);
  return tags;
};

/** Picks the tags of an offer that is being made. */
export const TagList = () => {
  const navigation = useAppNavigation();
  const { offerData } = useRouteParams<'TagList'>() ?? {};
  const tags = useTags();
  const [chosen, setChosen] = useState(offerData?.tags ?? []);

  const toggle = (tag: OfferTag) => {
    const others = chosen.filter(({ label }) => label !== tag.label);
    setChosen(others.length < chosen.length ? others : [...chosen, tag]);
  };

  return (
    <MultiSelectList
      title="Select Tags"
      listItems={tags}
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
